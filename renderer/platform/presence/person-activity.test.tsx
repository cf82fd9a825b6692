/*
 * Checks how window focus, visibility, idle time, a call and the screen lock together decide
 * whether the person counts as active, by asking the adapter over a fake bridge.
 */
import { expect, test } from "vitest";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createFakeBridge } from "@/renderer/platform/host/fake-bridge";
import { adaptPersonActivity } from "./person-activity";

/**
 * The starting point is somebody who is away; a row names just what differs from that.
 */
const ELSEWHERE = { focused: false, uncovered: false, idleSeconds: 0, inCall: false };

// The columns are the name, the changed activity, whether the screen is locked, and the expected
// answer. The 300 idle seconds already count as gone.
test.each([
  ["at the window", { focused: true }, false, true],
  ["beside another window", { uncovered: true }, false, true],
  ["in another window", {}, false, false],
  ["gone for long", { focused: true, idleSeconds: 300 }, false, false],
  ["in a call, in another window and without a touch", { inCall: true, idleSeconds: 3000 }, false, true],
  ["in a call behind a locked screen", { focused: true, inCall: true }, true, false],
])("whoever is %s", async (_, activity, isLocked, isActive) => {
  const { bridge } = createFakeBridge({
    answers: {
      getWindowActivity: async () => ({ ...ELSEWHERE, ...activity }),
      isScreenLocked: async () => isLocked,
    },
  });
  expect(await adaptPersonActivity(bridge, NEVER_ABORTED)?.isActive()).toBe(isActive);
});
