/*
 * Runs the popped-out app in a browser with a played window around it: the callbacks are mocks,
 * and each mode switch stays pending until the test answers it. One helper mounts the app and
 * hands back the mocks, the record store and the means to answer. The tests then press, drag,
 * fail, switch or remove the app and check what the window was told.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { AppWindowChange, AppWindowMode } from "@/packages/desktop-contract/apps";
import type { LiveApps } from "@/renderer/apps/frame/live-apps";
import type { ThreadAppsSnapshot } from "@/renderer/apps/records/app-record";
import { sampleApp } from "@/renderer/apps/records/testing/sample-app";
import { playAppViews } from "@/renderer/apps/testing/played-app-views";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { markPlatform } from "@/renderer/design/foundation/current-platform";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { createMediaLoader } from "@/renderer/platform/media/media-loader";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { MediaLoaderContext } from "@/renderer/transcript/media/media-contexts";
import { PoppedOutApp } from "./popped-out-app";

const NOTHING = new Set<string>();
const media = createMediaLoader({ apiOrigin: "https://api.example", getToken: vi.fn() });
const card = page.getByRole("button", { name: "Packing list" });
const open = page.getByRole("button", { name: "Open the app" });
const shrink = page.getByRole("button", { name: "Show as a widget" });
const gone = page.getByText("This app is no longer in its chat.");

async function showWidget(mode: AppWindowMode = "widget", live?: LiveApps) {
  // A real observable, so a test can change the records after mounting. Following is replaced
  // below by a function that does nothing.
  const apps = createObservableValue<ThreadAppsSnapshot>({
    apps: [sampleApp("list", { title: "Packing list" })],
    departedIds: NOTHING,
    movingIds: NOTHING,
  });
  // The unanswered switches, oldest first. Each answer takes one from the front, so two switches
  // are answered in the order in which they were asked. An answer without a change stands for a
  // window that refuses.
  const asked: Array<(change?: AppWindowChange) => void> = [];
  const window = {
    onModeChange: vi.fn(
      () => new Promise<AppWindowChange | undefined>((resolve) => asked.push((change) => resolve(change))),
    ),
    onSettle: vi.fn(),
    onDrag: vi.fn(),
    onClose: vi.fn(),
  };
  const screen = await renderScreen(
    <MediaLoaderContext value={media}>
      <PoppedOutApp
        apps={{ ...apps, follow: () => () => {} }}
        {...{ threadId: "a", appId: "list", isListed: true, live, mode }}
        {...window}
      />
    </MediaLoaderContext>,
  );
  return { ...window, apps, screen, answer: (change?: AppWindowChange) => asked.shift()?.(change) };
}

/**
 * A change without a shift, to a window of this size.
 */
const room = (width: number, height: number): AppWindowChange => ({
  shift: { x: 0, y: 0 },
  target: { x: 0, y: 0, width, height },
});

test("a press opens the app, unless it moves the window", async () => {
  const { onDrag, onModeChange } = await showWidget();
  expect(await accessibilityFaults()).toEqual([]);
  // The events are built by hand because the test checks exact screen positions.
  const press = (type: string, x: number, buttons: number) =>
    card
      .element()
      .dispatchEvent(
        new PointerEvent(type, { bubbles: true, pointerId: 1, button: 0, buttons, screenX: x, screenY: 50 }),
      );
  // The browser knows no active pointer with this id, and the real method would throw for it.
  card.element().setPointerCapture = () => {};
  press("pointerdown", 50, 1);
  press("pointermove", 60, 1);
  // 10 pixels from the start still count as a press. The next move is 15 away and begins the drag,
  // which is reported first from where the pointer went down, at 50, and then at 65.
  expect(onDrag).not.toHaveBeenCalled();
  press("pointermove", 65, 1);
  press("pointermove", 70, 1);
  press("pointerup", 70, 0);
  // Dispatched pointer events bring no click with them, so the one that a browser sends after a
  // drag is made here. It must not open the app.
  (card.element() as HTMLElement).click();
  expect(onDrag.mock.calls).toEqual([
    ["start", 50, 50],
    ["move", 65, 50],
    ["move", 70, 50],
  ]);
  expect(onModeChange).not.toHaveBeenCalled();

  // The ended drag used up just the one click, so this one opens the app.
  await card.click();
  expect(onModeChange).toHaveBeenCalledWith("app");
});

