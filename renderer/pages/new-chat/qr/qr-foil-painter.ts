import { keepInside } from "@/renderer/pages/new-chat/invitation-card/card-painters";
import { roundedSquarePath } from "@/renderer/pages/new-chat/invitation-card/card-paths";
import {
  diagonalGradient,
  type FoilVariant,
  foilColors,
  type PaintCard,
  paintPlainFoil,
} from "@/renderer/pages/new-chat/invitation-card/foil";
import type { QrCodeModel } from "./qr-code-model";
import { clamp, qrPaths } from "./qr-paths";

/** As shares of the card's side. */
const CARD_RADIUS = 0.177;
const QUIET_MARGIN = 16 / 216;
const CODE_WIDTH = 1 - 2 * QUIET_MARGIN;

/** Paints the code on a card of foil, which a veil lightens so that cameras can read it. */
export function qrFoilPainter(model: QrCodeModel, variant: FoilVariant): PaintCard {
  // Round the same centres as the card's corners, where that leaves them the look of finders.
  const finderRadius = clamp((model.size * (CARD_RADIUS - QUIET_MARGIN)) / CODE_WIDTH, 0.5, 3.5);
  const { modules, finders } = qrPaths(model, finderRadius);
  const inks = foilColors(variant).map(inkOf);

  return (context, side) => {
    paintPlainFoil(context, side, variant);
    context.fillStyle = "rgb(255 255 255 / 62%)";
    context.fillRect(0, 0, side, side);

    context.save();
    context.translate(side * QUIET_MARGIN, side * QUIET_MARGIN);
    context.scale((side * CODE_WIDTH) / model.size, (side * CODE_WIDTH) / model.size);
    context.fillStyle = diagonalGradient(context, model.size, inks);
    context.fill(new Path2D(modules), "nonzero");
    context.fill(new Path2D(finders), "evenodd");
    context.restore();

    keepInside(context, new Path2D(roundedSquarePath(0, 0, side, CARD_RADIUS * side)));
  };
}

const INK_LUMINANCE = 0.1;
const INK_SATURATION = 1.6;

/** A colour of the foil as a dark, full ink. */
function inkOf(color: string): string {
  const channels = [1, 3, 5].map((at) => Number.parseInt(color.slice(at, at + 2), 16) / 255);
  const gray = luminanceOf(channels);
  const vivid = channels.map((channel) => Math.max(gray + (channel - gray) * INK_SATURATION, 0));
  const darkening = INK_LUMINANCE / Math.max(luminanceOf(vivid), 0.02);
  return `rgb(${vivid.map((channel) => Math.round(clamp(channel * darkening, 0, 1) * 255)).join(" ")})`;
}

function luminanceOf(channels: readonly number[]): number {
  const [red = 0, green = 0, blue = 0] = channels.map((channel) =>
    channel <= 0.04045 ? channel / 12.92 : ((channel + 0.055) / 1.055) ** 2.4,
  );
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}
