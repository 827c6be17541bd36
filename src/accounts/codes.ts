/** Without the characters that are easily taken for one another. */
export const BACKUP_ALPHABET = "23456789ABCDEFGHJKLMNPQRSTUVWXYZ";

const BACKUP_CODE = new RegExp(`^[${BACKUP_ALPHABET}]{10}$`);
const APP_CODE_DIGITS = 6;

export function looksLikeDigits(text: string, count: number): boolean {
  return count > 0 && text.length === count && /^[0-9]+$/.test(text);
}

/** Whether a text can be the code that an authenticator app shows. */
export function looksLikeAppCode(text: string): boolean {
  return looksLikeDigits(text, APP_CODE_DIGITS);
}

export function looksLikeBackupCode(text: string): boolean {
  return BACKUP_CODE.test(plainBackupCode(text));
}

/** A typed backup code as it was made: without blanks and hyphens, in capitals. */
export function plainBackupCode(text: string): string {
  return text.replace(/[\s-]/g, "").toUpperCase();
}

/** "ABCDE-23456". */
export function formatBackupCodeForShow(code: string): string {
  return code.length === 10 ? `${code.slice(0, 5)}-${code.slice(5)}` : code;
}

/** The digits of what was typed or pasted, at most `length` of them. */
export function digitsOf(typed: string, length: number): string {
  return typed
    .normalize("NFKC")
    .replace(/[^0-9]/g, "")
    .slice(0, length);
}

/** Groups of four characters with blanks between them. */
export function groupSetupKey(key: string): string {
  return key.replace(/.{4}(?=.)/g, "$& ");
}
