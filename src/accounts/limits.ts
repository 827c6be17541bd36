/** The rules of the site's sign-in service, which the local site applies as well. */

/** Characters after normalisation. */
export const PASSWORD_MIN = 10;
export const PASSWORD_MAX = 128;

/** Failed sign-ins that lock an address. */
export const LOCK_AFTER_FAILURES = 8;
export const LOCK_MINUTES = 15;
export const WRONG_SECOND_CODES_PER_DAY = 30;

export const SETUP_MINUTES = 15;
export const SETUP_CODE_TRIES = 5;
export const BACKUP_CODE_COUNT = 10;

export const EMAIL_CODE_DIGITS = 6;
export const CODES_PER_ADDRESS_PER_HOUR = 3;
export const CODES_PER_ADDRESS_PER_DAY = 5;

export const RESET_CODE_DIGITS = 8;
export const RESET_MINUTES = 30;
export const RESET_CODE_TRIES = 5;
export const RESETS_PER_ADDRESS_PER_HOUR = 6;
export const RESETS_PER_ADDRESS_PER_DAY = 12;
export const RESETS_PER_VISITOR_AND_ADDRESS_PER_DAY = 5;

export const MAILS_PER_VISITOR_PER_DAY = 15;
/** E-mails of a day that are kept for password resets. */
export const RESET_MAIL_RESERVE_MAX = 20;

/** Days for which nobody else can take a deleted account's address. */
export const DELETED_ACCOUNT_DAYS = 30;
