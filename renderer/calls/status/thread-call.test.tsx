import { StrictMode } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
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

test("the prompt waits while a message is about to be sent where it comes, and for no other pointer", async () => {
  vi.useFakeTimers({ toFake: ["Date"] });
  onTestFinished(() => void vi.useRealTimers());
  const onJoin = vi.fn();
  const composer = (state: ThreadCallState, isWritten = true) => (
    <form style={{ display: "flex" }}>
      <button type="button">Attach</button>
      <button type="submit" disabled={!isWritten}>
        Send
      </button>
      <CallJoinPrompt state={state} onJoin={onJoin} />
    </form>
  );
  const join = page.getByRole("button", { name: /Join/ });
  const { rerender } = await render(composer(START));
  await page.getByRole("button", { name: "Send" }).hover();
  await rerender(composer(JOIN));
  expect(join.query()).toBeNull();
  // It is sent, and the pointer rests. With the next message written, a press there is for that.
  await rerender(composer(JOIN, false));
  await expect.element(join).toBeVisible();
  await rerender(composer(JOIN));
  join.element().dispatchEvent(new PointerEvent("click", { bubbles: true, pointerType: "mouse" }));
  expect(onJoin).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1001);
  await join.click();
  expect(onJoin).toHaveBeenCalledOnce();

  // The pointer is on its way to Send as the prompt comes.
  await rerender(composer(START));
  await expect.element(join).not.toBeInTheDocument();
  await page.getByRole("button", { name: "Attach" }).hover();
  await rerender(composer(JOIN));
  await join.click();
  expect(onJoin).toHaveBeenCalledOnce();

  await rerender(composer(START));
  await expect.element(join).not.toBeInTheDocument();
  await page.getByRole("button", { name: "Attach" }).hover();
  await rerender(composer(JOIN));
  await expect.element(join).toBeVisible();

  // By keyboard the person can ask for it.
  await rerender(composer(START));
  await expect.element(join).not.toBeInTheDocument();
  await page.getByRole("button", { name: "Send" }).hover();
  await rerender(composer(JOIN));
  expect(join.query()).toBeNull();
  await userEvent.keyboard("{F6}");
  await expect.element(join).toBeVisible();
});

test.for<[what: string, next: ThreadCallState]>([
  ["the call is over", START],
  ["it has stopped ringing", JOIN],
])("a hand on its way to “Decline” meets no other button when %s", async ([, next]) => {
  const composer = (state: ThreadCallState, isRinging: boolean) => (
    <form style={{ display: "flex", inlineSize: 400 }}>
      <button type="submit" style={{ flex: 1 }}>
        Send
      </button>
      <CallJoinPrompt
        state={state}
        ringing={isRinging ? { line: "Maya started a call", isDirect: true } : undefined}
        onJoin={() => {}}
      />
    </form>
  );
  const { rerender } = await render(composer(START, true));
  const { x, y } = page.getByRole("button", { name: "Decline" }).element().getBoundingClientRect();
  const met = () => document.elementFromPoint(x + 20, y + 20)?.closest("button:enabled")?.textContent;
  await expect.poll(met).toBe("");
  // Whatever folds then does so at once.
  forceReducedMotion(true);
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  onTestFinished(() => {
    forceReducedMotion(false);
    vi.useRealTimers();
  });
  await rerender(composer(next, false));
  expect(met()).toBeUndefined();
  vi.advanceTimersByTime(399);
  expect(met()).toBeUndefined();
  vi.advanceTimersByTime(1);
  await expect.poll(met).toBe(next === START ? "Send" : "Join");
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
  await rerender(prompt(START, false));
  expect(buttons()).toEqual(["Join · Maya started a call"]);
  await rerender(prompt(START, true));
  expect(buttons()).toEqual(["Join · Maya started a call", "Decline"]);
  await page.getByRole("button", { name: "Decline" }).click();
  expect([onJoin, onDecline].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);

  await rerender(prompt(START));
  expect(buttons()).toEqual([]);
});
