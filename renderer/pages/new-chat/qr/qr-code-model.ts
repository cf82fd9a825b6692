import { encode } from "uqr";

/** A QR code with a hole for the logo in its middle. x counts columns and y rows, from the top left. */
export type QrCodeModel = Readonly<{
  /** Modules a side. */
  size: number;
  /** Modules a side of the logo's hole, which is centred. */
  logoSpan: number;
  isFinder(x: number, y: number): boolean;
  isLogo(x: number, y: number): boolean;
  /** Dark, and to be drawn as a module of its own. */
  isData(x: number, y: number): boolean;
}>;

export const FINDER_SPAN = 7;

const LOGO_SHARE = 0.27;

export function encodeQrCode(text: string): QrCodeModel {
  // With the strongest correction the code reads without what the hole takes from it.
  const { size, data } = encode([...new TextEncoder().encode(text)], { ecc: "H", border: 0 });
  // The side of a code is odd. So must be that of its hole, to be centred.
  const logoSpan = Math.round((size * LOGO_SHARE - 1) / 2) * 2 + 1;
  const logoStart = (size - logoSpan) / 2;
  const farFinder = size - FINDER_SPAN;

  const isInHole = (at: number) => at >= logoStart && at < logoStart + logoSpan;
  const isLogo = (x: number, y: number) => isInHole(x) && isInHole(y);
  const isFinder = (x: number, y: number) =>
    (y < FINDER_SPAN && (x < FINDER_SPAN || x >= farFinder)) || (x < FINDER_SPAN && y >= farFinder);
  return {
    size,
    logoSpan,
    isFinder,
    isLogo,
    isData: (x, y) => data[y]?.[x] === true && !isFinder(x, y) && !isLogo(x, y),
  };
}
