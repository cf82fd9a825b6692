import type { MediaLoader } from "@/renderer/platform/media/media-loader";
import { currentScreenshots, showsAppTile } from "./app-state";
import type { ThreadAppsStore } from "./thread-apps-store";

/** Loads what a thread's tiles will show, before the thread is opened. */
export async function prefetchAppScreenshots(
  apps: Pick<ThreadAppsStore, "prepare" | "getSnapshot">,
  media: MediaLoader,
  threadId: string,
  signal: AbortSignal,
): Promise<void> {
  await apps.prepare(threadId);
  const pictures = apps
    .getSnapshot(threadId)
    .apps.filter(showsAppTile)
    .flatMap((app) => currentScreenshots(app)?.squareUrl ?? []);
  // A tile loads its picture itself, and tells when it can't.
  await Promise.allSettled(pictures.map((url) => media.load(url, signal)));
}
