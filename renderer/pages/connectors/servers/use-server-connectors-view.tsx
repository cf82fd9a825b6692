/*
 * Sorts the server's connectors into the groups the layout draws and builds the page of the one
 * that is open. The filter decides which entries reach the groups, while the open page and failure
 * notices are looked up in the unfiltered list. Connecting and disconnecting go through one shared
 * `connects` object, which the page's buttons also call.
 */
import { type ReactNode, useState } from "react";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { failureText } from "@/renderer/pages/connectors/connector-activity";
import type { ConnectorFilterValue } from "@/renderer/pages/connectors/connector-catalogue";
import {
  passesUncategorized,
  type ServerConnectorLists,
} from "@/renderer/pages/connectors/layout-connectors";
import { ServerConnectorPage } from "./server-connector-page";
import type { ServerConnectors } from "./server-connectors";
import { type ServerConnectorConnects, useServerConnectorConnects } from "./use-server-connector-connects";

type ServerConnectorsView = ServerConnectorLists &
  Readonly<{
    connects: ServerConnectorConnects;
    /** The open connector's page. */
    pane: ReactNode;
    open(id: string | undefined): void;
  }>;

export function useServerConnectorsView(
  servers: ServerConnectors | undefined,
  filter: ConnectorFilterValue,
): ServerConnectorsView {
  const tellUnseen = useUnseenFailure();
  const [openId, open] = useState<string>();
  const all = servers?.connectors ?? [];
  const connects = useServerConnectorConnects(servers, (of, failure) => {
    const title = all.find(({ id }) => id === of)?.title;
    // A failure whose connector has left the list has no title to name it by, so it is dropped.
    // With "b" open, a failure of "a" has no place on screen and `hasNoPlace` is true.
    if (title) tellUnseen({ message: failureText(failure, title), hasNoPlace: of !== openId });
  });
  const shown = passesUncategorized(filter) ? all : [];
  // Searched in `all`, so changing the filter doesn't close an open page, but a connector that
  // leaves the list takes its page with it.
  const connector = all.find(({ id }) => id === openId);

  return {
    add: shown.find(({ kind }) => kind === "mcp_add"),
    hosted: shown.filter(({ kind }) => kind === "mcp_server"),
    rows: shown.filter(({ kind }) => kind !== "mcp_add" && kind !== "mcp_server"),
    connects,
    open,
    pane: connector && (
      <ServerConnectorPage
        connector={connector}
        activity={connects.activity(connector.id)}
        onConnect={() => connects.connect(connector.id)}
        onCancel={connects.cancel}
        onDisconnect={(account) => connects.disconnect(connector.id, account)}
        onBack={() => open(undefined)}
      />
    ),
  };
}
