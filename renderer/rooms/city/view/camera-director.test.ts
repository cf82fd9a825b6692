/*
 * Drives the camera director through simulated time and checks where it ends up. Each test gets
 * its own director from directed, moves it by hand or lets people speak, and runs frames through
 * pass. Springs need time to settle, so most waits run past the moment a rule takes effect, and
 * results are compared with a tolerance unless the camera jumps.
 */
import { Vector3 } from "three";
import { expect, test } from "vitest";
import { createCameraDirector } from "./camera-director";

const HOME = new Vector3(80, 1, 72);
const BOUNDS = { x0: 40, z0: 50, x1: 100, z1: 110 };
const CARS: Readonly<Record<string, Vector3>> = {
  ada: new Vector3(60, 2, 90),
  ben: new Vector3(95, 3, 60),
};

function directed(reducedMotion = false) {
  const director = createCameraDirector({ home: { focus: HOME, zoom: 2 }, bounds: BOUNDS, reducedMotion });
  // Leaves out untouched for somebody without a car, and answers false.
  const at = (id: string, out: Vector3) => {
    const car = CARS[id];
    if (car) out.copy(car);
    return car !== undefined;
  };
  return {
    director,
    pass(seconds: number, ...floor: string[]) {
      // Twenty frames of 0.05 s make a second, so 2.9 seconds are 58 frames.
      for (let frame = 0; frame < seconds * 20; frame++) director.frame(0.05, floor, at);
    },
  };
}

const distance = (point: Readonly<Vector3>, to: Vector3 | undefined) => point.distanceTo(to ?? HOME);

test("A speaker with a car is followed after three seconds, and left six seconds after they fall silent", () => {
  const { director, pass } = directed();
  // The first speaker has no car and is passed over, so Ada's time runs from the first frame and
  // stops just short of three seconds.
  pass(2.9, "nobody-on-wheels", "ada");
  expect(distance(director.focus, HOME)).toBe(0);
  pass(5, "ada");
  expect(distance(director.focus, CARS.ada)).toBeLessThan(0.01);
  expect(director.zoom).toBeCloseTo(4, 2);

  // Ben speaks for less than three seconds, so Ada stays followed. The silence after her is first
  // 5.5 seconds, then 10.5, which leaves the camera 4.5 to return.
  pass(2, "ben", "ada");
  pass(1, "ada");
  pass(5.5);
  expect(distance(director.focus, CARS.ada)).toBeLessThan(0.01);
  pass(5);
  expect(distance(director.focus, HOME)).toBeLessThan(0.01);
  expect(director.zoom).toBeCloseTo(2, 2);
});

test("A person's own move holds for half a minute", () => {
  const { director, pass } = directed();
  pass(1, "ada");
  director.pan(-10, 4);
  pass(29.8, "ada");
  expect(director.focus.toArray()).toEqual([70, 1, 76]);
  // Ada's speaking time ran on during the hold, so she is followed as soon as it ends.
  pass(5, "ada");
  expect(distance(director.focus, CARS.ada)).toBeLessThan(0.01);
});

test("Whoever speaks while the person goes home is followed again only after somebody else", () => {
  const { director, pass } = directed();
  pass(8, "ada");
  director.home();
  pass(60, "ada");
  expect(distance(director.focus, HOME)).toBeLessThan(0.01);
  // A change of speaker is what starts the count afresh; going home had put it out of reach for
  // Ada.
  pass(1, "ben");
  pass(8, "ada");
  expect(distance(director.focus, CARS.ada)).toBeLessThan(0.01);
});

test("Zooming keeps the pointed place where it is on the screen", () => {
  const { director, pass } = directed();
  const pointed = new Vector3(84, 1, 70);
  // The pointed place is 4 east of the focus at zoom 2, so 8 across. At zoom 3 the focus must be
  // at 81.33 to keep that.
  const across = () => (pointed.x - director.focus.x) * director.zoom;
  const before = across();
  director.zoomBy(1, pointed);
  pass(2);
  expect(director.zoom).toBeCloseTo(3, 4);
  expect(across()).toBeCloseTo(before, 3);
});

test("No move leaves the city or its zooms", () => {
  const { director, pass } = directed();
  director.pan(-500, 500);
  pass(1);
  // Six steps are more than the range from 1 to 4 holds, so the limit is hit either way.
  for (let step = 0; step < 6; step++) {
    director.zoomBy(1, director.focus);
    pass(1);
  }
  expect(director.focus.toArray()).toEqual([40, 1, 110]);
  expect([director.zoom, director.nearest]).toEqual([expect.closeTo(4, 4), true]);
  for (let step = 0; step < 6; step++) {
    director.zoomBy(-1, director.focus);
    pass(1);
  }
  expect(director.zoom).toBeCloseTo(1, 4);
});

test("With less motion the camera is there at once", () => {
  const { director, pass } = directed(true);
  pass(3.1, "ada");
  expect(director.focus).toEqual(CARS.ada);
  expect(director.zoom).toBe(4);
});
