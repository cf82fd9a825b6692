import type { BrowserWindow, Dialog } from "electron";
import { createLogger } from "@/packages/log/logger";
import { copy } from "@/src/main/localization/copy";

export type HangQuestion = Readonly<{ dialog: Pick<Dialog, "showMessageBox">; displayName: string }>;

type Options = Readonly<{
  name: string;
  ask?: HangQuestion | undefined;
  /** Ends the page's process, because no one sees it or because the person chose so. */
  endPage(cause: "hidden" | "person"): void;
}>;

const log = createLogger("window");

const HANG_GRACE_MS = 30_000;
const WAIT = 0;

/**
 * Follows whether a window's page responds. One that hangs out of sight is ended after a while; for one in
 * sight, the person decides, as often as it takes.
 */
export function watchForHangs(window: BrowserWindow, { name, ask, endPage }: Options): { forget(): void } {
  const details = { metadata: { page: name } };
  let hangs = false;
  let check: NodeJS.Timeout | undefined;
  let question: AbortController | undefined;

  const forget = () => {
    hangs = false;
    clearTimeout(check);
    question?.abort();
    question = undefined;
  };

  const checkLater = () => {
    clearTimeout(check);
    check = setTimeout(() => {
      if (window.isDestroyed()) return;
      if (window.isVisible()) {
        void askPerson();
        checkLater();
        return;
      }
      log.warning("Main ended a hidden page that stopped responding", details);
      endPage("hidden");
    }, HANG_GRACE_MS);
  };

  const askPerson = async () => {
    if (!ask || question) return;
    const asked = new AbortController();
    question = asked;
    const { response } = await ask.dialog.showMessageBox(window, {
      message: copy["unresponsive.title"]({ app: ask.displayName }),
      detail: copy["unresponsive.detail"],
      buttons: [copy["unresponsive.wait"], copy["menu.view.reload"]],
      defaultId: WAIT,
      cancelId: WAIT,
      noLink: true,
      signal: asked.signal,
    });
    // A question that the host closed answers as well, as if the person had cancelled it.
    if (asked.signal.aborted || window.isDestroyed()) return;
    question = undefined;
    if (response === WAIT) {
      log.warning("The person waited for a page that stopped responding", details);
      checkLater();
      return;
    }
    log.warning("The person reloaded a page that stopped responding", details);
    endPage("person");
  };

  window.on("unresponsive", () => {
    if (hangs) return;
    hangs = true;
    log.warning("The window stopped responding", {
      metadata: {
        page: name,
        visible: window.isVisible(),
        loading: window.webContents.isLoading(),
        uptime: Math.floor(process.uptime()),
      },
    });
    if (window.isVisible()) void askPerson();
    checkLater();
  });

  window.on("responsive", () => {
    if (!hangs) return;
    log.info("The window responds again", details);
    forget();
  });

  return { forget };
}
