/*
 * Runs the real tracker, provider and hooks against mocked analytics. Components register their
 * screens in effects, the tracker settles on the top one in a microtask, and the mock records what
 * is reported. `setUp` builds a fresh set for each test, with a page visibility that the test can
 * switch.
 */
import { type ReactNode, StrictMode } from "react";
import { expect, test, vi } from "vitest";
import { render, renderHook } from "vitest-browser-react";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { AnalyticsProvider } from "./analytics-provider";
import { AnalyticsScreen, useIsCurrentScreen } from "./analytics-screen";
import { createScreenTracker } from "./screen-tracker";
import { useTrackAction } from "./use-track-action";

function setUp() {
  const analytics = { track: vi.fn(), elementTapped: vi.fn(), screenView: vi.fn() };
  const pageVisibility = createObservableValue(true);
  const tracker = createScreenTracker({ analytics, pageVisibility });
  // Strict mode mounts effects twice in development. The repeated registrations must still come
  // out as one view.
  const wrapper = ({ children }: Readonly<{ children: ReactNode }>) => (
    <StrictMode>
      <AnalyticsProvider analytics={analytics} tracker={tracker}>
        {children}
      </AnalyticsProvider>
    </StrictMode>
  );
  return {
    analytics,
    pageVisibility,
    wrapper,
    views: () => analytics.screenView.mock.calls.map(([{ name }]) => name),
  };
}

/**
 * Rendered inside the chat's screen, so it compares that screen, not the shell, with the top one.
 */
function ChatState() {
  return useIsCurrentScreen() ? "current" : "covered";
}

test("only the screen on top is reported: the innermost, then the latest that wants to be", async () => {
  const { wrapper, views } = setUp();
  const screens = (chat: string, dialog?: { isReported: boolean }) => (
    <>
      <AnalyticsScreen name="Shell">
        <AnalyticsScreen key={chat} name={chat} properties={{ kind: "group" }}>
          <ChatState />
        </AnalyticsScreen>
      </AnalyticsScreen>
      {dialog && <AnalyticsScreen name="Dialog" {...dialog} />}
    </>
  );
  const screen = await render(screens("Chat"), { wrapper });
  await screen.rerender(screens("Chat", { isReported: false }));
  // The shell is passed over because the chat is nested in it, and the dialog because it isn't
  // reported yet.
  expect(views()).toEqual(["Chat"]);
  await expect.element(screen.getByText("current")).toBeVisible();

  // The dialog keeps its place after the chat, so once it is reported it is the latest screen
  // without one inside it.
  await screen.rerender(screens("Chat", { isReported: true }));
  await expect.element(screen.getByText("covered")).toBeVisible();
  await screen.rerender(screens("Other chat"));
  // The dialog and the old chat go in the same commit. The tracker settles after it, so the old
  // chat isn't reported again in between.
  expect(views()).toEqual(["Chat", "Dialog", "Other chat"]);
});

test("a hidden page reports nothing until it returns", async () => {
  const { wrapper, views, pageVisibility } = setUp();
  const screen = await render(<AnalyticsScreen name="Chat" />, { wrapper });
  pageVisibility.set(false);
  // The screen keeps its id and changes its name. The tracker takes the new top at once but holds
  // back the report.
  await screen.rerender(<AnalyticsScreen name="Settings" />);
  expect(views()).toEqual(["Chat"]);
  pageVisibility.set(true);
  expect(views()).toEqual(["Chat", "Settings"]);
});

test("an action is reported when its handler runs, which it also does without a provider", async () => {
  const { wrapper, analytics } = setUp();
  // The first round has no provider, the second has one.
  for (const options of [{}, { wrapper }]) {
    const { result } = await renderHook(useTrackAction, options);
    const double = result.current("open_chat", (amount: number) => amount * 2, { from: "list" });
    expect(analytics.elementTapped).not.toHaveBeenCalled();
    expect(double(2)).toBe(4);
  }
  // One call after two rounds: the round without a provider reported nothing, and the handler's
  // argument is not passed on.
  expect(analytics.elementTapped.mock.calls).toEqual([["open_chat", { from: "list" }]]);
});
