import { useQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import { connectorServersQuery } from "@/renderer/connectors/connector-queries";
import { type ConnectorSession, connectorServices } from "@/renderer/connectors/connector-services";
import { mergeSetupCatalogue, type SetupConnector } from "./setup-catalogue";

export type SetupCatalogue = Readonly<{
  catalog: readonly SetupConnector[];
  /** The service couldn't say what else can be used. */
  failed: boolean;
  retry(): void;
}>;

const NONE: readonly never[] = [];

/** What a workspace can be set up with. Until the service has answered, that is what every workspace has. */
export function useSetupCatalogue(session: ConnectorSession): SetupCatalogue {
  const {
    data = NONE,
    isLoadingError,
    refetch,
  } = useQuery(connectorServersQuery(connectorServices(session).server));
  const catalog = useMemo(() => mergeSetupCatalogue(data), [data]);
  return { catalog, failed: isLoadingError, retry: () => void refetch() };
}
