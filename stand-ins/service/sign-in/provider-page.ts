import { randomUUID } from "node:crypto";
import { desktopCallbackHosts, desktopCallbackScheme } from "@/packages/desktop-contract/provider-sign-in";
import type { Account } from "@/stand-ins/service/accounts";
import { type Routes, refuse, ServiceFile } from "@/stand-ins/service/routes";

export type Provider = "google" | "apple";

/** Where a person agrees to sign in. The client comes back from there with the code. */
export type ProviderPage = Readonly<{ url: string; state: string; code: string }>;

export type ProviderPages = Readonly<{
  open(provider: Provider, account: Account): ProviderPage;
}>;

type Consent = Readonly<{ provider: Provider; person: string; state: string; code: string }>;

export function addProviderPages(routes: Routes): ProviderPages {
  const consents = new Map<string, Consent>();
  // The desktop stand-in maps the provider's host to `provider/`.
  routes.on("GET provider/o/oauth2/v2/auth", ({ query }) =>
    providerPage(consents.get(query.get("state") ?? "") ?? refuse(410, "authentication_expired")),
  );
  return {
    open(provider, { display_name, username }) {
      const consent = {
        provider,
        person: display_name ?? username,
        state: randomUUID(),
        code: randomUUID(),
      };
      consents.set(consent.state, consent);
      return { ...consent, url: providerAddress(consent.state) };
    },
  };
}

/**
 * The real service shows Apple's sign-in on its own origin. The client opens that only over https, which the
 * stand-in lacks, so both providers share Google's address here.
 */
function providerAddress(state: string): string {
  return `https://accounts.google.com/o/oauth2/v2/auth?${new URLSearchParams({ state })}`;
}

const PROVIDER_NAMES: Readonly<Record<Provider, string>> = { google: "Google", apple: "Apple" };

/** Asks the person for consent. Either answer is a link back to the client. */
function providerPage({ provider, person, state, code }: Consent): ServiceFile {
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
