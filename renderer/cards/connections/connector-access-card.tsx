import { hasAccessRequest } from "@/renderer/access/access-requests";
import type { ConnectorProvider } from "@/renderer/connectors/connector-providers";
import type { ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import { ToolInvocationStatus } from "@/renderer/transcript/tools/tool-invocation-status";
import { ConnectionOfferCard } from "./connection-offer-card";
import type { ConnectorCardServices } from "./connector-card-services";
import { SourceShareCard } from "./source-share-card";

type Props = ToolCardProps &
  Readonly<{
    services: ConnectorCardServices;
    provider: ConnectorProvider;
    /** Whose accounts can answer a request for the provider's. */
    shared: readonly ConnectorProvider[];
  }>;

export function ConnectorAccessCard({ shared, ...props }: Props) {
  const { invocation } = props.state;
  if (hasAccessRequest(invocation.result?.content)) return <SourceShareCard {...props} shared={shared} />;
  if (props.provider === "finance") return <ToolInvocationStatus invocation={invocation} />;
  return <ConnectionOfferCard {...props} />;
}
