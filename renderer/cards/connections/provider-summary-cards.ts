import { hasBrandLogo } from "@/renderer/brands/brand-logos";
import { cardOnDemand } from "@/renderer/cards/kit/card-on-demand";
import { CONNECTOR_PROVIDERS } from "@/renderer/connectors/connector-providers";
import type { ToolCardEntry } from "@/renderer/transcript/tools/tool-card";
import { providerSummaryText } from "./provider-summary-text";

/** What the assistant did with an account at another service: a card for each one that has a logo. */
export const providerSummaryCards: readonly ToolCardEntry[] = CONNECTOR_PROVIDERS.flatMap((provider) => {
  if (!hasBrandLogo(provider)) return [];
  const entry: ToolCardEntry = {
    toolNames: [`use_${provider}`],
    Card: cardOnDemand(() => import("./provider-summary-card"), "ProviderSummaryCard", { provider }),
    showsContent: (invocation) =>
      invocation.phase === "succeeded" && providerSummaryText(invocation) !== undefined,
  };
  return [entry];
});
