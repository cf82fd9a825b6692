/*
 * Draws a tile in a real browser page with played views, and follows its one button from retrying
 * to opening.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { sampleApp } from "@/renderer/apps/records/testing/sample-app";
import { playAppViews } from "@/renderer/apps/testing/played-app-views";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { createMediaLoader } from "@/renderer/platform/media/media-loader";
import { MediaLoaderContext } from "@/renderer/transcript/media/media-contexts";
import { AppTileView } from "./app-tile-view";

test("the tile of a widget that has failed starts it again, and opens the app once it runs", async () => {
  const { host, views, latest } = playAppViews();
  // Ten minutes ahead, so the token doesn't expire during the test.
  const expiresAt = new Date(Date.now() + 600_000);
  const principal = async (appId: string) => ({ appId, token: "token", expiresAt });
  const live = { host, principal, email: { reviewEmail: vi.fn(), sendEmail: vi.fn() } };
  const onOpen = vi.fn();
  const app = sampleApp("clock", { title: "World clock" });
  await renderScreen(
    <MediaLoaderContext value={createMediaLoader({ apiOrigin: "https://api.example", getToken: vi.fn() })}>
      <AppTileView tile={{ kind: "app", id: app.id, app }} live={live} onOpen={onOpen} />
    </MediaLoaderContext>,
  );
  // The view has to be open and placed before the test can change it.
  await expect.poll(() => latest()?.isShown).toBe(true);
  latest().change({ state: "ready", image: "data:image/png;base64,bm9uZQ==" });

  // Counted just before the press, so that the one further view can only come from trying again.
  const opened = views.length;
  await page.getByRole("button", { name: "World clock, Try again" }).click();
  await expect.poll(() => views.length).toBe(opened + 1);
  // The same button carries both actions, so this shows that a retry doesn't open the app as well.
  expect(onOpen).not.toHaveBeenCalled();
  await page.getByRole("button", { name: "World clock" }).click();
  expect(onOpen).toHaveBeenCalledOnce();
});
