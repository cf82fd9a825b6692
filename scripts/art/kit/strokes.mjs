// Paints with a brush of many bristles, on a canvas that may go on at its other side.

/** @typedef {import("@napi-rs/canvas").SKRSContext2D} Context */
/** @typedef {readonly [number, number]} Spot */
/**
 * @typedef {object} Brush
 * @property {number} width in pixels
 * @property {readonly [red: number, green: number, blue: number]} color from 0 to 255
 * @property {number} [opacity]
 * @property {number} [unevenness] by how much the bristles differ in brightness
 * @property {number} [dryness] the share of bristles that leave gaps, from 0 to 1
 * @property {() => number} random
 */

/** One stroke along these points. @param {Context} context @param {readonly Spot[]} path @param {Brush} brush */
export function stroke(context, path, brush) {
  const { width, color, opacity = 0.9, unevenness = 26, dryness = 0.25, random } = brush;
  const bristles = Math.max(3, Math.round(width / 1.6));
  context.save();
  context.lineCap = "round";
  context.lineJoin = "round";
  context.lineWidth = (width / bristles) * 1.9;
  for (let bristle = 0; bristle < bristles; bristle++) {
    const aside = ((bristle + 0.5) / bristles - 0.5) * width;
    // The outer bristles run dry first, and set down late.
    const edge = Math.abs(aside / width) * 2;
    const [first, last] = [random() * 0.16 * edge, 1 - random() * (0.1 + 0.25 * edge)];
    const glow = (random() - 0.5) * 2 * unevenness;
    const shade = color.map((part) => Math.round(Math.min(255, Math.max(0, part + glow))));
    context.strokeStyle = `rgba(${shade}, ${opacity * (random() < dryness ? 0.35 : 1)})`;
    context.beginPath();
    path.forEach(([x, y], index) => {
      const share = index / (path.length - 1);
      if (share < first || share > last) return;
      const [before, after] = [path[Math.max(0, index - 1)], path[Math.min(path.length - 1, index + 1)]];
      const [dx, dy] = [(after?.[0] ?? x) - (before?.[0] ?? x), (after?.[1] ?? y) - (before?.[1] ?? y)];
      const length = Math.hypot(dx, dy) || 1;
      context.lineTo(x - (dy / length) * aside, y + (dx / length) * aside);
    });
    context.stroke();
  }
  context.restore();
}

/** A bent path from a spot, for `stroke`. Angles in radians. @param {Spot} from @param {number} angle @param {number} length @param {number} [bend] */
export function sweep([x, y], angle, length, bend = 0) {
  const steps = 10;
  /** @type {Spot[]} */
  const path = [[x, y]];
  for (let step = 1; step <= steps; step++) {
    const turned = angle + bend * (step / steps - 0.5);
    x += (Math.cos(turned) * length) / steps;
    y += (Math.sin(turned) * length) / steps;
    path.push([x, y]);
  }
  return path;
}

/**
 * Draws once more at each side that the drawing may reach over, so that the picture repeats without a seam. `draw` must do
 * the same each time.
 * @param {Context} context @param {{ across?: boolean, down?: boolean }} repeats @param {() => void} draw
 */
export function repeating(context, { across = true, down = true }, draw) {
  const { width, height } = context.canvas;
  for (const x of across ? [-width, 0, width] : [0]) {
    for (const y of down ? [-height, 0, height] : [0]) {
      context.save();
      context.translate(x, y);
      draw();
      context.restore();
    }
  }
}
