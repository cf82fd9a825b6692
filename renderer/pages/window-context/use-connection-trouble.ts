import { useEffect, useState } from "react";
import type { ConnectionStatus } from "@/renderer/chat/connection/connection";
import { networkStatus } from "@/renderer/platform/page-events";
import type { Observable } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";

/** Longer than a start or a reconnection takes, which nobody needs to hear of. */
const UNREACHABLE_AFTER_MS = 5000;

/** When each connection that isn't live will be overdue. A chat that opens meanwhile says what the banner above it does. */
const overdueAt = new WeakMap<Observable<ConnectionStatus>, number>();

/** Why nothing new arrives: this computer has no network, or the service doesn't answer. */
export function useConnectionTrouble(
  connection: Observable<ConnectionStatus>,
): "offline" | "unreachable" | undefined {
  const isOnline = useStore(networkStatus);
  const isConnecting = useStore(connection) !== "live" && isOnline;
  const [isOverdue, setOverdue] = useState(
    () => performance.now() >= (overdueAt.get(connection) ?? Infinity),
  );
  useEffect(() => {
    if (!isConnecting) {
      overdueAt.delete(connection);
      return;
    }
    const at = overdueAt.get(connection) ?? performance.now() + UNREACHABLE_AFTER_MS;
    overdueAt.set(connection, at);
    const timer = setTimeout(() => setOverdue(true), at - performance.now());
    return () => {
      clearTimeout(timer);
      setOverdue(false);
    };
  }, [connection, isConnecting]);
  if (!isOnline) return "offline";
  return isConnecting && isOverdue ? "unreachable" : undefined;
}
