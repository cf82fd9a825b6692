import { once } from "node:events";
import type { BrowserWindow, NativeImage, WebContents } from "electron";
import type {
  AppViewBox,
  AppViewEmailAnswer,
  AppViewEmailReview,
  AppViewOpening,
  AppViewSnapshot,
  AppViewState,
} from "@/packages/desktop-contract/apps";
import type { CurrentAccount } from "@/src/main/lifecycle/current-account";
import { createMoment, type Listen } from "@/src/main/lifecycle/moment";
import type { UnsavedWork } from "@/src/main/lifecycle/unsaved-work";
import type { MenuCommands } from "@/src/main/menu/menu-commands";
import { handOnKeys } from "@/src/main/pages/hand-on-keys";
import { runInPage } from "@/src/main/pages/run-in-page";
import { isFrameUrl } from "@/src/main/pages/trusted-addresses";
import { within } from "@/src/main/tasks/within";
import type { MainWindow } from "@/src/main/windows/main-window";
import {
  closeContents,
  confineApp,
  createOffscreen,
  createView,
  followKeys,
  WIDGET_PICTURE_SIDE,
} from "./app-contents";
import { createAppDocuments } from "./app-documents";
import { createAppsStorage } from "./apps-storage";
import { captureView } from "./capture-view";
import { createEmailReviews } from "./email-reviews";
import { type HostedAppView, isAlive, isCurrent, isInSight } from "./hosted-app-view";
import { ALLOW_MESSAGES, HOLD_MESSAGES } from "./page-scripts";
import { placeApp } from "./place-app";
import { createSpareView } from "./spare-view";
import { followTypedText, NOTE_SAVED } from "./typed-text";

/** Each operation acts only on a view that `owner` has open, and otherwise does nothing. */
export type AppViews = Readonly<{
  /** Leads a view that is open already to another address, where its app's new version is. */
  open(opening: AppViewOpening, host: BrowserWindow | null, owner: WebContents): void;
  place(viewId: string, bounds: AppViewBox | null, shown: boolean, owner: WebContents): void;
  capture(viewId: string, owner: WebContents): Promise<AppViewSnapshot>;
  setToken(viewId: string, token: string, owner: WebContents): void;
  close(viewId: string, owner: WebContents): void;
  answerEmailReview(viewId: string, requestId: string, answer: AppViewEmailAnswer, owner: WebContents): void;
  /** For a page that has gone, or whose document has. */
  closeOwnedBy(owner: WebContents): void;
  /** Makes the apps' web session, with what it refuses. */
  warm(): void;
  /** Has an empty view ready for the next app. */
  prewarm(): void;
  preconnect(url: string): void;
  purgeCache(): Promise<void>;
  /** Whether an app holds text that somebody typed less than a day ago. */
  holdTypedText(): boolean;
  /** Whether one that is open, or was within a day, holds text that would be missed. A required update waits for it. */
  holdUnsavedText(): boolean;
  /** Either may be different now. */
  onTextChanged: Listen;
}>;

type Needs = Readonly<{
  isDevelopment: boolean;
  /** The file that stands while the apps' storage has to be erased. */
  eraseMark: string;
  onState(owner: WebContents, change: AppViewState): void;
  onEmailReview(owner: WebContents, review: AppViewEmailReview): void;
  account: Pick<CurrentAccount, "onEnding">;
  mainWindow: Pick<MainWindow, "onPageEnded" | "onClosed" | "window" | "isPutAway" | "onPutAwayChanged">;
  menuCommands: Pick<MenuCommands, "claimed">;
  unsavedWork: Pick<UnsavedWork, "set">;
}>;

/**
 * How many closed apps stay loaded, and for how long: without and with text that somebody has typed there. Text that would be
 * missed stays until they come back for it, or are asked about it as the client ends.
 */
const KEPT_VIEWS = 3;
const KEPT_MS = 600_000;
const KEPT_WITH_TEXT_MS = 86_400_000;
/** A page that takes longer to answer hangs. */
const ANSWER_MS = 5000;
/** The same where somebody's text would go with it. On a slow computer, a page can be busy for long. */
const ANSWER_WITH_TEXT_MS = 60_000;
const PICTURE_LIMIT = 1_000_000;

