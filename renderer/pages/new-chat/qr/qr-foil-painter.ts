import { channelsOf, lightOf } from "@/renderer/design/foundation/tokens/channels-of";
import { roundedSquarePath } from "@/renderer/foil/card-paths";
import { keepInside } from "@/renderer/foil/foil-cards";
import { FOIL_PALETTES, type FoilVariant } from "@/renderer/foil/foil-variant";
import { openInviteFoil } from "@/renderer/foil/open-invite-foil";
import { diagonalGradient, paintPlainFoil } from "@/renderer/foil/plain-foil";
import type { PaintedCard } from "@/renderer/glass/glass-tile";
import { openCanvas } from "@/renderer/glass/open-canvas";
import type { QrCodeModel } from "./qr-code-model";
import { clamp, qrPaths } from "./qr-paths";

/** Of the card where it was designed. */
const DESIGN_SIDE = 216;
/** As shares of the card's side. */
const CARD_RADIUS = 0.177;
const QUIET_MARGIN = 16 / DESIGN_SIDE;
const CODE_WIDTH = 1 - 2 * QUIET_MARGIN;

/** A card of foil with the code engraved in it. */
export function qrFoilPainter(model: QrCodeModel, variant: FoilVariant): PaintedCard {
  const fillCode = codeFiller(model);
  return {
    radius: CARD_RADIUS,
    async open(side) {
      const mask = openCanvas(side, "A QR code needs a 2D canvas.");
      fillCode(mask, side, "#000000");
      const qr = { mask: mask.canvas, strength: 0.5, ink: 0.5 };
      const foil = await openInviteFoil(variant, { width: DESIGN_SIDE, side, qr });
      const shape = new Path2D(roundedSquarePath(0, 0, side, CARD_RADIUS * side));
      return {
        paint(context, tilt) {
          context.clearRect(0, 0, side, side);
          if (!foil?.draw(context, tilt)) paintPlainCode(context, side);
          keepInside(context, shape);
        },
        release: () => foil?.release(),
      };
    },
  };

  /** A veil lightens the foil so that cameras can read the code. */
  function paintPlainCode(context: CanvasRenderingContext2D, side: number) {
    paintPlainFoil(context, variant, { side });
    context.fillStyle = "rgb(255 255 255 / 62%)";
    context.fillRect(0, 0, side, side);
    fillCode(context, side, diagonalGradient(context, model.size, FOIL_PALETTES[variant.palette].map(inkOf)));
  }
}

function codeFiller(model: QrCodeModel) {
  // Round the same centres as the card's corners, where that leaves them the look of finders.
  const finderRadius = clamp((model.size * (CARD_RADIUS - QUIET_MARGIN)) / CODE_WIDTH, 0.5, 3.5);
  const { modules, finders } = qrPaths(model, finderRadius);

  /** A gradient runs over the code, a module being 1 wide. */
  return (context: CanvasRenderingContext2D, side: number, ink: string | CanvasGradient) => {
    context.save();
    context.translate(side * QUIET_MARGIN, side * QUIET_MARGIN);
    context.scale((side * CODE_WIDTH) / model.size, (side * CODE_WIDTH) / model.size);
    context.fillStyle = ink;
    context.fill(new Path2D(modules), "nonzero");
    context.fill(new Path2D(finders), "evenodd");
    context.restore();
  };
}

const INK_LUMINANCE = 0.1;
const INK_SATURATION = 1.6;

/** A colour of the foil as a dark, full ink. */
function inkOf(color: string): string {
  const channels = channelsOf(color);
  const gray = luminanceOf(channels);
  const vivid = channels.map((channel) => Math.max(gray + (channel - gray) * INK_SATURATION, 0));
  const darkening = INK_LUMINANCE / Math.max(luminanceOf(vivid), 0.02);
  return `rgb(${vivid.map((channel) => Math.round(clamp(channel * darkening, 0, 1) * 255)).join(" ")})`;
}

function luminanceOf(channels: readonly number[]): number {
  const [red = 0, green = 0, blue = 0] = channels.map(lightOf);
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}
