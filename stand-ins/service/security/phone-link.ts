/*
 * Links a phone number in two or three requests. The first sends a code to the number and the
 * second checks it, along with any confirmation that the account needs. Most of the state is in
 * `codes`; an account that must also show its Google identity gets a step in `googleSteps`, which
 * the third request takes out by its state to finish the link.
 */
import * as z from "zod/mini";
import type { Account, Accounts } from "@/stand-ins/service/accounts";
import { asPhoneNumber, readFields } from "@/stand-ins/service/read-fields";
import { type Routes, refuse } from "@/stand-ins/service/routes";
import type { IdentityService } from "@/stand-ins/service/sign-in/identity-service";
import { belongsTo, codeChallengeField } from "@/stand-ins/service/sign-in/proof-key";
import type { ProviderPages } from "@/stand-ins/service/sign-in/provider-page";
import { createCodes, RESEND_SECONDS } from "./codes";
import type { Confirm } from "./confirmations";

type Needs = Readonly<{
  routes: Routes;
  accounts: Accounts;
  identity: IdentityService;
  providerPages: ProviderPages;
  confirm: Confirm;
  now(): number;
}>;

/** A number whose code was right, and whose account still has to show its Google identity. */
type GoogleStep = Readonly<{
  account: Account;
  phoneNumber: string;
  codeChallenge: string;
  code: string;
  expiresAt: number;
}>;

const GOOGLE_STEP_MS = 15 * 60_000;

/** Gives a phone number to an account that has none. */
export function addPhoneLink({ routes, accounts, identity, providerPages, confirm, now }: Needs): void {
  // By the `state` of the provider's page, which the client sends back to finish.
  const googleSteps = new Map<string, GoogleStep>();
  const codes = createCodes(now, {
    wrong: "invalid_verification_code",
    expired: "session_expired",
    exhausted: "too_many_requests",
  });

  routes.on("POST api/v1/auth/phone/link/send-code", (request) => {
    const account = accounts.signedIn(request);
    // The code is filed under the number as `asPhoneNumber` returns it. The next request looks it
    // up by the text it brings, so that has to be the same form.
    const phoneNumber = asPhoneNumber(readFields(request, { phone_number: z.string() }).phone_number);
    if (account.phone_number) refuse(409, "phone_already_linked");
    codes.send(purposeOf(account, phoneNumber));
    return { sent: true, retry_after_seconds: RESEND_SECONDS };
  });

  routes.on("POST api/v1/auth/phone/link/check-code", async (request) => {
    const account = accounts.signedIn(request);
    const {
      phone_number: phoneNumber,
      code,
      code_challenge: codeChallenge,
    } = readFields(request, {
      phone_number: z.string(),
      code: z.string(),
      code_challenge: codeChallengeField,
    });
    codes.check(purposeOf(account, phoneNumber), code);
    // Only whoever holds a number learns that it belongs to somebody already.
    refuseTaken(phoneNumber);
    // Comes before `use`: if the confirmation is refused, the code stays good, and the client can
    // send it again together with a proof.
    await confirm(request, account);
    codes.use(purposeOf(account, phoneNumber));
    if (!account.asks_google_for_phone) {
      accounts.update(account, { phone_number: phoneNumber });
      return { is_new_user: false };
    }
    const page = providerPages.open("google", account);
    // Counted from now, not from the code. A code sent at minute 0 and checked at minute 9 leaves
    // until minute 24 for Google.
    const expiresAt = now() + GOOGLE_STEP_MS;
    googleSteps.set(page.state, { account, phoneNumber, codeChallenge, code: page.code, expiresAt });
    return { google_required: true, google_url: page.url, google_state: page.state, is_new_user: false };
  });

  // Doesn't ask who is signed in: the account and the number both come from the step.
  routes.on("POST api/v1/auth/phone/google-verify", (request) => {
    const { state, code, code_verifier } = readFields(request, {
      state: z.string(),
      code: z.string(),
      code_verifier: z.string(),
    });
    const step = googleSteps.get(state);
    // Taken out before anything is checked, so a state works once. After a wrong verifier or code
    // the link has to start again.
    googleSteps.delete(state);
    if (!step || step.expiresAt <= now()) return refuse(410, "sign_in_expired");
    if (!belongsTo(step.codeChallenge, code_verifier)) refuse(403, "invalid_code_verifier");
    if (code !== step.code) refuse(403, "google_sign_in_failed");
    // Checked a second time, since another account may have taken the number while the person was
    // at Google.
    refuseTaken(step.phoneNumber);
    accounts.update(step.account, { phone_number: step.phoneNumber });
    return { firebase_custom_token: identity.issueCustomToken(step.account), is_new_user: false };
  });

  function refuseTaken(phoneNumber: string): void {
    if (accounts.byPhone(phoneNumber)) refuse(409, "credential_already_in_use");
  }
}

/**
 * Holds the number too, so a code sent to one number can't link another.
 */
function purposeOf({ id }: Account, phoneNumber: string): string {
  return `link ${id} ${phoneNumber}`;
}
