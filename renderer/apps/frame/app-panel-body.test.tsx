/*
 * Renders the app panel and a widget tile in a real browser, with played host views in place of
 * running apps. The tests act on the page by resizing, opening a menu, pressing keys or moving the
 * tile, and then read from the newest view where the host was told to draw and whether it was
 * shown. In the other direction they change that view's state and look at what the page makes of
 * it. Real timers run here, so expectations are polled until they hold.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { APP_PRESS_EVENT } from "@/packages/desktop-contract/app-press";
import type { AppRecord } from "@/renderer/apps/records/app-record";
import { playAppViews } from "@/renderer/apps/testing/played-app-views";
import { Menu } from "@/renderer/design/composites/menus/menu";
import { MenuItem } from "@/renderer/design/composites/menus/menu-items";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { ServiceReachContext } from "@/renderer/platform/api/service-reach";
import { createMediaLoader } from "@/renderer/platform/media/media-loader";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { MediaLoaderContext } from "@/renderer/transcript/media/media-contexts";
import { AppPanelBody } from "./app-panel-body";
import type { LiveApps } from "./live-apps";
import { useTileWidgetPicture } from "./use-tile-widget-picture";

/**
 * Names no screenshots, so the only `img` to be found in the panel is the still picture of the
 * running app.
 */
const APP: AppRecord = {
  id: "list",
  threadId: "1",
  title: "Packing list",
  description: "",
  status: "ready",
  renderManifest: { frameUrl: "https://apps.example/list", clientBundleVersion: "1" },
  createdAt: new Date(0),
  updatedAt: new Date(0),
};

type PanelProps = Readonly<{ live: LiveApps; width: number; version?: string }>;

/**
 * The button sits below the box and its menu opens upward, over the app, which is what makes the
 * app give way. `version` becomes part of the app's address, so a rerender with another one stands
 * for a changed app.
 */
function Panel({ live, width, version = "1" }: PanelProps) {
  const app = { ...APP, renderManifest: { ...APP.renderManifest, clientBundleVersion: version } };
  return (
    <MediaLoaderContext value={createMediaLoader({ apiOrigin: "https://api.example", getToken: vi.fn() })}>
      <div style={{ position: "relative", width, height: 300 }}>
        <AppPanelBody app={app} live={live} isSettled radius={24} />
      </div>
      <Menu menu={<MenuItem>Rename</MenuItem>} side="top">
        <button type="button">More</button>
      </Menu>
    </MediaLoaderContext>
  );
}

/**
 * The fixed position lets a test move the tile out of view through `top` alone. Its text holds the
 * phase and the picture's address, and a click on it is the retry.
 */
function Tile({ live, top }: Readonly<{ live: LiveApps; top: number }>) {
  const widget = useTileWidgetPicture(APP.id, APP.renderManifest?.frameUrl, live);
  return (
    <button ref={widget.ref} type="button" style={{ position: "fixed", top }} onClick={widget.retry}>
      {widget.phase} {widget.picture}
    </button>
  );
}

const picture = () => document.querySelector("img");
/**
 * Polls closely, since some of the states waited for pass quickly.
 */
const eventually = (read: () => unknown) => expect.poll(read, { interval: 5 });

test("the app stays in its box, and makes way for a menu only once its still picture is drawn", async () => {
  // Keeps each capture open until the test hands over its picture, so that it can arrive late or
  // while the menu is still up.
  const captures: ((blob: Blob | undefined) => void)[] = [];
  const { live, latest } = playLiveApps(() => new Promise((resolve) => captures.push(resolve)));
  const screen = await renderScreen(<Panel live={live} width={300} />);
  const box = { ...measure(300), radius: 24 };
  await eventually(() => latest().box).toEqual(box);

  // While it loads there is nothing to take a picture of.
  await page.getByRole("button", { name: "More" }).click();
  await eventually(() => latest().isShown).toBe(false);
  expect(captures).toHaveLength(0);
  await userEvent.keyboard("{Escape}");
  await eventually(() => latest().isShown).toBe(true);
  latest().change({ state: "ready" });
  await expect.element(page.getByRole("status")).not.toBeInTheDocument();

  await screen.rerender(<Panel live={live} width={260} />);
  await eventually(() => latest().box).toEqual({ ...measure(260), radius: 24 });

  // The menu has closed again by the time its picture arrives.
  const placed = latest().box;
  await page.getByRole("button", { name: "More" }).click();
  await eventually(() => captures).toHaveLength(1);
  await userEvent.keyboard("{Escape}");
  await expect.element(page.getByRole("menu")).not.toBeInTheDocument();
  // The page looks in the next frame, and then places the app anew.
  await eventually(() => latest().box).not.toBe(placed);
  captures[0]?.(await drawing());
  expect(latest().isShown).toBe(true);

  // Notes every change in what can be seen, looking each millisecond. A moment with neither app
  // nor picture would enter the list as an empty string and fail the comparison below.
  const seen: string[] = [];
  const looking = setInterval(() => {
    const now = [latest().isShown && "app", picture()?.complete && "picture"].filter(Boolean).join(" and ");
    if (now !== seen.at(-1)) seen.push(now);
  }, 1);
  await page.getByRole("button", { name: "More" }).click();
  await eventually(() => captures).toHaveLength(2);
  captures[1]?.(await drawing());
  await eventually(() => latest().isShown).toBe(false);
  await userEvent.keyboard("{Escape}");
  // The list starts with "app" as well, so the length has to be asked for too, or the wait would
  // end before the menu has hidden anything.
  await eventually(() => seen.length > 3 && seen.at(-1)).toBe("app");
  clearInterval(looking);
  // App and picture overlap on both changes: the app goes only once the picture is drawn, and the
  // picture goes only once the app is back.
  expect(seen).toEqual(["app", "app and picture", "picture", "app and picture", "app"]);
});

