import { desktopCallbackHosts, desktopCallbackScheme } from "@/packages/desktop-contract/provider-sign-in";
import { ServiceFile } from "@/stand-ins/service/routes";

export type Provider = "google" | "apple";

/** The desktop stand-in maps the provider's host to `provider/`. */
export const PROVIDER_PAGE_ROUTE = "GET provider/o/oauth2/v2/auth";

/**
 * The real service shows Apple's sign-in on its own origin. The client opens that only over https, which the
 * stand-in lacks, so both providers share Google's address here.
 */
export function providerAddress(state: string): string {
  return `https://accounts.google.com/o/oauth2/v2/auth?${new URLSearchParams({ state })}`;
}

type Consent = Readonly<{ provider: Provider; person: string; state: string; code: string }>;

const PROVIDER_NAMES: Readonly<Record<Provider, string>> = { google: "Google", apple: "Apple" };

/** Asks the person for consent. Either answer is a link back to the client. */
export function providerPage({ provider, person, state, code }: Consent): ServiceFile {
  const title = `Sign in with ${PROVIDER_NAMES[provider]}`;
  return new ServiceFile(
    "text/html; charset=utf-8",
    `<!doctype html>
<html lang="en">
<title>${title}</title>
<style>
  html { color-scheme: light dark; font: 15px/1.5 system-ui, sans-serif; text-align: center }
  main { display: grid; gap: 12px; max-width: 320px; margin: 20vh auto 0 }
  h1, p { margin: 0 }
  a { padding: 10px; border: 1px solid GrayText; border-radius: 10px; color: inherit; text-decoration: none }
</style>
<main>
  <h1>${title}</h1>
  <p>This page of the service stand-in takes the provider’s place.</p>
  <a href="${escapeHtml(callback({ code, state }))}">Continue as ${escapeHtml(person)}</a>
  <a href="${escapeHtml(callback({ error: "access_denied", state }))}">Cancel</a>
</main>
</html>`,
  );
}

function callback(answer: Record<string, string>): string {
  return `${desktopCallbackScheme}://${desktopCallbackHosts.google}/?${new URLSearchParams(answer)}`;
}

function escapeHtml(text: string): string {
  return text.replace(/[&<>"]/g, (character) => `&#${character.charCodeAt(0)};`);
}
