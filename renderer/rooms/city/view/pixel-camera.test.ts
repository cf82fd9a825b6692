/*
 * Checks the pixel camera's arithmetic between world, screen and controls: centring, whole-pixel
 * steps, picking the ground, visibility, shaking and labels. Most tests start from cityCamera,
 * which sets the frame and then looks at FOCUS, and compare positions through inRoom and its
 * inverse, groundAt.
 */
import { Vector3 } from "three";
import { expect, test } from "vitest";
import { createPixelCamera, worldHeight } from "./pixel-camera";

const INSETS = { top: 64, bottom: 124 };
const FOCUS = new Vector3(80, worldHeight(12), 72);

function cityCamera(width = 800, height = 600, zoom = 1) {
  const camera = createPixelCamera();
  camera.frame(width, height, INSETS);
  camera.look(FOCUS, zoom);
  return camera;
}

/** Where the room engine puts a label, in CSS pixels. */
function labelAt(camera: ReturnType<typeof cityCamera>, point: Vector3, width: number, height: number) {
  // Projection gives -1 to 1 with y upward, while CSS pixels count down from the top, hence the
  // flip of y.
  const { x, y } = camera.overlay(point, new Vector3()).project(camera.camera);
  return { x: ((x + 1) / 2) * width, y: ((1 - y) / 2) * height };
}

test("The focus shows in the middle of what the call's controls leave free", () => {
  const { x, y } = cityCamera().inRoom(FOCUS);
  // The camera rounds the frame's corner to whole pixels, so the focus may miss the middle by up
  // to half a pixel.
  expect(Math.abs(x - 400)).toBeLessThanOrEqual(0.5);
  // The free part runs from 64 to 600 - 124 = 476, and its middle is 270.
  expect(Math.abs(y - 270)).toBeLessThanOrEqual(0.5);
});

test.each([1, 2, 4])("A step on the map is whole art pixels at zoom %i", (zoom) => {
  const camera = cityCamera(800, 600, zoom);
  const from = camera.inRoom(FOCUS);
  const east = camera.inRoom(FOCUS.clone().setX(81));
  const up = camera.inRoom(FOCUS.clone().setY(worldHeight(13)));
  // A step east is 8 art pixels right and 4 up, and an art pixel is two frame pixels: 16 and 8 at
  // zoom 1.
  expect([east.x - from.x, from.y - east.y]).toEqual([
    expect.closeTo(16 * zoom, 6),
    expect.closeTo(8 * zoom, 6),
  ]);
  expect([up.x - from.x, from.y - up.y]).toEqual([expect.closeTo(0, 6), expect.closeTo(2 * zoom, 6)]);
});

test("The ground under a pixel is the point that shows there, also while the picture shakes", () => {
  const camera = cityCamera(801, 600, 3);
  for (const shake of [0, 2]) {
    camera.shake(shake, -shake);
    const point = new Vector3(78.5, worldHeight(20), 73);
    const { x, y } = camera.inRoom(point);
    expect(camera.groundAt(x, y, point.y, new Vector3()).distanceTo(point)).toBeLessThan(1e-9);
  }
});

test("A point under the call's controls is in the room but doesn't show", () => {
  const camera = cityCamera();
  const hidden = camera.groundAt(400, 30, FOCUS.y, new Vector3());
  expect(camera.inRoom(hidden).y).toBeCloseTo(30);
  expect(camera.shows(hidden)).toBe(false);
  expect(camera.shows(FOCUS)).toBe(true);
  expect(camera.shows(camera.groundAt(-1, 300, FOCUS.y, new Vector3()))).toBe(false);
});

test("A car may show up to the picture's lower edge on the highest hill, and not beyond the others", () => {
  const camera = cityCamera(800, 600, 4);
  // mayShow knows only x and z, so it allows for height: 56 art pixels are about 4.95 units on the
  // screen's plane, within HIGHEST, which is 6.
  expect(camera.mayShow(camera.groundAt(400, 599, worldHeight(56), new Vector3()))).toBe(true);
  for (const [x, y] of [
    [-100, 300],
    [900, 300],
    [400, -100],
    [400, 1400],
  ] as const) {
    // At zoom 4 a unit is about 90.5 pixels: 100 pixels pass the car's reach of 0.5, and 800 below
    // the edge pass 6.
    expect(camera.mayShow(camera.groundAt(x, y, 0, new Vector3()))).toBe(false);
  }
});

test("Shaking moves the picture by whole art pixels, and back", () => {
  const camera = cityCamera();
  const { x, y } = camera.inRoom(FOCUS);
  camera.shake(0.6, -1.4);
  // The shake rounds to 1 and -1 art pixels, two frame pixels each. The frame moves right and
  // down, so the point moves left and up.
  expect(camera.inRoom(FOCUS)).toEqual({ x: x - 2, y: y - 2 });
  camera.shake(0, 0);
  expect(camera.inRoom(FOCUS)).toEqual({ x, y });
});

test("A label lands on its point where the frame's last pixels stick out of the room", () => {
  const camera = cityCamera(800.4, 600.7, 2);
  expect([camera.columns, camera.artRows]).toEqual([801, 300.5]);
  const point = new Vector3(84, worldHeight(30), 70);
  const { x, y } = camera.inRoom(point);
  const label = labelAt(camera, point, 800.4, 600.7);
  expect([label.x, label.y]).toEqual([expect.closeTo(x, 6), expect.closeTo(y, 6)]);
});
