import type { McpConnection, McpFailure } from "./records";
import { explainFailure, openSession, type Session, type SessionTarget } from "./session-client";

/**
 * Keeps one session with a server, which all uses share. This module is to be loaded when a server is first reached:
 * the protocol's library comes with it, and most runs have no server.
 */
export function createConnection(target: SessionTarget): McpConnection {
  let opening: Promise<Session> | undefined;

  return {
    list: () => use(async (session) => ({ kind: "listed", tools: await session.list() }), { isCall: false }),
    call: (tool, args, timeoutMs, signal) =>
      use(async (session) => ({ kind: "ran", result: await session.call(tool, args, timeoutMs, signal) }), {
        isCall: true,
      }),
    close() {
      const closing = opening;
      opening = undefined;
      closing?.then(
        (session) => session.close(),
        () => {}, // It never opened, which its users have heard.
      );
    },
  };

  async function use<T>(
    work: (session: Session) => Promise<T>,
    { isCall, isRepeated = false }: Readonly<{ isCall: boolean; isRepeated?: boolean }>,
  ): Promise<T | McpFailure> {
    opening ??= openSession(target);
    const current = opening;
    const forget = () => {
      if (opening === current) opening = undefined;
    };

    let session: Session;
    try {
      session = await current;
    } catch (error) {
      forget();
      const { failure } = explainFailure(error);
      return failure.kind === "refused" ? failure : { kind: "refused", reason: "server_unavailable" };
    }
    try {
      return await work(session);
    } catch (error) {
      const { failure, session: state } = explainFailure(error);
      // It isn't closed: other calls may still get their answers on it.
      if (state !== "open") forget();
      // A call runs again only where it can't have run.
      const mayRepeat = state === "forgotten" || (!isCall && state === "broken" && failure.kind === "lost");
      return mayRepeat && !isRepeated ? use(work, { isCall, isRepeated: true }) : failure;
    }
  }
}
