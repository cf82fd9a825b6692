// What is fixed about where the service lives. What a build chooses (its API, identity projects and keys) is in
// `build-variables.ts`.

/** The service's main domain: links that people share, public profiles, and the relying party of passkeys. */
export const WEB_DOMAIN = "vesk.example";
export const WEBSITE_HOST = "www.vesk.example";
export const TERMS_URL = `https://${WEBSITE_HOST}/terms`;
export const PRIVACY_POLICY_URL = `https://${WEBSITE_HOST}/privacy`;
/** The same client in a browser. */
export const WEB_APP_HOST = "app.vesk.example";
export const API_DOMAIN = "api.vesk.example";
/** Where new versions of the client and their installers are published. */
export const UPDATE_ORIGIN = "https://updates.vesk.example";

/** The identity service: one host signs people in, the other renews their tokens. */
export const IDENTITY_SIGN_IN_ORIGIN = "https://identitytoolkit.googleapis.com";
export const IDENTITY_TOKEN_ORIGIN = "https://securetoken.googleapis.com";

/** Pictures and clips come from any host of the media network, as a source of a content-security policy. */
export const MEDIA_CDN_ORIGIN = "https://*.vesk-media.example";

/** The outside service that people choose GIFs from, and where its clips lie. */
export const GIF_SERVICE_ORIGIN = "https://api.klipy.com";
export const GIF_MEDIA_ORIGIN = "https://static.klipy.com";

export const YOUTUBE_PLAYER_ORIGIN = "https://www.youtube-nocookie.com";
/** The players that a link card may embed. */
export const LINK_PLAYER_ORIGINS: readonly string[] = [YOUTUBE_PLAYER_ORIGIN, "https://open.spotify.com"];

export const DESKTOP_APP_ID = "example.vesk.desktop";
/** A package that is made to try the client has its own, or its installer would remove the real one. */
export const CHECKOUT_APP_ID = `${DESKTOP_APP_ID}.local`;
/** Also the scheme of the links that the service hands to an installed client. */
export const PHONE_APP_ID = "example.vesk.phone";

/** The scheme and host from which a packaged client's pages load. */
export const APP_SCHEME = "vesk";
export const APP_PAGES_URL = `${APP_SCHEME}://app/`;
