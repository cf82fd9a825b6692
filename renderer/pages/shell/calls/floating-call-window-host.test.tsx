import { expect, onTestFinished, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import type { CallsInWindow } from "@/renderer/calls/call-places";
import type { ApplicationWindowState } from "@/renderer/platform/host/call-window";
import { FloatingCallWindowHost } from "./floating-call-window-host";

const QUIET = { live: false, ringing: false, screenShown: false, answerShown: false };

/** An application window in that state, with a frame for the floating one. */
async function startHost(calls: CallsInWindow, state: ApplicationWindowState | Error) {
  vi.spyOn(document, "hasFocus").mockReturnValue(state === "focused");
  onTestFinished(() => void vi.restoreAllMocks());
  const frame = document.body.appendChild(document.createElement("iframe"));
  onTestFinished(() => frame.remove());
  const callWindow = {
    open: vi.fn(() => frame.contentWindow ?? undefined),
    show: vi.fn(),
    applicationState: async () => {
      if (state instanceof Error) throw state;
      return state;
    },
  };
  const draw = (now: CallsInWindow) => (
    <FloatingCallWindowHost {...{ callWindow, ...now }}>A call</FloatingCallWindowHost>
  );
  const { rerender } = await render(draw(calls));
  return {
    callWindow,
    change: (now: CallsInWindow) => rerender(draw(now)),
    text: () => frame.contentDocument?.body.textContent,
  };
}

test("a call floats when nobody can tell whether its screen is covered", async () => {
  const { text } = await startHost({ ...QUIET, live: true, screenShown: true }, new Error("No answer"));
  await expect.poll(text).toBe("A call");
});

test("the window waits out of sight for the rest of the call, and goes with it", async () => {
  const { callWindow, change, text } = await startHost({ ...QUIET, live: true }, "focused");
  await expect.poll(text).toBe("A call");
  await change({ ...QUIET, live: true, screenShown: true });
  await expect.poll(() => callWindow.show.mock.lastCall).toEqual([false]);
  expect(text()).toBe("");
  await change({ ...QUIET, live: true });
  await expect.poll(text).toBe("A call");
  expect(callWindow.open).toHaveBeenCalledOnce();
});
