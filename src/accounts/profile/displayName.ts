/** Counted in code points. */
export const DISPLAY_NAME_MAX = 24;

type DisplayName = { ok: true; value: string } | { ok: false; reason: "invalid" | "tooLong" };

const JOINER = /[\u200c\u200d]/;
const HIDDEN =
  /[\p{Cc}\p{Cf}\p{Cs}\p{Co}\u115f\u1160\u2800\u3164\uffa0]|\u034f|[\u17b4\u17b5]|[\ufe00-\ufe0d]|[\u{e0100}-\u{e01ef}]/u;

/** The name as it is kept; refused when part of it couldn't be seen. */
export function normalizeDisplayName(typed: unknown): DisplayName {
  const value = String(typed ?? "")
    .normalize("NFC")
    .replace(/\s+/g, " ")
    .trim();
  const characters = [...value];
  const isHidden = characters.some((character, at) =>
    JOINER.test(character)
      ? !joinsLetters(characters[at - 1], characters[at + 1])
      : HIDDEN.test(character),
  );
  if (isHidden || /\p{M}{4}/u.test(value)) return { ok: false, reason: "invalid" };
  if (characters.length > DISPLAY_NAME_MAX) return { ok: false, reason: "tooLong" };
  return { ok: true, value };
}

/** A stored name as it can be shown; empty when it can't. */
export function shownName(stored: string | null): string {
  const name = normalizeDisplayName(stored);
  return name.ok ? name.value : "";
}

/** Joiners shape letters of some scripts and emoji; anywhere else they are invisible. */
function joinsLetters(before = "", after = ""): boolean {
  return [before, after].every((neighbour) => neighbour >= "\u0080" && !JOINER.test(neighbour));
}
