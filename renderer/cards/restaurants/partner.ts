const PARTNER = "https://www.opentable.com";

export const PARTNER_TERMS_URL = `${PARTNER}/legal/terms-and-conditions`;
export const PARTNER_PRIVACY_URL = `${PARTNER}/legal/privacy-policy`;

export function mapsSearchUrl(name: string, address: string): string {
  const query = new URLSearchParams({ api: "1", query: `${name} ${address}` });
  return `https://www.google.com/maps/search/?${query}`;
}
