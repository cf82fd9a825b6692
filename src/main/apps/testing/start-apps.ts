/*
 * Builds the apps' host on a played runtime, so that a test can open apps and watch what they
 * report. `startApps` wires `createAppViews` to one played window and a played run, and collects
 * states, reviews and unsaved work in arrays and a set that it returns live. `open` gives handles
 * bound to one view, and `show` takes such a view through box, token and document. Both wait by
 * moving vitest's clock, so fake timers have to be on before they are called.
 */
import { mkdtempSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { vi } from "vitest";
import type { AppViewBox, AppViewEmailReview, AppViewState } from "@/packages/desktop-contract/apps";
import type { ClaimedKeys } from "@/packages/desktop-contract/window";
import { createAppViews } from "@/src/main/apps/app-views";
import { playRun } from "@/src/main/lifecycle/testing/play-run";
import {
  type AppDocument,
  BrowserWindow,
  resetRuntime,
  type WebContents,
  WebContentsView,
} from "./fake-runtime";

export const BOX = { x: 10, y: 20, width: 300, height: 200, radius: 8 };

/** The host's apps with one window of the client, whose page opens them. */
export function startApps(eraseMark = join(mkdtempSync(join(tmpdir(), "vesk-apps-")), "mark")) {
  resetRuntime();
  const states: AppViewState[] = [];
  const reviews: AppViewEmailReview[] = [];
  const window = new BrowserWindow({ width: 1000 });
  const run = playRun(() => window.asHost());
  // Handed over by reference: a test changes this array in place, and the next `claimed()` sees
  // it.
  const claimed: ClaimedKeys[] = [];
  const unsaved = new Set<string>();
  const views = createAppViews({
    ...run,
    menuCommands: { claimed: () => claimed },
    unsavedWork: {
      set: (work, isUnsaved) => void (isUnsaved ? unsaved.add(work) : unsaved.delete(work)),
    },
    isDevelopment: false,
    eraseMark,
    onState: (_owner, change) => void states.push(change),
    onEmailReview: (_owner, review) => void reviews.push(review),
  });
  const apps = { ...views, forget: run.endAccount, putAway: run.putAway };
  window.show();
  let opened = 0;

  async function open(appId: string, { url = `https://apps.example/${appId}`, widget = false } = {}) {
    const viewId = `view-${++opened}`;
    apps.open({ viewId, appId, url, widget }, window.asHost(), window.owner);
    await settle();
    const view = [...window.shown].at(-1);
    // A widget's page is that of the newest window opened, another app's that of the view shown
    // last.
    const contents = widget ? BrowserWindow.opened.at(-1)?.webContents : view?.webContents;
    if (!contents) throw new Error("The app has no page");
    return {
      viewId,
      contents,
      view: view ?? new WebContentsView(),
      place: (box: AppViewBox | null, shown = true) => apps.place(viewId, box, shown, window.owner),
      setToken: (token: string) => apps.setToken(viewId, token, window.owner),
      close: () => apps.close(viewId, window.owner),
      // The newest report counts; undefined until the view has made one.
      state: () => states.findLast((state) => state.viewId === viewId)?.state,
    };
  }

  /** Opens an app and sees it through until it shows. */
  async function show(appId: string, options?: Parameters<typeof open>[1], document?: AppDocument) {
    const app = await open(appId, options);
    // Box and token go in before the document commits; the clock then moves 200 ms, so that timers
    // due by then have run.
    app.place(BOX);
    app.setToken("token");
    const page = app.contents.commit(document);
    await vi.advanceTimersByTimeAsync(200);
    return { ...app, page };
  }

  return { apps, window, claimed, unsaved, states, reviews, eraseMark, open, show };
}

/** Lets everything run that waits for nothing but its turn. */
export const settle = () => vi.advanceTimersByTimeAsync(0);

export const isClosed = ({ contents }: Readonly<{ contents: WebContents }>) => contents.isDestroyed();
