import type { ConnectionFailure } from "@/renderer/platform/host/connection-failed-error";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** What goes on with one row of the page. Its last failure stays until the next connect or disconnect. */
export type ConnectorActivity = Readonly<
  { kind: "connecting" | "removing" } | { kind: "idle"; failure?: ConnectorFailure }
>;

/** `connect` and `disconnect` have no reason that the person could do something about. */
export type ConnectorFailure = ConnectionFailure | "connect" | "disconnect";

export function failureText(failure: ConnectorFailure, provider: string): string {
  switch (failure) {
    case "disconnect":
      return rendererCopy["connected_accounts.error.disconnect"]({ provider });
    case "could-not-start":
      return rendererCopy["connected_accounts.error.could_not_start"]({ provider });
    case "still-connecting":
      return rendererCopy["connected_accounts.error.still_connecting"]({ provider });
    case "network-unavailable":
      return rendererCopy["common.error.connection"];
    default:
      return rendererCopy["connected_accounts.error.connect"]({ provider });
  }
}
