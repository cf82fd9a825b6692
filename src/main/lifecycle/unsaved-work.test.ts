import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { WebContents } from "electron";
import { afterEach, beforeEach, expect, test } from "vitest";
import { createMoment } from "./moment";
import { createUnsavedWork, type UnsavedWork } from "./unsaved-work";

let folder: string;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), "vesk-unsaved-"));
});
afterEach(() => rmSync(folder, { recursive: true }));

function start() {
  const pageEnd = createMoment<[page: WebContents]>();
  const run = { isEnding: false };
  const work = createUnsavedWork({
    file: join(folder, "unsaved"),
    mainWindow: { onPageEnded: pageEnd.listen },
    isEnding: () => run.isEnding,
  });
  const endPage = (isCrashed: boolean) => {
    pageEnd.tell({ isDestroyed: () => false, isCrashed: () => isCrashed } as WebContents);
    work.set("forms", false);
  };
  return { work, run, endPage };
}

type Run = ReturnType<typeof start>;

test.each<[end: string, run: (run: Run) => void, isLost: boolean]>([
  ["a kill beside a half-filled form", () => {}, true],
  ["a kill once it was saved", ({ work }) => work.set("forms", false), false],
  [
    "a quit that the person was asked about, in the middle of a change",
    ({ work, run, endPage }) => {
      work.giveUp();
      run.isEnding = true;
      work.endChanges(undefined);
      endPage(false);
    },
    true,
  ],
  ["a kill beside the same form, since the restart came to nothing", ({ work }) => work.giveUp(), true],
  [
    "a restart while the person was away, long after one that came to nothing",
    ({ work, run, endPage }) => {
      work.giveUp();
      work.set("apps", true);
      run.isEnding = true;
      work.endChanges(true);
      endPage(false);
    },
    true,
  ],
  [
    "a log-off, which asks nobody",
    ({ run, endPage }) => {
      run.isEnding = true;
      endPage(false);
    },
    true,
  ],
  [
    "a quit on a full disk, which nobody was asked about",
    ({ work, run, endPage }) => {
      work.set("forms", false);
      run.isEnding = true;
      work.set("forms", true);
      endPage(false);
    },
    true,
  ],
  [
    "a quit that waited for a change",
    ({ work, run, endPage }) => {
      work.giveUp();
      run.isEnding = true;
      work.endChanges(undefined);
      work.endChanges(true);
      endPage(false);
    },
    false,
  ],
  [
    "a quit during which a change failed",
    ({ work, run, endPage }) => {
      work.giveUp();
      run.isEnding = true;
      work.endChanges(false);
      work.endChanges(true);
      endPage(false);
    },
    true,
  ],
])("the next start knows whether something was lost by %s", (_end, endRun, isLost) => {
  const before = start();
  before.work.set("forms", true);
  endRun(before);
  expect(start().work.hasLost()).toBe(isLost);
});

test("what a crashed page had is lost at once, and told until the person has read it", () => {
  const { work, endPage } = start();
  const answers = (each: UnsavedWork) => [each.isHalfFilled(), each.hasLost()];
  work.set("forms", true);
  expect(answers(work)).toEqual([true, false]);
  endPage(true);
  expect(answers(work)).toEqual([false, true]);
  const next = start().work;
  expect(next.hasLost()).toBe(true);
  next.forgetLost();
  expect([next.hasLost(), start().work.hasLost()]).toEqual([false, false]);
});