test("Tab reaches the app once it can be used, Enter goes into it as the key comes up, and a press leaves no field the focus", async () => {
  const { live, latest } = playLiveApps();
  await renderScreen(<Panel live={live} width={300} />);
  await eventually(() => latest()?.isShown).toBe(true);
  const entry = page.getByRole("button", { name: "Packing list" });
  // An app that still loads can't take keys, so there is nothing for Tab to reach yet.
  expect(entry.query()).toBeNull();
  latest().change({ state: "ready" });
  await expect.element(entry).toHaveAccessibleDescription(/Enter .+ Escape twice/);

  await userEvent.tab();
  await expect.element(entry).toHaveFocus();
  // The app makes room for the ring that shows where the focus is.
  await eventually(() => latest().box?.width).toBe(292);
  // Holds the key down with three repeated presses and doesn't release it. The entry cancels them,
  // as Enter on a button would otherwise click it at once, and the app gets the keys only with the
  // release below.
  await userEvent.keyboard("{Enter>3}");
  expect(latest().hasFocus).toBe(false);
  await userEvent.keyboard("{/Enter}");
  expect(latest().hasFocus).toBe(true);

  const more = page.getByRole("button", { name: "More" });
  (more.element() as HTMLElement).focus();
  await expect.element(entry).not.toHaveFocus();
  // The signal that the app was pressed. The focus leaves "More" for the entry, so that keys
  // coming back to the page don't land in some other control.
  window.dispatchEvent(new Event(APP_PRESS_EVENT));
  await expect.element(entry).toHaveFocus();
});

test("an app that fails under a menu drops its picture, and a retry or the service's return starts afresh", async () => {
  const { live, views, latest } = playLiveApps(drawing);
  const reach = createObservableValue(true);
  await renderScreen(
    <ServiceReachContext value={reach}>
      <Panel live={live} width={300} />
    </ServiceReachContext>,
  );
  await eventually(() => latest()?.isShown).toBe(true);
  latest().change({ state: "ready" });
  await page.getByRole("button", { name: "More" }).click();
  await eventually(picture).not.toBeNull();
  // Each failure but the third opens a replacement, which `latest()` then finds. The third uses up
  // the frame's opens, and it fails for good.
  for (let tries = 0; tries < 3; tries += 1) latest().change({ state: "failed" });
  await eventually(picture).toBeNull();
  await userEvent.keyboard("{Escape}");

  // Counted before the click, as the retry mounts a new frame under another key, with its own
  // three opens.
  const opened = views.length;
  await page.getByRole("button", { name: "Try again" }).click();
  await eventually(() => views.length).toBeGreaterThan(opened);
  latest().change({ state: "ready" });
  await expect.element(page.getByText("Something went wrong")).not.toBeInTheDocument();
  expect(latest()).toMatchObject({ isShown: true, isClosed: false });

  // Goes away before the app fails, so that setting it to true later is a real change that can be
  // reported.
  reach.set(false);
  for (let tries = 0; tries < 3; tries += 1) latest().change({ state: "failed" });
  await expect.element(page.getByRole("button", { name: "Try again" })).toBeVisible();
  const failed = views.length;
  reach.set(true);
  // Exactly one: the service's return opens the app once, without a click on "Try again".
  await eventually(() => views.length).toBe(failed + 1);
});

