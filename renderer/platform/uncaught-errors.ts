import type { ErrorInfo, RootOptions } from "react-dom/client";
import { createLogger } from "@/packages/log/logger";

const log = createLogger("uncaught");

/** Logs what nothing else handled. Returns the end of it. */
export function listenForUncaughtErrors(): () => void {
  const listening = new AbortController();
  const { signal } = listening;
  window.addEventListener(
    "error",
    ({ error, message }) => log.error("Uncaught error", { error: error ?? message }),
    { signal },
  );
  window.addEventListener(
    "unhandledrejection",
    ({ reason }) => {
      if (!isAbort(reason)) log.error("Unhandled rejection", { error: reason });
    },
    { signal },
  );
  return () => listening.abort();
}

/** For the root view: logs each screen that fails to render. */
export function createRenderErrorHandlers(): Required<
  Pick<RootOptions, "onCaughtError" | "onUncaughtError">
> {
  const logFailure =
    (message: string) =>
    (error: unknown, { componentStack }: ErrorInfo) =>
      log.error(message, { error, metadata: { componentStack: componentStack ?? undefined } });
  return {
    onUncaughtError: logFailure("A screen failed to render"),
    onCaughtError: logFailure("A screen failed and shows its recovery"),
  };
}

/** Whoever aborted knows already. */
function isAbort(reason: unknown): boolean {
  return reason instanceof DOMException && reason.name === "AbortError";
}
