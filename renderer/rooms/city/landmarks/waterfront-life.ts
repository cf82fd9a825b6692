/*
 * Places the sprites of the waterfront in three batches: still ones, signs with an atlas of their
 * own, and moving ones that are filled anew each frame. Sea lions and fog keep their own state and
 * are asked for it while drawing. One seeded random source serves the lions, the boats and the
 * fog, so the order in which they draw from it is part of the result. With reduced motion the
 * boats, flags and carousel hold still and the fog stays away.
 */
import type { Scene } from "three";
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import type { CityFeatureHandle, CityMood } from "@/renderer/rooms/city/city-feature";
import { cityPoint } from "@/renderer/rooms/city/city-places";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { pointOnBearing } from "@/renderer/rooms/city/kit/rings";
import { buildSpriteAtlas, type SpriteAtlas } from "@/renderer/rooms/city/sprites/sprite-atlas";
import { SpriteBatch } from "@/renderer/rooms/city/sprites/sprite-batch";
import { type StillSprites, standSprites } from "@/renderer/rooms/city/sprites/still-sprites";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import { hashText } from "@/renderer/rooms/engine/hash-text";
import { CAPTAIN_POSES, LION_POSES } from "./sea-lion-sprites";
import { createSeaLionColony, settleSeaLions } from "./sea-lions";
import { createFogBridge } from "./waterfront-fog-bridge";
import {
  CLOCK_TOWER,
  FISHING_DOCK,
  FLAG_HEIGHT,
  LAMP_PIER,
  lionFloats,
  MARINA,
  PIER_39,
  PIER_39_FLAGS,
  SHIPS_PIER,
  SIGN_BUILDING,
  SUBMARINE_PIER,
} from "./waterfront-places";
import { WATERFRONT_SIGNS } from "./waterfront-signs";
import { WATERFRONT_SPRITES } from "./waterfront-sprites";

export type WaterfrontCells = SpriteAtlas<keyof typeof WATERFRONT_SPRITES>["cells"];

type WaterfrontLife = Readonly<{
  frame(time: number, mood: CityMood): void;
  setResolution: NonNullable<CityFeatureHandle["setResolution"]>;
  dispose(): void;
}>;

const BOATS = ["boatBlue", "boatRed", "boatGreen", "boatYellow"] as const;
/**
 * Seconds for one rise and fall of a boat.
 */
const BOAT_PERIOD_S = 3.4;

const FLAGS = [
  ["flagRed", "flagRed1"],
  ["flagBlue", "flagBlue1"],
  ["flagGold", "flagGold1"],
] as const;

/** How often each shows its other picture, a second. */
const FLAG_RATE = 2.2;
const CAROUSEL_RATE = 1.6;
const BALL_RATE = 1.8;

/** In map units. */
const SWIM_DISTANCE = 0.55;

/** All pictures of the waterfront: ships, signs, flags, and the sea lions with all that they are up to. */
export function waterfrontLife(
  scene: Scene,
  light: CityLight,
  plan: Pick<CityPlan, "isLand" | "heightAt">,
  reducedMotion: boolean,
  signRoof: number,
): WaterfrontLife {
  // A fixed seed gives the same start each time. An extra call in between would change all that
  // draws from it afterwards.
  const random = seededRandom(hashText("san francisco waterfront"));
  const atlas = buildSpriteAtlas(WATERFRONT_SPRITES);
  const { cells } = atlas;
  const stills = placeStills(scene, light, atlas);
  const signs = placeSigns(scene, light, plan, signRoof);

  const lions = settleSeaLions(lionFloats, random);
  const boats = BOATS.map((key, index) => ({
    key,
    x: FISHING_DOCK.x0 + 0.1 + 0.22 * index,
    z: FISHING_DOCK.z0 + 0.25 + 0.1 * (index % 2),
    phase: random() * 2 * Math.PI,
  }));
  // Room for one sprite per lion and boat, and 12 more. The carousel, three flags and at most
  // three puffs need 7 of those, so count again before adding moving sprites.
  const moving = new SpriteBatch(scene, atlas.texture, light, lions.length + boats.length + 12, {
    dynamic: true,
  });
  const colony = createSeaLionColony(lions, random, reducedMotion);
  const fogBridge = createFogBridge(random);

  const drawLions = (time: number): void => {
    for (const lion of lions) {
      const pose = colony.poseOf(lion);
      let key = (lion.isCaptain ? CAPTAIN_POSES : LION_POSES)[pose];
      // Two pictures take turns: at 0.6 seconds 0.6 * 1.8 = 1.08, which rounds down to the odd 1
      // and shows the second. It replaces the captain's picture too.
      if (pose === "ball" && Math.floor(time * BALL_RATE) % 2 === 1) key = "lionBall1";
      // The ball pictures are drawn one way round only, whichever way the lion faces.
      const isMirrored = lion.isMirrored && pose !== "ball";
      if (pose === "swimming") {
        // Runs from 0 to 1 over the swim. The lower bound of 1 keeps a swim of zero from dividing
        // by zero.
        const part = 1 - Math.max(0, lion.until - time) / Math.max(1, lion.swim);
        // The sine leads out and back in one go: with 4 of 8 seconds left the part is 0.5 and the
        // lion is at the full 0.55, and at the end it is back at its float.
        const out = Math.sin(Math.PI * part) * SWIM_DISTANCE;
        moving.add(cells[key], lion.x + lion.away.x * out, 0, lion.z + lion.away.z * out, isMirrored);
      } else {
        // One pixel up, on the float; swimmers are drawn at 0, the height of the sea.
        moving.add(cells[key], lion.x, 1, lion.z, isMirrored);
      }
    }
  };

  return {
    frame(time, mood) {
      const clock = reducedMotion ? 0 : time;
      // The colony has to move on first, as drawLions then reads the poses from it.
      colony.frame(time, mood.reactions);
      // All moving sprites are added between begin and end, in each frame, even those that stand
      // still.
      moving.begin();
      drawLions(time);
      for (const { key, x, z, phase } of boats) {
        // Rounded to whole pixels, so a boat sits at -1, 0 or 1. It leaves 0 only near the ends of
        // its swing, where 0.6 times the sine reaches a half.
        const bob = reducedMotion
          ? 0
          : Math.round(0.6 * Math.sin((2 * Math.PI * time) / BOAT_PERIOD_S + phase));
        moving.add(cells[key], x, bob, z, key === "boatRed");
      }
      const carousel = Math.floor(clock * CAROUSEL_RATE) % 2 === 0 ? cells.carousel0 : cells.carousel1;
      moving.add(carousel, (PIER_39.x0 + PIER_39.x1) / 2, 2, PIER_39.z0 + 0.15);
      for (const [index, [first, second]] of FLAGS.entries()) {
        // The offset keeps the flags from changing together. At 0.3 seconds the counts are 0.66,
        // 1.03 and 1.4, so the first flag shows its first picture and the others their second.
        const isFirst = reducedMotion || Math.floor(time * FLAG_RATE + 0.37 * index) % 2 === 0;
        const x = PIER_39_FLAGS[index] ?? PIER_39.x0;
        moving.add(cells[isFirst ? first : second], x, FLAG_HEIGHT, PIER_39.z1 - 0.06);
      }
      if (!reducedMotion) fogBridge.draw(time, moving, cells);
      moving.end();
    },
    setResolution(columns, rows) {
      // All three batches need the new size, or their sprites would no longer match each other.
      for (const batch of [stills, signs, moving]) batch.setResolution(columns, rows);
    },
    dispose() {
      for (const part of [stills, signs, moving]) part.dispose();
    },
  };
}

