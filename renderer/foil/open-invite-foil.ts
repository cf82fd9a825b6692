import { createLogger } from "@/packages/log/logger";
import type { FoilDrawing } from "./drawing/foil-drawing";
import type { FoilFrameInput } from "./drawing/foil-frame";
import { FOIL_PALETTES, type FoilVariant } from "./foil-variant";

const log = /* @__PURE__ */ createLogger("invites");

/** One card that foil is drawn for. */
type CardFrame = Readonly<{
  /** Of the card where it is designed, which the fineness of its engraving goes by. */
  width: number;
  /** Of the square canvas, in pixels. */
  side: number;
  /** Engraves the product's symbol, which shows when the card leans. */
  hasMark?: boolean;
  qr?: QrEngraving;
}>;

type QrEngraving = Readonly<{
  /** The code in black, as large as the canvas. */
  mask: HTMLCanvasElement;
  /** How much the card around the code lightens, from 0 to 1. */
  strength: number;
  /** How dark the code is, from 0 to 1. */
  ink: number;
}>;

/** Loads what draws foil on the graphics card. Without one there is nothing, and the caller paints plain foil. */
export async function openInviteFoil(
  variant: FoilVariant,
  frame: CardFrame,
): Promise<FoilDrawing | undefined> {
  try {
    const [{ gpuRoot }, { openFoilDrawing }] = await Promise.all([
      import("@/renderer/gpu/gpu-root"),
      import("./drawing/foil-drawing"),
    ]);
    const root = await gpuRoot();
    return root && (await openFoilDrawing(root, foilFrameOf(variant, frame), frame.qr?.mask));
  } catch (error) {
    log.warning("The invite foil could not render; it shows the plain foil.", { error });
    return undefined;
  }
}

function foilFrameOf(variant: FoilVariant, { width, side, hasMark, qr }: CardFrame): FoilFrameInput {
  return {
    resolution: [side, side],
    engravingWidth: 2 * width,
    paletteIndex: Object.keys(FOIL_PALETTES).indexOf(variant.palette),
    variant: [variant.pattern, variant.colorPhase, ...variant.offset],
    colorOffset: [...variant.colorOffset],
    tilt: [0, 0],
    mark: Number(hasMark ?? false),
    sheen: -1,
    qrStrength: qr?.strength ?? 0,
    qrInk: qr?.ink ?? 0,
  };
}
