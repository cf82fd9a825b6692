/*
 * Brings the connector routes together over one shared set of connections. Accounts, setups and
 * servers add to it or read from it, so what one route connects shows at once in the others. The
 * set has to exist before those parts are added, and the list of connectors is built from the
 * functions that two of them return. At the end the ready account gets connections to start with.
 */
import type { ChatRoutes } from "@/stand-ins/service/chat/chat-routes";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import type { Routes } from "@/stand-ins/service/routes";
import { type Connections, createConnections, namedScope } from "./connections";
import { addConnectorSetups } from "./connector-setups";
import { addOutsideDocuments } from "./outside-documents";
import { addProviderAccounts, googleAccount } from "./provider-accounts";
import { addServerConnectors } from "./server-connectors";

/** People's outside accounts, and everything else that the assistant reaches for them online. */
export function addConnectors(routes: Routes, chatRoutes: ChatRoutes, state: ChatState): Connections {
  const { signedIn } = chatRoutes;
  const { accounts, clock } = state;
  const connections = createConnections(state);
  // The function now is handed on without its clock, so it must work without this.
  const needs = { routes, chatRoutes, accounts, connections, now: clock.now };
  addProviderAccounts(needs);
  addOutsideDocuments(chatRoutes, connections);
  const setupsIn = addConnectorSetups(needs);
  const serversIn = addServerConnectors(needs);

  // Both lists are made anew for each request, because they depend on the thread's scope.
  signedIn("GET api/v1/connectors", (request) => {
    const scope = connections.scopeOf(request.account, request.query.get("thread_id"));
    return { ...namedScope(request), connectors: [...setupsIn(scope), ...serversIn(scope)] };
  });

  signedIn("GET api/v1/me/device-sources", ({ account }) => ({
    connected: account === accounts.ready ? ["photos", "health"] : [],
  }));

  // Without a thread the workspace is undefined, which is the scope of the person's own chats.
  const own = connections.scopeOf(accounts.ready);
  connections.add(own, "gmail", googleAccount("gmail", "robin@example.com"));
  // A second mailbox beside the first, as their handles differ. Reading it is refused with 409
  // until it is connected again.
  connections.add(own, "gmail", {
    ...googleAccount("gmail", "studio@example.com"),
    status: "reconnect_required",
  });
  connections.add(own, "drive", googleAccount("drive", "robin@example.com"));
  // Neither of these accounts has an email address, so the handle alone tells them apart.
  const byName = { email: "", permissions: ["read"], status: "connected" } as const;
  connections.add(own, "slack", { ...byName, handle: "fern-studio", label: "Fern Studio" });
  connections.add(own, "notion", { ...byName, handle: "notion-robin", label: "Robin Ellery" });
  return connections;
}
