import { grantSourceOf } from "@/renderer/access/access-grant";
import { hasAccessRequest } from "@/renderer/access/access-requests";
import { cardOnDemand } from "@/renderer/cards/kit/card-on-demand";
import type { ConnectorProvider } from "@/renderer/connectors/connector-providers";
import type { ToolCardEntry, ToolInvocation } from "@/renderer/transcript/tools/tool-card";
import { toolStatusText } from "@/renderer/transcript/tools/tool-invocations";
import { isConnectionOffer } from "./connection-offer";
import type { ConnectorCardServices } from "./connector-card-services";

/** The assistant asks for an account at another service: to be connected, or to be used in this chat. */
export function connectorAccessCards(services: ConnectorCardServices): readonly ToolCardEntry[] {
  const { providers } = services;
  return providers.map((provider) => ({
    toolNames: [`connect_${provider}`],
    showsContent: (invocation) =>
      hasAccessRequest(invocation.result?.content)
        ? invocation.phase === "succeeded"
        : showsWithoutRequest(provider, invocation),
    Card: cardOnDemand(() => import("./connector-access-card"), "ConnectorAccessCard", {
      services,
      provider,
      // The accounts of several providers can be one source.
      shared: [
        provider,
        ...providers.filter((each) => each !== provider && grantSourceOf(each) === provider),
      ],
    }),
  }));
}

/** For banks the assistant has no offer: without a request, a line says how the tool fares. */
function showsWithoutRequest(provider: ConnectorProvider, invocation: ToolInvocation): boolean {
  return provider === "finance" ? toolStatusText(invocation) !== undefined : isConnectionOffer(invocation);
}
