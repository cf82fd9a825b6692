/** How a face bulges: by `curvature` in its middle and not at all at its outline, with the slopes there. */
export function crownAt(x: number, y: number, curvature: number) {
  const a = Math.max(0, 1 - 4 * x * x);
  const b = Math.max(0, 1 - 4 * y * y);
  return {
    height: curvature * a * a * b * b,
    slopeX: -16 * curvature * x * a * b * b,
    slopeY: -16 * curvature * y * b * a * a,
  };
}
