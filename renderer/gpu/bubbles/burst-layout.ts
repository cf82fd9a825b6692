import { type BubbleShape, boundsOf, clipShape, intersectRects, outsetRect, type Rect } from "./bubble-shape";
import { BURST_TIMES, type Swell, seedBubbles } from "./seed-bubbles";

export type BurstLayout = Readonly<{
  /** What the burst's canvas covers of the layer. */
  stage: Rect;
  /** In the layer's pixels. */
  swell: Swell;
  count: number;
  /** As the card reads them: `Bubble` and `BubbleState`, one after the other. */
  bubbles: Float32Array<ArrayBuffer>;
  states: Float32Array<ArrayBuffer>;
  /** When the last bubble pops. */
  end: number;
}>;

/** How far the bubbles may fly. */
const STAGE_MARGIN = { x: 88, y: 160 } as const;
const MOST_GROWTH_PX = 9.9;

/** Nothing where no bubble finds a place, as when the shapes lie outside the layer. */
export function layoutBurst(
  shapes: readonly BubbleShape[],
  direction: number,
  layerSize: Readonly<{ width: number; height: number }>,
): BurstLayout | undefined {
  const layer = { x: 0, y: 0, ...layerSize };
  const visible = shapes.flatMap((shape) => clipShape(shape, layer) ?? []);
  const bounds = boundsOf(visible);
  const stage = bounds && intersectRects(outsetRect(bounds, STAGE_MARGIN.x, STAGE_MARGIN.y), layer);
  if (!stage) return undefined;

  const swell = swellOf(bounds);
  const seeds = seedBubbles(
    visible.map((shape) => ({ ...shape, x: shape.x - stage.x, y: shape.y - stage.y })),
    direction,
    { ...swell, originX: swell.originX - stage.x, originY: swell.originY - stage.y },
  );
  if (seeds.length === 0) return undefined;
  return {
    stage,
    swell,
    count: seeds.length,
    bubbles: new Float32Array(
      seeds.flatMap((bubble) => [
        ...[bubble.x, bubble.y, bubble.radius, bubble.depth],
        ...[bubble.velocityX, bubble.velocityY, bubble.birth, bubble.seed],
        ...[bubble.emitX, bubble.emitY, bubble.pop, BURST_TIMES.birth],
      ]),
    ),
    states: new Float32Array(
      seeds.flatMap(({ emitX, emitY, velocityX, velocityY }) => [
        ...[emitX, emitY, velocityX, velocityY],
        ...[0, 0, 0, 0],
      ]),
    ),
    end: Math.max(...seeds.map(({ pop }) => pop)),
  };
}

/** By as many pixels in width as in height. */
function swellOf({ x, y, width, height }: Rect): Swell {
  const growth = Math.min(MOST_GROWTH_PX, 0.154 * Math.min(width, height));
  return {
    originX: x + width / 2,
    originY: y + height / 2,
    x: 1 + growth / width,
    y: 1 + growth / height,
  };
}
