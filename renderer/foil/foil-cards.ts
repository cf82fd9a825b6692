/*
 * Turns a foil variant into a painter that is opened for one side length and then repaints the
 * card for each tilt. The ticket and the plus square share this path and differ in their shape
 * record. Each paint lays foil over the whole square, adds the edge light, cuts the square to the
 * shape and adds the finish. The paths are built once on opening, so another side length needs
 * another opening.
 */
import type { PaintedCard } from "@/renderer/glass/glass-tile";
import { perforationPath, roundedSquarePath, ticketOutlinePath } from "./card-paths";
import type { Tilt } from "./drawing/foil-frame";
import type { FoilVariant } from "./foil-variant";
import { openInviteFoil } from "./open-invite-foil";
import { paintPlainFoil } from "./plain-foil";

type CardShape = Readonly<{
  /** Of its corners, as a share of the card's side. */
  radius: number;
  hasMark: boolean;
  outline(side: number): string;
  holes?(side: number): string;
  finish(context: CanvasRenderingContext2D, side: number): void;
}>;

/** Of the cards as they were designed. */
const DESIGN_SIDE = 149.49;

/** Of a square card's corners, as a share of its side. */
export const SQUARE_CARD_RADIUS = 0.281;

const TICKET: CardShape = {
  radius: 0.26,
  hasMark: true,
  outline: ticketOutlinePath,
  holes: perforationPath,
  finish: paintPerforationRims,
};

const PLUS_SQUARE: CardShape = {
  radius: SQUARE_CARD_RADIUS,
  hasMark: false,
  outline: (side) => roundedSquarePath(0, 0, side, SQUARE_CARD_RADIUS * side),
  finish: paintPlus,
};

export function ticketPainter(variant: FoilVariant): PaintedCard {
  return foilCardPainter(variant, TICKET);
}

export function plusSquarePainter(variant: FoilVariant): PaintedCard {
  return foilCardPainter(variant, PLUS_SQUARE);
}

function foilCardPainter(variant: FoilVariant, shape: CardShape): PaintedCard {
  const { hasMark } = shape;
  return {
    radius: shape.radius,
    async open(side) {
      const foil = await openInviteFoil(variant, { width: DESIGN_SIDE, side, hasMark });
      const outline = new Path2D(shape.outline(side));
      // A copy, so that the holes added to it stay out of the outline that the edge light follows.
      const inside = new Path2D(outline);
      if (shape.holes) inside.addPath(new Path2D(shape.holes(side)));
      return {
        paint(context, tilt) {
          context.clearRect(0, 0, side, side);
          // Plain foil steps in both when no foil could be opened and when an opened one fails to
          // draw, as after the device is lost.
          if (!foil?.draw(context, tilt)) paintPlainFoil(context, variant, { side, hasMark });
          paintEdgeLight(context, outline, side, tilt);
          // Comes before the finish, or it would wipe the half of each rim's stroke that lies in a
          // hole.
          keepInside(context, inside);
          shape.finish(context, side);
        },
        release: () => foil?.release(),
      };
    },
  };
}

/** Wipes what was painted outside the shape and in its holes. */
export function keepInside(context: CanvasRenderingContext2D, shape: Path2D): void {
  // Keeps old pixels by the alpha of the fill, so its black never shows. By the even-odd rule a
  // point in a hole lies within two outlines and is wiped. Later painting needs the mode set back.
  context.globalCompositeOperation = "destination-in";
  context.fillStyle = "#000000";
  context.fill(shape, "evenodd");
  context.globalCompositeOperation = "source-over";
}

/** The light falls from the top left, and moves as the card leans. */
function paintEdgeLight(
  context: CanvasRenderingContext2D,
  outline: Path2D,
  side: number,
  [x, y]: Tilt,
): void {
  // A flat card gives atan2(-1, -1), which is the top left, as y grows downwards. For a side of
  // 200 the gradient then runs from about (1, 1) to (199, 199).
  const angle = Math.atan2(0.6 * y - 1, 0.6 * x - 1);
  const [middle, reach] = [side / 2, 0.7 * side];
  const [dx, dy] = [reach * Math.cos(angle), reach * Math.sin(angle)];
  const light = context.createLinearGradient(middle + dx, middle + dy, middle - dx, middle - dy);
  light.addColorStop(0, "rgb(255 255 255 / 55%)");
  light.addColorStop(0.45, "rgb(255 255 255 / 0%)");
  // Clear white turns into clear black between these two stops, where the change can't be seen.
  light.addColorStop(0.6, "rgb(0 0 0 / 0%)");
  light.addColorStop(1, "rgb(0 0 0 / 16%)");
  context.save();
  // The clip cuts off the outer half of the stroke, so 5.6 pixels at a side of 200 show as 2.8. It
  // must be undone, or it would also limit later paints.
  context.clip(outline);
  context.strokeStyle = light;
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
  context.save();
  context.strokeStyle = "#ffffff";
  context.lineWidth = 0.045 * side;
  context.lineCap = "round";
  context.shadowColor = "rgb(0 0 0 / 20%)";
  context.shadowBlur = 0.015 * side;
  context.shadowOffsetY = 0.008 * side;
  context.stroke(
    new Path2D(`M ${middle - arm} ${middle} h ${2 * arm} M ${middle} ${middle - arm} v ${2 * arm}`),
  );
  context.restore();
}
