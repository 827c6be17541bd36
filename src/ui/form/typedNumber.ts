interface TypedNumber {
  /** The characters that stay in the field: digits, commas and one point. */
  shown: string;
  /** The number in them; NaN while there is none. */
  reported: number;
}

/**
 * What a number field makes of a text that is typed or pasted into it. Commas before a point stand
 * between thousands, and so does more than one. A single one is a decimal point, unless more digits
 * follow than the number has decimals: "10,000" is ten thousand dollars, but "1,085" a price of EURUSD.
 */
export function typedNumber(text: string, decimals = 2): TypedNumber {
  const [whole = "", ...rest] = inAscii(text)
    .replace(/[^\d.,]/g, "")
    // As some sites write it: "4.148,65".
    .replace(/^\d{1,3}(\.\d{3})+,\d+$/, (amount) => amount.replaceAll(".", "").replace(",", "."))
    .split(".");
  if (rest.length > 0) {
    const fraction = rest.join("").replaceAll(",", "");
    return {
      shown: `${whole}.${fraction}`,
      reported: numberIn(`${whole.replaceAll(",", "")}.${fraction}`),
    };
  }
  const [head, tail = "", ...groups] = whole.split(",");
  const isDecimal = groups.length === 0 && (tail.length <= decimals || Number(head) === 0);
  return { shown: whole, reported: numberIn(whole.replaceAll(",", isDecimal ? "." : "")) };
}

const numberIn = (text: string) => (/\d/.test(text) ? Number(text) : Number.NaN);

/** A Chinese keyboard types digits and signs in full width, and a full stop for a point. */
function inAscii(text: string): string {
  return text
    .replace(/[！-～]/g, (wide) => String.fromCharCode(wide.charCodeAt(0) - 0xfee0))
    .replaceAll("。", ".");
}
