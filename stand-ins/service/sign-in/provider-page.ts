/*
 * Plays the page where a person agrees to sign in with a provider. Opening one stores a consent
 * under a new random state and returns the page's address together with the state and code, which
 * the caller keeps for comparison. The page route finds the consent by its state and links back to
 * the client with the code, or with an error on cancel.
 */
import { randomUUID } from "node:crypto";
import { desktopCallbackHosts, desktopCallbackScheme } from "@/packages/desktop-contract/provider-sign-in";
import type { Account } from "@/stand-ins/service/accounts";
import { outsideAddress, outsidePage } from "@/stand-ins/service/outside-page";
import { type Routes, refuse, type ServiceRequest } from "@/stand-ins/service/routes";

export type Provider = "google" | "apple";

/** Where a person agrees to sign in. The client comes back from there with the code. */
type ProviderPage = Readonly<{ url: string; state: string; code: string }>;

export type ProviderPages = Readonly<{
  open(provider: Provider, account: Account): ProviderPage;
}>;

type Consent = Readonly<{ provider: Provider; person: string; state: string; code: string }>;

const PATH = "o/oauth2/v2/auth";
const PROVIDER_NAMES: Readonly<Record<Provider, string>> = { google: "Google", apple: "Apple" };

export function addProviderPages(routes: Routes): ProviderPages {
  const consents = new Map<string, Consent>();
  // A missing or unknown state is refused with 410 before a page is built.
  routes.on(`GET provider/${PATH}`, (request) => {
    const { provider, person, state, code } =
      consents.get(request.query.get("state") ?? "") ?? refuse(410, "authentication_expired");
    return outsidePage({
      title: `Sign in with ${PROVIDER_NAMES[provider]}`,
      links: [
        { label: `Continue as ${person}`, href: callbackLink(request, "google", { code, state }) },
        { label: "Cancel", href: callbackLink(request, "google", { error: "access_denied", state }) },
      ],
    });
  });
  return {
    open(provider, { display_name, username }) {
      const consent = {
        provider,
        person: display_name ?? username,
        state: randomUUID(),
        code: randomUUID(),
      };
      consents.set(consent.state, consent);
      return { ...consent, url: outsideAddress(PATH, { state: consent.state }) };
    },
  };
}

/** A provider's answer, as the service hands it on to the client. A page in a browser has given its address along. */
export function callbackLink(
  { query }: ServiceRequest,
  provider: keyof typeof desktopCallbackHosts,
  answer: Record<string, string>,
): string {
  // With `client` set to X, a code leads to X/gmail-auth-result?code=…&state=…; without it the
  // link uses the desktop's own scheme and the host listed for the provider.
  const page = query.get("client");
  const address = page
    ? `${page}/gmail-auth-result`
    : `${desktopCallbackScheme}://${desktopCallbackHosts[provider]}/`;
  return `${address}?${new URLSearchParams(answer)}`;
}
