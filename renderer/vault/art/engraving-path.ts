const RINGS = 60;
const RING_STEPS = 720;

let path: string | undefined;

/** Wavy rings around the middle, up to 625 away from it. Long, so every engraving has the same text. */
export function engravingPath(): string {
  path ??= Array.from({ length: RINGS }, (_, ring) => drawRing(ring)).join("");
  return path;
}

function drawRing(ring: number): string {
  const points = Array.from({ length: RING_STEPS + 1 }, (_, step) => {
    const angle = (step / RING_STEPS) * 2 * Math.PI;
    const radius = 30 + 10 * ring + 5 * Math.sin(24 * angle + 0.3 * ring);
    return `${(radius * Math.cos(angle)).toFixed(1)} ${(radius * Math.sin(angle)).toFixed(1)}`;
  });
  return `M${points.join("L")}`;
}
