import { SvgX } from "../ui";

/** A six-sided ring, open on its right, around a diamond with a lit facet. */
const MARK = `
<svg viewBox="0 0 40 40" preserveAspectRatio="none">
  <path fill="#e2b452" d="M36 11 20 2 4 11v18l16 9 16-9-5.2-3L20 32 9.2 26V14L20 8l10.8 6Z"/>
  <path fill="#c5902c" d="m20 12.5 7.5 7.5-7.5 7.5-7.5-7.5Z"/>
  <path fill="#f5d18b" d="m20 12.5 7.5 7.5H23l-3-3Z"/>
</svg>`;

/** The sidebar's brand mark; other places show the `BrandLogo`. */
export function BrandMark() {
  return <SvgX markup={MARK} width={30} height={35} />;
}
