/*
 * Checks the functions behind the grid: which threads and cells it has, how they are sorted and
 * grouped, Home's order, and the tile size for a width. The cells are built once, from pins,
 * threads and snapshots as in useWidgetGrid, and shared by the tests of sorting and grouping. A
 * change to one sample can therefore alter several expected strings.
 */
import { describe, expect, test } from "vitest";
import type { AppRecord, ThreadAppsSnapshot } from "@/renderer/apps/records/app-record";
import { sampleThread } from "@/renderer/threads/testing/sample-threads";
import { gridSizeFor } from "./grid-size";
import {
  groupByThread,
  orderOnHome,
  shownHomePins,
  shownWidgets,
  sortWidgets,
  threadsWithWidgets,
  type WidgetCell,
  widgetCellKey,
} from "./widget-cells";

/**
 * Creation runs against updating, so the two sorts can't agree by chance: Costs is updated at 9
 * but created at 91, Map at 5 and 95.
 */
const app = (id: string, threadId: string, updated = 0, title = id): AppRecord => ({
  id,
  threadId,
  title,
  description: "",
  status: "ready",
  createdAt: new Date(100 - updated),
  updatedAt: new Date(updated),
});

/** What the store has of each thread. */
const snapshots: Record<string, Partial<ThreadAppsSnapshot>> = {
  trip: { apps: [app("map", "trip", 5, "Map"), app("costs", "trip", 9, "Costs")] },
  garden: { apps: [app("plan", "garden", 5, "Élan")], departedIds: new Set(["gone"]) },
  far: { apps: [app("clock", "far", 7, "New clock")] },
};
const snapshotOf = (threadId: string): ThreadAppsSnapshot => ({
  apps: [],
  departedIds: new Set(),
  movingIds: new Set(),
  ...snapshots[threadId],
});

/**
 * "late" has no record, and appOrder doesn't name it, so it stands ahead of the two that are
 * ordered.
 */
const trip = sampleThread("trip", { appIds: ["map", "costs", "late"], appOrder: ["costs", "map"] });
const garden = sampleThread("garden", { appIds: ["plan"] });
const talk = sampleThread("talk");
const far = sampleThread("far");
const threads = [trip, talk, garden];
/**
 * In turn: from a thread that isn't listed, departed from its thread, and also among the listed
 * threads' apps.
 */
const pins = [
  { thread: far, app: app("clock", "far", 1, "Old clock") },
  { thread: garden, app: app("gone", "garden") },
  { thread: garden, app: app("plan", "garden") },
];
const keys = (cells: readonly WidgetCell[]) => cells.map(widgetCellKey).join();

describe("the grid", () => {
  const pinned = shownHomePins(pins, snapshotOf);
  const shown = shownWidgets(threads, pinned, snapshotOf);

  test("has the listed threads' apps, and once each what only Home has", () => {
    // The thread without apps drops out, and the pin brings in the unlisted one.
    expect(threadsWithWidgets(threads, pins)).toEqual([trip, garden, far]);
    expect(keys(pinned)).toBe("far clock,garden plan");
    // The store's record wins over the copy that came with the pin.
    expect(pinned[0]?.tile).toMatchObject({ app: { title: "New clock" } });
    expect(keys(shown)).toBe("trip late,trip costs,trip map,garden plan,far clock");
  });

  test.each([
    // Equal times keep the grid's order, and what has no record yet comes last.
    ["updated", "trip costs,far clock,trip map,garden plan,trip late"],
    ["created", "trip map,garden plan,far clock,trip costs,trip late"],
    ["name", "trip costs,garden plan,trip map,far clock,trip late"],
  ] as const)("sorts by %s", (sort, order) => {
    // By name, Élan falls between Costs and Map; by character code it would come after both.
    expect(keys(sortWidgets(shown, sort))).toBe(order);
  });

  test("groups by chat in the order in which the chats appear", () => {
    // Sorted this way the cells run map, plan, clock, costs, late. Each group stands where its
    // first cell was and gathers the later ones.
    const groups = groupByThread(sortWidgets(shown, "created"));
    expect(groups.map(([{ id }, cells]) => `${id}: ${keys(cells)}`)).toEqual([
      "trip: trip map,trip costs,trip late",
      "garden: garden plan",
      "far: far clock",
    ]);
  });
});

test("Home keeps its order, and what it doesn't name yet comes after", () => {
  expect(orderOnHome(["c", "unknown", "a"], ["a", "b", "c"])).toEqual(["c", "a", "b"]);
});

test.each([
  [100, 1, 100],
  [275, 1, 275],
  [276, 2, 130],
  [568, 4, 130],
  [913, 4, 216],
  [914, 5, 170],
  [1844, 10, 170],
])("a grid %i px wide has %i columns of %i px", (width, columns, side) => {
  // The widths lie around the steps. (914 + 16) / 186 is just 5, while 913 stays at four columns,
  // whose side grows to floor(929 / 4) - 16 = 216.
  expect(gridSizeFor(width)).toEqual({ columns, side });
});
