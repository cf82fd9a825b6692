import { CardFace } from "./card-face";
import { Engraving } from "./engraving";

/** The vault's art, for screens that know of a card only what is printed on it. */
export const WALLET_ART_COMPONENTS = { Engraving, Card: BrandedCard };

function BrandedCard({ brand, width }: Readonly<{ brand: string; width: number }>) {
  const network = brand.toLowerCase().replace("american express", "amex");
  return <CardFace card={{ network }} width={width} tilts />;
}
