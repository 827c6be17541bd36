interface TypedNumber {
  /** The characters that stay in the field: digits, commas and one point. */
  shown: string;
  /** The number in them; NaN while there is none. */
  reported: number;
}

/**
 * What a number field makes of a text that is typed or pasted into it. Commas before a point stand
 * between thousands, and so does more than one; a single one is a decimal point. An amount of money
 * has no thousandths, so there "10,000" is ten thousand.
 */
export function typedNumber(text: string, isMoney = false): TypedNumber {
  const [whole = "", ...decimals] = inAscii(text)
    .replace(/[^\d.,]/g, "")
    .split(".");
  if (decimals.length > 0) {
    const cents = decimals.join("").replaceAll(",", "");
    return {
      shown: `${whole}.${cents}`,
      reported: numberIn(`${whole.replaceAll(",", "")}.${cents}`),
    };
  }
  const isDecimal = (isMoney ? /^\d*,\d{0,2}$/ : /^\d*,\d*$/).test(whole);
  return { shown: whole, reported: numberIn(whole.replaceAll(",", isDecimal ? "." : "")) };
}

const numberIn = (text: string) => (/\d/.test(text) ? Number(text) : Number.NaN);

/** A Chinese keyboard types digits and signs in full width, and a full stop for a point. */
function inAscii(text: string): string {
  return text
    .replace(/[！-～]/g, (wide) => String.fromCharCode(wide.charCodeAt(0) - 0xfee0))
    .replaceAll("。", ".");
}
