/*
 * Picks the card by the tool's result first: an access request gets the share card even for
 * finance, which otherwise shows a plain status, while other providers get the connection offer.
 */
import { hasAccessRequest } from "@/renderer/access/access-requests";
import { ToolInvocationStatus } from "@/renderer/transcript/tools/tool-invocation-status";
import { ConnectionOfferCard } from "./connection-offer-card";
import { SourceShareCard, type SourceShareProps } from "./source-share-card";

export function ConnectorAccessCard(props: SourceShareProps) {
  const { invocation } = props.state;
  if (hasAccessRequest(invocation.result?.content)) return <SourceShareCard {...props} />;
  if (props.provider === "finance") return <ToolInvocationStatus invocation={invocation} />;
  return <ConnectionOfferCard {...props} />;
}
