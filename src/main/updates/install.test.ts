/*
 * Calls install with a mocked host, whose move each case supplies, and a temporary folder in place
 * of the system's Applications. The checks cover the outcome and its traces: whether a move was
 * tried, whether the marker remains for the moved client, and whether a message explained a
 * failure.
 */
import { existsSync } from "node:fs";
import { mkdir, mkdtemp, rm, symlink } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { MoveToApplicationsFolderOptions } from "electron";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { install } from "./install";

let folder: string;
let applications: string;
beforeEach(async () => {
  folder = await mkdtemp(join(tmpdir(), "vesk-install-"));
  applications = join(folder, "Applications");
  await mkdir(applications);
});
afterEach(() => rm(folder, { recursive: true }));

type Move = (options?: MoveToApplicationsFolderOptions) => boolean;

async function installWith(move: Move) {
  const marker = join(folder, "installed");
  const moveToApplicationsFolder = vi.fn(move);
  const show = vi.fn(async () => {});
  const host = { moveToApplicationsFolder, show };
  // Only the last part of the bundle's path counts for the check of rights, which looks for
  // Vesk.app inside the applications folder.
  const outcome = await install({ host, bundle: "/Volumes/Vesk/Vesk.app", marker, applications });
  return {
    outcome,
    hasMoved: moveToApplicationsFolder.mock.calls.length > 0,
    hasMarker: existsSync(marker),
    explains: show.mock.calls.length > 0,
  };
}

/**
 * The move succeeds only if the handler agrees to replace the copy. For a running copy, the
 * handler also removes the marker before it agrees.
 */
const over = (conflict: "exists" | "existsAndRunning") => (options?: MoveToApplicationsFolderOptions) =>
  options?.conflictHandler?.(conflict) === true;

test.each<[string, Move, "moving" | "failed", boolean]>([
  ["an empty place", () => true, "moving", true],
  ["an older copy", over("exists"), "moving", true],
  ["a copy that runs", over("existsAndRunning"), "moving", false],
  ["a system that the person stops", () => false, "failed", false],
  [
    "a system that can’t",
    () => {
      // Ends like a move that returns false, which install turns into an error of its own: the
      // marker goes and the message is shown.
      throw new Error("The disk is full");
    },
    "failed",
    false,
  ],
])("over %s", async (_, move, outcome, hasMarker) => {
  const explains = outcome === "failed";
  expect(await installWith(move)).toEqual({ outcome, hasMoved: true, hasMarker, explains });
});

test("only the Finder may replace what an administrator installed", async () => {
  // The rights are checked before the marker is written and the move is tried, so neither leaves a
  // trace.
  const refused = { outcome: "failed", hasMoved: false, hasMarker: false, explains: true };
  // Not even root can write through a link to itself.
  await symlink("Vesk.app", join(applications, "Vesk.app"));
  expect(await installWith(() => true)).toEqual(refused);
  // A missing copy is no obstacle, but a missing applications folder is.
  await rm(applications, { recursive: true });
  expect(await installWith(() => true)).toEqual(refused);
});