/** Shows the apps of conversations over the client's pages, each in a sandboxed page of its own. */
export function createAppViews(needs: Needs): AppViews {
  const { isDevelopment, eraseMark, onState, onEmailReview, account, mainWindow } = needs;
  const { menuCommands, unsavedWork } = needs;
  const storage = createAppsStorage({ eraseMark, onSaved });
  const spare = createSpareView(() => createView(isDevelopment));
  const views = new Map<string, HostedAppView>();
  /** Closed, one for each app. The first is the first to go. */
  let kept: readonly HostedAppView[] = [];
  /** A closed page runs on until it has heard of its end. */
  const running = new Set<WebContents>();
  const textChanged = createMoment();
  let purges = 0;
  const followedHosts = new WeakSet<BrowserWindow>();
  const followedOwners = new WeakSet<WebContents>();

  const isOpen = (record: HostedAppView) => views.get(record.viewId) === record;
  const everyView = () => [...views.values(), ...kept];
  const isPutAway = ({ host }: HostedAppView) => host === mainWindow.window() && mainWindow.isPutAway();
  const place = (record: HostedAppView) => placeApp(record, isOpen(record), isPutAway(record));
  const reviews = createEmailReviews({
    onEmailReview,
    everyView,
    isOpen,
  });
  const documents = createAppDocuments({
    place,
    setState,
    listen(record, document) {
      if (record.view) void followTypedText(record, document, noteUnsaved);
      return reviews.listen(record, document);
    },
  });
  mainWindow.onPageEnded(closeOwnedBy);
  mainWindow.onPutAwayChanged(() => {
    for (const record of views.values()) place(record);
  });
  // The person was asked before. The client may end with its window, and would ask again.
  mainWindow.onClosed(() => drop(isUnsaved));
  account.onEnding((_uid, mayReturn) => {
    for (const record of [...views.values()]) close(record);
    drop(() => true);
    if (mayReturn) return;
    // What they store at their end has to go as well.
    const ends = Promise.all([...running].map((contents) => once(contents, "destroyed")));
    return storage.erase(within(ANSWER_MS, ends));
  }, "Could not forget the apps' storage");

  function make({ appId, url, widget }: AppViewOpening): HostedAppView {
    const warmView = widget ? undefined : spare.take();
    const page = widget
      ? { offscreen: createOffscreen(isDevelopment) }
      : { view: warmView ?? createView(isDevelopment) };
    const record: HostedAppView = {
      ...page,
      contents: (page.view ?? page.offscreen).webContents,
      appId,
      url,
      usedAt: 0,
      typedText: "none",
      origin: new URL(url).origin,
      purges,
      viewId: "",
      state: "loading",
      bounds: null,
      shown: false,
      document: 0,
      isDomReady: false,
      veil: Promise.resolve(undefined),
      isVeiling: false,
      timing: { openedAt: Date.now(), isWarm: warmView !== undefined },
      keptAt: 0,
      activatedAt: 0,
    };
    const { contents } = record;
    confineApp(record);
    followKeys(record);
    handOnKeys(contents, menuCommands, ({ leadsOut }) => {
      const page = mainWindow.window()?.webContents;
      // Nothing leads out of an app that has a window of its own.
      return page === record.owner || !leadsOut ? page : undefined;
    });
    documents.follow(record);
    contents.on("render-process-gone", () => end(record));
    running.add(contents);
    // An app can close its own page.
    contents.on("destroyed", () => {
      running.delete(contents);
      end(record);
    });
    if (widget) contents.on("paint", (_event, _dirty, frame) => reportPicture(record, frame));
    load(record);
    return record;
  }

  function load(record: HostedAppView): void {
    const { contents } = record;
    storage.whenClean().then(
      () => {
        // What becomes of the load is heard as the page's events.
        if (!contents.isDestroyed()) contents.loadURL(record.url).catch(() => {});
      },
      () => setState(record, "failed"),
    );
  }

  /**
   * Leads an open view to its app's new version. What the person has done there stays until they say otherwise, with
   * which the same address comes again.
   */
  function update(record: HostedAppView, url: string): void {
    const isWanted = record.newUrl === url;
    const isHeld = record.state === "ready" && (record.usedAt > 0 || record.review !== undefined);
    record.newUrl = url === record.url ? undefined : url;
    // The change was taken back, or waits.
    if (!record.newUrl || (isHeld && !isWanted)) report(record);
    // Its page then opens another view: this one is confined to where it began.
    else if (new URL(url).origin !== record.origin) setState(record, "failed");
    else {
      Object.assign(record, { url, newUrl: undefined, usedAt: 0 });
      load(record);
    }
  }

  function end(record: HostedAppView): void {
    if (isOpen(record)) setState(record, "failed");
    else drop((other) => other === record);
  }

  function setState(record: HostedAppView, state: AppViewState["state"]): void {
    if (record.state === state) return;
    record.state = state;
    // A closed app comes back as it was or not at all.
    drop((other) => other === record);
    place(record);
    report(record);
    if (state !== "ready" && state !== "failed") return;
    if (record.view) spare.prewarm();
    // Otherwise a widget that doesn't move would have no picture.
    else if (state === "ready") record.contents.invalidate();
  }

  function report(record: HostedAppView, image?: string): void {
    const { viewId, state, owner, newUrl } = record;
    if (!isOpen(record) || !isAlive(owner)) return;
    onState(owner, { viewId, state, ...(image && { image }), ...(newUrl && { isOutdated: true }) });
  }

  function reportPicture(record: HostedAppView, frame: NativeImage): void {
    const isWanted = isOpen(record) && record.shown && record.state === "ready" && isAlive(record.owner);
    if (!isWanted || frame.isEmpty()) return;
    const side = WIDGET_PICTURE_SIDE;
    const image = frame.resize({ width: side, height: side }).toDataURL();
    if (image.length <= PICTURE_LIMIT) report(record, image);
  }

  function close(record: HostedAppView): void {
    const { view, host } = record;
    views.delete(record.viewId);
    record.bounds = null;
    record.shown = false;
    place(record);
    if (view && host && !host.isDestroyed()) host.contentView.removeChildView(view);
    record.host = undefined;
    record.owner = undefined;
    if (view && record.state === "ready" && (record.purges === purges || holdsText(record))) {
      keep(record);
      return;
    }
    closeContents(record);
    noteUnsaved();
    if (view) spare.prewarm();
  }

  function keep(record: HostedAppView): void {
    const keptAt = Date.now();
    record.keptAt = keptAt;
    // What the person has typed is the last to go, after what they have only used.
    kept = [...kept, record].toSorted((one, other) => worthOf(one) - worthOf(other));
    // The same app may have been open in two windows.
    drop((other) => other !== kept.findLast(({ appId }) => appId === other.appId));
    const oldest = kept.slice(0, -KEPT_VIEWS);
    drop((other) => oldest.includes(other) && !isUnsaved(other));
    const isStillKept = (other: HostedAppView) => other === record && other.keptAt === keptAt;
    setTimeout(() => drop((other) => isStillKept(other) && !holdsText(other)), KEPT_MS);
    // It may fire a little early, and from then on no update waits for what is left.
    setTimeout(() => drop((other) => isStillKept(other) && !isUnsaved(other)), KEPT_WITH_TEXT_MS + 100);
    // One that hangs would come back as stuck as it was.
    const { document } = record;
    const patienceMs = isUnsaved(record) ? ANSWER_WITH_TEXT_MS : ANSWER_MS;
    void runInPage(record.contents, HOLD_MESSAGES, patienceMs).then((answer) => {
      if (answer !== true && isCurrent(record, document)) end(record);
    });
  }

  /** Ends closed views for good. */
  function drop(isUnwanted: (record: HostedAppView) => boolean): void {
    const dropped = kept.filter(isUnwanted);
    kept = kept.filter((record) => !dropped.includes(record));
    for (const record of dropped) closeContents(record);
    noteUnsaved();
  }

  function noteUnsaved(): void {
    unsavedWork.set("apps", everyView().some(isUnsaved));
    textChanged.tell();
  }

  function takeKept({ appId, url }: AppViewOpening): HostedAppView | undefined {
    const taken = kept.find(
      (record) =>
        record.appId === appId && (record.url === url || record.usedAt > 0) && record.state === "ready",
    );
    drop((record) => record.appId === appId && record !== taken);
    kept = kept.filter((record) => record !== taken);
    return taken;
  }

  /** A view that waits past the window's edge must stay there when the window grows. */
  function followHost(host: BrowserWindow): void {
    if (followedHosts.has(host)) return;
    followedHosts.add(host);
    host.on("resize", () => {
      for (const record of views.values()) if (record.host === host) place(record);
    });
  }

  /** While its next document is on the way, a page can still open apps that nobody would close. */
  function followOwner(owner: WebContents): void {
    if (followedOwners.has(owner)) return;
    followedOwners.add(owner);
    owner.on("did-navigate", () => closeOwnedBy(owner));
  }

  function closeOwnedBy(owner: WebContents): void {
    reviews.endShownBy(owner);
    for (const record of [...views.values()]) if (record.owner === owner) close(record);
  }

  function onSaved(pageId: number): void {
    const record = everyView().find(({ contents }) => contents.id === pageId);
    if (record) void runInPage(record.contents, NOTE_SAVED, ANSWER_MS);
  }

  function find(viewId: string, owner: WebContents): HostedAppView | undefined {
    const record = views.get(viewId);
    return record?.owner === owner ? record : undefined;
  }

  return {
    open(opening, host, owner) {
      const { viewId, appId, url, widget } = opening;
      refuseOtherPages(url);
      if (!host || host.isDestroyed()) throw new Error("No window hosts the app");
      const opened = find(viewId, owner);
      if (opened?.appId === appId && (opened.url !== url || opened.newUrl)) {
        update(opened, url);
        return;
      }
      if (views.has(viewId)) throw new Error("The app view is open");
      const reused = widget ? undefined : takeKept(opening);
      const record = reused ?? make(opening);
      Object.assign(record, { viewId, host, owner });
      views.set(viewId, record);
      followOwner(owner);
      if (record.view) {
        host.contentView.addChildView(record.view);
        followHost(host);
      }
      if (!reused) return;
      noteUnsaved();
      void runInPage(record.contents, ALLOW_MESSAGES, ANSWER_MS);
      record.newUrl = record.url === url ? undefined : url;
      report(record);
    },
    place(viewId, bounds, shown, owner) {
      const record = find(viewId, owner);
      if (!record) return;
      Object.assign(record, { bounds, shown });
      place(record);
      if (bounds?.takesKeys && isInSight(record)) record.contents.focus();
    },
    async capture(viewId, owner) {
      const record = find(viewId, owner);
      return record && isInSight(record) ? captureView(record.contents) : null;
    },
    setToken(viewId, token, owner) {
      const record = find(viewId, owner);
      if (!record) return;
      record.token = token;
      void documents.deliver(record);
    },
    close(viewId, owner) {
      const record = find(viewId, owner);
      if (record) close(record);
    },
    answerEmailReview: reviews.answer,
    closeOwnedBy,
    warm: () => void storage.partition(),
    prewarm: spare.prewarm,
    preconnect(url) {
      refuseOtherPages(url);
      storage.partition().preconnect({ url: new URL(url).origin });
    },
    purgeCache() {
      purges++;
      drop((record) => !holdsText(record));
      return storage.clearCache();
    },
    holdTypedText: () =>
      everyView().some(
        (record) =>
          holdsText(record) && Date.now() - Math.max(record.usedAt, record.keptAt) < KEPT_WITH_TEXT_MS,
      ),
    holdUnsavedText: () =>
      everyView().some(
        (record) => isUnsaved(record) && (isOpen(record) || Date.now() - record.keptAt < KEPT_WITH_TEXT_MS),
      ),
    onTextChanged: textChanged.listen,
  };
}

const holdsText = ({ typedText }: HostedAppView) => typedText !== "none";
const isUnsaved = ({ typedText }: HostedAppView) => typedText === "unsaved";
const worthOf = (record: HostedAppView) =>
  isUnsaved(record) ? 3 : holdsText(record) ? 2 : Number(record.usedAt > 0);

function refuseOtherPages(url: string): void {
  if (isFrameUrl(url)) return;
  const { protocol, host } = new URL(url);
  throw new Error(`Refused an app frame on ${protocol}//${host}`);
}
