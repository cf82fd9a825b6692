import type { App, Details, WebContents } from "electron";
import { createLogger } from "@/packages/log/logger";
import type { RunRecord } from "./run-record";

type Needs = Readonly<{
  app: Pick<App, "on">;
  run: Pick<RunRecord, "recovered" | "previousCrash">;
  /** Names a page in log lines. */
  pageOf(page: WebContents): string;
  /** Answers once for each page that the host ended because it hung. */
  wasEndedByMain(page: WebContents): boolean;
  now?(): number;
}>;

const log = createLogger("main");

const HELPER_LOG_LIMIT = 3;
const HELPER_LOG_WINDOW_MS = 600_000;

/** Logs every page and helper process that ends while the run goes on, and whether the run before crashed. */
export function logProcessEnds({ app, run, pageOf, wasEndedByMain, now = Date.now }: Needs): void {
  void run.previousCrash.then((crash) => {
    if (crash) log.error("The previous run crashed", { metadata: crash });
  });
  app.on("render-process-gone", (_event, page, { reason, exitCode }) => {
    const isByMain = wasEndedByMain(page);
    if (reason === "clean-exit") return;
    run.recovered();
    log[isByMain || isKill(reason) ? "warning" : "error"]("A page's process ended", {
      metadata: { page: pageOf(page), reason, exitCode },
    });
  });

  // A helper that can't start ends again and again, which would fill the log.
  const loggedEnds = new Map<string, number[]>();
  app.on("child-process-gone", (_event, { type, reason, exitCode, serviceName, name }: Details) => {
    if (reason === "clean-exit") return;
    run.recovered();
    const helper = `${type} ${serviceName ?? name ?? ""} ${isKill(reason)}`;
    const recent = (loggedEnds.get(helper) ?? []).filter((time) => now() - time < HELPER_LOG_WINDOW_MS);
    if (recent.length >= HELPER_LOG_LIMIT) return;
    loggedEnds.set(helper, [...recent, now()]);
    log[isKill(reason) ? "warning" : "error"]("A helper process ended", {
      metadata: { type, reason, exitCode, service: serviceName },
    });
  });
}

/** The system or the person ended it, which is no fault of the client. */
function isKill(reason: string): boolean {
  return reason === "killed" || reason === "memory-eviction";
}