/**
 * Height comes last here, after x and z, unlike in the sprites handed to standSprites.
 */
type StillPlace = readonly [
  key: keyof typeof WATERFRONT_SPRITES,
  x: number,
  z: number,
  height: number,
  isMirrored?: boolean,
];

function placeStills(
  scene: Scene,
  light: CityLight,
  { texture, cells }: SpriteAtlas<keyof typeof WATERFRONT_SPRITES>,
): StillSprites {
  const places: StillPlace[] = [["usFlag", CLOCK_TOWER.x, CLOCK_TOWER.z, CLOCK_TOWER.tip]];
  const { start, bearing, length } = LAMP_PIER;
  // Pairs of lamps, the first 0.15 from the pier's start and then one every 0.3, each lamp 0.04 to
  // its side of the middle line. They stand at 2, the top of the deck.
  for (let along = 0.15; along < length; along += 0.3) {
    const { x, z } = pointOnBearing(start, bearing, along);
    for (const side of [-0.04, 0.04]) {
      const lamp = pointOnBearing({ x, z }, bearing + 90, side);
      places.push(["pierLamp", lamp.x, lamp.z, 2]);
    }
  }
  places.push(
    ["balclutha", SHIPS_PIER.x1 + 0.14, SHIPS_PIER.z0 + 0.3, 0],
    ["eureka", SHIPS_PIER.x0 - 0.14, SHIPS_PIER.z0 + 0.55, 0],
    ["hercules", SHIPS_PIER.x0 - 0.06, SHIPS_PIER.z0 - 0.06, 0],
    ["submarine", SUBMARINE_PIER.x0 - 0.1, SUBMARINE_PIER.z0 + 0.45, 0],
  );
  for (let boat = 0; boat < 4; boat++) {
    // Two by two berths: the remainder picks the column and the half picks the row, so boat 3 lies
    // at 0.25 and 0.35 from boat 0. Those two, on one diagonal, are mirrored.
    const x = MARINA.x0 + 0.06 + 0.25 * (boat % 2);
    const z = MARINA.z0 + 0.2 + 0.35 * Math.floor(boat / 2);
    places.push(["sailboat", x, z, 0, boat === 0 || boat === 3]);
  }
  // Swaps height and z into the order that standSprites gets.
  const sprites = places.map(
    ([key, x, z, height, isMirrored]) => [cells[key], x, height, z, isMirrored] as const,
  );
  return standSprites(scene, light, texture, sprites);
}

function placeSigns(
  scene: Scene,
  light: CityLight,
  plan: Pick<CityPlan, "isLand" | "heightAt">,
  signRoof: number,
): StillSprites {
  const { texture, cells } = buildSpriteAtlas(WATERFRONT_SIGNS, { fine: true });
  // The lettering stands midway along the building and, with 0.085 of its depth of 0.17, midway
  // across the roof given by signRoof.
  const { x0, x1, z0 } = SIGN_BUILDING;
  const wharf = cityPoint(37.80869, -122.41538);
  // Terrain height counts only on land; over water the ground is 0. The wheel then stands at 2 at
  // least, level with the decks.
  const ground = plan.isLand(wharf.x, wharf.z) ? Math.round(plan.heightAt(wharf.x, wharf.z)) : 0;
  return standSprites(scene, light, texture, [
    [cells.ghirardelli, (x0 + x1) / 2, signRoof, z0 + 0.085],
    [cells.crabWheel, wharf.x, Math.max(2, ground), wharf.z],
  ]);
}
