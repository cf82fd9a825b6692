import { LINK_PLAYER_ORIGINS } from "@/packages/app-config/service-addresses";
import { oauthConsentHosts } from "@/packages/desktop-contract/provider-sign-in";

const EXTERNAL_SCHEMES = new Set(["https:", "http:", "mailto:", "tel:", "maps:"]);
const LOOPBACK_HOSTS = new Set(["localhost", "127.0.0.1", "[::1]"]);

const BACKEND_SIGN_IN_PATH = /^\/api\/v1\/(?:(?:telegram|whatsapp|mail)-login|auth\/apple)\/[^/]+$/;

/** Whether an address is one of the client's own pages, which all load from `entry`. */
export function isTrustedUrl(candidate: string, entry: string): boolean {
  const url = parseUrl(candidate);
  const own = parseUrl(entry);
  // Origins can't be compared: the app's own scheme has none outside the page engine.
  return !!url && !!own && url.protocol === own.protocol && url.host === own.host && !hasCredentials(url);
}

/** Whether an address may be handed to the system, which opens it in the application that handles it. */
export function isExternalLinkUrl(candidate: string): boolean {
  const url = parseUrl(candidate);
  return !!url && EXTERNAL_SCHEMES.has(url.protocol);
}

/** Whether an address is a page on which the person signs in: a provider's, or one of the service's own. */
export function isSignInPage(candidate: string, apiBaseUrl: string): boolean {
  const url = parseUrl(candidate);
  if (url?.protocol !== "https:" || hasCredentials(url)) return false;
  if (oauthConsentHosts.includes(url.host)) return true;
  return url.origin === parseUrl(apiBaseUrl)?.origin && BACKEND_SIGN_IN_PATH.test(url.pathname);
}

/** Whether an address may be the page of a hosted app. */
export function isFrameUrl(candidate: string): boolean {
  const url = parseUrl(candidate);
  if (!url || hasCredentials(url)) return false;
  return url.protocol === "https:" || (url.protocol === "http:" && LOOPBACK_HOSTS.has(url.hostname));
}

export function isLinkPlayerUrl(candidate: string): boolean {
  const url = parseUrl(candidate);
  return !!url && LINK_PLAYER_ORIGINS.includes(url.origin);
}

function hasCredentials(url: URL): boolean {
  return url.username !== "" || url.password !== "";
}

function parseUrl(text: string): URL | undefined {
  return URL.canParse(text) ? new URL(text) : undefined;
}
