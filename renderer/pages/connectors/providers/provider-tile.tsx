/*
 * Chooses the picture for a provider or for a single account. The brand is worked out from the
 * accounts passed in, so an account's tile, which passes just its own, can differ from that of the
 * whole provider.
 */
import type { ConnectorAccount } from "@/renderer/connectors/connector-account";
import { type ProviderKey, providerBrand } from "@/renderer/pages/connectors/connector-catalogue";
import { BrandTile, ConnectorIconTile } from "@/renderer/pages/connectors/parts/connector-tiles";

type Props = Readonly<{ provider: ProviderKey; accounts: readonly ConnectorAccount[] }>;

export function ProviderTile({ provider, accounts }: Props) {
  return <BrandTile brand={providerBrand(provider, accounts)} />;
}

/** An account may have a logo of its own, as a bank's has. */
export function ProviderAccountTile({
  provider,
  account,
}: Readonly<{ provider: ProviderKey; account: ConnectorAccount }>) {
  // If this logo fails to load, the tile shows the general connector icon, not the provider's
  // brand.
  if (account.logo) return <ConnectorIconTile iconUrl={account.logo} />;
  return <ProviderTile provider={provider} accounts={[account]} />;
}
