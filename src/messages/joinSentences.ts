/** A sentence that others follow in its line. The Chinese full stop brings its own room. */
export function leadingOn(sentence: string): string {
  return sentence.endsWith("。") ? sentence : `${sentence} `;
}

/** Sentences in a row, without those that are left out. */
export function joinSentences(...sentences: (string | false)[]): string {
  return sentences
    .flatMap((sentence) => (sentence ? leadingOn(sentence) : []))
    .join("")
    .trimEnd();
}
