/*
 * Flies a plane with a waving cloth behind it from left to right across the screen, then pauses
 * for a random time. The frame handler holds the whole state: no start time means that nothing
 * flies, and otherwise the time since the start gives the plane's place. That place is turned into
 * whole texels of the screen and back into a point of the world, on a plane of constant depth that
 * faces the camera. Plane and cloth are separate sprite batches which share one scratch vector.
 */
import { Vector3 } from "three";
import type { CityFeature, CityFeatureContext, CityFeatureHandle } from "@/renderer/rooms/city/city-feature";
import { CITY_ORIGIN, UNITS_PER_KM } from "@/renderer/rooms/city/city-places";
import { buildSpriteAtlas, type PixelSprite } from "@/renderer/rooms/city/sprites/sprite-atlas";
import { SpriteBatch } from "@/renderer/rooms/city/sprites/sprite-batch";
import {
  artOffset,
  PIXELS_PER_UNIT,
  SCREEN_RIGHT,
  SCREEN_UP,
  TOWARD_CAMERA,
  worldHeight,
} from "@/renderer/rooms/city/view/pixel-camera";
import { bannerPicture } from "./banner-picture";

/** Now and then by day, a small plane tows the product's name across the sky. */
export const bannerPlane: CityFeature = { build: buildBannerPlane };

/** A place in the sky that every flight passes: kilometres from the city's origin, and art pixels above the sea. */
const FLIGHT = { east: -2, north: -0.2, altitude: 140 } as const;
const FIRST_START_S = 45;
const PAUSE_S = { least: 150, most: 330 } as const;
/** In art pixels of the whole city's view, as the margin beyond the screen's edges. */
const SPEED = 14;
const MARGIN = 20;
/**
 * Compared with the frame's night value, and only when a flight is about to start.
 */
const DARK = 0.4;

const WAVE = { frequency: 5, amplitude: 1 } as const;

