/*
 * Opens the rooms page in a real browser with two made-up room modules and checks what the address
 * brings about. A picture is the last canvas on the page as a data address, so two are equal only
 * if their encoded images are. One test compares three openings, two of them with the same
 * address, and the other expects a failing builder's message in an alert.
 */
import { Color, PerspectiveCamera } from "three";
import { expect, onTestFinished, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { RoomBuilder } from "@/renderer/rooms/engine/room";
import { type RoomModules, RoomsPage } from "./rooms-page";

/** Its sky follows chance, the date, and what its people do. */
const buildSky: RoomBuilder = async ({ scene }) => {
  // Red is chance and green the clock's milliseconds, so two openings match only if both repeat.
  const sky = new Color(Math.random(), (Date.now() % 1000) / 1000, 0);
  scene.background = sky;
  return {
    camera: new PerspectiveCamera(),
    film: {
      bloom: { threshold: 1, intensity: 0, radius: 0 },
      toneMapping: "aces",
      exposure: 1,
      grade: { brightness: 0, contrast: 0, hue: 0, saturation: 0 },
      vignette: { offset: 0, darkness: 0 },
      grain: 0,
      pixel: { size: 4, painted: true },
    },
    resize() {},
    frame({ dt, floor }) {
      sky.b += floor.length * dt * Math.random();
    },
    labelAt: () => false,
    headHeight: () => 0,
    setPeople() {},
    dispose() {},
  };
};

const MODULES: RoomModules = {
  "/rooms/sky/build-sky.ts": async () => ({ buildSky }),
  "/rooms/broken/build-broken.ts": async () => ({
    buildBroken: async () => Promise.reject(new Error("The model has no wheel")),
  }),
};

test("one address gives one picture, at the moment that it names", async () => {
  const [first, again, later] = [
    await pictureAt("room=sky&size=80x60&speakers=0@0.5&at=1"),
    await pictureAt("room=sky&size=80x60&speakers=0@0.5&at=1"),
    await pictureAt("room=sky&size=80x60&speakers=0@0.5&at=2"),
  ];
  expect(again).toBe(first);
  expect(later).not.toBe(first);
});

test("a room that doesn't open says why", async () => {
  await open("room=broken&at=1");
  await expect.element(page.getByRole("alert")).toHaveTextContent("The model has no wheel");
});

async function pictureAt(query: string): Promise<string> {
  const screen = await open(`${query}&strip=0.05`);
  // The page says drawn once it has been given the strip, so the canvases are read only after
  // that.
  await expect.poll(() => screen.container.querySelector("[data-state=drawn]")).not.toBeNull();
  const strip = [...screen.container.querySelectorAll("canvas")].at(-1);
  // The canvas held in strip can still be read after the page is gone.
  await screen.unmount();
  return strip?.toDataURL() ?? "";
}

async function open(query: string) {
  const before = location.href;
  // The page reads its query on its first render, so the address must change before that.
  history.replaceState(history.state, "", `?${query}`);
  onTestFinished(() => history.replaceState(history.state, "", before));
  return render(<RoomsPage modules={MODULES} />);
}
