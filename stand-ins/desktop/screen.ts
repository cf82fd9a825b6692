/*
 * Keeps the list of displays and the pointer's place, and answers the host's questions about them.
 * A description in text is read into the list when the module loads and again on each
 * changeDisplays, which compares old and new by id and emits the events. adoptRealDisplays
 * replaces the list with what the browser reports and emits nothing. Lookups of a single display
 * go through displayWithLeast, so they differ only in what they measure.
 */
import { EventEmitter } from "node:events";
import type { Display, Point, Rectangle, Screen } from "electron";
import { commandLine } from "./command-line";
import type { DevtoolsSession } from "./devtools-connection";

const DEFAULT_SCREENS = "{1600x1000}";

/** Describes the displays in the browser's own notation, as `{0,0 1600x1000 workAreaTop=25}{1600,0 1280x800}`. */
export function screenDescription(): string {
  // With `||` an empty value falls back to the default as well, not just a missing one.
  return commandLine.getSwitchValue("screen-info") || DEFAULT_SCREENS;
}

let displays = readDisplays(screenDescription());
let pointer: Point = { x: 0, y: 0 };

export const screen = Object.assign(new EventEmitter(), {
  getAllDisplays: () => displays,
  getPrimaryDisplay: () => displayWithLeast(() => 0),
  getCursorScreenPoint: () => pointer,
  getDisplayMatching(area) {
    // The overlap is negated because the least measure wins: areas of 320000 and 180000 become
    // -320000 and -180000, and the first is taken. Where nothing overlaps, this winner means
    // nothing, and the distance to the area's top left corner decides instead.
    const display = displayWithLeast(({ bounds }) => -overlap(bounds, area));
    return overlap(display.bounds, area) > 0
      ? display
      : displayWithLeast(({ bounds }) => distance(bounds, area));
  },
  getDisplayNearestPoint: (point) => displayWithLeast(({ bounds }) => distance(bounds, point)),
} satisfies Partial<Screen>);

export function movePointer(point: Point): void {
  pointer = point;
}

/** The person plugs displays in or out, or changes them. */
export function changeDisplays(description: string): void {
  const previous = displays;
  // The new list is in place before the first event, so a listener that asks for the displays
  // already sees the new state.
  displays = readDisplays(description);
  for (const display of displays) {
    // Ids follow the position in the description. Taking away the first of two different displays
    // therefore shows as a change of display 1 and the removal of display 2.
    const before = previous.find(({ id }) => id === display.id);
    if (!before) screen.emit("display-added", {}, display);
    else if (JSON.stringify(before) !== JSON.stringify(display)) {
      screen.emit("display-metrics-changed", {}, display, ["bounds", "workArea"]);
    }
  }
  for (const display of previous) {
    if (!displays.some(({ id }) => id === display.id)) screen.emit("display-removed", {}, display);
  }
}

/** Takes the displays that the browser's windows really stand on. */
export async function adoptRealDisplays(browser: DevtoolsSession): Promise<void> {
  const { screenInfos } = await browser.send("Emulation.getScreenInfos");
  // The primary display has to come first, because its place gives it id 1 and makes it the answer
  // of getPrimaryDisplay. The sort is stable, so the others keep the browser's order.
  displays = screenInfos
    .toSorted((one, other) => Number(other.isPrimary) - Number(one.isPrimary))
    .map(
      ({ left, top, width, height, availLeft, availTop, availWidth, availHeight, devicePixelRatio }, index) =>
        describeDisplay(index, {
          bounds: { x: left, y: top, width, height },
          workArea: { x: availLeft, y: availTop, width: availWidth, height: availHeight },
          scaleFactor: devicePixelRatio,
        }),
    );
}

/** The first of several equal ones, so the primary display where nothing tells them apart. */
function displayWithLeast(measure: (display: Display) => number): Display {
  // Sorts a copy, since the order of the shared list says which display is primary.
  const [least] = displays.toSorted((one, other) => measure(one) - measure(other));
  if (!least) throw new Error("There is no display");
  return least;
}

function readDisplays(description: string): Display[] {
  let nextLeft = 0;
  // Each pair of braces is one display. A description without any gives an empty list, on which
  // displayWithLeast throws.
  return [...description.matchAll(/\{([^}]*)\}/g)].map(([, text = ""], index) => {
    // Gives undefined where the pattern isn't found, so that the defaults below apply to whatever
    // a description leaves out.
    const numbers = (pattern: RegExp) => pattern.exec(text)?.slice(1).map(Number);
    const [width = 1600, height = 1000] = numbers(/(\d+)x(\d+)/) ?? [];
    const [x = nextLeft, y = 0] = numbers(/(-?\d+),(-?\d+)/) ?? [];
    const inset = (side: string) => numbers(new RegExp(`workArea${side}=(\\d+)`))?.[0] ?? 0;
    // A display without a position starts where the one before it ends: after `{1440x900}` the
    // next has x=1440. A position that is given moves this along too.
    nextLeft = x + width;
    // An inset shifts the start and shortens the size: workAreaTop=25 on a height of 900 gives
    // y=25 and a height of 875.
    const workArea = {
      x: x + inset("Left"),
      y: y + inset("Top"),
      width: width - inset("Left") - inset("Right"),
      height: height - inset("Top") - inset("Bottom"),
    };
    const scaleFactor = numbers(/devicePixelRatio=([\d.]+)/)?.[0] ?? 1;
    return describeDisplay(index, { bounds: { x, y, width, height }, workArea, scaleFactor });
  });
}

function describeDisplay(
  index: number,
  { bounds, workArea, scaleFactor }: Pick<Display, "bounds" | "workArea" | "scaleFactor">,
): Display {
  return {
    id: index + 1,
    label: `Display ${index + 1}`,
    bounds,
    size: { width: bounds.width, height: bounds.height },
    workArea,
    workAreaSize: { width: workArea.width, height: workArea.height },
    scaleFactor,
    rotation: 0,
    internal: index === 0,
  } as Display;
}

function overlap(one: Rectangle, other: Rectangle): number {
  // Negative where a gap lies between the two. Both sides are cut to 0 before they are multiplied,
  // or two gaps would make a positive area.
  const width = Math.min(one.x + one.width, other.x + other.width) - Math.max(one.x, other.x);
  const height = Math.min(one.y + one.height, other.y + other.height) - Math.max(one.y, other.y);
  return Math.max(0, width) * Math.max(0, height);
}

function distance({ x, y, width, height }: Rectangle, point: Point): number {
  // How far a value lies outside a range, and 0 within it: for 0 to 1440, 2000 gives 560 and 700
  // gives 0.
  const beyond = (value: number, start: number, size: number) =>
    Math.max(start - value, 0, value - (start + size));
  return Math.hypot(beyond(point.x, x, width), beyond(point.y, y, height));
}
