import { useQuery } from "@tanstack/react-query";
import { phoneSourcesQuery } from "@/renderer/connectors/connector-queries";
import { connectorServices } from "@/renderer/connectors/connector-services";
import { useOptionalStore } from "@/renderer/platform/state/use-store";
import type { ThreadAccess } from "./use-thread-access-controller";

/** The names of what the account shares of its devices. Nothing until that is known. */
export function useSharedDevices(session: ThreadAccess["session"]): ReadonlySet<string> | undefined {
  const { data } = useQuery(phoneSourcesQuery(connectorServices(session).phoneSources));
  const ownSources = useOptionalStore(useOptionalStore(session.device)?.sources);
  // A Mac shares its contacts itself.
  return ownSources?.contacts?.connected ? new Set(data).add("contacts") : data;
}
