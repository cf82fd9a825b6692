/*
 * Builds the functions that paint a foil card, as a ticket or as a rounded square with a plus.
 * Both go through foilCardPainter and differ only in their CardShape: the outline, whether the
 * foil bears the mark, and the finish. The painter works in layers on one canvas, so the order of
 * its steps matters.
 */
import { perforationPath, roundedSquarePath, ticketOutlinePath } from "./card-paths";
import { type FoilVariant, type PaintCard, paintPlainFoil } from "./foil";

type CardShape = Readonly<{
  hasMark: boolean;
  outline(side: number): string;
  finish: PaintCard;
}>;

/** Of a card's side. */
export const SQUARE_CARD_RADIUS = 0.281;

const TICKET: CardShape = { hasMark: true, outline: ticketOutlinePath, finish: paintPerforationRims };

const PLUS_SQUARE: CardShape = {
  hasMark: false,
  outline: (side) => roundedSquarePath(0, 0, side, SQUARE_CARD_RADIUS * side),
  finish: paintPlus,
};

export function ticketPainter(variant: FoilVariant): PaintCard {
  return foilCardPainter(variant, TICKET);
}

export function plusSquarePainter(variant: FoilVariant): PaintCard {
  return foilCardPainter(variant, PLUS_SQUARE);
}

function foilCardPainter(variant: FoilVariant, { hasMark, outline, finish }: CardShape): PaintCard {
  return (context, side) => {
    const shape = new Path2D(outline(side));
    paintPlainFoil(context, side, variant, hasMark);
    paintEdgeLight(context, side, shape);
    // Cuts the foil to the shape, since it was painted as a full square. The finish comes after
    // the cut and is not trimmed by it.
    keepInside(context, shape);
    finish(context, side);
  };
}

/** Wipes what was painted outside the shape. */
export function keepInside(context: CanvasRenderingContext2D, shape: Path2D): void {
  // Keeps existing pixels only where the fill covers them, so the fill must be opaque though its
  // colour never shows. The mode has to be set back, or the next drawing would wipe the card as
  // well.
  context.globalCompositeOperation = "destination-in";
  context.fillStyle = "#000000";
  context.fill(shape, "evenodd");
  context.globalCompositeOperation = "source-over";
}

/** The light falls from the top left. */
function paintEdgeLight(context: CanvasRenderingContext2D, side: number, outline: Path2D): void {
  // For a side of 100 the reach is about 49.5, so the gradient runs from about 0.5 to 99.5 on both
  // axes, almost corner to corner.
  const reach = 0.7 * side * Math.SQRT1_2;
  const [from, to] = [side / 2 - reach, side / 2 + reach];
  const light = context.createLinearGradient(from, from, to, to);
  light.addColorStop(0, "rgb(255 255 255 / 55%)");
  light.addColorStop(0.45, "rgb(255 255 255 / 0%)");
  light.addColorStop(0.6, "rgb(0 0 0 / 0%)");
  light.addColorStop(1, "rgb(0 0 0 / 16%)");
  context.save();
  context.clip(outline, "evenodd");
  context.strokeStyle = light;
  // The stroke is centred on the outline and the clip drops its outer half: for a side of 100, 2.8
  // is drawn and about 1.4 stays visible.
  context.lineWidth = 0.028 * side;
  context.stroke(outline);
  context.restore();
}

function paintPerforationRims(context: CanvasRenderingContext2D, side: number): void {
  context.strokeStyle = "rgb(255 255 255 / 28%)";
  context.lineWidth = 0.002 * side;
  context.stroke(new Path2D(perforationPath(side)));
}

function paintPlus(context: CanvasRenderingContext2D, side: number): void {
  const [middle, arm] = [side / 2, 0.17 * side];
  // Restoring at the end also takes the shadow off, which would otherwise fall from whatever is
  // drawn next.
  context.save();
  context.strokeStyle = "#ffffff";
  context.lineWidth = 0.045 * side;
  context.lineCap = "round";
  context.shadowColor = "rgb(0 0 0 / 20%)";
  context.shadowBlur = 0.015 * side;
  context.shadowOffsetY = 0.008 * side;
  // For a side of 100 both bars run from 33 to 67 and cross at 50; the round caps add a little at
  // each end.
  context.stroke(
    new Path2D(`M ${middle - arm} ${middle} h ${2 * arm} M ${middle} ${middle - arm} v ${2 * arm}`),
  );
  context.restore();
}
