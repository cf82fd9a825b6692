/*
 * Builds the two suspension bridges between the city and the island, with their anchorages,
 * towers, double deck, cables and lamps. Solid parts go into the kit, thin lines and lights into
 * the strands. Both bridges are hung by the same loop, which works from west to east and gives
 * each strand of the curtain the next number. The count of these strands is returned, so that the
 * caller can send a wave along all of them.
 */
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import type { CityKit } from "@/renderer/rooms/city/kit/city-kit";
import { LampKind, StrandKind, type StrandKit } from "@/renderer/rooms/city/kit/strand-kit";
import { BAY, BAY_LINES, BAY_STYLES } from "./bay-bridge-measures";
import { hangingHeight, placesBetween } from "./bridge-cables";

const { step, north, south, middle, westAnchorage, centreAnchorage, eastAnchorage } = BAY;
const { lowerDeck, upperDeck, sag } = BAY;

/**
 * The cables rest on the towers at this height, and the caps of the legs begin here.
 */
const LEG_TOP = 36;
/** The centre anchorage's, where the cables of both bridges end. */
const SHOULDER = 22;
const END_HOLD = 16;
/**
 * Taken by index: the first two carry the western bridge, the last two the eastern one. Each outer
 * span is 1.125 long and each main span 2.625.
 */
const TOWERS = [92.75, 95.375, 98, 100.625] as const;

/** Two suspension bridges end to end, under which cars also drive on a lower deck. Returns the curtain's strands. */
export function buildWesternCrossing(kit: CityKit, strands: StrandKit, plan: CityPlan): number {
  for (const [x0, x1] of [westAnchorage, eastAnchorage]) {
    // Founded 1 below the lower of the two ends, and at -2 at the highest, so the block doesn't
    // float on sloping ground.
    const floor = Math.min(
      -2,
      Math.floor(Math.min(plan.heightAt(x0, middle), plan.heightAt(x1, middle))) - 1,
    );
    kit.box(x0, north - 2 * step, floor, x1, 76.875, END_HOLD, BAY_STYLES.concrete);
    kit.box(x0, north - 2 * step, END_HOLD, x1, 76.875, END_HOLD + 1, BAY_STYLES.cap);
  }
  // The ribs begin at 8, above the freeway's opening, which reaches up to 7.
  buildRibs(kit, westAnchorage[0], 8, END_HOLD - 1);
  buildCentreAnchorage(kit);
  for (const x of TOWERS) buildTower(kit, strands, x);
  buildDeck(kit, strands);
  buildPassages(kit);

  const [westEnd, centreWest] = [westAnchorage[1], centreAnchorage[0]];
  const [centreEast, eastEnd] = [centreAnchorage[1], eastAnchorage[0]];
  // Runs on from the first bridge to the second, so the centre anchorage doesn't interrupt the
  // numbering.
  let curtain = 0;
  for (const [from, first, second, to] of [
    [[westEnd, END_HOLD], TOWERS[0], TOWERS[1], [centreWest, SHOULDER]],
    [[centreEast, SHOULDER], TOWERS[2], TOWERS[3], [eastEnd, END_HOLD]],
  ] as const) {
    // Three curves that meet at the tower tops. The outer ones get a dip of 2, the main one 36 -
    // 14 = 22, which brings it down to the height of sag.
    const heightAt = (x: number): number => {
      if (x < first) return hangingHeight(x, from, [first, LEG_TOP], 2);
      if (x > second) return hangingHeight(x, [second, LEG_TOP], to, 2);
      return hangingHeight(x, [first, LEG_TOP], [second, LEG_TOP], LEG_TOP - sag);
    };
    hangCables(strands, from[0], to[0], heightAt);
    for (const x of placesBetween(from[0] + 2.5 * step, to[0] - step, step)) {
      const top = heightAt(x) - 1;
      // The strands start at 12, on top of the parapet, so one of a pixel or less is left out, as
      // are those within 0.25 of a tower.
      if (top <= 13 || isNear(x, [first, second], 2 * step)) continue;
      // Only the southern cable has strands. The number goes up only for a strand that is really
      // drawn, so the wave meets no gaps.
      strands.line([x, 12, south], [x, top, south], BAY_LINES.curtain, StrandKind.BayLights, curtain);
      curtain++;
    }
  }
  return curtain;
}

const isNear = (x: number, places: readonly number[], reach: number): boolean =>
  places.some((place) => Math.abs(x - place) < reach);

function buildCentreAnchorage(kit: CityKit): void {
  const [x0, x1] = centreAnchorage;
  kit.box(x0, north - 3 * step, -2, x1, 76.875, 14, BAY_STYLES.concrete);
  kit.box(x0 + step, north - 2 * step, 14, x1 - step, 76.75, SHOULDER, BAY_STYLES.concrete);
  kit.box(x0 + step, north - 2 * step, SHOULDER, x1 - step, 76.75, SHOULDER + 1, BAY_STYLES.cap);
  // From just above the lower block, whose top is at 14, to just below the cap.
  buildRibs(kit, x0 + step, 15, SHOULDER - 1);
}

/** Breaks up a blank western wall. */
function buildRibs(kit: CityKit, x: number, y0: number, y1: number): void {
  for (const z of placesBetween(north - step, 76.625, 1.5 * step)) {
    // Stands out 0.04 to the west of the wall at x, so the wall's face has to be exactly there.
    kit.box(x - 0.04, z - 0.03, y0, x, z + 0.03, y1, BAY_STYLES.cap, false);
  }
}

