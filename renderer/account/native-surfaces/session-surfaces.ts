import { abortError, withSignals } from "@/renderer/platform/async/abort";
import type { Effect } from "@/renderer/platform/async/abortable-scope";
import { onDemand } from "@/renderer/platform/on-demand";
import { whenPageRests } from "@/renderer/platform/when-page-rests";
import type { SystemParts, SystemSession } from "./show-session";

const outside = onDemand(() => import("./show-session"));

/** What the system shows of an account outside the client's windows. None of it holds up the account's first screen. */
export function createSessionSurfaces(
  host: SystemParts,
  session: SystemSession,
): Readonly<{ start: Effect; stop(): Promise<void> }> {
  const pushing = new AbortController();
  const { status, threads } = session.chat.threads.getSnapshot();
  // Where the service pushes, it has told of the time in between.
  const lastKnown = status === "restored" && !host.nativeSurfaces?.push ? threads : undefined;
  return {
    async start(signal) {
      if (!host.nativeSurfaces) return;
      await whenPageRests();
      const { showSession, registerForPush } = await outside.load();
      await Promise.all([
        showSession(host, session, lastKnown),
        withSignals([signal, pushing.signal], (both) => registerForPush(host, session, both)),
      ]);
    },
    /** While the session's requests still work. */
    async stop() {
      if (!host.nativeSurfaces?.push) return;
      pushing.abort(abortError());
      try {
        const { unregisterFromPush } = await outside.load();
        await unregisterFromPush(session);
      } catch {
        // The host tells the system as well, which then delivers nothing more.
      }
    },
  };
}
