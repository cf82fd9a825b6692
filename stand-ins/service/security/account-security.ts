/*
 * Wires the routes that guard an account, and makes what they share. One code store serves both
 * the confirmations and the sign-in addresses, while the phone link makes its own and refuses in
 * other words. The confirmation check has to exist before the three groups of routes that call it
 * are added.
 */
import type { Accounts } from "@/stand-ins/service/accounts";
import type { Routes } from "@/stand-ins/service/routes";
import type { IdentityService } from "@/stand-ins/service/sign-in/identity-service";
import type { ProviderPages } from "@/stand-ins/service/sign-in/provider-page";
import { createCodes } from "./codes";
import { addConfirmations } from "./confirmations";
import { addPasskeyRoutes } from "./passkey-routes";
import type { Passkeys } from "./passkeys";
import { addPhoneLink } from "./phone-link";
import { addSignInAddresses } from "./sign-in-addresses";

type Needs = Readonly<{
  routes: Routes;
  accounts: Accounts;
  passkeys: Passkeys;
  providerPages: ProviderPages;
  identity: IdentityService;
  now(): number;
}>;

/** What protects an account, and how its owner changes it. */
export function addAccountSecurity(needs: Needs): void {
  const { routes, accounts, identity, now } = needs;
  // Purposes keep the codes apart in here: those of a confirmation start with "confirm", those of
  // a backup address with "back up".
  const codes = createCodes(now, {
    wrong: "invalid_code",
    expired: "bad_state",
    exhausted: "too_many_attempts",
  });
  const confirm = addConfirmations({ ...needs, codes });
  addSignInAddresses({ ...needs, codes, confirm });
  addPasskeyRoutes({ ...needs, confirm });
  addPhoneLink({ ...needs, confirm });

  routes.on("DELETE api/v1/auth/sessions", (request) => {
    identity.rejectRefreshTokens(accounts.signedIn(request));
    return { signed_out: true };
  });
}
