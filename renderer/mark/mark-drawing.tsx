/*
 * Draws the six circles of a mark at rest as SVG, and collects a drawing's circles in document
 * order, so that an index means the same dot to drawing and animator.
 */
import { attributeTransform, CIRCLE_RADIUS, MARK_REST_CIRCLES } from "./mark-dots";

const CIRCLES = MARK_REST_CIRCLES.map(attributeTransform).map((transform) => (
  <circle key={transform} r={CIRCLE_RADIUS} transform={transform} />
));

/** One layer of dots at rest, for an animator to move. */
export function MarkDrawing({ className }: Readonly<{ className?: string }>) {
  return (
    <svg aria-hidden="true" viewBox="-2.3 -2.3 4.6 4.6" fill="currentColor" className={className}>
      {CIRCLES}
    </svg>
  );
}

export function markCircles(drawing: Element): SVGCircleElement[] {
  return [...drawing.querySelectorAll("circle")];
}
