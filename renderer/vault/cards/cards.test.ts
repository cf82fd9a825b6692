/*
 * Checks how a payment card is recognised and named. The tables take an issuer from a bank's name
 * and country and a network from leading digits, then the artwork and hint that follow from the
 * two. The last test follows a number as it is typed, then reads the same facts from a stored
 * wallet item.
 */
import { expect, test } from "vitest";
import type { WalletItem } from "@/renderer/vault/items/wallet-item";
import { cardArtFor } from "./card-art";
import { matchCardIssuer } from "./card-issuers";
import {
  type CardMetadata,
  cardHint,
  cardMetadataOfItem,
  cardNetworkOfNumber,
  cardNickname,
  typedCardMetadata,
} from "./card-metadata";

/**
 * The country code has spaces and small letters, so cases built on it also need the code to be
 * tidied before it is compared.
 */
const CHASE = { issuerName: "JPMORGAN CHASE BANK, N.A.", countryCode: " us " };

// A bank's name counts only together with its country: a Chase name under GB has no issuer. A name
// that is only a dash must match nothing.
test.each([
  ["JPMORGAN CHASE BANK, N.A.", "US", "chase"],
  ["JPMorgan Chase Bank NA", "GB", undefined],
  ["Wells Fargo Bank, N.A.", "us", "wells-fargo"],
  ["wellsfargo", "US", "wells-fargo"],
  ["Cabela’s Club / Capital One", "US", "capital-one"],
  ["Harbour Savings", "US", undefined],
  ["—", "US", undefined],
])("a card of %s in %s is by %s", (name, country, id) => {
  expect(matchCardIssuer(name, country)?.id).toBe(id);
});

// The rows sit on the edges of the ranges: 2221 to 2720 is Mastercard, with 2220 and 2721 just
// outside. “272” stays open because the next digit decides it.
test.each([
  ["4", "visa"],
  ["34", "amex"],
  ["37 82", "amex"],
  ["50", undefined],
  ["51", "mastercard"],
  ["2220", undefined],
  ["2221 0", "mastercard"],
  ["2720", "mastercard"],
  ["2721", undefined],
  ["272", undefined],
  ["6011", "discover"],
  ["643", undefined],
  ["644", "discover"],
  ["65", "discover"],
])("a number that begins with %s is of %s", (digits, network) => {
  expect(cardNetworkOfNumber(digits)).toBe(network);
});

// Chase has its own overlay for Visa and falls back to the general one for Mastercard. An Amex
// card by Amex needs no overlay, and its hint doesn't say the network twice. Without a country the
// issuer is dropped but the network stays.
test.each<[CardMetadata, string, string | undefined, string | undefined]>([
  [{ ...CHASE, network: "visa" }, "chase-base", "chase-visa", "Chase · Visa"],
  [{ ...CHASE, network: "mastercard" }, "chase-base", "network-mastercard", "Chase · Mastercard"],
  [{ ...CHASE, network: "store" }, "chase-base", undefined, "Chase"],
  [{ issuerName: "Amex", countryCode: "US", network: "amex" }, "amex-base", undefined, "American Express"],
  [{ issuerName: "Citi", countryCode: "US", network: "amex" }, "citi-base", "network-amex", "Citi · Amex"],
  [{ issuerName: "Chase", network: "visa" }, "default-base", "network-visa", "Visa"],
  [{ network: "toString" }, "default-base", undefined, undefined],
])("%j shows as %s with %s, and reads %s", (card, base, overlay, hint) => {
  expect(cardArtFor(card)).toEqual({ base, overlay });
  expect(cardHint(card)).toBe(hint);
});

test("a card names itself as its number is typed", () => {
  const nameFor = (typed: string, found?: CardMetadata) =>
    cardNickname(typedCardMetadata(typed, found) ?? {}, typed);
  // Eleven digits show only the network. From the twelfth on, the last four digits typed so far
  // join the name.
  expect(
    ["", "4111 1111 111", "4111 1111 1111", "4111 1111 1111 1234"].map((typed) => nameFor(typed)),
  ).toEqual(["Card", "Visa", "Visa **** 1111", "Visa **** 1234"]);
  expect(nameFor("4111 1111 1111 1111", CHASE)).toBe("Chase **** 1111");

  const field = { type: "text", secured: false, status: "set", identity: false } as const;
  const stored: WalletItem = {
    handle: "card",
    label: "",
    kind: "secure_item",
    fields: [
      { ...field, name: "card_last4", value: "0042", writer: "system" },
      { ...field, name: "card_brand", value: "visa", writer: "system" },
      { ...field, name: "card_issuer", value: "Chase", writer: "user" },
      { ...field, name: "card_country", value: "US", writer: "system" },
    ],
  };
  // Somebody could have typed the issuer.
  expect(cardMetadataOfItem(stored)).toEqual({ issuerName: undefined, countryCode: "US", network: "visa" });
  expect(cardNickname(CHASE, "", stored)).toBe("Chase **** 0042");
  // One typed digit is enough to drop the stored 0042, which belongs to the number being replaced.
  expect(cardNickname(CHASE, "4", stored)).toBe("Chase");
});
