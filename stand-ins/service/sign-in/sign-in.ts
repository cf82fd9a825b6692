import * as z from "zod/mini";
import type { Onboarding } from "@/stand-ins/service/account/onboarding";
import type { Accounts } from "@/stand-ins/service/accounts";
import { readFields } from "@/stand-ins/service/read-fields";
import { type Routes, refuse, type ServiceRequest } from "@/stand-ins/service/routes";
import type { Passkeys } from "@/stand-ins/service/security/passkeys";
import { addSignInAttempts } from "./attempts";
import { addIdentityService, type IdentityService } from "./identity-service";
import type { ProviderPages } from "./provider-page";

export type SignIn = IdentityService & Readonly<{ offerTester(isOffered: boolean): void }>;

type Needs = Readonly<{
  routes: Routes;
  accounts: Accounts;
  passkeys: Passkeys;
  providerPages: ProviderPages;
  onboarding: Onboarding;
  now(): number;
}>;

const TESTER = { username: "tester", display_name: "Tess Turner", email: "tester@vesk.example" };

/** Every way into an account, and the identity service that keeps a person there. */
export function addSignIn(needs: Needs): SignIn {
  const { routes, accounts } = needs;
  const identity = addIdentityService(needs);
  addSignInAttempts({ ...needs, identity });

  // Shared by both tester routes, which answer 404 until the switch is turned on, and again once
  // it is turned off.
  let isTesterOffered = false;
  const offerTester = (isOffered: boolean) => {
    isTesterOffered = isOffered;
  };
  const offeredTester = () => {
    if (!isTesterOffered) refuse(404, "not_found");
    return TESTER;
  };
  routes.on("GET api/v1/auth/tester", () => ({ email: offeredTester().email }));
  routes.on("POST api/v1/auth/tester", () => {
    const tester = offeredTester();
    // The first sign-in adds the account, and later ones find it by its email, so the tester keeps
    // one account.
    const account = accounts.byEmail(tester.email) ?? accounts.add(tester);
    return { firebase_custom_token: identity.issueCustomToken(account) };
  });

  routes.on("POST stand-in/tester", (request) =>
    offerTester(readFields(request, { offered: z.boolean() }).offered),
  );
  routes.on("POST stand-in/token-lifetime", (request) => {
    // Whole seconds above 0; other values are refused before the lifetime changes.
    identity.setTokenLifetime(readFields(request, { seconds: z.int().check(z.positive()) }).seconds);
  });
  routes.on("POST stand-in/expire-tokens", (request) => accounts.expireTokens(namedAccount(request)));
  routes.on("POST stand-in/reject-refresh-tokens", (request) =>
    identity.rejectRefreshTokens(namedAccount(request)),
  );

  routes.on("POST stand-in/remove-phone-number", (request) => {
    const { asks_google = false } = readFields(request, { asks_google: z.optional(z.boolean()) });
    accounts.update(namedAccount(request), { phone_number: null, asks_google_for_phone: asks_google });
  });

  return { ...identity, offerTester };

  function namedAccount(request: ServiceRequest) {
    const { phone_number } = readFields(request, { phone_number: z.optional(z.string()) });
    // A missing or empty number means the ready account, but a number that nobody has gets 404
    // instead of falling back to it.
    return phone_number ? (accounts.byPhone(phone_number) ?? refuse(404, "user_not_found")) : accounts.ready;
  }
}