test("an app that has changed goes to its new version where it is, at once or when the person says so", async () => {
  const { live, views, latest } = playLiveApps();
  const screen = await renderScreen(<Panel live={live} width={300} />);
  await eventually(() => latest()?.isShown).toBe(true);
  latest().change({ state: "ready" });
  await screen.rerender(<Panel live={live} width={300} version="2" />);
  const newAddress = "https://apps.example/list?clientBundleVersion=2";
  // The same view is led to the new address, because the panel's key holds the app's id and not
  // its address.
  await eventually(() => latest().updates).toEqual([newAddress]);

  const update = page.getByRole("button", { name: "Update" });
  await expect.element(update).not.toBeInTheDocument();
  latest().change({ isOutdated: true });
  await expect.element(update).toBeVisible();
  await update.click();
  // The address is there twice: first from the rerender, then from the click, which passes an
  // address the frame already has because the person wants it. The one view shows that nothing was
  // opened anew.
  expect([latest().updates, views.length]).toEqual([[newAddress, newAddress], 1]);
  await expect.element(update).not.toBeInTheDocument();

  // One that has failed may have been mended by it.
  for (let tries = 0; tries < 3; tries += 1) latest().change({ state: "failed" });
  await screen.rerender(<Panel live={live} width={300} version="3" />);
  // A frame that has given up ignores updates, so the new version has to come in a newly opened
  // view.
  await eventually(() => latest().address).toBe("https://apps.example/list?clientBundleVersion=3");
});

test("a tile runs its widget only in view, and a failed one waits for a retry or the service", async () => {
  const { live, latest, views } = playLiveApps();
  const reach = createObservableValue(true);
  const tileAt = (top: number) => (
    <ServiceReachContext value={reach}>
      <Tile live={live} top={top} />
    </ServiceReachContext>
  );
  const screen = await renderScreen(tileAt(0));
  const tile = page.getByRole("button");
  await expect.element(tile).toHaveTextContent("loading");
  expect(latest()).toMatchObject({ isWidget: true, isShown: true });
  // A real drawing, since the tile has to load the picture before it counts as ready.
  const image = await dataAddress(await drawing());
  latest().change({ state: "ready", image });
  await expect.element(tile).toHaveTextContent(`ready ${image}`);

  await screen.rerender(tileAt(-500));
  // Out of view the widget isn't just hidden but closed, so coming back has to open another view.
  await eventually(() => latest().isClosed).toBe(true);
  const ran = views.length;
  await screen.rerender(tileAt(0));
  await eventually(() => views.length).toBe(ran + 1);
  // The view says it is ready, as it did with the drawing above, yet with this image the tile
  // fails: the view's word alone isn't enough.
  latest().change({ state: "ready", image: "data:image/png;base64,bm9uZQ==" });
  await expect.element(tile).toHaveTextContent("failed");
  // Time enough for an unasked retry to show up; the count has to stay where it was.
  await new Promise((resolve) => setTimeout(resolve, 400));
  expect(views).toHaveLength(ran + 1);
  await tile.click();
  await eventually(() => views.length).toBe(ran + 2);
  latest().change({ state: "ready", image: "data:image/png;base64,bm9uZQ==" });
  await expect.element(tile).toHaveTextContent("failed");
  // Off and on again, as only a change brings the service's return to the tile.
  reach.set(false);
  reach.set(true);
  await eventually(() => views.length).toBe(ran + 3);
});

function playLiveApps(capture?: () => Promise<Blob | undefined>) {
  const played = playAppViews(capture);
  // Ten minutes of validity put the first renewal at eight, far beyond the length of a test, so
  // one token serves throughout.
  const principal = async (appId: string) => ({
    appId,
    token: "token",
    expiresAt: new Date(Date.now() + 600_000),
  });
  const email = { reviewEmail: vi.fn(), sendEmail: vi.fn() };
  return { ...played, live: { host: played.host, principal, email } };
}

/**
 * Takes only the position from the page. Width and height are those the panel was given, so a box
 * is compared with what it should be.
 */
function measure(width: number) {
  const { x, y } = (document.querySelector("[style*=relative]") as Element).getBoundingClientRect();
  return { x, y, width, height: 300 };
}

/**
 * A small but real image, so that the browser can load it and report it as complete.
 */
async function drawing(): Promise<Blob> {
  const canvas = new OffscreenCanvas(4, 4);
  canvas.getContext("2d")?.fillRect(0, 0, 4, 4);
  return canvas.convertToBlob();
}

async function dataAddress(blob: Blob): Promise<string> {
  const reader = new FileReader();
  return new Promise((resolve) => {
    reader.onload = () => resolve(String(reader.result));
    reader.readAsDataURL(blob);
  });
}
