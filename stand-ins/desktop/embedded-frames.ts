import type { DevtoolsConnection, DevtoolsSession } from "./devtools-connection";
import type { PageFrames } from "./web-frame-main";

/**
 * Frames of other sites have processes of their own, which the browser shows as targets below their page's. Each is
 * set up before it runs.
 */
export function followEmbeddedFrames(
  connection: DevtoolsConnection,
  parent: DevtoolsSession,
  frames: PageFrames,
  setUp: (frame: DevtoolsSession) => void,
): void {
  parent.on("Target.attachedToTarget", ({ sessionId, targetInfo: { targetId, type } }) => {
    const frame = connection.session(sessionId);
    // The browser holds a page's workers too, also those that the filter leaves out.
    if (type === "worker") return frame.tell("Runtime.runIfWaitingForDebugger");
    frames.follow(frame, targetId);
    followEmbeddedFrames(connection, frame, frames, setUp);
    frame.tell("Page.enable");
    frame.tell("Runtime.enable");
    setUp(frame);
    frame.tell("Runtime.runIfWaitingForDebugger");
  });
  parent.tell("Target.setAutoAttach", {
    autoAttach: true,
    waitForDebuggerOnStart: true,
    flatten: true,
    filter: [{ type: "iframe" }, { type: "worker" }],
  });
}
