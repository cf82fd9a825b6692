/** The banks whose cards have a picture of their own, with the legal names under which their cards are issued. */
const CARD_ISSUERS = [
  {
    id: "amex",
    displayName: "American Express",
    names: [
      "Amex",
      "American Express National Bank",
      "American Express Centurion Bank",
      "American Express Bank FSB",
      "American Express US Consumer",
      "American Express US CARS",
      "American Express Company",
      "American Express Company US",
      "American Express US",
    ],
  },
  {
    id: "chase",
    displayName: "Chase",
    names: [
      "JPMorgan Chase Bank NA",
      "JPMorgan Chase Bank National Association",
      "Chase Bank USA NA",
      "Chase Bank",
      "JPMorgan Chase Bank N.A. - Debit",
      "JPMorgan Chase Bank N.A. - Commercial",
      "JPMorgan Chase Bank, N.A. - Prepaid Debit",
      "JPMorgan Chase & Co.",
    ],
  },
  {
    id: "capital-one",
    displayName: "Capital One",
    names: [
      "Capital One NA",
      "Capital One National Association",
      "Capital One Bank USA NA",
      "Capital One Bank (USA), National Association",
      "Cabela's Club / Capital One",
    ],
  },
  {
    id: "citi",
    displayName: "Citi",
    names: [
      "Citibank",
      "Citibank NA",
      "Citibank National Association",
      "Citibank South Dakota NA",
      "Citicards",
      "Citibank, National Association - Consumer",
      "Citi Commercial",
      "Citibank, N.A.- Costco",
      "Citibank USA, N.A.",
    ],
  },
  {
    id: "bank-of-america",
    displayName: "Bank of America",
    names: [
      "Bank of America NA",
      "Bank of America National Association",
      "Bank of America - Consumer Credit",
      "Bank of America - Commercial Credit",
      "Bank of America, N.A. - Merrill Lynch",
      "Bank of America Corp US",
    ],
  },
  {
    id: "wells-fargo",
    displayName: "Wells Fargo",
    names: [
      "Wells Fargo Bank NA",
      "Wells Fargo Bank National Association",
      "Wells Fargo Bank",
      "Wells Fargo Bank Nevada, N.A.",
      "Wells Fargo Financial National Bank",
    ],
  },
  {
    id: "discover",
    displayName: "Discover",
    names: ["Discover Bank", "Discover Financial Services", "Discover Issuer"],
  },
  {
    id: "us-bank",
    displayName: "U.S. Bank",
    names: [
      "US Bank NA",
      "US Bank National Association",
      "US Bank National Association ND",
      "U.S. Bank National Association-Credit",
      "U.S. Bank N.A. ND",
    ],
  },
] as const;

export type CardIssuer = (typeof CARD_ISSUERS)[number];

const ISSUERS_BY_NAME = new Map(
  CARD_ISSUERS.flatMap((issuer) =>
    [issuer.displayName, issuer.id, ...issuer.names].map((name) => [normalizeIssuerName(name), issuer]),
  ),
);

/** Only of American cards: a bank abroad may carry the same name. */
export function matchCardIssuer(issuerName = "", countryCode = ""): CardIssuer | undefined {
  if (countryCode.trim().toUpperCase() !== "US") return undefined;
  return ISSUERS_BY_NAME.get(normalizeIssuerName(issuerName));
}

/** Case, blanks and punctuation differ from one source to the next. */
export function normalizeIssuerName(name: string): string {
  return name.toLowerCase().replace(/[^\p{L}\p{N}]/gu, "");
}
