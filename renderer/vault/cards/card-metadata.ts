import type { WalletFill } from "@/renderer/chat/model/receipts";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { type WalletItem, walletItemField } from "@/renderer/vault/items/wallet-item";
import { type CardIssuer, matchCardIssuer } from "./card-issuers";

/** What is known of a payment card. */
export type CardMetadata = Readonly<{
  /** As the service has it. */
  issuerName?: string;
  /** Of the country where it was issued. */
  countryCode?: string;
  /** One of the card networks, or another that this build doesn't know. */
  network?: string;
}>;

export type CardNetwork = keyof typeof CARD_NETWORK_NAMES;

const CARD_NETWORK_NAMES = { visa: "Visa", amex: "Amex", mastercard: "Mastercard", discover: "Discover" };
const MAX_NICKNAME_LENGTH = 60;

/** Only what the service found out itself says who issued a card. */
export function cardMetadataOfItem(item: WalletItem): CardMetadata {
  const found = { fields: item.fields.filter(({ writer }) => writer === "system") };
  return {
    issuerName: walletItemField(found, "card_issuer"),
    countryCode: walletItemField(found, "card_country"),
    network: walletItemField(item, "card_brand"),
  };
}

/** Of the number that is being typed, with what the service knows of such numbers. */
export function typedCardMetadata(typed: string, lookedUp?: CardMetadata): CardMetadata | undefined {
  if (!/\d/.test(typed)) return undefined;
  return { ...lookedUp, network: lookedUp?.network ?? cardNetworkOfNumber(typed) };
}

/** Of a card that has just been saved, or was saved on another device. */
export function receiptCardMetadata(
  savedItem: WalletItem | undefined,
  receipt: Pick<WalletFill, "card_brand"> | undefined,
): CardMetadata {
  return savedItem ? cardMetadataOfItem(savedItem) : { network: receipt?.card_brand };
}

export function cardNetworkOfNumber(text: string): CardNetwork | undefined {
  const digits = text.replace(/\D/g, "");
  const start = Number(digits.slice(0, 4));
  if (/^4/.test(digits)) return "visa";
  if (/^3[47]/.test(digits)) return "amex";
  if (/^5[1-5]/.test(digits) || (start >= 2221 && start <= 2720)) return "mastercard";
  return /^(?:6011|65|64[4-9])/.test(digits) ? "discover" : undefined;
}

/** The name that a card gets while its owner hasn't chosen one. */
export function cardNickname(card: CardMetadata, typed: string, storedItem?: WalletItem): string {
  const issuer = matchCardIssuer(card.issuerName, card.countryCode)?.displayName;
  const name = issuer ?? cardNetworkName(card.network) ?? rendererCopy["vault.card"];
  const digits = typed.replace(/\D/g, "");
  const stored = (!digits && storedItem && walletItemField(storedItem, "card_last4")) || "";
  const lastFour = digits.length >= 12 ? digits.slice(-4) : /^\d{4}$/.exec(stored)?.[0];
  const suffix = lastFour ? ` **** ${lastFour}` : "";
  return name.slice(0, MAX_NICKNAME_LENGTH - suffix.length) + suffix;
}

/** Tells under a card's number whose card it is. */
export function cardHint({ issuerName, countryCode, network }: CardMetadata): string | undefined {
  const issuer = matchCardIssuer(issuerName, countryCode);
  const networkName = issuerIsCardNetwork(issuer, network) ? undefined : cardNetworkName(network);
  return [issuer?.displayName, networkName].filter(Boolean).join(" · ") || undefined;
}

/** Two networks issue cards themselves, which then carry one mark. */
export function issuerIsCardNetwork(issuer: CardIssuer | undefined, network: string | undefined): boolean {
  return issuer !== undefined && issuer.id === network;
}

export function isCardNetwork(network: string | undefined): network is CardNetwork {
  return network !== undefined && Object.hasOwn(CARD_NETWORK_NAMES, network);
}

export function cardNetworkName(network: string | undefined): string | undefined {
  return isCardNetwork(network) ? CARD_NETWORK_NAMES[network] : undefined;
}
