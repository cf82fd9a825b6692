import type { BrowserWindow, WebContents, WebContentsView } from "electron";
import type { AppViewBox, AppViewState } from "@/packages/desktop-contract/apps";
import type { TypedText } from "./typed-text";

/** One loaded document of an app, open or kept after it closed. */
export type HostedAppView = {
  /** Absent for a widget, which `offscreen` draws into pictures. */
  readonly view?: WebContentsView;
  readonly offscreen?: BrowserWindow;
  readonly contents: WebContents;
  readonly appId: string;
  url: string;
  /** Where the app's present version is, if this is an earlier one. */
  newUrl?: string;
  /** When the person last pressed anything in this version, be it a key or the pointer. 0 if they never have. */
  usedAt: number;
  typedText: TypedText;
  readonly origin: string;
  /** How often the cache had been purged when this was loaded. */
  readonly purges: number;
  /** A kept view has the id under which it was last open. */
  viewId: string;
  /** The window that it lies over, and the page that opened it. */
  host?: BrowserWindow;
  owner?: WebContents;
  state: AppViewState["state"];
  bounds: AppViewBox | null;
  shown: boolean;
  token?: string;
  /** Counts the documents. Whatever waits for one stops when the next has come. */
  document: number;
  isDomReady: boolean;
  /** Settles with the key that takes the veil away, or with nothing if there is none. */
  veil: Promise<string | undefined>;
  isVeiling: boolean;
  readonly timing: Timing;
  keptAt: number;
  /** When the person last clicked or pressed a key in it. */
  activatedAt: number;
  review?: PendingReview;
};

type Timing = {
  readonly openedAt: number;
  readonly isWarm: boolean;
  committedAt?: number;
  shownAt?: number;
  readyAt?: number;
  revealedAt?: number;
};

/** An e-mail that a page shows to the person for the app. */
export type PendingReview = Readonly<{
  viewId: string;
  requestId: string;
  document: number;
  owner: WebContents;
}>;

export function isAlive(page: WebContents | undefined): page is WebContents {
  return page !== undefined && !page.isDestroyed() && !page.isCrashed();
}

export function isCurrent({ contents, document }: HostedAppView, started: number): boolean {
  return document === started && isAlive(contents);
}

/** Whether the app itself shows in its window. */
export function isInSight({ view, bounds, shown, isVeiling, state, contents }: HostedAppView): boolean {
  return Boolean(view && bounds) && shown && !isVeiling && state === "ready" && isAlive(contents);
}
