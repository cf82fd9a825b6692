/*
 * Builds the suspension bridge with its approaches, traffic and a walker. Solid parts are
 * collected in two kits and thin lines and lamps in a strand kit; once all the parts have been
 * added, these become meshes. The measures come from GATE, and the parts fit together because they
 * repeat the same edges: the road's 0.75 gap between 57.625 and 58.375 recurs in legs, walkways,
 * beams and passages. After that, only the traffic and the walker need frames.
 */
import type { CityFeature } from "@/renderer/rooms/city/city-feature";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { GroundKind } from "@/renderer/rooms/city/ground-kinds";
import { CityKit } from "@/renderer/rooms/city/kit/city-kit";
import { buildStructureMesh } from "@/renderer/rooms/city/kit/kit-mesh";
import { LampKind, StrandKit } from "@/renderer/rooms/city/kit/strand-kit";
import { buildLaneTraffic } from "@/renderer/rooms/city/traffic/lane-traffic";
import { hangingHeight, placesBetween } from "./bridge-cables";
import { GATE, GATE_STYLES } from "./golden-gate-measures";
import { buildBends, layLanes } from "./golden-gate-road";
import { buildSouthernShore } from "./golden-gate-shore";
import { createBridgeWalker } from "./golden-gate-walker";

const { step, west, east, middle, north, south, towers, northAnchorage, southAnchorage } = GATE;
const { underside, roadway, walkway, shoulders, towerTop } = GATE;

const FLOODLIGHT = "#FFD2A0";

/**
 * The sites cover the two shores alone. Both towers stand between them, at z 58.5 and 63.875.
 */
export const goldenGateBridge: CityFeature = {
  sites: [
    { x0: 56.5, z0: 54, x1: 58.875, z1: 58.25, ground: GroundKind.Scrub },
    { x0: 56.5, z0: 65.25, x1: 59, z1: 67.5, ground: GroundKind.Forest },
  ],
  build({ scene, kit, light, plan, reducedMotion }) {
    // The towers get a kit of their own, as the structure mesh takes them apart from the rest,
    // together with the floodlight's settings.
    const towerKit = new CityKit();
    const strands = new StrandKit();
    for (const z of towers) buildTower(towerKit, strands, z);
    buildDeck(kit, strands);
    for (const ends of [northAnchorage, southAnchorage]) buildAnchorage(kit, plan, ends);
    hangCables(strands);
    buildSouthernShore(kit, strands, plan);
    buildBends(kit, plan);

    const structure = buildStructureMesh(scene, towerKit, kit, light, {
      flood: FLOODLIGHT,
      reach: shoulders,
    });
    // The strands are built here, after towers, deck, cables and shore have all added theirs.
    const lines = strands.build(scene, light);
    const traffic = buildLaneTraffic(scene, light, layLanes(plan), {
      seed: "golden gate traffic",
      still: reducedMotion,
    });
    const walker = createBridgeWalker(scene, light, reducedMotion);
    return {
      frame({ dt }) {
        traffic.frame(dt);
        walker.frame(dt);
      },
      dispose() {
        for (const part of [traffic, lines, structure, walker]) part.dispose();
      },
    };
  },
};

function buildTower(kit: CityKit, strands: StrandKit, z: number): void {
  const { concrete, legs, portals } = GATE_STYLES;
  kit.box(west - 3 * step, z - 3 * step, -2, 58.875, z + 3 * step, 3, concrete);
  // `out` widens a leg outwards and to the north only. The inner faces and the southern face stay
  // in line, so the road's gap is the same at every height.
  for (const [y0, y1, out] of [
    [3, 25, 2],
    [25, shoulders, 1],
  ] as const) {
    kit.box(west - out * step, z - out * step, y0, 57.625, z + step, y1, legs);
    kit.box(58.375, z - out * step, y0, east + out * step, z + step, y1, legs);
  }
  kit.box(57.375, z - step, shoulders, 57.625, z + step, towerTop, portals);
  kit.box(58.375, z - step, shoulders, 58.625, z + step, towerTop, portals);
  // The lowest and highest row of each beam. They fill just the northern half of the legs' depth,
  // which leaves them recessed when seen from the south.
  for (const [y0, y1] of [
    [23, 25],
    [35, 37],
    [45, 47],
    [53, 56],
  ] as const) {
    kit.box(57.625, z - step, y0, 58.375, z, y1, portals);
  }

  // A hair inside the legs' southern face. The two lines cross between the footing's top at 3 and
  // the deck's underside at 6.
  const face = z + step - 0.01;
  strands.line([57.625, 3, face], [58.375, underside, face], BRACING);
  strands.line([57.625, underside, face], [58.375, 3, face], BRACING);
  // They blink in turn.
  strands.light([west, towerTop + 0.5, z], LampKind.Beacon, "#FF3020", 0);
  strands.light([east, towerTop + 0.5, z], LampKind.Beacon, "#FF3020", 0.5);
}

