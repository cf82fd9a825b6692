import { useEffect, useState } from "react";
import type { ConnectionStatus } from "@/renderer/chat/connection/connection";
import { networkStatus } from "@/renderer/platform/page-events";
import type { Observable } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";

/** Longer than a start or a reconnection takes, which nobody needs to hear of. */
const UNREACHABLE_AFTER_MS = 5000;

/** Why nothing new arrives: this computer has no network, or the service doesn't answer. */
export function useConnectionTrouble(
  connection: Observable<ConnectionStatus>,
): "offline" | "unreachable" | undefined {
  const isOnline = useStore(networkStatus);
  const isConnecting = useStore(connection) !== "live" && isOnline;
  const [isOverdue, setOverdue] = useState(false);
  useEffect(() => {
    if (!isConnecting) return;
    const timer = setTimeout(() => setOverdue(true), UNREACHABLE_AFTER_MS);
    return () => {
      clearTimeout(timer);
      setOverdue(false);
    };
  }, [isConnecting]);
  if (!isOnline) return "offline";
  return isConnecting && isOverdue ? "unreachable" : undefined;
}
