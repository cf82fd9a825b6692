import type { ConnectionStatus } from "@/renderer/chat/connection/connection";
import { networkStatus } from "@/renderer/platform/page-events";
import type { Observable } from "@/renderer/platform/state/observable";
import { useStore, useStorePart } from "@/renderer/platform/state/use-store";

/** Why nothing new arrives: this computer has no network, or the service doesn't answer. */
export function useConnectionTrouble(
  connection: Observable<ConnectionStatus>,
): "offline" | "unreachable" | undefined {
  const isOnline = useStore(networkStatus);
  return useStorePart(connection, (status) => {
    // The system can be wrong about the network.
    if (status === "connected" || status === "live") return undefined;
    if (!isOnline) return "offline";
    return status === "unreachable" ? status : undefined;
  });
}
