/*
 * Runs the call's side panel in a real browser page, inside a small layout that holds which panel
 * is shown. The tests follow what must survive as a call and its panels come and go: unsent text,
 * the focus, the sight of the call in narrower windows, and the log's account of an opened panel.
 * The call's buttons set the layout's state and the panel's own close clears it, so each test
 * drives the panel as a person would, by clicks and keys.
 */
import { useState } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { configureLogging, type LogEntry } from "@/packages/log/logger";
import { AnalyticsProvider } from "@/renderer/design/foundation/analytics/analytics-provider";
import { createScreenTracker } from "@/renderer/design/foundation/analytics/screen-tracker";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { CallSidePanel } from "./call-side-panel";
import type { CallPanel } from "./use-call-panel-focus";
import "@/renderer/design/foundation/tokens/tokens.css";

const CLOSE = page.getByRole("button", { name: "Close" });
/** Found by its role only while it shows. */
const THREAD = page.getByRole("textbox", { name: "Message" });

test("the thread’s page stays as it is while a call and its panels come and go", async () => {
  // Wide enough for the call and a panel side by side; at 420 pixels an open panel hides the call.
  await page.viewport(1200, 800);
  const { rerender } = await render(<Layout />);
  // Nothing in React holds this text, only the field's own element. If the page were mounted anew
  // at any later step, the text would be gone.
  await THREAD.fill("Unsent");
  await expect.element(page.getByRole("complementary")).not.toBeInTheDocument();
  await expect.element(CLOSE).not.toBeInTheDocument();

  // No panel is open yet, so the call takes the room and the thread is out of reach until "Chat"
  // is clicked.
  await rerender(<Layout hasCall />);
  await expect.element(THREAD).not.toBeInTheDocument();
  await page.getByRole("button", { name: "Chat" }).click();
  await expect.element(page.getByRole("complementary", { name: "Call chat" })).toBeVisible();
  await expect.element(THREAD).toHaveValue("Unsent");

  // The people go over the thread without removing it: its view turns inert, which takes the field
  // out of reach by role.
  await page.getByRole("button", { name: "People" }).click();
  await expect.element(page.getByRole("complementary", { name: "Call people" })).toBeVisible();
  await expect.element(page.getByText("Maya")).toBeVisible();
  await expect.element(THREAD).not.toBeInTheDocument();

  // The layout still has "people" as shown here, but without a call the thread's page shows
  // regardless. The focused button went away with the people, so the focus moves to the field.
  await rerender(<Layout />);
  await expect.element(THREAD).toHaveValue("Unsent");
  await expect.element(THREAD).toBeVisible();
  await expect.element(THREAD).toHaveFocus();
});

test("the focus goes into each panel, and back to the button of the one that Escape closes", async () => {
  const analytics = { track: vi.fn(), elementTapped: vi.fn(), screenView: vi.fn() };
  // The tracker takes the page for visible throughout.
  const tracker = createScreenTracker({ analytics, pageVisibility: createObservableValue(true) });
  await page.viewport(1200, 800);
  const draw = (hasReplies: boolean) => (
    <AnalyticsProvider analytics={analytics} tracker={tracker}>
      <Layout hasCall hasReplies={hasReplies} />
    </AnalyticsProvider>
  );
  const { rerender } = await render(draw(false));
  const chat = page.getByRole("button", { name: "Chat" });
  const people = page.getByRole("button", { name: "People" });
  await chat.click();
  // Typed without clicking the field first, so the text only arrives if opening the chat moved the
  // focus there.
  await userEvent.keyboard("Hello all");
  await expect.element(THREAD).toHaveValue("Hello all");
  await userEvent.keyboard("{Escape}");
  await expect.element(chat).toHaveFocus();

  // One panel replaces the other without a close between them. The side panel would return the
  // focus to "Chat", which first opened it, yet it has to end on "People", the button of the panel
  // that closed.
  await chat.click();
  await people.click();
  await expect.element(CLOSE).toHaveFocus();
  await userEvent.keyboard("{Escape}");
  await expect.element(people).toHaveFocus();
  // With nothing open, this Escape must not count as another close, so the list below holds two
  // entries and not three.
  await userEvent.keyboard("{Escape}");
  expect(analytics.elementTapped.mock.calls).toEqual([
    ["call_chat_hide", undefined],
    ["call_people_hide", undefined],
  ]);

  // The covered field is inert and can't take the focus, so it goes to the next one, the reply.
  await rerender(draw(true));
  await people.click();
  await chat.click();
  await expect.element(page.getByRole("textbox", { name: "Reply" })).toHaveFocus();
});

