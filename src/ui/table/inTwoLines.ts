/** Breaks a text that is longer than `most` letters at the space that makes it narrowest. */
export function inTwoLines(text: string, most: number): string {
  if (text.length <= most) return text;
  const spaces = [...text.matchAll(/ /g)].map(({ index }) => index);
  const widthAt = (space: number) => Math.max(space, text.length - space - 1);
  const narrowest = Math.min(...spaces.map(widthAt));
  const at = spaces.find((space) => widthAt(space) === narrowest);
  return at === undefined ? text : `${text.slice(0, at)}\n${text.slice(at + 1)}`;
}