function buildBannerPlane({
  scene,
  light,
  reducedMotion,
  focus,
}: CityFeatureContext): CityFeatureHandle | undefined {
  // Leaves before any atlas or batch is made, so there is nothing to dispose of in this case.
  if (reducedMotion) return undefined;
  const { rows, clothWidth } = bannerPicture();
  const planeAtlas = buildSpriteAtlas(PLANE_SPRITES);
  const bannerAtlas = buildSpriteAtlas({ banner: { rows, legend: BANNER_COLOURS } }, { fine: true });
  const { banner } = bannerAtlas.cells;
  const plane = new SpriteBatch(scene, planeAtlas.texture, light, 1, { dynamic: true, depthBias: 0 });
  const cloth = new SpriteBatch(scene, bannerAtlas.texture, light, banner.width, {
    dynamic: true,
    depthBias: 0,
  });
  // The cloth waves a column at a time.
  const slices = Array.from({ length: banner.width }, (_, column) => ({
    ...banner,
    x: banner.x + column,
    width: 1,
    footX: 0,
    footY: 0,
  }));

  const middle = new Vector3(
    CITY_ORIGIN.x + FLIGHT.east * UNITS_PER_KM,
    worldHeight(FLIGHT.altitude),
    CITY_ORIGIN.z - FLIGHT.north * UNITS_PER_KM,
  );
  // The flight's fixed point only supplies height and depth. Left and right are measured from the
  // focus instead, so that the crossing is centred on what the viewer looks at.
  const flight = artOffset(middle);
  const depth = middle.dot(TOWARD_CAMERA);
  const home = artOffset(focus).x;
  const point = new Vector3();
  let screenWidth = 640;
  let start: number | undefined;
  let nextStart = FIRST_START_S;

  /** A place of the flight's plane, in texels of the screen. Its middle is safe from rounding to a neighbour. */
  function placeTexel(column: number, row: number, zoom: number): Vector3 {
    // Two texels make one art pixel, and the zoom multiplies them. The result is the shared
    // vector, so a caller has to use it up before the next call.
    const perUnit = 2 * PIXELS_PER_UNIT * zoom;
    return point
      .copy(TOWARD_CAMERA)
      .multiplyScalar(depth)
      .addScaledVector(SCREEN_RIGHT, (column + 0.5) / perUnit)
      .addScaledVector(SCREEN_UP, (row + 0.5) / perUnit);
  }

  function draw(time: number, place: number, zoom: number): void {
    const column = Math.floor(2 * zoom * place);
    // The whole flight bobs by -2, 0 or 2 texels. The even step keeps it on the grid of art
    // pixels.
    const row = Math.floor(2 * zoom * flight.y) + 2 * Math.round(Math.sin(1.3 * time));
    const { x, y, z } = placeTexel(column, row, zoom);
    // The two pictures swap every 0.05 s, which makes the propeller flicker.
    plane.draw(0, planeAtlas.cells[Math.floor(20 * time) % 2 === 0 ? "spun" : "plane"], x, y, z);
    // Only the cloth waves, and its loose end the most.
    const waving = 2 * clothWidth;
    // Column 0 is the loose end, farthest from the plane, and waves with full strength. The
    // strength falls evenly to 0 at twice the cloth's width, and columns beyond that stay stiff.
    for (const [index, slice] of slices.entries()) {
      const strength = Math.max(0, waving - index) / waving;
      const wave = Math.sin(time * WAVE.frequency + 0.19 * index) * WAVE.amplitude * strength;
      // Lowers the picture by about half its rows to centre it behind the plane: 22 rows give 2 *
      // 5 = 10 texels.
      const lift = Math.round(2 * wave) - 2 * Math.floor(rows.length / 4);
      // The last column lands three texels left of the plane's own place, and the others follow to
      // the left without a gap.
      const slicePlace = placeTexel(column - (slices.length - index) - 2, row + lift, zoom);
      cloth.draw(index, slice, slicePlace.x, slicePlace.y, slicePlace.z);
    }
  }

  return {
    frame({ time, night, zoom }) {
      // A start that falls due in the dark isn't lost: it waits for the first frame that is bright
      // enough.
      if (start === undefined && time >= nextStart && night < DARK) start = time;
      // The batches keep the counts of the last flight's final frame, which are 0, so nothing has
      // to be drawn or cleared.
      if (start === undefined) return;
      const place = home - screenWidth / 2 - MARGIN + (time - start) * SPEED;
      // The place is that of the plane's tail, so the banner's width is added to let the cloth
      // leave the screen too. On a screen 640 wide the tail covers 680 plus that width, the first
      // 680 in about 49 s.
      const isOver = place > home + screenWidth / 2 + MARGIN + banner.width;
      if (isOver) {
        start = undefined;
        // Counted from the end of this flight: a random value of 0.5 gives a pause of 240 s.
        nextStart = time + PAUSE_S.least + Math.random() * (PAUSE_S.most - PAUSE_S.least);
      } else {
        draw(time, place, zoom);
      }
      plane.count = isOver ? 0 : 1;
      cloth.count = isOver ? 0 : slices.length;
    },
    setResolution(columns, rowCount) {
      screenWidth = columns;
      plane.setResolution(columns, rowCount);
      cloth.setResolution(columns, rowCount);
    },
    dispose() {
      for (const part of [plane, cloth, planeAtlas.texture, bannerAtlas.texture]) part.dispose();
    },
  };
}

const BANNER_COLOURS = { c: 0xfff6e0, s: 0xf2762e, d: 0x6a4a34, k: 0x54504c, i: 0x23222a } as const;

const PLANE_COLOURS = {
  r: 0xd8402e,
  R: 0xa82c24,
  y: 0xffd24a,
  Y: 0xd8a02c,
  b: 0x3a5a80,
  k: 0x2c2a30,
  g: 0xb8bec6,
  s: 0xe4ecf0,
} as const;

/**
 * Column 0 of the row that runs from tail to nose, so the plane is placed by the point where the
 * cloth hangs on.
 */
const PLANE_FOOT = [0, 4] as const;

/**
 * Both pictures have the same size and foot and differ only in the propeller's columns, or the
 * plane would jump at each swap.
 */
const PLANE_SPRITES = {
  plane: {
    rows: [
      "......yyyyyyyy....",
      "rr.....k..b..k..k.",
      "rrr....k.bbb.k..k.",
      ".rrrrrrrrrrrrrrgk.",
      "rrrrrrrrrrrrrrrggk",
      "..RRRRRyyyyyyyRgk.",
      ".....YYYYYYYYY..k.",
      ".........k..k...k.",
      "........kk.kk.....",
    ],
    legend: PLANE_COLOURS,
    foot: PLANE_FOOT,
  },
  spun: {
    rows: [
      "......yyyyyyyy....",
      "rr.....k..b..k..s.",
      "rrr....k.bbb.k....",
      ".rrrrrrrrrrrrrrgs.",
      "rrrrrrrrrrrrrrrggk",
      "..RRRRRyyyyyyyRgs.",
      ".....YYYYYYYYY....",
      ".........k..k...s.",
      "........kk.kk.....",
    ],
    legend: PLANE_COLOURS,
    foot: PLANE_FOOT,
  },
} as const satisfies Record<string, PixelSprite>;
