import { useQuery } from "@tanstack/react-query";
import { phoneSourcesQuery } from "@/renderer/connectors/connector-queries";
import { connectorServices } from "@/renderer/connectors/connector-services";
import { useOptionalStore } from "@/renderer/platform/state/use-store";
import type { ThreadAccess } from "./use-thread-access-controller";

const NONE: ReadonlySet<string> = new Set();

/** The names of what the account shares of its devices, as far as that can be read. Nothing until then. */
export function useSharedDevices(session: ThreadAccess["session"]): ReadonlySet<string> | undefined {
  const { data, isError } = useQuery(phoneSourcesQuery(connectorServices(session).phoneSources));
  const ownSources = useOptionalStore(useOptionalStore(session.device)?.sources);
  const shared = data ?? (isError ? NONE : undefined);
  // A Mac shares its contacts itself.
  return shared && ownSources?.contacts?.connected ? new Set(shared).add("contacts") : shared;
}
