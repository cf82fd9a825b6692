import * as z from "zod/mini";
import { createLogger } from "@/packages/log/logger";
import { isNetworkFailure } from "./network-failure";
import { baseVersion, isBelow } from "./versions";

/** Whether the service still talks to this version. A check that fails changes nothing, so it never locks anybody out. */
export type UpdateRequirement = Readonly<{
  refresh(): Promise<void>;
  /** Checks now, and regularly for the rest of the run. */
  start(): void;
  /** For what happens often, such as a window taking focus. */
  refreshSoon(): void;
  isRequired(): boolean;
  /** Whether a restart into this version would give a client that the service talks to. */
  supports(version: string): boolean;
}>;

type Needs = Readonly<{
  apiBaseUrl: string;
  version: string;
  onChange(isRequired: boolean): void;
  fetch(url: string, init: RequestInit): Promise<Response>;
}>;

const REFRESH_EVERY_MS = 30 * 60_000;
const TRIGGER_GAP_MS = 60_000;
const TIMEOUT_MS = 15_000;

const log = createLogger("updates");

const statusSchema = z.object({
  update_required: z.boolean(),
  min_supported_version: z.optional(z.string().check(z.regex(/^\d+(?:\.\d+)*$/))),
});

export function createUpdateRequirement({ apiBaseUrl, version, onChange, fetch }: Needs): UpdateRequirement {
  const statusUrl = new URL("api/v1/client/update-status", apiBaseUrl.replace(/\/?$/, "/")).href;
  let required = false;
  let minimum: string | undefined;
  let started = 0;
  let answered = 0;
  let startedAt = Number.NEGATIVE_INFINITY;

  return {
    refresh,
    start() {
      void refresh();
      setInterval(refresh, REFRESH_EVERY_MS);
    },
    refreshSoon() {
      if (Date.now() - startedAt >= TRIGGER_GAP_MS) void refresh();
    },
    isRequired: () => required,
    supports: (candidate) => !required || (minimum !== undefined && !isBelow(candidate, minimum)),
  };

  async function refresh(): Promise<void> {
    const check = ++started;
    startedAt = Date.now();
    const status = await readStatus().catch(logFailure);
    if (!status || check < answered) return;
    answered = check;
    minimum = status.min_supported_version;
    if (status.update_required === required) return;
    required = status.update_required;
    onChange(required);
  }

  async function readStatus() {
    const response = await fetch(statusUrl, {
      headers: { "X-Device-Type": "desktop", "X-App-Version": baseVersion(version) },
      credentials: "omit",
      signal: AbortSignal.timeout(TIMEOUT_MS),
    });
    if (!response.ok) throw new Error(`The update status answered ${response.status}`);
    return statusSchema.parse(await response.json());
  }
}

function logFailure(error: unknown): undefined {
  const isOffline =
    error instanceof Error && (error.name === "TimeoutError" || isNetworkFailure(error.message));
  if (isOffline) log.info("The update status check could not reach the network", { error });
  else log.warning("The update status check failed", { error });
}
