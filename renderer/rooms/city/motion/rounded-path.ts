export type PathPoint = readonly [x: number, z: number];

/** Where something on its way is, in map units, and where it heads: 0 is east, π/2 north. */
export type PathPose = { x: number; z: number; heading: number };

const CORNER_STEPS = 8;
const LEAST_GAP = 1e-6;
const LEAST_CUT = 1e-4;

/** A way through given points that takes its corners in curves, measured along its length. */
export class RoundedPath {
  readonly xs: number[] = [];
  readonly zs: number[] = [];
  /** How far each point lies from the start. */
  readonly along: number[] = [];
  length = 0;

  constructor(points: readonly PathPoint[], radius: number) {
    for (const [index, point] of points.entries()) {
      const [before, after] = [points[index - 1], points[index + 1]];
      if (before && after) this.#turn(before, point, after, radius);
      else this.#add(point[0], point[1]);
    }
  }

  /** Writes the place at that distance into the pose; beyond the ends, that of the end. */
  at<Pose extends PathPose>(distance: number, pose: Pose): Pose {
    const clamped = Math.min(this.length, Math.max(0, distance));
    const start = this.#segmentAt(clamped);
    const x = this.xs[start] ?? 0;
    const z = this.zs[start] ?? 0;
    const dx = (this.xs[start + 1] ?? x) - x;
    const dz = (this.zs[start + 1] ?? z) - z;
    const length = Math.hypot(dx, dz);
    const part = length > 0 ? (clamped - (this.along[start] ?? 0)) / length : 0;
    pose.x = x + dx * part;
    pose.z = z + dz * part;
    if (length > 1e-9) pose.heading = Math.atan2(-dz, dx);
    return pose;
  }

  /** How far along the path its place nearest to this one lies. */
  nearest(x: number, z: number): number {
    let best = 0;
    let least = Number.POSITIVE_INFINITY;
    for (let index = 0; index < this.xs.length - 1; index++) {
      const [x0, z0] = [this.xs[index] ?? 0, this.zs[index] ?? 0];
      const [dx, dz] = [(this.xs[index + 1] ?? 0) - x0, (this.zs[index + 1] ?? 0) - z0];
      const length = Math.hypot(dx, dz);
      const into =
        length < LEAST_GAP ? 0 : Math.min(length, Math.max(0, ((x - x0) * dx + (z - z0) * dz) / length));
      const part = length < LEAST_GAP ? 0 : into / length;
      const gap = Math.hypot(x0 + dx * part - x, z0 + dz * part - z);
      if (gap >= least) continue;
      least = gap;
      best = (this.along[index] ?? 0) + into;
    }
    return best;
  }

  /** The last point that isn't beyond the distance, but never the path's last. */
  #segmentAt(distance: number): number {
    let low = 0;
    let high = Math.max(0, this.along.length - 2);
    while (low < high) {
      const middle = (low + high + 1) >> 1;
      if ((this.along[middle] ?? 0) <= distance) low = middle;
      else high = middle - 1;
    }
    return low;
  }

  #turn([ax, az]: PathPoint, [x, z]: PathPoint, [bx, bz]: PathPoint, radius: number): void {
    const [coming, leaving] = [Math.hypot(x - ax, z - az), Math.hypot(bx - x, bz - z)];
    const cut = Math.min(radius, coming / 2, leaving / 2);
    if (cut < LEAST_CUT || coming < LEAST_GAP || leaving < LEAST_GAP) {
      this.#add(x, z);
      return;
    }
    const [startX, startZ] = [x - ((x - ax) / coming) * cut, z - ((z - az) / coming) * cut];
    const [endX, endZ] = [x + ((bx - x) / leaving) * cut, z + ((bz - z) / leaving) * cut];
    for (let step = 0; step <= CORNER_STEPS; step++) {
      const t = step / CORNER_STEPS;
      const [first, middle, last] = [(1 - t) ** 2, 2 * (1 - t) * t, t ** 2];
      this.#add(first * startX + middle * x + last * endX, first * startZ + middle * z + last * endZ);
    }
  }

  #add(x: number, z: number): void {
    const last = this.xs.length - 1;
    const step = last < 0 ? 0 : Math.hypot(x - (this.xs[last] ?? 0), z - (this.zs[last] ?? 0));
    if (last >= 0 && step < LEAST_GAP) return;
    this.xs.push(x);
    this.zs.push(z);
    this.length += step;
    this.along.push(this.length);
  }
}
