import type { McpCallResult } from "@/packages/desktop-contract/local-tool-servers";
import type { DeviceCallAnswer } from "./device-wire-api";

/** It had no effect, so it may be asked for again. */
export const DID_NOT_RUN: DeviceCallAnswer = { status: "cancelled", result: {} };

export const CAME_TOO_LATE: DeviceCallAnswer = {
  status: "ok",
  result: { kind: "unsupported", reason: "expired_before_delivery" },
};

/** What the host says, too, when a change's answer never comes. */
export const OUTCOME_UNKNOWN: DeviceCallAnswer = ranWith({
  is_error: true,
  text: "The call went out and its answer was lost. What it was to change may have changed.",
  outcome: "unknown",
});

export function answerOfResult(result: McpCallResult): DeviceCallAnswer {
  if (result.kind === "unsupported") return { status: "ok", result };
  const { isError, ...ran } = result;
  return { status: "ok", result: { ...ran, is_error: isError } };
}

/** For a service that can't take the whole answer. Nothing when there is nothing to leave out. */
export function reducedAnswer({ result }: DeviceCallAnswer): DeviceCallAnswer | undefined {
  if (result.kind !== "ran") return undefined;
  const { is_error, outcome, wait } = result;
  return ranWith({
    is_error,
    text: "The tool ran. Its answer could not be delivered.",
    truncated: true,
    outcome,
    wait,
  });
}

function ranWith({ text, ...fields }: Readonly<Record<string, unknown>>): DeviceCallAnswer {
  const content = [{ type: "text", text }];
  return { status: "ok", result: { kind: "ran", content, structured: null, truncated: false, ...fields } };
}