test("the card runs, and a press on one that has failed starts it again", async () => {
  const { host, latest, views } = playAppViews();
  const principal = async (appId: string) => ({
    appId,
    token: "",
    expiresAt: new Date(Date.now() + 600_000),
  });
  const email = { reviewEmail: vi.fn(), sendEmail: vi.fn() };
  const { onModeChange } = await showWidget("widget", { host, principal, email });
  await expect.poll(() => latest()).toMatchObject({ appId: "list", isWidget: true, isShown: true });
  // Each round fails the latest view: the first one, then the two that replaced it. The press
  // below starts the fourth.
  for (let tries = 0; tries < 3; tries += 1) latest().change({ state: "failed" });
  await page.getByRole("button", { name: "Packing list, Try again" }).click();
  await expect.poll(() => views.length).toBe(4);
  // On a failed card the press went to the retry and not to the switch.
  expect(onModeChange).not.toHaveBeenCalled();
});

test("only on Windows has the app edges of its own, which tell where they are dragged", async () => {
  const edges = () => document.querySelectorAll("[data-x], [data-y]");
  const onMac = await showWidget("app");
  expect(edges()).toHaveLength(0);
  await onMac.screen.unmount();

  markPlatform("windows");
  // The platform mark outlives the test, so it is reset for those that follow.
  onTestFinished(() => markPlatform());
  const { onDrag, screen } = await showWidget("app");
  const { right, bottom } = screen.container.getBoundingClientRect();
  // Two pixels inside the lower right corner, the topmost element has to be an edge, or the app
  // would take the press.
  const corner = document.elementFromPoint(right - 2, bottom - 2);
  expect([...edges()]).toContain(corner);
  expect(corner && getComputedStyle(corner).cursor).toBe("nwse-resize");
  // In one leap, as a quick hand does.
  await userEvent.dragAndDrop(corner as Element, shrink, { steps: 1 });
  expect(onDrag).toHaveBeenCalledWith("start", expect.any(Number), expect.any(Number));
});

test("only the latest of two switches settles the window, and a refused one leaves everything as it was", async () => {
  const { onModeChange, onSettle, answer } = await showWidget();
  // The switch has to be animated, or there would be nothing running for the second one to
  // overtake.
  forceReducedMotion(false);
  // The first switch lasts until the second overtakes it.
  const { style } = document.documentElement;
  style.setProperty("--duration-move", "100000s");
  onTestFinished(() => void style.removeProperty("--duration-move"));
  // The second press of the double click comes while the first is unanswered, and must not ask the
  // window again.
  await open.dblClick();
  expect(onModeChange).toHaveBeenCalledExactlyOnceWith("app");
  answer(room(480, 500));
  await expect.poll(() => document.getAnimations().length).toBeGreaterThan(0);
  await shrink.click();
  expect(onModeChange).toHaveBeenLastCalledWith("widget");
  // The second switch has to end by itself, so the usual duration is back before it is answered.
  style.removeProperty("--duration-move");
  answer(room(480, 500));
  await expect.element(shrink).not.toBeInTheDocument();
  // Both switches got a change, but the overtaken one must not settle the window, so the count is
  // 1 and not 2.
  await expect.poll(() => onSettle.mock.calls.length).toBe(1);
  await expect.element(card).toBeVisible();

  await open.click();
  // The window refuses: the card stays, no animation is left on it, and the count of settled
  // switches remains 1.
  answer();
  await expect.element(open).toBeVisible();
  await expect.poll(() => card.element().getAnimations({ subtree: true })).toEqual([]);
  expect(onSettle).toHaveBeenCalledTimes(1);
});

test("a window that closes on the way to its new mode is settled", async () => {
  const { onSettle, answer, screen } = await showWidget();
  await userEvent.tab();
  await userEvent.keyboard("{Enter}");
  await screen.unmount();
  // Lets the work that unmounting has queued run first, so the answer reaches an app that is
  // already gone.
  await new Promise((resolve) => setTimeout(resolve));
  answer(room(480, 500));
  await expect.poll(() => onSettle.mock.calls.length).toBe(1);
});

test.each(["widget", "app"] as const)("an app that has left its chat says so in the %s", async (mode) => {
  const { apps, onClose } = await showWidget(mode);
  await expect.element(gone).not.toBeInTheDocument();
  // The list still has the app here, as isListed stays true, so the departed id alone has to bring
  // up the notice.
  apps.set({ apps: [], departedIds: new Set(["list"]), movingIds: NOTHING });
  await expect.element(gone).toBeVisible();
  expect(await accessibilityFaults()).toEqual([]);
  await page.getByRole("button", { name: "Close" }).click();
  expect(onClose).toHaveBeenCalled();
});
