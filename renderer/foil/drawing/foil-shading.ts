import tgpu, { d, std } from "typegpu";
import { engravedEdge, engravedMask } from "./engraved-picture";
import { engravingAt } from "./engraving";
import { engravesQr, foilLayout } from "./foil-frame";
import { palette } from "./foil-palette";
import { inkOnQr } from "./ink-on-qr";

/** What reflections turn to. */
const PEARL = d.vec3f(0.97, 0.99, 1);
const SHININESS = 46;
/** A card that leans this way, or back, shows the picture that is engraved in it. */
const REVEALING = std.normalize(d.vec2f(0.85, -0.4));

/** Foil that changes its colours and shows its engraving as the card leans. */
export const foilFragment = tgpu.fragmentFn({ in: { position: d.builtin.position }, out: d.vec4f })(
  ({ position }) => {
    "use gpu";
    const frame = foilLayout.$.frame;
    const uv = position.xy.div(frame.resolution);
    const tilt = std.clamp(frame.tilt, d.vec2f(-1), d.vec2f(1));
    const lean = std.min(std.length(tilt), 1);
    const incidence = std.dot(tilt, REVEALING);
    const reveal = std.smoothstep(0.06, 0.5, std.abs(incidence));
    const picture = engravedMask(uv);

    // Broad light that sweeps over the foil as it leans.
    const sweep = 0.72 * uv.x + 0.42 * uv.y - 0.44 - 0.44 * tilt.x + 0.3 * tilt.y;
    const bright = std.exp(-37 * sweep * sweep);
    const dark = std.exp(-27 * (sweep - 0.27) * (sweep - 0.27));
    const toPool = uv.sub(d.vec2f(0.27 + 0.3 * tilt.x, 0.67 - 0.28 * tilt.y)).mul(d.vec2f(2.4, 2));
    const pool = std.exp(-std.dot(toPool, toPool));
    const phase = colorPhase(uv, tilt);
    const shaded = palette(phase).mul(0.99 - dark * (0.035 + 0.09 * lean));
    const smooth = std.mix(shaded, PEARL, 0.2 * bright + 0.08 * pool);

    const light = std.normalize(d.vec3f(-0.24 + 1.3 * tilt.x, -0.32 + 1.2 * tilt.y, 1.18));
    const view = std.normalize(d.vec3f(tilt.mul(0.56), 1.45));
    const halfway = std.normalize(light.add(view));
    const engraving = engravingAt(uv, picture, halfway.xy);
    const revealed = picture * reveal;
    const edge = engravedEdge(uv);
    const facing = d.vec2f(0.3, -0.22).mul(revealed).add(edge.mul(0.025)).sub(engraving.slope);
    const normal = std.normalize(d.vec3f(facing, 1));
    const specular = std.pow(std.max(std.dot(normal, halfway), 0), SHININESS);
    // Only what the engraving adds to a flat card.
    const glint = specular - std.pow(std.max(halfway.z, 0), SHININESS);
    let color = smooth.add(
      0.23 * std.dot(normal.xy, light.xy) + glint * (0.075 + 0.15 * engraving.catchLight),
    );

    // The grooves split light, each way into another colour.
    const order = 0.2 * std.dot(engraving.across, light.xy.add(view.xy));
    const reflected = std.mix(palette(phase + 0.35 * order + 0.04), PEARL, 0.44 + 0.24 * bright);
    color = std
      .mix(color, reflected, engraving.crest * (0.42 + 0.15 * bright))
      .add(0.105 * engraving.crest * specular - 0.07 * engraving.bevel);
    const depth = std.mix(engraving.restingDepth, 1, std.smoothstep(0.12, 0.38, lean));
    color = std.mix(smooth, color, depth);

    const diffracted = std.mix(palette(phase + 0.3 * incidence), PEARL, 0.25 * bright);
    color = std
      .mix(color, diffracted, revealed * (0.38 + 0.3 * engraving.crest))
      .add(revealed * (0.16 * specular + 0.24 * engraving.crest * bright))
      .mul(1 - 0.05 * picture * (1 - reveal));
    let wallShare = d.f32(reveal);
    if (engravesQr.$) {
      const ink = palette(phase + 0.45 + 0.45 * incidence + 0.25 * order);
      const shine = std.saturate(specular * (0.4 + 0.6 * reveal) + 0.5 * engraving.crest * bright);
      color = inkOnQr(color, picture, ink, 0.17 + 0.06 * reveal + 0.05 * shine, reveal);
      wallShare = 1;
    }
    // The picture lies deeper than the foil around it.
    color = color.add(0.4 * wallShare * std.dot(edge, light.xy));

    const sheen = sheenAt(uv);
    return d.vec4f(std.saturate(std.mix(color, PEARL, 0.55 * sheen).add(0.08 * sheen)), 1);
  },
);

/** Where the foil's colour lies on its palette: it runs across the card in soft waves, and on as the card leans. */
const colorPhase = tgpu.fn(
  [d.vec2f, d.vec2f],
  d.f32,
)((uv, tilt) => {
  "use gpu";
  const frame = foilLayout.$.frame;
  const place = uv.add(frame.colorOffset.mul(0.15));
  const across = 0.04 + 0.76 * place.x + 0.2 * place.y + 0.11 * std.sin(5 * (place.y - place.x));
  return across + 0.2 * tilt.x + 0.16 * tilt.y + 0.1 * (frame.variant.y - 0.5);
});

/** A band of light on its way from the first corner to the last, which begins and ends outside of the card. */
const sheenAt = tgpu.fn(
  [d.vec2f],
  d.f32,
)((uv) => {
  "use gpu";
  const sheen = foilLayout.$.frame.sheen;
  if (sheen < 0 || sheen > 1) return 0;
  const offset = (0.72 * uv.x + 0.42 * uv.y) / 1.14 - std.mix(-0.2, 1.2, sheen);
  return std.exp(-40 * offset * offset);
});
