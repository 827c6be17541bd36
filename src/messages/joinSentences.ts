/** Sentences in a row, without those that are left out. The Chinese full stop brings its own room. */
export function joinSentences(...sentences: (string | false)[]): string {
  return sentences.filter(Boolean).join(" ").replaceAll("。 ", "。");
}
