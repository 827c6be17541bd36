/** Appends to a list that keeps only its newest entries. */
export function pushCapped<T>(list: T[], entry: T, cap: number): void {
  list.push(entry);
  while (list.length > Math.max(0, cap)) list.shift();
}
