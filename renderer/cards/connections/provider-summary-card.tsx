/*
 * Shows the trimmed summary of a tool's result in a compact card that carries the provider's title
 * and logo.
 */
import { BrandLogo } from "@/renderer/brands/brand-logo";
import type { BrandId } from "@/renderer/brands/brand-logos";
import { CompactToolCard } from "@/renderer/cards/kit/compact-tool-card";
import { ToolCardText } from "@/renderer/cards/kit/tool-card-text";
import type { ConnectorProvider } from "@/renderer/connectors/connector-providers";
import { providerTitle } from "@/renderer/connectors/provider-title";
import type { ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import { providerSummaryText } from "./provider-summary-text";

/**
 * The value has to be both, since it gives the title and picks the logo.
 */
type Props = ToolCardProps & Readonly<{ provider: BrandId & ConnectorProvider }>;

export function ProviderSummaryCard({ provider, state }: Props) {
  const summary = providerSummaryText(state.invocation);
  // The entry in providerSummaryCards reads the same text but also wants a succeeded phase, while
  // this check goes by the text alone.
  if (!summary) return null;
  return (
    <CompactToolCard title={providerTitle(provider)} icon={<BrandLogo brand={provider} size={20} />}>
      <ToolCardText ownDirection>{summary}</ToolCardText>
    </CompactToolCard>
  );
}
