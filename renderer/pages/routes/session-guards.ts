import { redirect } from "@tanstack/react-router";
import type { Sessions } from "@/renderer/account/account-session";
import { WarmupScreen } from "@/renderer/pages/session/warmup-screen";
import { parseReturnTo } from "@/renderer/platform/session/return-to";
import { SessionRecoveryError } from "@/renderer/platform/session/session-snapshot";

/**
 * For a route whose guard waits for the session. The loading screen holds its mark back for a moment itself, and
 * nobody should be kept waiting until it has been seen.
 */
export const WHILE_SESSION_STARTS = {
  pendingComponent: WarmupScreen,
  pendingMs: 0,
  pendingMinMs: 0,
} as const;

/** Waits until the session is ready or signed out. One that needs recovery fails with `SessionRecoveryError`. */
export async function resolveSession(sessions: Sessions, signal: AbortSignal) {
  for (;;) {
    const snapshot = await sessions.resolve({ signal });
    signal.throwIfAborted();
    if (snapshot !== sessions.getSnapshot()) continue;
    if (snapshot.kind === "recovery") throw new SessionRecoveryError(snapshot.issue);
    return snapshot;
  }
}

/** The ready session, or the way to the sign-in page, which remembers where the person was going. */
export async function requireSession(sessions: Sessions, signal: AbortSignal, href: string) {
  const snapshot = await resolveSession(sessions, signal);
  if (snapshot.kind === "signed-out") {
    throw redirect({ to: "/sign-in", search: { returnTo: parseReturnTo(href) }, replace: true });
  }
  return { session: snapshot.session, gate: snapshot.gate };
}

/** For a guard to throw. */
export function redirectToReturnTo(returnTo: string | undefined) {
  return redirect({ href: parseReturnTo(returnTo) ?? "/", replace: true });
}
