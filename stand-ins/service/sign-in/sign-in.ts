import * as z from "zod/mini";
import { type Accounts, READY_PHONE_NUMBER } from "@/stand-ins/service/accounts";
import { readFields } from "@/stand-ins/service/read-fields";
import { type Routes, refuse, type ServiceRequest } from "@/stand-ins/service/routes";
import { addSignInAttempts } from "./attempts";
import { addIdentityService, type IdentityService } from "./identity-service";

export type SignIn = IdentityService & Readonly<{ offerTester(isOffered: boolean): void }>;

type Needs = Readonly<{ routes: Routes; accounts: Accounts; now(): number }>;

const TESTER = { username: "tester", display_name: "Tess Turner", email: "tester@vesk.example" };

/** Every way into an account, and the identity service that keeps a person there. */
export function addSignIn({ routes, accounts, now }: Needs): SignIn {
  const identity = addIdentityService({ routes, accounts });
  addSignInAttempts({ routes, accounts, identity, now });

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
    const account = accounts.all().find(({ email }) => email === tester.email) ?? accounts.add(tester);
    return { firebase_custom_token: identity.issueCustomToken(account) };
  });

  routes.on("POST stand-in/tester", (request) =>
    offerTester(readFields(request, { offered: z.boolean() }).offered),
  );
  routes.on("POST stand-in/token-lifetime", (request) => {
    identity.setTokenLifetime(readFields(request, { seconds: z.int().check(z.positive()) }).seconds);
  });
  routes.on("POST stand-in/expire-tokens", (request) => accounts.expireTokens(namedAccount(request)));
  routes.on("POST stand-in/reject-refresh-tokens", (request) =>
    identity.rejectRefreshTokens(namedAccount(request)),
  );

  return { ...identity, offerTester };

  function namedAccount(request: ServiceRequest) {
    const { phone_number = READY_PHONE_NUMBER } = readFields(request, {
      phone_number: z.optional(z.string()),
    });
    const account = accounts.byPhone(phone_number);
    if (!account) refuse(404, "user_not_found");
    return account;
  }
}
