import { type CardIssuer, matchCardIssuer } from "./card-issuers";
import { type CardMetadata, type CardNetwork, isCardNetwork, issuerIsCardNetwork } from "./card-metadata";

/** The names of the pictures that a card is put together from: a design, and over it the network's mark. */
export type CardArt = Readonly<{
  base: `${CardIssuer["id"] | "default"}-base`;
  /** Chase has the mark in another place. */
  overlay?: `network-${CardNetwork}` | "chase-visa";
}>;

export function cardArtFor({ issuerName, countryCode, network }: CardMetadata): CardArt {
  const issuer = matchCardIssuer(issuerName, countryCode);
  const base = `${issuer?.id ?? "default"}-base` as const;
  if (!isCardNetwork(network) || issuerIsCardNetwork(issuer, network)) return { base };
  const isChaseVisa = issuer?.id === "chase" && network === "visa";
  return { base, overlay: isChaseVisa ? "chase-visa" : `network-${network}` };
}
