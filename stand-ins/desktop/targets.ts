import { EventEmitter } from "node:events";
import { browser } from "./browser";
import type { DevtoolsConnection, DevtoolsSession } from "./devtools-connection";

/** A page that just came to be. It waits until it is told to run. */
export type Target = Readonly<{
  targetId: string;
  session: DevtoolsSession;
  notices: EventEmitter<{ title: [title: string]; crash: [status: string, exitCode: number] }>;
}>;

type Place = Readonly<{ left: number; top: number; width: number; height: number }>;

const targets = new Map<string, Target>();
const expected = new Map<string, (target: Target) => void>();
const openers = new Map<string, (target: Target) => void>();
let lastNumber = 0;

/** Takes every page of the browser before it runs its first script. */
export function followTargets(connection: DevtoolsConnection): void {
  const { browser } = connection;
  browser.on("Target.attachedToTarget", ({ sessionId, targetInfo: { targetId, url, openerId = "" } }) => {
    const session = connection.session(sessionId);
    const take = expected.get(url) ?? openers.get(openerId);
    expected.delete(url);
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

export async function openTarget(place: Place): Promise<Target> {
  const connection = await browser;
  // The blank page's address tells which of several new windows it belongs to.
  const url = `about:blank#${++lastNumber}`;
  return new Promise((resolve, reject) => {
    expected.set(url, resolve);
    connection.browser.send("Target.createTarget", { url, newWindow: true, ...place }).catch(reject);
  });
}

/** Hands over the pages that a page opens. */
export function followOpenedTargets(openerId: string, take: (target: Target) => void): void {
  openers.set(openerId, take);
}
