import { hasCredentials } from "@/packages/app-config/has-credentials";

// Judged as written: the address parser skips blanks and control characters that would hide another scheme.
const LINK = /^(?:https?:\/\/|mailto:|tel:)\P{Cc}+$/iu;

/** Whether an address from outside may be a link. The app's own links are web links. */
export function isChatLink(href: string): boolean {
  const url = LINK.test(href) ? URL.parse(href) : null;
  return url !== null && !hasCredentials(url);
}
