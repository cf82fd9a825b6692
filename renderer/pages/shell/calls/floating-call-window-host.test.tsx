import { expect, onTestFinished, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { FloatingCallWindowHost, wantsFloatingCall } from "./floating-call-window-host";
import type { ApplicationWindowState } from "./use-application-window-state";

const QUIET = { live: false, ringing: false, screenShown: false };

type Circumstances = typeof QUIET;

/** An application window in that state, with a frame for the floating one. */
async function startHost(circumstances: Circumstances, state: ApplicationWindowState | Error) {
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
  const draw = (now: Circumstances) => (
    <FloatingCallWindowHost {...{ callWindow, ...now }}>A call</FloatingCallWindowHost>
  );
  const { rerender } = await render(draw(circumstances));
  return {
    callWindow,
    change: (now: Circumstances) => rerender(draw(now)),
    text: () => frame.contentDocument?.body.textContent,
  };
}

test.each<[string, Partial<Circumstances>, ApplicationWindowState, boolean]>([
  ["a call beside another chat", { live: true }, "focused", true],
  ["a call on its own screen", { live: true, screenShown: true }, "focused", false],
  ["a call that the person sees past another window", { live: true, screenShown: true }, "uncovered", false],
  ["a call that another window covers", { live: true, screenShown: true }, "covered", true],
  ["a call that rings in front", { ringing: true }, "focused", false],
  ["a call that rings while the person is elsewhere", { ringing: true }, "uncovered", true],
  ["no call", {}, "covered", false],
])("%s", (_name, circumstances, state, isWanted) => {
  expect(wantsFloatingCall({ ...QUIET, ...circumstances }, state)).toBe(isWanted);
});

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