test.for([
  [420, false],
  [600, true],
] as const)("in a window %i pixels wide, the call shows behind an open panel: %s", async ([width, shows]) => {
  await page.viewport(width, 800);
  await render(<Layout hasCall />);
  const call = page.getByText("Everybody");
  await expect.element(call).toBeVisible();
  await page.getByRole("button", { name: "Chat" }).click();
  await expect.element(THREAD).toBeVisible();
  // The whole field has to be within the window, not just a part of it.
  await expect.element(THREAD).toBeInViewport({ ratio: 1 });
  if (shows) await expect.element(call).toBeVisible();
  else await expect.element(call).not.toBeVisible();
});

test("the log tells what of an opened panel can be seen, and at once when something fails meanwhile", async () => {
  const entries: LogEntry[] = [];
  configureLogging({ minimumLevel: "debug", sinks: [{ write: (entry) => entries.push(entry) }] });
  await page.viewport(1200, 800);
  await render(<Layout hasCall />);
  // Faked before the click, because the log starts its timer when the panel opens. Animation
  // frames stay real, so the panel can still fade in and the loop below can wait for it.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  await page.getByRole("button", { name: "Chat" }).click();
  const panel = page.getByRole("complementary", { name: "Call chat" });
  // Each look of a poll would let the log's time pass, too.
  while (!panel.query()?.checkVisibility({ opacityProperty: true })) await new Promise(requestAnimationFrame);
  // An abort is no failure to the log, so this one passes without an entry. The next one writes
  // the warning at once.
  fail(new DOMException("", "AbortError"));
  fail(new Error("Broken"));
  // The failure leaves the timer running, so the settled entry follows the warning once the full
  // 1000 ms have passed.
  vi.advanceTimersByTime(1000);
  // The array has to match in length, so a third entry would fail, while each entry may hold more
  // than is listed. The layout has a text field but no element with the role "log", hence a
  // composer and no transcript.
  expect(entries).toMatchObject([
    { level: "warning", metadata: { panel: "chat", reason: "renderer-error" } },
    {
      level: "info",
      metadata: {
        reason: "settled",
        headerVisible: true,
        headerWithinPanel: true,
        headerTop: 0,
        hiddenAncestor: false,
        inertAncestor: false,
        transcriptPresent: false,
        composerPresent: true,
      },
    },
  ]);
});

type LayoutProps = Readonly<{
  hasCall?: boolean;
  /** They cover the thread. */
  hasReplies?: boolean;
}>;

function Layout({ hasCall = false, hasReplies = false }: LayoutProps) {
  // Kept outside the call's own markup, so the choice of panel outlives a call that goes away.
  const [shown, setShown] = useState<CallPanel>();
  const call = (
    <div>
      Everybody
      <span data-call-panel="chat">
        <button type="button" onClick={() => setShown("chat")}>
          Chat
        </button>
      </span>
      <span data-call-panel="people">
        <button type="button" onClick={() => setShown("people")}>
          People
        </button>
      </span>
    </div>
  );
  // The fixed height gives the panel something to fill, as the window would.
  return (
    <div style={{ blockSize: 700 }}>
      <CallSidePanel
        call={hasCall && call}
        shown={shown}
        people={<p>Maya</p>}
        onClose={() => setShown(undefined)}
      >
        <textarea aria-label="Message" inert={hasReplies} />
        {hasReplies && <textarea aria-label="Reply" />}
      </CallSidePanel>
    </div>
  );
}

/**
 * Dispatching runs the listeners before it returns, so the log has its entry by the next line. The
 * promise is a resolved one, which keeps the browser from raising a rejection of its own.
 */
function fail(reason: unknown): void {
  const promise = Promise.resolve();
  window.dispatchEvent(new PromiseRejectionEvent("unhandledrejection", { promise, reason }));
}
