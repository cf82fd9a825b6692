import type { ErrorInfo, RootOptions } from "react-dom/client";
import { createLogger } from "@/packages/log/logger";
import { isAbortError } from "./async/abort";
import { SessionRecoveryError } from "./session/session-snapshot";
import type { Telemetry } from "./telemetry/telemetry";

const log = createLogger("uncaught");

/** Logs what nothing else handled. Returns the end of it. */
export function listenForUncaughtErrors(): () => void {
  const listening = new AbortController();
  const { signal } = listening;
  window.addEventListener(
    "error",
    ({ error, message }) => {
      if (error || !isLateResizeNotice(message)) log.error("Uncaught error", { error: error ?? message });
    },
    { signal },
  );
  window.addEventListener(
    "unhandledrejection",
    ({ reason }) => {
      if (!isAbortError(reason)) log.error("Unhandled rejection", { error: reason });
    },
    { signal },
  );
  return () => listening.abort();
}

/** The browser's word that observers hear of some sizes one frame later. Nothing has failed. */
function isLateResizeNotice(message: string): boolean {
  return message.startsWith("ResizeObserver loop ");
}

/** For the root view: logs and reports each screen that fails to render. */
export function createRenderErrorHandlers(
  telemetry: Telemetry,
): Required<Pick<RootOptions, "onCaughtError" | "onUncaughtError">> {
  const report =
    (message: string, outcome: "uncaught" | "recovery") =>
    (error: unknown, { componentStack }: ErrorInfo) => {
      // That is how a guard calls for the recovery screen. The session has logged the cause.
      if (outcome === "recovery" && error instanceof SessionRecoveryError) return;
      log.error(message, { error, metadata: { componentStack: componentStack ?? undefined } });
      telemetry.error(error, { render_failure: outcome });
    };
  return {
    onUncaughtError: report("A screen failed to render", "uncaught"),
    onCaughtError: report("A screen failed and shows its recovery", "recovery"),
  };
}
