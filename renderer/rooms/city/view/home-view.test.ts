/*
 * Checks that homeView picks the nearer zoom where it fits and moves off the middle only when it
 * must, then asks a real pixel camera whether each home shows.
 */
import { Vector3 } from "three";
import { expect, test } from "vitest";
import { homeView } from "./home-view";
import { createPixelCamera } from "./pixel-camera";

const MIDDLE = new Vector3(80, 1, 72);
const INSETS = { top: 64, bottom: 124 };

test.each([
  ["near the middle", 864, [[80, 72]], { zoom: 2, moves: false }],
  ["all to one side", 864, [[88, 80]], { zoom: 2, moves: true }],
  [
    "far apart",
    864,
    [
      [74, 70],
      [90, 78],
    ],
    { zoom: 1, moves: false },
  ],
  [
    "far apart in a narrow window",
    480,
    [
      [74, 70],
      [86, 76],
    ],
    { zoom: 1, moves: true },
  ],
] as const)("the first view shows everybody who lives %s", (_, width, homes, { zoom, moves }) => {
  // In the second case (88, 80) lies 128 art pixels right of the middle, so at zoom 2 the view
  // shifts about 56 to fit it.
  const places = homes.map(([x, z]) => new Vector3(x, 1, z));
  const view = homeView(MIDDLE, places, 2.2, { width, height: 800 - INSETS.top - INSETS.bottom });
  expect(view.zoom).toBe(zoom);
  expect(view.focus.distanceTo(MIDDLE) > 0.01).toBe(moves);

  const camera = createPixelCamera();
  camera.frame(width, 800, INSETS);
  camera.look(view.focus, view.zoom);
  for (const place of places) expect(camera.shows(place)).toBe(true);
});
