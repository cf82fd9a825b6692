/*
 * Reduces the candidates of a card lookup to the facts they share, so that digits used by several
 * banks claim no issuer.
 */
import type { CardLookupCandidate } from "@/renderer/vault/store/wallet-wire";
import { normalizeIssuerName } from "./card-issuers";
import type { CardMetadata } from "./card-metadata";

/** What holds for every card that the service knows under a number's first digits. */
export function commonCardMetadata(candidates: readonly CardLookupCandidate[]): CardMetadata | undefined {
  const [first] = candidates;
  if (!first) return undefined;
  const agreeOn = (read: (card: CardLookupCandidate) => string | undefined) =>
    new Set(candidates.map(read)).size === 1;
  // Name and country are kept or dropped together. A missing country counts as empty text, so it
  // disagrees with “US”.
  const haveOneIssuer =
    agreeOn(({ issuerName = "" }) => normalizeIssuerName(issuerName)) &&
    agreeOn(({ countryCode = "" }) => countryCode.toUpperCase());
  return {
    ...(haveOneIssuer && { issuerName: first.issuerName, countryCode: first.countryCode }),
    network: agreeOn(({ network }) => network) ? first.network : undefined,
  };
}
