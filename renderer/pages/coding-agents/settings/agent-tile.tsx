/*
 * Shows the brand's own tile for a known brand and the generic connector tile otherwise.
 */
import type { BrandId } from "@/renderer/brands/brand-logos";
import { BrandTile, ConnectorIconTile } from "@/renderer/pages/connectors/parts/connector-tiles";

export function AgentTile({ brand }: Readonly<{ brand: BrandId | undefined }>) {
  return brand ? <BrandTile brand={brand} /> : <ConnectorIconTile />;
}
