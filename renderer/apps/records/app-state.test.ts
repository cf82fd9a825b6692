/*
 * Checks in one table what is said of an app in different states: its label, the line over its
 * picture, and whether it counts as failed. Each row lays its fields over an app that is ready, so
 * a row names just what differs.
 */
import { expect, test } from "vitest";
import type { AppRecord } from "./app-record";
import { appSecondaryLine, appStatusLabel, hasAppFailed } from "./app-state";

/**
 * A manifest is what turns "Building…" into "Updating…" for a running operation, and what lets a
 * new try hide an earlier failure.
 */
const RUNS: Partial<AppRecord> = { renderManifest: { frameUrl: "https://apps.example" } };
const running = { status: "running" };

test.for<[string, Partial<AppRecord>, label: string, isShown: boolean, hasFailed: boolean]>([
  ["a first build", { status: "building", operation: running }, "Building…", true, false],
  ["a change", { ...RUNS, status: "ready", operation: running }, "Updating…", true, false],
  [
    "another try after a failure",
    { ...RUNS, status: "failed", operation: running },
    "Updating…",
    true,
    false,
  ],
  ["a failure", { status: "failed" }, "Something went wrong", true, true],
  [
    "a failure with a reason",
    { ...RUNS, status: "ready", operation: { status: "failed", errorMessage: "Out of paint" } },
    "Out of paint",
    true,
    true,
  ],
  ["a cancelled build", { status: "building", operation: { status: "cancelled" } }, "Canceled", false, false],
  ["a status of a later service", { status: "polished" }, "Ready", false, false],
])("what is said of %s", ([, fields, label, isShown, hasFailed]) => {
  const app = { id: "a", title: "A", status: "ready", ...fields } as AppRecord;
  // The secondary line is either the label itself or nothing, so a flag in the row is enough.
  expect([appStatusLabel(app), appSecondaryLine(app), hasAppFailed(app)]).toEqual([
    label,
    isShown ? label : undefined,
    hasFailed,
  ]);
});
