/*
 * Checks how a textual description of displays becomes their geometry, how a window's rectangle is
 * matched to one of them, and which events a change sends out. Each test calls changeDisplays
 * first, since the list of displays is shared by the whole module and outlives a test.
 */
import { expect, test } from "vitest";
import { changeDisplays, screen } from "./screen";

const SMALL_BESIDE_LARGE = "{1440x900 workAreaTop=25}{1920x1080 devicePixelRatio=2}";

test("displays lie side by side, less what the system keeps for itself", () => {
  changeDisplays(SMALL_BESIDE_LARGE);
  expect(screen.getAllDisplays()).toMatchObject([
    { workArea: { x: 0, y: 25, width: 1440, height: 875 }, scaleFactor: 1 },
    { workArea: { x: 1440, y: 0, width: 1920, height: 1080 }, scaleFactor: 2 },
  ]);
});

// The first window reaches from x=800 to 1800, so 640 columns lie on the first display, which ends
// at 1440, and 360 on the second. Starting at 1000 it has 440 and 560. The third touches neither,
// so the nearer display counts.
test.each([
  ["mostly on the first", { x: 800, y: 0, width: 1000, height: 500 }, 1],
  ["mostly on the second", { x: 1000, y: 0, width: 1000, height: 500 }, 2],
  ["below the second", { x: 2000, y: 3000, width: 100, height: 100 }, 2],
])("a window %s belongs to that display", (_place, bounds, id) => {
  changeDisplays(SMALL_BESIDE_LARGE);
  expect(screen.getDisplayMatching(bounds).id).toBe(id);
});

test("the host hears which displays came, changed and went", () => {
  // Set before the listeners are attached, so this change isn't among the events.
  changeDisplays("{1000x800}");
  const events: string[] = [];
  for (const name of ["display-added", "display-metrics-changed", "display-removed"]) {
    screen.on(name, (_event, { id }) => events.push(`${name} ${id}`));
  }
  changeDisplays("{1200x800}{1000x800}");
  changeDisplays("{1200x800}");
  expect(events).toEqual(["display-metrics-changed 1", "display-added 2", "display-removed 2"]);
});
