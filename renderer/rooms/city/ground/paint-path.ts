import type { PathPoint } from "@/renderer/rooms/city/motion/rounded-path";
import type { GroundPainter } from "./ground-painter";

/** Draws a line, moved to the right of its way by so many map units. */
export function paintPath(
  painter: GroundPainter,
  points: readonly PathPoint[],
  colour: number,
  offset = 0,
): void {
  const { texels, area } = painter;
  // Rails nearer to each other than half a texel would flicker between one line and two.
  const aside = Math.abs(offset) * texels < 0.5 ? 0 : offset;
  const margin = Math.abs(aside) + 1 / texels;
  for (let index = 1; index < points.length; index++) {
    const [x0 = 0, z0 = 0] = points[index - 1] ?? [];
    const [x1 = 0, z1 = 0] = points[index] ?? [];
    if (Math.max(x0, x1) + margin < area.x0 || Math.min(x0, x1) - margin > area.x1) continue;
    if (Math.max(z0, z1) + margin < area.z0 || Math.min(z0, z1) - margin > area.z1) continue;
    const length = Math.hypot(x1 - x0, z1 - z0);
    const [shiftX, shiftZ] =
      length > 0 ? [((z0 - z1) / length) * aside, ((x1 - x0) / length) * aside] : [0, 0];
    const steps = Math.ceil(length * texels * 2);
    for (let step = 0; step <= steps; step++) {
      const part = steps > 0 ? step / steps : 0;
      painter.put(
        (x0 + (x1 - x0) * part + shiftX) * texels,
        (z0 + (z1 - z0) * part + shiftZ) * texels,
        colour,
      );
    }
  }
}
