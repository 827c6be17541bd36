/** From here on a name's first character stands alone: CJK, kana, Hangul, emoji. */
const FIRST_WIDE = 0x2e80;

/** The letters an avatar shows: "blue fox" gives "BF". */
export function profileInitials(name: string): string {
  const words = name.trim().split(/\s+/);
  const first = firstCluster(words[0] ?? "");
  const last = firstCluster(words.at(-1) ?? "");
  if (words.length < 2 || isWide(first) || isWide(last)) return upperCase(first);
  return upperCase(first) + upperCase(last);
}

function firstCluster(word: string): string {
  if (typeof Intl.Segmenter !== "function") return [...word][0] ?? "";
  for (const { segment } of new Intl.Segmenter().segment(word)) return segment;
  return "";
}

function isWide(cluster: string): boolean {
  return (cluster.codePointAt(0) ?? 0) >= FIRST_WIDE;
}

/** "ß" stays: its capital form is two letters. */
function upperCase(cluster: string): string {
  const upper = cluster.toUpperCase();
  return [...upper].length === [...cluster].length ? upper : cluster;
}
