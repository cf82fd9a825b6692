/** Somebody at the globe's edge, by where on it the viewer sees them, in radians. Who stands firm moves for nobody. */
export type EdgePlace = { bearing: number; standsFirm: boolean };

const ROUND = 2 * Math.PI;
const SIDES = [-1, 1] as const;
/** Bearings that differ by less are the same. */
const EXACT = 0.001;
/** Bearings, while places are given out. */
const taken: number[] = [];

/** Gives everybody else the nearest place that is so far from all others, and a little less where there are many. */
export function spreadAlongEdge(places: readonly EdgePlace[], apart: number): void {
  // Nobody takes more than twice that from those who come later.
  const gap = Math.min(apart, ROUND / 2 / places.length);
  taken.length = 0;
  for (const { bearing, standsFirm } of places) if (standsFirm) taken.push(bearing);
  for (const place of places) {
    if (place.standsFirm) continue;
    place.bearing = nearestFree(place.bearing, gap);
    taken.push(place.bearing);
  }
}

function nearestFree(bearing: number, gap: number): number {
  if (isFree(bearing, gap)) return bearing;
  let nearest = bearing;
  let least = Number.POSITIVE_INFINITY;
  for (const other of taken) {
    for (const side of SIDES) {
      const spot = inOneRound(other + side * gap);
      const away = between(spot, bearing);
      if (away > least - EXACT || !isFree(spot, gap)) continue;
      least = away;
      nearest = spot;
    }
  }
  return nearest;
}

function isFree(bearing: number, gap: number): boolean {
  // Somebody may stand at exactly that distance.
  for (const other of taken) if (between(bearing, other) < gap - EXACT) return false;
  return true;
}

function between(bearing: number, other: number): number {
  const turn = Math.abs(bearing - other);
  return Math.min(turn, ROUND - turn);
}

/** From half a round to the left to half a round to the right, as all bearings here. */
function inOneRound(bearing: number): number {
  if (bearing > ROUND / 2) return bearing - ROUND;
  return bearing < -ROUND / 2 ? bearing + ROUND : bearing;
}
