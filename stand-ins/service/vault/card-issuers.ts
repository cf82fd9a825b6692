type Candidate = Readonly<{ issuer_name: string | null; country_code: string | null; network: string }>;

const known = (issuer_name: string, network: string, country_code = "US"): Candidate => ({
  issuer_name,
  country_code,
  network,
});

/** By the leading digits. Two banks share the last range, so six digits don't tell whose card it is. */
const RANGES: Readonly<Record<string, readonly Candidate[]>> = {
  "411111": [known("JPMorgan Chase Bank, N.A.", "visa")],
  "424242": [known("Harbour Savings", "visa", "GB")],
  "555555": [known("CITIBANK N.A.", "mastercard")],
  "378282": [known("American Express US Consumer", "amex")],
  "601111": [known("Discover Bank", "discover")],
  "400000": [known("Wells Fargo Bank, N.A.", "visa"), known("U.S. Bank N.A. ND", "visa")],
};

export function issuersOf(cardNumber: string): readonly Candidate[] {
  return RANGES[cardNumber.slice(0, 6)] ?? [];
}
