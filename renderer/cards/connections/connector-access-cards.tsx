import { grantSourceOf } from "@/renderer/access/access-grant";
import { hasAccessRequest } from "@/renderer/access/access-requests";
import { cardOnDemand } from "@/renderer/cards/kit/card-on-demand";
import type { ConnectorProvider } from "@/renderer/connectors/connector-providers";
import type { ToolCardEntry, ToolCardProps, ToolInvocation } from "@/renderer/transcript/tools/tool-card";
import { toolStatusText } from "@/renderer/transcript/tools/tool-invocations";
import { isConnectionOffer } from "./connection-offer";
import type { ConnectorCardServices } from "./connector-card-services";

/**
 * The assistant asks for an account at another service: to be connected, or to be used in this chat. `providers` are
 * those whose accounts this client can connect. The services load with the first card.
 */
export function connectorAccessCards(
  providers: readonly ConnectorProvider[],
  loadServices: () => Promise<ConnectorCardServices>,
): readonly ToolCardEntry[] {
  return providers.map((provider) => ({
    toolNames: [`connect_${provider}`],
    showsContent: (invocation) =>
      hasAccessRequest(invocation.result?.content)
        ? invocation.phase === "succeeded"
        : showsWithoutRequest(provider, invocation),
    Card: cardOnDemand(async () => {
      const [{ ConnectorAccessCard }, services] = await Promise.all([
        import("./connector-access-card"),
        loadServices(),
      ]);
      // The accounts of several providers can be one source.
      const others = providers.filter((each) => each !== provider && grantSourceOf(each) === provider);
      const own = { services, provider, shared: [provider, ...others] };
      const draw = (props: ToolCardProps) => <ConnectorAccessCard {...props} {...own} />;
      return { draw };
    }, "draw"),
  }));
}

/** For banks the assistant has no offer: without a request, a line says how the tool fares. */
function showsWithoutRequest(provider: ConnectorProvider, invocation: ToolInvocation): boolean {
  return provider === "finance" ? toolStatusText(invocation) !== undefined : isConnectionOffer(invocation);
}
