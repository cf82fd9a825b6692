/*
 * Checks the ways into a thread's call: the label of the header's button, and the prompt that
 * joins, answers or turns down a call. Two of the tests are about presses meant for another button
 * that stood in the same place a moment before. They use real mouse moves, bare click events and
 * hit tests, because where the pointer has been and what lies under it decide whether a press
 * counts.
 */
import { StrictMode } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { centreOf, clickMouse, moveMouse } from "@/renderer/design/foundation/overlays/testing/real-mouse";
import { CallJoinPrompt } from "./call-join-prompt";
import { ThreadCallButton, type ThreadCallState } from "./thread-call-button";
import "@/renderer/design/foundation/tokens/tokens.css";

const JOIN = { kind: "join", count: 3 } as const;
const START = { kind: "start" } as const;

test.for<[label: string, state: ThreadCallState, callee?: string]>([
  ["Start call", START],
  ["Call group", START, "group"],
  ["Call Maya", START, "Maya"],
  ["Join call · 3 people", JOIN, "Maya"],
  ["Return to call", { kind: "return" }, "group"],
])("a thread's header offers “%s”", async ([label, state, callee]) => {
  await render(<ThreadCallButton state={state} callee={callee} onClick={() => {}} />);
  await expect.element(page.getByRole("button")).toHaveAccessibleName(label);
});

test("a press where Send was joins no call, unless the pointer has moved there", async () => {
  const onJoin = vi.fn();
  // Only the submit button differs between the two forms; the prompt gets the same props in both.
  const composer = (isWritten: boolean) => (
    <form>
      <CallJoinPrompt state={JOIN} onJoin={onJoin} />
      <button type="submit" disabled={!isWritten}>
        Send
      </button>
    </form>
  );
  const join = page.getByRole("button", { name: /Join/ });
  const { rerender } = await render(composer(true));
  // Sends the click straight to the element, with no pointer movement before it. The `pointerType`
  // makes it a mouse's click rather than one from the keyboard.
  const press = () =>
    join.element().dispatchEvent(new PointerEvent("click", { bubbles: true, pointerType: "mouse" }));
  press();
  await join.hover();
  const at = centreOf(join.element());
  // A hand that rests shakes a little.
  await moveMouse({ ...at, x: at.x + 2 });
  await clickMouse({ ...at, x: at.x + 2 }, "left");
  expect(onJoin).not.toHaveBeenCalled();
  // Nine pixels off the centre are enough of a move, where the two above were not.
  await moveMouse({ ...at, x: at.x + 9 });
  await clickMouse({ ...at, x: at.x + 9 }, "left");
  expect(onJoin).toHaveBeenCalledOnce();
  // With the submit button disabled, the same bare press that did nothing at first now joins.
  await rerender(composer(false));
  press();
  expect(onJoin).toHaveBeenCalledTimes(2);
});

test("a second press on “Ignore” joins nothing, though “Join” has slid there, which otherwise takes presses once it is seen", async () => {
  const ringing = { line: "Maya started a call", isDirect: false };
  const prompt = (isRinging: boolean) => (
    <div style={{ display: "flex", justifyContent: "end", inlineSize: 400 }}>
      <CallJoinPrompt state={JOIN} ringing={isRinging ? ringing : undefined} onJoin={() => {}} />
    </div>
  );
  const { container, rerender } = await render(prompt(false));
  // Jumps each animation to 400 ms instead of waiting for it; by then the button must take the
  // pointer.
  for (const animation of container.getAnimations({ subtree: true })) animation.currentTime = 400;
  expect(getComputedStyle(page.getByRole("button", { name: "Join" }).element()).pointerEvents).toBe("auto");
  await rerender(prompt(true));
  const ignore = page.getByRole("button", { name: "Ignore" });
  // A trial click waits until the button could be pressed but doesn't press it, so the position
  // measured next is a settled one.
  await ignore.click({ trial: true });
  const { x, y } = ignore.element().getBoundingClientRect();
  // Reads which enabled button lies 20 pixels in from the corner where “Ignore” stood.
  // `elementFromPoint` passes over anything with `pointer-events: none`, so a button that is
  // visible but doesn't take presses yet isn't found.
  const met = () => document.elementFromPoint(x + 20, y + 20)?.closest("button:enabled")?.textContent;
  // Motion is off from here on, so the undefined below can't be put down to “Join” still sliding
  // towards its place.
  forceReducedMotion(true);
  onTestFinished(() => forceReducedMotion(false));
  await rerender(prompt(false));
  expect(met()).toBeUndefined();
  await expect.poll(met, { timeout: 3000 }).toBe("Join");
});

test("the prompt joins a running call, answers one that rings, and is out of reach otherwise", async () => {
  const [onJoin, onDecline] = [vi.fn(), vi.fn()];
  const prompt = (state: ThreadCallState, isDirect?: boolean) => (
    <StrictMode>
      <CallJoinPrompt
        state={state}
        ringing={isDirect === undefined ? undefined : { line: "Maya started a call", isDirect }}
        onJoin={onJoin}
        onDecline={onDecline}
      />
    </StrictMode>
  );
  // Buttons in an inert part remain in the document though nobody can reach them, so they are left
  // out.
  const buttons = () =>
    page
      .getByRole("button")
      .elements()
      .filter((button) => !button.closest("[inert]"))
      .map((button) => button.getAttribute("aria-label"));

  const { rerender } = await render(prompt(START));
  expect(buttons()).toEqual([]);
  await rerender(prompt(JOIN));
  expect(buttons()).toEqual(["Join · 3 people"]);
  await page.getByRole("button").click();
  // Passing `isDirect` at all makes the call ring. False offers “Ignore” and true offers
  // “Decline”.
  await rerender(prompt(START, false));
  expect(buttons()).toEqual(["Join · Maya started a call", "Ignore"]);
  await page.getByRole("button", { name: "Ignore" }).click();
  await rerender(prompt(START, true));
  expect(buttons()).toEqual(["Join · Maya started a call", "Decline"]);
  await page.getByRole("button", { name: "Decline" }).click();
  // “Ignore” and “Decline” both end in `onDecline`, hence two calls of it beside the one join.
  expect([onJoin, onDecline].map(({ mock }) => mock.calls.length)).toEqual([1, 2]);

  await rerender(prompt(START));
  expect(buttons()).toEqual([]);
});
