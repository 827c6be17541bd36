/** What a number field makes of the text that is typed into it. */
export interface TypedNumber {
  /** The characters that stay in the field. */
  shown: string;
  /** The complete number in them; empty while there is none. */
  reported: string;
}

export type NumberFilter = (text: string) => TypedNumber;

/** Digits and one point; a comma counts as a point. */
export const typedNumber: NumberFilter = (text) => complete(digitsAndPoint(text));

/** The same after a minus sign, which has to come first. */
export const signedNumber: NumberFilter = (text) => {
  const isBelowZero = /^[^\d.,-]*-/.test(text);
  return complete((isBelowZero ? "-" : "") + digitsAndPoint(text));
};

/** Whatever a number can be written with, exponents included; a comma is none of it. */
export const looseNumber: NumberFilter = (text) => {
  const shown = text.replace(/[^\d.eE+-]/g, "");
  return { shown, reported: shown };
};

function digitsAndPoint(text: string): string {
  const [whole, ...decimals] = text
    .replaceAll(",", ".")
    .replace(/[^\d.]/g, "")
    .split(".");
  return decimals.length > 0 ? `${whole}.${decimals.join("")}` : `${whole}`;
}

function complete(shown: string): TypedNumber {
  const number = shown.replace(/\.$/, "");
  return { shown, reported: /\d$/.test(number) ? number : "" };
}
