/*
 * Checks orderAppTiles by turning its tiles into "kind id" strings, so one comparison covers which
 * tiles appear, of which kind and in what order, but not their titles or records. A case gives
 * just the fields it is about, and the base listing fills in the others.
 */
import { expect, test } from "vitest";
import { orderAppTiles } from "./order-app-tiles";
import { sampleApp } from "./testing/sample-app";

const base = { apps: [], rowAppIds: [], departedIds: new Set<string>(), creations: [] };
const cancelled = sampleApp("off", { renderManifest: undefined, operation: { status: "cancelled" } });

// In the second case the row reversed and stripped of repeats reads 3, 2, 1, so placeholder 2
// lands before app 1. In the last, "B" sorts before "b" by character code.
test.for<[string, Partial<Parameters<typeof orderAppTiles>[0]>, string[]]>([
  [
    "places for what is still to come, the newest first",
    { apps: [sampleApp("1")], rowAppIds: ["1", "2", "3"] },
    ["placeholder 3", "placeholder 2", "app 1"],
  ],
  [
    "a place between known apps, whichever way the service repeats itself",
    { apps: [sampleApp("3"), sampleApp("1")], rowAppIds: ["2", "1", "2", "3"] },
    ["app 3", "placeholder 2", "app 1"],
  ],
  [
    "nothing for apps that went, or were called off before they were made",
    { apps: [cancelled, sampleApp("1")], rowAppIds: ["gone", "1", "off"], departedIds: new Set(["gone"]) },
    ["app 1"],
  ],
  [
    "what is being made, then what the person hasn't arranged, then their order",
    {
      apps: ["4", "3", "2"].map((id) => sampleApp(id)),
      rowAppIds: ["1", "2", "3", "4"],
      appOrder: ["1", "3", "other", "2"],
      creations: [
        { callId: "b", title: "Later" },
        { callId: "B", title: "Sooner" },
      ],
    },
    ["creating creating:B", "creating creating:b", "app 4", "placeholder 1", "app 3", "app 2"],
  ],
])("shows %s", ([, listing, expected]) => {
  expect(orderAppTiles({ ...base, ...listing }).map(({ kind, id }) => `${kind} ${id}`)).toEqual(expected);
});
