import { EventEmitter } from "node:events";
import type { Rectangle } from "electron";
import { findBrowser, isHeadlessShell } from "@/scripts/browser.mjs";
import { browser, openShownWindow } from "./browser";
import { isHeadless } from "./command-line";
import type { DevtoolsConnection, DevtoolsSession } from "./devtools-connection";

/** A page that just came to be. It waits until it is told to run. */
export type Target = Readonly<{
  connection: DevtoolsConnection;
  targetId: string;
  /** Of the frame that opened the page, if one did. */
  openerFrameId: string;
  session: DevtoolsSession;
  /**
   * Settles once its first, empty document has loaded, if its lifecycle events are on. A driver that is attached gets no
   * answers from a page that leads elsewhere before that.
   */
  isEmpty: Promise<unknown>;
  notices: EventEmitter<{ title: [title: string]; crash: [status: string, exitCode: number] }>;
}>;

/** What a browser without a display takes of a window's height for bars that nobody sees, if it has any. */
export const BARS_HEIGHT = isHeadlessShell(findBrowser()) ? 0 : 87;

const targets = new Map<string, Target>();
/** Who opened a page without an opener, in the order in which each browser opens them. */
const expected = new WeakMap<DevtoolsConnection, ((target: Target) => void)[]>();
/** On a display the browser starts with a window, which is there before or after the host asks for its first. */
const firstWindow = { isTaken: false, target: undefined as Target | undefined };
const openers = new Map<string, (target: Target) => void>();

/** Takes every page of the browser before it runs its first script. */
export function followTargets(connection: DevtoolsConnection): void {
  const { browser } = connection;
  expected.set(connection, []);
  browser.on("Target.attachedToTarget", ({ sessionId, targetInfo }) => {
    const { targetId, openerId, openerFrameId = "" } = targetInfo;
    const session = connection.session(sessionId);
    const isEmpty = isHeadless() ? untilEmpty(session) : Promise.resolve();
    const target: Target = {
      connection,
      targetId,
      openerFrameId,
      session,
      isEmpty,
      notices: new EventEmitter(),
    };
    targets.set(targetId, target);
    session.on("close", () => {
      targets.delete(targetId);
      openers.delete(targetId);
    });
    const take = openerId ? openers.get(openerId) : expected.get(connection)?.shift();
    if (take) take(target);
    else if (!isHeadless() && !firstWindow.isTaken) firstWindow.target = target;
    // A driver that is attached to the browser may open pages of its own.
    else session.tell("Runtime.runIfWaitingForDebugger");
  });
  browser.on("Target.targetInfoChanged", ({ targetInfo: { targetId, title } }) => {
    targets.get(targetId)?.notices.emit("title", title);
  });
  browser.on("Target.targetCrashed", ({ targetId, status, errorCode }) => {
    targets.get(targetId)?.notices.emit("crash", status, errorCode);
  });
  const filter = [{ type: "page" }];
  browser.tell("Target.setAutoAttach", {
    autoAttach: true,
    waitForDebuggerOnStart: true,
    flatten: true,
    filter,
  });
  browser.tell("Target.setDiscoverTargets", { discover: true, filter });
}

/** A driver can let the page run before its events are on here. Those of its lifecycle are then told again. */
const untilEmpty = (session: DevtoolsSession) =>
  new Promise<void>((resolve) => {
    session
      .on("Page.lifecycleEvent", ({ name }) => name === "load" && resolve())
      .once("close", () => resolve());
  });

export async function openTarget(place: Rectangle): Promise<Target> {
  const connection = await browser;
  return isHeadless() ? openHeadlessTarget(connection, place) : openShownTarget(connection);
}

/** For a browser without a display. */
export function openHeadlessTarget(
  connection: DevtoolsConnection,
  { x, y, width, height }: Rectangle,
): Promise<Target> {
  return new Promise((resolve, reject) => {
    expected.get(connection)?.push(resolve);
    connection.browser
      .send("Target.createTarget", {
        url: "about:blank",
        newWindow: true,
        left: x,
        top: y,
        width,
        height: height + BARS_HEIGHT,
      })
      .catch(reject);
  });
}

function openShownTarget(connection: DevtoolsConnection): Target | Promise<Target> {
  const { isTaken, target } = firstWindow;
  firstWindow.isTaken = true;
  firstWindow.target = undefined;
  if (target) return target;
  if (isTaken) openShownWindow();
  return new Promise((resolve) => expected.get(connection)?.push(resolve));
}

/** Hands over the pages that a page opens. */
export function followOpenedTargets(openerId: string, take: (target: Target) => void): void {
  openers.set(openerId, take);
}
