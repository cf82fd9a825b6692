import type { CityFeature } from "@/renderer/rooms/city/city-feature";
import { GroundKind } from "@/renderer/rooms/city/ground-kinds";
import { Finish } from "@/renderer/rooms/city/kit/city-kit";
import {
  LandmarkFinish,
  LandmarkGlow,
  LandmarkKit,
  type LandmarkStyle,
} from "@/renderer/rooms/city/kit/landmark-kit";
import { createLandmarkMesh } from "@/renderer/rooms/city/kit/landmark-mesh";
import { boxRing, type Ring } from "@/renderer/rooms/city/kit/rings";
import type { Corner } from "@/renderer/rooms/city/kit/triangle-buffer";

/** On whole art pixels, and so that its windows stand in the middle of its faces. */
const [x, z] = [86.1875, 72.6875];
const HALF_SIDE = 0.4375;
/** In art pixels above the ground. */
const BASE_TOP = 6;
const APEX = 76;
const WINGS_TOP = 60;
const SPIRE_TOP = 84;
const QUARTZ = "#F1ECDF";
const PANES = "#4E5B6B";

/** The tallest of the city's old towers: a white pyramid on legs, with two wings and a lit spire. */
export const pyramidTower: CityFeature = {
  sites: [
    {
      x0: x - HALF_SIDE - 0.08,
      z0: z - HALF_SIDE - 0.08,
      x1: x + HALF_SIDE + 0.08,
      z1: z + HALF_SIDE + 0.08,
      ground: GroundKind.Plaza,
    },
  ],
  build({ scene, plan, light, kit, reducedMotion }) {
    const ground =
      Math.floor(
        Math.min(plan.heightAt(x - HALF_SIDE, z - HALF_SIDE), plan.heightAt(x + HALF_SIDE, z + HALF_SIDE)),
      ) - 1;
    const shapes = new LandmarkKit(kit);
    addFaces(shapes, ground);
    addLegs(shapes, ground);
    addWings(shapes, ground);
    addSpire(shapes, ground);
    kit.box(
      x - 0.04,
      z - 0.04,
      ground + SPIRE_TOP - 1,
      x + 0.04,
      z + 0.04,
      ground + SPIRE_TOP + 1,
      { colour: "#FF4030", finish: Finish.Blink },
      false,
    );
    const { dispose } = createLandmarkMesh(scene, shapes, light, reducedMotion);
    return { dispose };
  },
};

const squareRound = (reach: number): Ring => boxRing(x - reach, z - reach, x + reach, z + reach);

/** A texel of the city's shadows. */
const SHADOW_STEP = 1 / 8;

function addFaces(shapes: LandmarkKit, ground: number): void {
  const foot = ground + BASE_TOP;
  const apex: Corner = [x, ground + APEX, z];
  const style: LandmarkStyle = {
    colour: QUARTZ,
    accent: PANES,
    finish: LandmarkFinish.Windows,
    params: [3, 4, 1, 2],
    base: foot,
  };
  const square = squareRound(HALF_SIDE);
  square.forEach(([cornerX, cornerZ], corner) => {
    const [nextX, nextZ] = square[(corner + 1) % square.length] ?? [cornerX, cornerZ];
    shapes.quad([cornerX, foot, cornerZ], [nextX, foot, nextZ], apex, apex, style);
  });
  // In steps under the faces, which would else stand in the shadow of their own foot.
  for (let reach = HALF_SIDE; reach > 0; reach -= SHADOW_STEP) {
    shapes.shadow(squareRound(reach), ground + APEX - (reach / HALF_SIDE) * (APEX - BASE_TOP));
  }
}

const PIER = 0.125;

/** A dark arcade between white piers. */
function addLegs(shapes: LandmarkKit, ground: number): void {
  const inner = HALF_SIDE - 0.06;
  shapes.box(x - inner, z - inner, ground, x + inner, z + inner, ground + BASE_TOP, {
    colour: "#3E4048",
    accent: "#F1C27A",
    finish: LandmarkFinish.Arcade,
    glow: LandmarkGlow.Lit,
    params: [3, 2, 5, 1],
    base: ground,
  });
  const [west, east] = [x - HALF_SIDE, x + HALF_SIDE - PIER];
  const [north, south] = [z - HALF_SIDE, z + HALF_SIDE - PIER];
  const piers = [
    [west, north],
    [east, north],
    [west, south],
    [east, south],
    [x - PIER / 2, south],
    [west, z - PIER / 2],
  ] as const;
  for (const [pierX, pierZ] of piers) {
    shapes.box(pierX, pierZ, ground, pierX + PIER, pierZ + PIER, ground + BASE_TOP + 1, { colour: QUARTZ });
  }
}

const WING_FOOT = 41;
const WING_HALF_WIDTH = 0.125;

/** The lifts and the stairs go straight up where the pyramid has grown too slim for them. */
function addWings(shapes: LandmarkKit, ground: number): void {
  const foot = ground + BASE_TOP + WING_FOOT;
  const top = ground + WINGS_TOP;
  const reach = HALF_SIDE * (1 - WING_FOOT / (APEX - BASE_TOP));
  const [inner, outer] = [reach - 1 / 16, reach + 0.02];
  const [north, south] = [z - WING_HALF_WIDTH, z + WING_HALF_WIDTH];
  shapes.box(x - outer, north, foot, x - inner, south, top, {
    colour: QUARTZ,
    accent: PANES,
    finish: LandmarkFinish.Windows,
    params: [3, 4, 1, 1],
    base: foot,
  });
  shapes.box(x + inner, north, foot, x + outer, south, top, { colour: QUARTZ });
}

function addSpire(shapes: LandmarkKit, ground: number): void {
  // It ends as wide as a pixel, or its light would float.
  const [foot, tip] = [squareRound(0.06), squareRound(0.02)];
  const style: LandmarkStyle = { colour: "#F6F1E2", finish: LandmarkFinish.Neon };
  shapes.prism(foot, tip, ground + APEX - 10, ground + SPIRE_TOP, style, { shadow: false });
}