const BRACING = "#8C3323";
const TRUSS = "#7E2A1E";
const LAMPLIGHT = "#FFD08A";

function buildDeck(kit: CityKit, strands: StrandKit): void {
  const { girder } = GATE_STYLES;
  // From below: girder from 6 to 9, road surface to 10, then a walkway one pixel higher along
  // either edge.
  kit.box(west, north, underside, east, south, 9, girder);
  kit.box(west, north, 9, east, south, roadway, GATE_STYLES.roadway);
  kit.box(west, north, roadway, 57.625, south, walkway, girder, false);
  kit.box(58.375, north, roadway, east, south, walkway, girder, false);
  for (const z of placesBetween(54.3125, south - step, 2 * step)) {
    // The truss posts lie 0.005 outside the western face, so that the girder doesn't swallow them.
    strands.line([57.495, underside, z], [57.495, 8.5, z], TRUSS);
  }
  // The last start allowed is 0.5 before the deck's end, so even the longer dash finishes on the
  // deck. The pale dashes lie midway between two lanes: 57.8125 is between cars at 57.6875 and
  // 57.9375.
  for (const z of placesBetween(north, south - 4 * step, 4 * step)) {
    paintDash(kit, middle, z, 2 * step, "#E8C860");
    paintDash(kit, 57.8125, z + step, step, "#D8D4C8");
    paintDash(kit, east - 2.5 * step, z + step, step, "#D8D4C8");
  }
  let seed = 0;
  for (const z of placesBetween(northAnchorage[0], southAnchorage[1], 3 * step)) {
    for (const x of [west, east]) {
      strands.light([x, 12, z], LampKind.Warm, LAMPLIGHT, seed);
      // Gives each lamp a seed different from its neighbours'.
      seed += 0.37;
    }
  }
}

function paintDash(kit: CityKit, x: number, z: number, length: number, colour: string): void {
  const [x0, x1] = [x - 1 / 64, x + 1 / 64];
  // Just above the road, since two surfaces at the same height would flicker.
  const height = roadway + 0.02;
  kit.quad([x0, height, z + length], [x1, height, z + length], [x1, height, z], [x0, height, z], { colour });
}

function buildAnchorage(kit: CityKit, plan: CityPlan, [z0, z1]: readonly [number, number]): void {
  // Starts from the lower end and goes at least a pixel into the ground: heights of 4.6 and 3.2
  // give 2.
  const floor = Math.floor(Math.min(plan.heightAt(middle, z0), plan.heightAt(middle, z1))) - 1;
  kit.box(west - 2 * step, z0, floor, 58.75, z1, 14, GATE_STYLES.concrete);
  kit.box(west - 2 * step, z0, 14, 58.75, z1, 15, GATE_STYLES.anchorageCap);
  // The road leads through it.
  const [x0, x1, face] = [57.625, 58.375, z1 + 0.01];
  // The block is solid; the passage is a dark panel just in front of its southern face, as wide as
  // the road and 3 pixels high.
  kit.quad([x0, roadway, face], [x1, roadway, face], [x1, 13, face], [x0, 13, face], GATE_STYLES.passage);
}

const CABLES = "#B4452F";
const SUSPENDERS = "#9C4433";

function hangCables(strands: StrandKit): void {
  const [southern, northern] = towers;
  /** Where the cable is held, and how far it sags between there and the next place. */
  const spans = [
    [[northAnchorage[1], 15], [northern, towerTop], 3],
    [[northern, towerTop], [southern, towerTop], towerTop - 13],
    [[southern, towerTop], [southAnchorage[0], 15], 3],
  ] as const;
  for (const x of [west, east]) {
    for (const [from, to, sag] of spans) {
      const heightAt = (z: number): number => hangingHeight(z, from, to, sag);
      strands.path(
        [...placesBetween(from[0], to[0], step)].map((z) => [x, heightAt(z), z] as const),
        CABLES,
      );
      // The suspenders leave out the first and last 0.25 of a span, next to the towers and
      // anchorages, and reuse heightAt so that they end on the cable.
      for (const z of placesBetween(from[0] + 2 * step, to[0] - 2 * step, 2 * step)) {
        strands.line([x, walkway, z], [x, heightAt(z), z], SUSPENDERS);
      }
    }
  }
}
