import type { BrowserWindow, WebContents } from "electron";
import { createLogger } from "@/packages/log/logger";
import { type HangQuestion, watchForHangs } from "./watch-for-hangs";

type Options = Readonly<{
  /** The page's name in log lines. */
  page: string;
  /** Every page of the client: one that shares its process with a hanging page ends with it. */
  allPages(): readonly WebContents[];
  /** Asks the person about a page that hangs in sight. Without it, such a page is left alone. */
  ask?: HangQuestion;
}>;

const log = createLogger("window");

const RELOAD_DELAYS_MS = [0, 5000, 30_000];
const RELOAD_WINDOW_MS = 600_000;

/** Keeps a window's page alive: ends it when it hangs, and reloads it when it ended, until it keeps ending. */
export function supervisePage(window: BrowserWindow, { page: name, allPages, ask }: Options): void {
  const page = window.webContents;
  let recentEnds: number[] = [];
  let reloading: NodeJS.Timeout | undefined;
  let reloadsForPerson = false;

  const hangs = watchForHangs(window, {
    name,
    ask,
    endPage(cause) {
      reloadsForPerson = cause === "person";
      markAsEnded(page, allPages());
      page.forcefullyCrashRenderer();
    },
  });

  const reloadAfter = (delay: number, onReload?: () => void) => {
    reloading = setTimeout(() => {
      // The person may have reloaded it in the meantime.
      if (window.isDestroyed() || !page.isCrashed()) return;
      page.reload();
      onReload?.();
    }, delay);
  };

  window.on("show", () => reloadIfEnded(page));
  page.on("render-process-gone", (_event, { reason }) => {
    if (reason === "clean-exit" || window.isDestroyed()) return;
    hangs.forget();
    clearTimeout(reloading);
    if (reloadsForPerson) {
      reloadsForPerson = false;
      reloadAfter(0);
      return;
    }
    const now = Date.now();
    recentEnds = [...recentEnds.filter((end) => now - end < RELOAD_WINDOW_MS), now];
    const attempt = recentEnds.length;
    const delay = RELOAD_DELAYS_MS[attempt - 1];
    if (delay === undefined) {
      log.error("A page kept ending, so main stopped reloading it", { metadata: { page: name, reason } });
      return;
    }
    reloadAfter(delay, () =>
      log.warning("Main reloaded a page whose process ended", { metadata: { page: name, reason, attempt } }),
    );
  });
}

/** For whoever wants to see the page, however often its process has ended. */
export function reloadIfEnded(page: WebContents): void {
  if (page.isCrashed()) page.reload();
}

const endedByMain = new WeakSet<WebContents>();

/** Whether the host itself ended this page's process. True once for each such end. */
export function wasEndedByMain(page: WebContents): boolean {
  return endedByMain.delete(page);
}

function markAsEnded(page: WebContents, allPages: readonly WebContents[]): void {
  endedByMain.add(page);
  const process = page.getOSProcessId();
  if (!process) return;
  for (const other of allPages) {
    if (!other.isDestroyed() && other.getOSProcessId() === process) endedByMain.add(other);
  }
}
