import { homedir } from "node:os";
import { join } from "node:path";
import * as z from "zod/mini";
import { textSchema } from "@/packages/desktop-contract/value-schemas";
import { parseJson } from "@/src/main/files/parse-json";
import { runProgram } from "@/src/main/sources/run-program";
import type { McpServerSpec } from "./records";

/** Tools that only serve the app itself, or that the service has a better way for. */
const T3_HIDDEN: ReadonlySet<string> = new Set([
  "create_threads",
  "delegate_task",
  "t3_worktree_handoff",
  "t3_worktree_status",
  "t3_background_wait",
  "t3_environment_link",
  "request_secret",
  "task_status",
  "task_cancel",
  "t3_environment_preferences_update",
  "run_scheduled_task_now",
  "link_pull_request",
  "unlink_pull_request",
  "watch_pull_request",
  "unwatch_pull_request",
]);

/** Apps that the client offers to connect without being told of them. */
export const KNOWN_SERVERS: readonly McpServerSpec[] = [
  {
    id: "t3",
    title: "T3 Code",
    endpoint: "http://localhost:3773/mcp",
    added: false,
    hidden: (tool) => T3_HIDDEN.has(tool) || /^(?:t3_preview|preview|device|html)_/.test(tool),
    signInCode: t3PairingCode,
    wait: {
      tool: "t3_thread_wait",
      read: "t3_thread_read",
      list: "t3_thread_list",
      questions: "t3_pending_request",
    },
  },
];

const PAIRING_TIMEOUT_MS = 10_000;
const pairingSchema = z.object({ credential: textSchema(1, 64) });

/** A code that the app's consent page asks for. It lasts as long as a sign-in waits for the person. */
async function t3PairingCode(): Promise<string> {
  const answer = await runProgram(
    join(homedir(), ".t3", "bin", "t3"),
    [
      ...["auth", "pairing", "create", "--ttl", "10m", "--label", "Vesk"],
      ...["--scope", "orchestration:read", "--scope", "orchestration:operate", "--json"],
    ],
    PAIRING_TIMEOUT_MS,
  );
  return pairingSchema.parse(parseJson(answer)).credential;
}
