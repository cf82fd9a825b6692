import { EventEmitter } from "node:events";
import type { Rectangle } from "electron";
import { browser } from "./browser";
import type { DevtoolsConnection, DevtoolsSession } from "./devtools-connection";

/** A page that just came to be. It waits until it is told to run. */
export type Target = Readonly<{
  targetId: string;
  session: DevtoolsSession;
  notices: EventEmitter<{ title: [title: string]; crash: [status: string, exitCode: number] }>;
}>;

/** What a browser without a display takes of a window's height for bars that nobody sees. */
const BARS_HEIGHT = 87;

const targets = new Map<string, Target>();
/** Who opened a page without an opener, in the order in which the browser opens them. */
const expected: ((target: Target) => void)[] = [];
const openers = new Map<string, (target: Target) => void>();

/** Takes every page of the browser before it runs its first script. */
export function followTargets(connection: DevtoolsConnection): void {
  const { browser } = connection;
  browser.on("Target.attachedToTarget", ({ sessionId, targetInfo: { targetId, openerId } }) => {
    const session = connection.session(sessionId);
    const take = openerId ? openers.get(openerId) : expected.shift();
    // A driver that is attached to the browser may open pages of its own.
    if (!take) return session.tell("Runtime.runIfWaitingForDebugger");
    const target: Target = { targetId, session, notices: new EventEmitter() };
    targets.set(targetId, target);
    session.on("close", () => {
      targets.delete(targetId);
      openers.delete(targetId);
    });
    take(target);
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

export async function openTarget({ x, y, width, height }: Rectangle): Promise<Target> {
  const connection = await browser;
  return new Promise((resolve, reject) => {
    expected.push(resolve);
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

/** Hands over the pages that a page opens. */
export function followOpenedTargets(openerId: string, take: (target: Target) => void): void {
  openers.set(openerId, take);
}
