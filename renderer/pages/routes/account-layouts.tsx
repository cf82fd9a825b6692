/*
 * Two nested layouts decide from the sessions store what may show. The outer one handles recovery
 * and waiting, then puts the session's providers, the incoming calls and the running call around
 * the routes inside. The inner one lets its routes through once the gate is "application".
 */
import { Outlet, useRouteContext } from "@tanstack/react-router";
import { SessionProviders } from "@/renderer/account/session-providers";
import { WarmupScreen } from "@/renderer/pages/session/warmup-screen";
import { useStore } from "@/renderer/platform/state/use-store";
import { CallOutsideWorkspace } from "./call-outside-workspace";
import { IncomingCalls } from "./incoming-calls";
import { Recovery } from "./session-error-screen";

export function AccountLayout() {
  const { sessions, session, host } = useRouteContext({ from: "/_account" });
  // The store can be ahead of the route context's session, which is why the two are compared
  // below.
  const snapshot = useStore(sessions);
  if (snapshot.kind === "recovery") return <Recovery issue={snapshot.issue} />;
  // The guards run a moment after the session changed, and nothing of the former one may show meanwhile.
  if (snapshot.kind !== "ready" || snapshot.session !== session) return <WarmupScreen />;
  return (
    <SessionProviders session={session}>
      <IncomingCalls session={session} host={host}>
        <Outlet />
      </IncomingCalls>
      {session.groupCalls && <CallOutsideWorkspace call={session.groupCalls.call} />}
    </SessionProviders>
  );
}

export function ApplicationLayout() {
  const snapshot = useStore(useRouteContext({ from: "/_account" }).sessions);
  return snapshot.kind === "ready" && snapshot.gate === "application" ? <Outlet /> : <WarmupScreen />;
}
