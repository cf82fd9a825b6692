/*
 * Builds the crossing east of the island: two roadways, the piers under the viaduct, the white
 * tower, its cables and the lamps. Heights along the road come from deckHeight, so roadway, piers
 * and lamps agree on where the deck is. Solid parts go into kit, except for the two shafts of the
 * tower, which go into a kit of their own so that the caller can light them differently. Lamps,
 * cables and hangers go into strands.
 */
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import type { CityKit } from "@/renderer/rooms/city/kit/city-kit";
import { LampKind, type StrandKit } from "@/renderer/rooms/city/kit/strand-kit";
import { BAY, BAY_LINES, BAY_STYLES } from "./bay-bridge-measures";
import { placesBetween } from "./bridge-cables";

const { step, north, south, middle, span, spanTower, spanTowerTop, eastRoad, lowPoint, east } = BAY;
const { upperDeck, eastDeck, sag } = BAY;

/** Each way has a roadway of its own here. */
const ROADWAYS = [
  [north, 76],
  [south - 2 * step, south],
] as const;

/** A suspension span on one white tower, and a viaduct that comes down to the far shore. */
export function buildEasternCrossing(
  kit: CityKit,
  whiteTower: CityKit,
  strands: StrandKit,
  plan: CityPlan,
): void {
  buildRoadways(kit);
  for (const x of placesBetween(span[1] + 4 * step, lowPoint, 6 * step)) {
    for (const [z0, z1] of ROADWAYS) {
      // A pier starts at -1 or lower, and lower still where the ground is, so its foot never
      // shows. It ends 2 below the deck, at the underside of the roadway: at x = 109.25 the deck
      // is at 10 and the pier's top at 8.
      const floor = Math.min(-1, Math.floor(plan.heightAt(x, middle)));
      kit.box(x, z0, floor, x + 2 * step, z1, deckHeight(x) - 2, BAY_STYLES.viaduct);
    }
  }

  kit.box(spanTower - 2 * step, north, -2, 106.5, south, 3, BAY_STYLES.concrete);
  // Fills the gap between the two roadways, from z = 76 to 76.25, so the traffic passes on either
  // side.
  whiteTower.box(106.125, 76, 3, 106.375, south - 2 * step, 42, BAY_STYLES.whiteTower);
  whiteTower.box(106.1875, 76.0625, 42, 106.3125, 76.1875, spanTowerTop, BAY_STYLES.whiteTower);
  strands.light([spanTower, 47.5, middle], LampKind.Beacon, "#FF3020", 0.25);
  hangCables(kit, strands);

  let seed = 0;
  for (const x of placesBetween(eastRoad, lowPoint, 4 * step)) {
    strands.light([x, deckHeight(x) + 2, south], LampKind.Warm, "#F4F0FF", seed);
    seed += 0.29;
  }
}

/**
 * Level up to the end of the span, then down by 7 over 3.5 map units, and level again from
 * lowPoint on. Halfway, at x = 110.5, 7.5 is rounded to 8. Whole pixels make the slope a flight of
 * steps, which buildRoadways relies on.
 */
function deckHeight(x: number): number {
  const part = Math.min(1, Math.max(0, (x - span[1]) / (lowPoint - span[1])));
  return Math.round(upperDeck + (eastDeck - upperDeck) * part);
}

/** One box for as long as the height stays the same. */
function buildRoadways(kit: CityKit): void {
  let start: number = eastRoad;
  for (const x of placesBetween(eastRoad + step, east, step)) {
    const height = deckHeight(start);
    // Goes on while the height is unchanged. A place at the east end closes the last run, which
    // has no change of height to end it. The first box runs from 103.125 to 109.125, where the
    // deck drops from 11 to 10.
    if (deckHeight(x) === height && x < east) continue;
    for (const [z0, z1] of ROADWAYS) kit.box(start, z0, height - 2, x, z1, height, BAY_STYLES.viaduct);
    start = x;
  }
}

function hangCables(kit: CityKit, strands: StrandKit): void {
  const longest = Math.max(spanTower - span[0], span[1] - spanTower);
  /** 1 at the tower, where the cables of both sides come together. */
  const closeness = (x: number): number => 1 - Math.abs(x - spanTower) / longest;
  const heightAt = (x: number): number => {
    const part = Math.abs(x - spanTower) / (x < spanTower ? spanTower - span[0] : span[1] - spanTower);
    // A parabola with its lowest point at 85% of the way out: 45 at the tower, 14 at the lowest,
    // and about 15 at the ends, where the cable rises again towards its post.
    return sag + 31 * ((part - 0.85) / 0.85) ** 2;
  };
  for (const side of [north, south]) {
    // At the tower the cables have moved in to z = 76 and 76.25, its two sides. The western side
    // of the span is only half as long as the eastern, so there they are still halfway in when
    // they reach the deck.
    const inward = side === north ? 0.25 : -0.25;
    // Posts hold the cables where they leave the deck.
    for (const x of span) {
      const z = side + inward * closeness(x);
      const top = heightAt(x) + 0.5;
      kit.box(x - 0.05, z - 0.05, upperDeck, x + 0.05, z + 0.05, top, BAY_STYLES.whiteTower, false);
    }
    strands.path(
      [...placesBetween(span[0], span[1], step / 2)].map(
        (x) => [x, heightAt(x), side + inward * closeness(x)] as const,
      ),
      BAY_LINES.eastCables,
    );
  }
  for (const x of placesBetween(span[0] + 2.5 * step, span[1] - step, 2 * step)) {
    const top = heightAt(x) - 1;
    // Leaves out hangers that would rise no more than 2 above the deck, and those that would crowd
    // the tower.
    if (top <= 13 || Math.abs(x - spanTower) < 2 * step) continue;
    const z = south - 0.25 * closeness(x);
    strands.line([x, upperDeck, z], [x, top, z], BAY_LINES.eastCables);
  }
}
