import type { SendPhase } from "@/renderer/cards/kit/send-action-button";

/** Reads the service's word for what becomes of a message that was approved. */
export function sendPhaseOf(status: string | undefined, busy: boolean): SendPhase {
  switch (status) {
    case undefined:
      return busy ? "sending" : "send";
    case "approved":
    case "sending":
      return "sending";
    case "sent":
    case "failed":
      return status;
    default:
      return "unknown";
  }
}
