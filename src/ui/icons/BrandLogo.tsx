import { SvgX } from "./SvgX";

const MARK = `
<svg viewBox="0 0 32 32" fill="none">
  <defs>
    <linearGradient id="hq-gold-grad" gradientUnits="userSpaceOnUse" x1="2" y1="2" x2="30" y2="30">
      <stop offset="0%" stop-color="#FDE68A"/>
      <stop offset="45%" stop-color="#F59E0B"/>
      <stop offset="100%" stop-color="#B45309"/>
    </linearGradient>
    <linearGradient id="hq-inner-grad" gradientUnits="userSpaceOnUse" x1="8" y1="8" x2="24" y2="24">
      <stop offset="0%" stop-color="#FFFBEB"/>
      <stop offset="100%" stop-color="#F59E0B"/>
    </linearGradient>
  </defs>
  <polygon points="16,3 27,9.5 27,22.5 16,29 5,22.5 5,9.5" stroke="url(#hq-gold-grad)" stroke-width="2.5" stroke-linejoin="round" fill="#F59E0B" fill-opacity="0.12"/>
  <path d="M10 13C10 10.5 12 8.5 14.5 8.5C14.5 10.5 13 12 11 13H10Z" fill="url(#hq-gold-grad)"/>
  <path d="M10 19C10 21.5 12 23.5 14.5 23.5C14.5 21.5 13 20 11 19H10Z" fill="url(#hq-gold-grad)"/>
  <path d="M22 13C22 10.5 20 8.5 17.5 8.5C17.5 10.5 19 12 21 13H22Z" fill="url(#hq-gold-grad)"/>
  <path d="M22 19C22 21.5 20 23.5 17.5 23.5C17.5 21.5 19 20 21 19H22Z" fill="url(#hq-gold-grad)"/>
  <polygon points="16,11 20,16 16,21 12,16" fill="url(#hq-inner-grad)"/>
  <circle cx="16" cy="16" r="1.5" fill="#78350F"/>
</svg>`;

export function BrandLogo({ size }: { size: number }) {
  return <SvgX markup={MARK} width={size} height={size} />;
}
