/**
 * The event on a page's window with which the host announces a quit. A listener adds what the quit should wait for to
 * the `work` of its `detail`, a list of promises. The bridge can't do this: its events have no answer.
 */
export const BEFORE_QUIT_EVENT = "vesk:before-quit";

/** The same once the page really ends, with a quit or a reload, for what it is still telling the service. */
export const FINISH_EVENT = "vesk:finish";

export type EndOfPage = Readonly<{
  work: Promise<unknown>[];
  /** When what the next start can go on with is to end, in epoch milliseconds. */
  until?: number;
}>;
