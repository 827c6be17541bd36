export type EmailProblem = "empty" | "tooLong" | "invalid";

type EmailCheck = { ok: true; email: string } | { ok: false; reason: EmailProblem };

const EMAIL_MAX = 254;
const LOCAL_MAX = 64;

const ATOM = "[a-z0-9!#$%&'*+/=?^_`{|}~-]+";
const LOCAL = new RegExp(`^${ATOM}(\\.${ATOM})*$`);
const DOMAIN_LABEL = /^(?!-)[a-z0-9-]{1,63}(?<!-)$/;
const TOP_LABEL = /^([a-z]{2,63}|xn--[a-z0-9-]{1,59})$/;

/** Turns a typed address into the one form that the site stores. */
export function normalizeEmail(typed: string): EmailCheck {
  // One that was copied from the app may hold the break of `breakableEmail`.
  const whole = typed.replace("\u200b", "");
  const email = whole.normalize("NFKC").replaceAll("\u3002", ".").trim().toLowerCase();
  if (email === "") return { ok: false, reason: "empty" };
  if (email.length > EMAIL_MAX) return { ok: false, reason: "tooLong" };
  return isAddress(email) ? { ok: true, email } : { ok: false, reason: "invalid" };
}

/** For a text: a long address goes on below its "@", not within a word. */
export const breakableEmail = (email: string) => email.replace("@", "@\u200b");

function isAddress(email: string): boolean {
  const [local = "", domain = "", ...rest] = email.split("@");
  const labels = domain.split(".");
  return (
    rest.length === 0 &&
    local.length <= LOCAL_MAX &&
    LOCAL.test(local) &&
    labels.length >= 2 &&
    labels.every((label) => DOMAIN_LABEL.test(label)) &&
    TOP_LABEL.test(labels.at(-1) ?? "")
  );
}
