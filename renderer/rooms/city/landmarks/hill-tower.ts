/*
 * Builds the tower as one landmark mesh and steers the colour of its floodlights frame by frame. A
 * counter of dark seconds and the time of the last home run go into a pure function that picks a
 * target colour, and the mesh's own colour eases towards it. The home run comes through a shared
 * object that is read afresh each frame, so neither side has to call the other.
 */
import { Color } from "three";
import type { CityFeature } from "@/renderer/rooms/city/city-feature";
import { cityPoint } from "@/renderer/rooms/city/city-places";
import { GroundKind } from "@/renderer/rooms/city/ground-kinds";
import {
  LandmarkFinish,
  LandmarkGlow,
  LandmarkKit,
  type LandmarkStyle,
} from "@/renderer/rooms/city/kit/landmark-kit";
import { createLandmarkMesh, DEFAULT_UPLIGHT } from "@/renderer/rooms/city/kit/landmark-mesh";
import { roundRing } from "@/renderer/rooms/city/kit/rings";

import { homeRunSplash } from "./home-run-splash";

const PLACE = cityPoint(37.80237, -122.40582);
const HALF_SITE = 0.3;
const TOWER_COLOUR = "#F1EEE6";

const ORANGE: Readonly<Color> = new Color(1, 0.42, 0.1);
const PINK: Readonly<Color> = new Color(1, 0.48, 0.72);
const TEAL: Readonly<Color> = new Color(0.32, 0.86, 0.9);
const NIGHT_COLOURS = [ORANGE, PINK, TEAL];

/** A fluted white column on its hill. */
export const hillTower: CityFeature = {
  sites: [
    {
      x0: PLACE.x - HALF_SITE,
      z0: PLACE.z - HALF_SITE,
      x1: PLACE.x + HALF_SITE,
      z1: PLACE.z + HALF_SITE,
      ground: GroundKind.Plaza,
    },
  ],
  build({ scene, plan, light, kit, reducedMotion }) {
    const shapes = new LandmarkKit(kit);
    // Rounds down and goes one lower, so the foot is sunk in the ground at the centre: a height of
    // 20.7 gives 19.
    addTower(shapes, Math.floor(plan.heightAt(PLACE.x, PLACE.z)) - 1);
    const mesh = createLandmarkMesh(scene, shapes, light, reducedMotion);
    // The colour object the mesh itself holds. It is changed in place, so the new colour needs no
    // handing back.
    const floodlight = mesh.uniforms.uplight.value;
    let deepNight = 0;
    return {
      frame({ time, dt, night }) {
        mesh.frame(time);
        // Any frame at 0.7 or less sets this back to 0, so each night counts its rounds from the
        // start.
        deepNight = night > 0.7 ? deepNight + dt : 0;
        // Moves by half the remaining distance per second, roughly. The cap keeps a long frame
        // from overshooting: 3 seconds would give 1.5. Before any home run the time since is
        // infinite, which counts as long ago.
        floodlight.lerp(floodlightColour(deepNight, time - homeRunSplash.at), Math.min(1, 0.5 * dt));
      },
      dispose: mesh.dispose,
    };
  },
};

/** `deepNight` is for how many seconds it has been dark; `sinceHomeRun`, how long ago a ball fell into the bay. */
export function floodlightColour(deepNight: number, sinceHomeRun: number): Readonly<Color> {
  // Comes first, so a home run wins over the night's colours and shows by day as well. The colours
  // returned are shared constants and must not be changed by the caller.
  if (sinceHomeRun < 50) return ORANGE;
  const round = Math.floor(deepNight / 330);
  // Round 0 stays plain, so the first colour comes after 330 dark seconds and lasts 40. At 661 the
  // round is 2 and 1 second has passed, which picks index 1, pink.
  const isColoured = round > 0 && deepNight % 330 < 40;
  return (isColoured && NIGHT_COLOURS[(round - 1) % NIGHT_COLOURS.length]) || DEFAULT_UPLIGHT;
}

function addTower(kit: LandmarkKit, ground: number): void {
  const { x, z } = PLACE;
  // The heights at which one part ends and the next begins, all counted from the sunken foot.
  const [base, shaft, crown, top] = [ground + 4, ground + 26, ground + 30, ground + 33];
  const ringAt = (radius: number) => roundRing(PLACE, radius, 16);
  const floodlit: LandmarkStyle = { colour: TOWER_COLOUR, glow: LandmarkGlow.Uplit, base, top };
  // These two tubes need no lid, because a wider part sits on each: 0.19 on 0.17, then 0.22 on
  // 0.19.
  const isOpen = { cap: false } as const;
  kit
    .box(x - 0.25, z - 0.25, ground, x + 0.25, z + 0.25, base, {
      colour: "#E9E3D2",
      accent: "#4E4A44",
      finish: LandmarkFinish.Arcade,
      params: [3, 2, 3, 0],
      glow: LandmarkGlow.Lit,
      base: ground + 1,
    })
    .prism(
      ringAt(0.17),
      ringAt(0.17),
      base,
      shaft,
      { ...floodlit, finish: LandmarkFinish.Flute, params: [2, 0, 0, 0] },
      isOpen,
    )
    .prism(
      ringAt(0.19),
      ringAt(0.19),
      shaft,
      crown,
      { ...floodlit, accent: "#4A4640", finish: LandmarkFinish.Arcade, params: [2, 1, 4, 0], base: shaft },
      isOpen,
    )
    .prism(ringAt(0.22), ringAt(0.22), crown, crown + 1, { ...floodlit, colour: "#F7F5EE" })
    .prism(ringAt(0.14), ringAt(0.12), crown + 1, top, floodlit);
}