/** Where the roads lead into the anchorages. The viewer never sees where they come out. */
function buildPassages(kit: CityKit): void {
  const passage = (x: number, z0: number, z1: number, y0: number, y1: number): void => {
    // A hair in front of the wall, as two surfaces in the same plane would flicker.
    const face = x - 0.01;
    kit.quad([face, y0, z0], [face, y0, z1], [face, y1, z1], [face, y1, z0], BAY_STYLES.dark);
  };
  // The city's freeway comes in on the ground, and climbs to the decks inside.
  passage(westAnchorage[0], 75.75, 76.25, 1, 7);
  // Each opening starts at the height of its roadway, 6 below and 11 above, so the cars drive in
  // level with its sill.
  for (const [x] of [centreAnchorage, eastAnchorage]) {
    passage(x, 75.875, south, lowerDeck, 9);
    passage(x, north, 76.375, upperDeck, 13.5);
  }
}

function buildTower(kit: CityKit, strands: StrandKit, x: number): void {
  const { concrete, legs, legCaps } = BAY_STYLES;
  kit.box(x - 3 * step, north - 3 * step, -2, x + 3 * step, 76.875, 3, concrete);
  kit.box(x - 2 * step, north - 2 * step, 3, x + step, 75.875, 8, legs);
  kit.box(x - 2 * step, 76.375, 3, x + step, 76.75, 8, legs);
  // The legs are centred on z = 75.75 and 76.5, where the cables run. The gap between them, from
  // 75.875 to 76.375, is what the crossbeam and the bracing span.
  kit.box(x - step, 75.625, 8, x + step, 75.875, LEG_TOP, legs);
  kit.box(x - step, 76.375, 8, x + step, 76.625, LEG_TOP, legs);
  kit.box(x - step, 75.875, 33, x + step, 76.375, 35, legs);
  kit.box(x - step, 75.625, LEG_TOP, x + step, 76.625, LEG_TOP + 1, legCaps);

  const face = x - step - 0.01;
  const brace = (fromY: number, toY: number): void => {
    strands.line([face, fromY, 75.875], [face, toY, 76.375], BAY_LINES.bracing);
    strands.line([face, toY, 75.875], [face, fromY, 76.375], BAY_LINES.bracing);
  };
  // The panels fill the gap from the top of the deck's parapet at 12 to the crossbeam at 33. The
  // last brace, from 3 to 5, fits between the pier and the underside of the deck.
  for (const [y0, y1] of [
    [12, 19],
    [19, 27],
    [27, 33],
  ] as const) {
    brace(y0, y1);
    strands.line([face, y1, 75.875], [face, y1, 76.375], BAY_LINES.bracing);
  }
  brace(3, 5);
  // They blink in turn.
  strands.light([x, 37.5, north], LampKind.Beacon, "#FF3020", x * 0.1);
  // The lamp's seed is 0.5 away from its partner's, so the two on one tower aren't in step.
  strands.light([x, 37.5, south], LampKind.Beacon, "#FF3020", x * 0.1 + 0.5);
}

function buildDeck(kit: CityKit, strands: StrandKit): void {
  const { deckSide, roadway } = BAY_STYLES;
  // Both ends lie one step inside the anchorages' outer walls, so the deck's cut ends stay hidden.
  const [x0, x1] = [westAnchorage[0] + step, eastAnchorage[1] - step];
  kit.box(x0, north, 5, x1, south, lowerDeck, roadway);
  // Only the north side of the lower deck is walled. The south side stays open behind the truss,
  // so its cars can be seen.
  kit.box(x0, north, lowerDeck, x1, 75.875, 9, deckSide, false);
  kit.box(x0, north, 9, x1, south, 10, deckSide);
  kit.box(x0, north, 10, x1, south, upperDeck, roadway);
  kit.box(x0, 76.375, upperDeck, x1, south, 12, deckSide, false);

  const [from, to] = [westAnchorage[1], eastAnchorage[0]];
  for (const x of placesBetween(from + 0.5 * step, to, 4 * step)) {
    const isHidden = x > centreAnchorage[0] - step && x < centreAnchorage[1] + step;
    if (isHidden || isNear(x, TOWERS, 2 * step)) continue;
    // Just in front of the deck's southern edge at 76.5, so the posts aren't lost in it.
    strands.line([x, lowerDeck, 76.504], [x, 9, 76.504], BAY_LINES.truss);
  }
  let seed = 0;
  for (const x of placesBetween(from, to, 3 * step)) {
    strands.light([x, 13, south], LampKind.Warm, "#FFD79A", seed);
    seed += 0.41;
  }
}

function hangCables(strands: StrandKit, from: number, to: number, heightAt: (x: number) => number): void {
  for (const z of [north, south]) {
    // Points at every half step keep the curve smooth, while the lamps hang four times as far
    // apart.
    strands.path(
      [...placesBetween(from, to, step / 2)].map((x) => [x, heightAt(x), z] as const),
      BAY_LINES.cables,
    );
    for (const x of placesBetween(from + step, to, 2 * step)) {
      strands.light([x, heightAt(x) + 0.5, z], LampKind.White, "#F2F4FF", x * 0.37);
    }
  }
}
