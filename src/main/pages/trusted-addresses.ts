import { hasCredentials } from "@/packages/app-config/has-credentials";
import { isSecureAddress } from "@/packages/app-config/is-secure-address";
import { LINK_PLAYER_ORIGINS } from "@/packages/app-config/service-addresses";
import { oauthConsentHosts } from "@/packages/desktop-contract/provider-sign-in";

const EXTERNAL_SCHEMES = new Set(["https:", "http:", "mailto:", "tel:", "maps:"]);

const BACKEND_SIGN_IN_PATH = /^\/api\/v1\/(?:(?:telegram|whatsapp|mail)-login|auth\/apple)\/[^/]+$/;

/** Whether an address is one of the client's own pages, which all load from `entry`. */
export function isTrustedUrl(candidate: string, entry: string): boolean {
  const url = URL.parse(candidate);
  const own = URL.parse(entry);
  // Origins can't be compared: the app's own scheme has none outside the page engine.
  return !!url && !!own && url.protocol === own.protocol && url.host === own.host && !hasCredentials(url);
}

/** Whether an address may be handed to the system, which opens it in the application that handles it. */
export function isExternalLinkUrl(candidate: string): boolean {
  const url = URL.parse(candidate);
  return !!url && EXTERNAL_SCHEMES.has(url.protocol);
}

/** Whether an address is a page on which the person signs in: a provider's, or one of the service's own. */
export function isSignInPage(candidate: string, apiBaseUrl: string): boolean {
  const url = URL.parse(candidate);
  if (url?.protocol !== "https:" || hasCredentials(url)) return false;
  if (oauthConsentHosts.includes(url.host)) return true;
  return url.origin === URL.parse(apiBaseUrl)?.origin && BACKEND_SIGN_IN_PATH.test(url.pathname);
}

/** Whether an address may be the page of a hosted app. */
export function isFrameUrl(candidate: string): boolean {
  const url = URL.parse(candidate);
  return !!url && !hasCredentials(url) && isSecureAddress(url);
}

export function isLinkPlayerUrl(candidate: string): boolean {
  const url = URL.parse(candidate);
  return !!url && LINK_PLAYER_ORIGINS.includes(url.origin);
}
