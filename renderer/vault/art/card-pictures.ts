import type { CardArt } from "@/renderer/vault/cards/card-art";

export type CardPicture = CardArt["base"] | NonNullable<CardArt["overlay"]>;

/** The addresses of the pictures, which load when they are first drawn. `npm run art` makes them. */
export const CARD_ART_PICTURES: Readonly<Record<CardPicture, string>> = {
  "amex-base": new URL("./pictures/amex-base.svg?no-inline", import.meta.url).href,
  "bank-of-america-base": new URL("./pictures/bank-of-america-base.svg?no-inline", import.meta.url).href,
  "capital-one-base": new URL("./pictures/capital-one-base.svg?no-inline", import.meta.url).href,
  "chase-base": new URL("./pictures/chase-base.svg?no-inline", import.meta.url).href,
  "citi-base": new URL("./pictures/citi-base.svg?no-inline", import.meta.url).href,
  "default-base": new URL("./pictures/default-base.svg?no-inline", import.meta.url).href,
  "discover-base": new URL("./pictures/discover-base.svg?no-inline", import.meta.url).href,
  "us-bank-base": new URL("./pictures/us-bank-base.svg?no-inline", import.meta.url).href,
  "wells-fargo-base": new URL("./pictures/wells-fargo-base.svg?no-inline", import.meta.url).href,
  "network-amex": new URL("./pictures/network-amex.svg?no-inline", import.meta.url).href,
  "network-discover": new URL("./pictures/network-discover.svg?no-inline", import.meta.url).href,
  "network-mastercard": new URL("./pictures/network-mastercard.svg?no-inline", import.meta.url).href,
  "network-visa": new URL("./pictures/network-visa.svg?no-inline", import.meta.url).href,
  "chase-visa": new URL("./pictures/chase-visa.svg?no-inline", import.meta.url).href,
};
