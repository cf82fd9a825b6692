import tgpu, { d, std } from "typegpu";
import { markDots } from "@/renderer/foil/card-paths";
import { MARK_WIDTH } from "@/renderer/foil/plain-foil";
import { engravesQr, foilLayout, qrMaskLayout } from "./foil-frame";

/** The product's symbol on a card whose sides are 1. */
const dots = markDots(0.5, MARK_WIDTH);
const MARK_RADIUS = Math.max(...dots.map(({ r }) => r));
const MARK_CENTRES = tgpu.const(
  d.arrayOf(d.vec2f, dots.length),
  dots.map(({ cx, cy }) => d.vec2f(cx, cy)),
);
/** So wide is the edge of the symbol. */
const MARK_EDGE = MARK_WIDTH / 256;
const QR_EDGE_PX = 1.5;

/** How much a point of the card belongs to the picture in it: a QR code or the product's symbol. */
export const engravedMask = tgpu.fn(
  [d.vec2f],
  d.f32,
)((uv) => {
  "use gpu";
  if (engravesQr.$) {
    return std.textureSampleLevel(qrMaskLayout.$.mask, qrMaskLayout.$.maskSampler, uv, 0).a;
  } else {
    return markCoverage(uv) * foilLayout.$.frame.mark;
  }
});

/** How the mask grows along each axis, across an edge of the picture. */
export const engravedEdge = tgpu.fn(
  [d.vec2f],
  d.vec2f,
)((uv) => {
  "use gpu";
  let step = d.vec2f(MARK_EDGE);
  if (engravesQr.$) step = d.vec2f(QR_EDGE_PX).div(foilLayout.$.frame.resolution);
  const right = d.vec2f(step.x, 0);
  const down = d.vec2f(0, step.y);
  return d.vec2f(
    engravedMask(uv.add(right)) - engravedMask(uv.sub(right)),
    engravedMask(uv.add(down)) - engravedMask(uv.sub(down)),
  );
});

const markCoverage = tgpu.fn(
  [d.vec2f],
  d.f32,
)((uv) => {
  "use gpu";
  let nearest = d.f32(1);
  for (const centre of MARK_CENTRES.$) {
    nearest = std.min(nearest, std.distance(uv, centre));
  }
  // On small cards the edge would be jagged if it were thinner than a pixel.
  const edge = std.max(MARK_EDGE, 1 / foilLayout.$.frame.resolution.x);
  return std.saturate((MARK_RADIUS - nearest) / edge + 0.5);
});
