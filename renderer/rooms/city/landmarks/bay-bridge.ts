/*
 * Joins the two crossings into one bridge, lets cars drive over it and sends a wave of light along
 * the curtain when reactions come in. Both crossings write into shared kits, which are turned into
 * meshes only when they are complete. The western crossing also returns how many strands its
 * curtain has, and this sets how far the wave must run. On each frame the wave's place is handed
 * to the lines as their pulse. On the ground, a painted road carries on from the viaduct's end.
 */
import type { CityFeature } from "@/renderer/rooms/city/city-feature";
import type { GroundPainter } from "@/renderer/rooms/city/ground/ground-painter";
import { paintPath } from "@/renderer/rooms/city/ground/paint-path";
import { GroundKind } from "@/renderer/rooms/city/ground-kinds";
import { CityKit } from "@/renderer/rooms/city/kit/city-kit";
import { buildStructureMesh } from "@/renderer/rooms/city/kit/kit-mesh";
import { NO_PULSE } from "@/renderer/rooms/city/kit/strand-curtain";
import { StrandKit } from "@/renderer/rooms/city/kit/strand-kit";
import { buildLaneTraffic } from "@/renderer/rooms/city/traffic/lane-traffic";
import { buildEasternCrossing } from "./bay-bridge-east";
import { BAY } from "./bay-bridge-measures";
import { createCurtainWave } from "./bay-bridge-wave";
import { buildWesternCrossing } from "./bay-bridge-west";

const { westAnchorage, eastRoad, span, lowPoint, east, lowerDeck, upperDeck, eastDeck, spanTowerTop } = BAY;

export const bayBridge: CityFeature = {
  sites: [
    { x0: 91, z0: 75.25, x1: 92, z1: 77, ground: GroundKind.Lot },
    { x0: 101, z0: 75.25, x1: 102.25, z1: 77.25, ground: GroundKind.Grass },
    { x0: 103.75, z0: 75.25, x1: 105.25, z1: 77.25, ground: GroundKind.Grass },
    { x0: 111.75, z0: 75.25, x1: east + 0.5, z1: 77, ground: GroundKind.Lot },
  ],
  clearOfFog: [{ x0: 100, z0: 75, x1: east + 0.5, z1: 77.25 }],
  paint: paintShoreRoad,
  build({ scene, kit, light, plan, reducedMotion }) {
    const bridge = new CityKit();
    // Kept apart from the rest of the bridge because floodlight is set for a whole mesh, and only
    // this tower gets it.
    const whiteTower = new CityKit();
    const strands = new StrandKit();
    const curtain = buildWesternCrossing(bridge, strands, plan);
    buildEasternCrossing(bridge, whiteTower, strands, plan);

    const parts = [
      buildStructureMesh(scene, bridge, kit, light, { shadowed: false }),
      buildStructureMesh(scene, whiteTower, kit, light, {
        flood: "#EEF0FF",
        reach: spanTowerTop,
        shadowed: false,
      }),
    ];
    // Has to wait for both crossings, as each adds lines and lamps to the same strands.
    const lines = strands.build(scene, light, { shadowed: false, still: reducedMotion });
    const traffic = buildLaneTraffic(scene, light, LANES, {
      seed: "bay bridge traffic",
      still: reducedMotion,
    });
    const wave = createCurtainWave(curtain);
    return {
      frame({ dt, mood }) {
        traffic.frame(dt);
        // With reduced motion the wave isn't stepped at all, and the curtain stays without a
        // pulse.
        lines.pulse = reducedMotion ? NO_PULSE : wave.frame(dt, mood.reactions);
      },
      dispose() {
        for (const part of [traffic, lines, ...parts]) part.dispose();
      },
    };
  },
};

/** Where the viaduct ends, the road goes on over the far shore, out of sight. */
function paintShoreRoad(painter: GroundPainter): void {
  const way = [
    [east, BAY.middle],
    [126, 75],
    [136, 73.5],
  ] as const;
  // Lays lines side by side, half a texel apart, so no texel between them is missed. With 16
  // texels to a unit that makes 25 lines, of which only the one at 0 gets the pale colour of the
  // centre line.
  for (let aside = -ROAD_REACH; aside <= ROAD_REACH; aside += 0.5 / painter.texels) {
    const isMiddle = Math.abs(aside) < 0.5 / painter.texels;
    paintPath(painter, way, isMiddle ? 0xd8d4c8 : 0x6a6b72, aside);
  }
}

/**
 * Half the width of the bridge, which is 0.75 from north to south, so road and viaduct meet at the
 * same width.
 */
const ROAD_REACH = 0.375;

/** Inside the western anchorage, where the cars come and go unseen. */
const WEST_END = westAnchorage[0] + BAY.step;
/** Inside the island, where those from the east spread over the upper deck's lanes. */
const SPLIT = 102.125;

/**
 * Each point is x, height and z. The roads must follow the decks: level at 11 up to the end of the
 * span, then down to 4 at lowPoint, in the middle of each roadway at z = 76.375 and 75.875. The
 * climb from the lower deck to the upper, between 102.125 and 103.125, lies inside the island,
 * where nobody sees it. A change to the deck's measures that are written out here as numbers has
 * to be made in both places.
 */
const LANES = [
  {
    cars: 7,
    speed: 0.7,
    road: [
      [east, eastDeck, 76.375],
      [lowPoint, eastDeck, 76.375],
      [span[1], upperDeck, 76.375],
      [eastRoad, upperDeck, 76.375],
      [SPLIT, upperDeck, 76.25],
      [WEST_END, upperDeck, 76.25],
    ],
  },
  {
    cars: 3,
    speed: 0.82,
    road: [
      [SPLIT, upperDeck, 76],
      [WEST_END, upperDeck, 76],
    ],
  },
  {
    cars: 7,
    speed: 0.66,
    road: [
      [WEST_END, lowerDeck, 76],
      [102.125, lowerDeck, 76],
      [103.125, upperDeck, 75.875],
      [span[1], upperDeck, 75.875],
      [lowPoint, eastDeck, 75.875],
      [east, eastDeck, 75.875],
    ],
  },
  {
    cars: 3,
    speed: 0.78,
    road: [
      [WEST_END, lowerDeck, 76.25],
      [SPLIT, lowerDeck, 76.25],
    ],
  },
] as const;
