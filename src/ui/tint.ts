import { alpha } from "./alpha";

/** A box in a tone: a faint fill with a somewhat stronger border. */
export function tint(tone: string, border = 0.2) {
  return { backgroundColor: alpha(tone, 0.1), borderColor: alpha(tone, border) };
}
