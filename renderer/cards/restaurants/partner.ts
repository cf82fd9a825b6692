/**
 * Holds the partner's legal addresses, which policy texts are matched against.
 */
const PARTNER = "https://www.opentable.com";

export const PARTNER_TERMS_URL = `${PARTNER}/legal/terms-and-conditions`;
export const PARTNER_PRIVACY_URL = `${PARTNER}/legal/privacy-policy`;
