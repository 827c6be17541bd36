import { type CanonicalSymbol, isCanonicalSymbol } from "../../market/symbols";

/** Its rim parts a light flag from a light page. */
const svg = (shapes: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24">${shapes}<circle fill="none" stroke="#6e7681" stroke-opacity=".4" cx="12" cy="12" r="11.5"/></svg>`;

const field = (color: string) => `<path fill="${color}" d="M0 0h24v24H0z"/>`;

/** Twelve dots in a circle. */
const DOTS = Array.from({ length: 12 }, (_, hour) => {
  const angle = (hour * Math.PI) / 6;
  const x = (12 + 7 * Math.sin(angle)).toFixed(2);
  const y = (12 - 7 * Math.cos(angle)).toFixed(2);
  return `<circle fill="#f6c945" cx="${x}" cy="${y}" r="1.1"/>`;
}).join("");

const UNION =
  '<path stroke="#ffffff" stroke-width="4.6" d="m0 0 24 24M24 0 0 24"/>' +
  '<path stroke="#c8102e" stroke-width="1.6" d="m0 0 24 24M24 0 0 24"/>' +
  '<path stroke="#ffffff" stroke-width="8" d="M12 0v24M0 12h24"/>' +
  '<path stroke="#c8102e" stroke-width="4.8" d="M12 0v24M0 12h24"/>';

const star = (x: number, y: number, size: number) =>
  `<path fill="#ffffff" transform="translate(${x} ${y}) scale(${size})" d="m0-3 .9 1.8 2 .3-1.5 1.4.4 2L0 1.6l-1.8.9.4-2L-2.9-.9l2-.3z"/>`;

const EURO = svg(field("#1f3f99") + DOTS);
const POUND = svg(field("#1d2f6f") + UNION);

const ART: Partial<Record<CanonicalSymbol, string>> = {
  EURUSD: EURO,
  EURJPY: EURO,
  GBPUSD: POUND,
  GBPJPY: POUND,
  USDJPY: svg(`${field("#f4f5f7")}<circle fill="#bc002d" cx="12" cy="12" r="6"/>`),
  USDCHF: svg(`${field("#d52b1e")}<path fill="#ffffff" d="M10 5h4v5h5v4h-5v5h-4v-5H5v-4h5z"/>`),
  USDCAD: svg(
    `${field("#ffffff")}<path fill="#d52b1e" d="M0 0h5v24H0zM19 0h5v24h-5zM12 5.5l1.2 2.3 1.4-.7-.6 3.2 1.6-1.5.4 1 1.6-.3-.6 1.7.8.6-2.8 2.3.3 1.1-2.9-.4.1 2.7h-1l.1-2.7-2.9.4.3-1.1-2.8-2.3.8-.6-.6-1.7 1.6.3.4-1 1.6 1.5-.6-3.2 1.4.7z"/>`,
  ),
  AUDUSD: svg(
    `${field("#012169")}<g transform="scale(.5)">${UNION}</g>` +
      star(7, 17.5, 1) +
      star(17.5, 5, 0.6) +
      star(14.8, 11, 0.6) +
      star(20.5, 10, 0.6) +
      star(17.5, 18, 0.6),
  ),
  USOIL: svg(
    `${field("#3d4450")}<path fill="#f4f5f7" d="M12 5c2.8 3.6 4.5 6.2 4.5 8.5a4.5 4.5 0 0 1-9 0C7.5 11.2 9.2 8.6 12 5z"/>`,
  ),
};

/** A market's drawing: the flag of its first currency but the dollar, or a drop of oil. */
export function symbolArt(symbol: string): string | null {
  return (isCanonicalSymbol(symbol) && ART[symbol]) || null;
}
