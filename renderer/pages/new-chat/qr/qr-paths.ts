import { markPath, pathText, roundedRectPath, roundedSquarePath } from "@/renderer/foil/card-paths";
import { FINDER_SPAN, type QrCodeModel } from "./qr-code-model";

/** Path data in which a module is 1 wide. */
export type QrPaths = Readonly<{
  /** The modules and the logo. Fill it by the nonzero rule: neighbours overlap. */
  modules: string;
  /** Fill it by the even-odd rule. */
  finders: string;
}>;

const LOGO_WIDTH = 0.9;
const MODULE_RADIUS = 0.5;
const FILLET_RADIUS = 0.28;
/** Neighbours would otherwise show a seam. */
const OVERLAP = 0.02;

/** From the top left clockwise: where each corner's neighbours are. */
const CORNERS = [
  [-1, -1],
  [1, -1],
  [1, 1],
  [-1, 1],
] as const;

export function qrPaths(model: QrCodeModel, finderRadius: number): QrPaths {
  const { size, logoSpan, isData, isFinder, isLogo } = model;
  const modules: string[] = [];
  for (let y = 0; y < size; y++) {
    for (let x = 0; x < size; x++) {
      if (isData(x, y)) modules.push(modulePath(model, x, y));
      else if (!isFinder(x, y) && !isLogo(x, y)) modules.push(...filletPaths(model, x, y));
    }
  }
  modules.push(markPath(size / 2, logoSpan * LOGO_WIDTH));

  const far = size - FINDER_SPAN;
  const finders = [
    finderPath(0, 0, finderRadius),
    finderPath(far, 0, finderRadius),
    finderPath(0, far, finderRadius),
  ];
  return { modules: modules.join(" "), finders: finders.join(" ") };
}

/** Square towards its neighbours and round elsewhere, so that a run of modules becomes a capsule. */
function modulePath({ isData }: QrCodeModel, x: number, y: number): string {
  const reach = (dx: number, dy: number) => (isData(x + dx, y + dy) ? OVERLAP : 0);
  const radii = CORNERS.map(([dx, dy]) => (isData(x + dx, y) || isData(x, y + dy) ? 0 : MODULE_RADIUS));
  return roundedRectPath(
    [x - reach(-1, 0), y - reach(0, -1), x + 1 + reach(1, 0), y + 1 + reach(0, 1)],
    radii,
  );
}

/** Softens the inner corners where modules meet round a light one. */
function filletPaths({ isData }: QrCodeModel, x: number, y: number): string[] {
  return CORNERS.filter(([dx, dy]) => isData(x + dx, y) && isData(x, y + dy) && isData(x + dx, y + dy)).map(
    ([dx, dy]) => {
      const cornerX = dx < 0 ? x : x + 1;
      const cornerY = dy < 0 ? y : y + 1;
      const sweep = dx === dy ? 0 : 1;
      const arc = ["A", FILLET_RADIUS, FILLET_RADIUS, 0, 0, sweep];
      return pathText([
        ...["M", cornerX, cornerY, "L", cornerX - dx * FILLET_RADIUS, cornerY],
        ...[...arc, cornerX, cornerY - dy * FILLET_RADIUS, "Z"],
      ]);
    },
  );
}

function finderPath(x: number, y: number, radius: number): string {
  const square = (inset: number, corner: number) =>
    roundedSquarePath(x + inset, y + inset, FINDER_SPAN - 2 * inset, corner);
  const middle = square(1, clamp(radius - 1, 0.35, 2.5));
  const core = square(2, clamp(radius - 2, 0.35, 1.5));
  return [square(0, radius), middle, core].join(" ");
}

export function clamp(value: number, least: number, most: number): number {
  return Math.min(Math.max(value, least), most);
}
