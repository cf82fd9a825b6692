/*
 * Takes a person through a sign-in as an attempt held in memory: begin, ask for a challenge,
 * verify the answer, repeat both with a second method if the account needs it, then trade the
 * attempt for a custom token. Each step after the first loads its attempt through the same check
 * of age, verifier and wrong codes. The answers to begin and verify tell the client which methods
 * are open next. Passkeys, provider pages, accounts and tokens come from the helpers passed in.
 */
import { randomUUID } from "node:crypto";
import * as z from "zod/mini";
import type { Onboarding } from "@/stand-ins/service/account/onboarding";
import type { Account, Accounts } from "@/stand-ins/service/accounts";
import { asPhoneNumber, readFields } from "@/stand-ins/service/read-fields";
import { type Routes, refuse, type ServiceRequest } from "@/stand-ins/service/routes";
import { EVERY_CODE, MAX_WRONG_CODES, RESEND_SECONDS } from "@/stand-ins/service/security/codes";
import { hintAt, MAILBOXES } from "@/stand-ins/service/security/mailboxes";
import { type Passkeys, signedCredentialField } from "@/stand-ins/service/security/passkeys";
import type { IdentityService } from "./identity-service";
import { belongsTo, codeChallengeField } from "./proof-key";
import type { Provider, ProviderPages } from "./provider-page";

type Needs = Readonly<{
  routes: Routes;
  accounts: Accounts;
  identity: IdentityService;
  passkeys: Passkeys;
  providerPages: ProviderPages;
  onboarding: Onboarding;
  now(): number;
}>;

/**
 * Handlers change this record in place, and the map holds the same object, so nothing has to be
 * stored again after a step.
 */
type Attempt = {
  id: string;
  codeChallenge: string;
  expiresAt: number;
  /** Only the latest counts. */
  challenge?: Challenge;
  /**
   * Counts over the whole attempt: asking for a new challenge does not set it back to 0.
   */
  wrongCodes: number;
  /** Known once a first method is proved. */
  account?: Account;
  isNewUser: boolean;
  complete: boolean;
};

/**
 * Only a phone challenge has `phoneNumber` and only a provider's has `state`; the `in` checks
 * further down tell the cases apart by these fields.
 */
type CodeChallenge = Readonly<
  { id: string; code: string } & (
    | { method: "phone"; phoneNumber: string }
    | { method: "email" }
    | { method: Provider; state: string }
  )
>;
type Challenge = CodeChallenge | Readonly<{ id: string; method: "passkey" }>;

const FIRST_METHODS = ["phone", "google", "apple", "passkey"];
const SECOND_METHODS = ["email", "google"];

/**
 * 900,000 ms from the start of the attempt; later steps do not extend it.
 */
const ATTEMPT_LIFETIME_MS = 15 * 60_000;

/** Signs people in: by phone number, by passkey, and the ready account through a provider. */
export function addSignInAttempts(needs: Needs): void {
  const { routes, accounts, identity, passkeys, providerPages, onboarding, now } = needs;
  const attempts = new Map<string, Attempt>();

  routes.on("GET api/v1/auth/methods", () => ({ methods: FIRST_METHODS }));

  routes.on("POST api/v1/auth/attempts", (request) => {
    const { code_challenge } = readFields(request, {
      code_challenge: codeChallengeField,
      intent: z.literal("continue"),
      platform: z.enum(["desktop", "web"]),
    });
    const attempt: Attempt = {
      id: randomUUID(),
      codeChallenge: code_challenge,
      expiresAt: now() + ATTEMPT_LIFETIME_MS,
      wrongCodes: 0,
      isNewUser: false,
      complete: false,
    };
    attempts.set(attempt.id, attempt);
    return describe(attempt);
  });

  routes.on("POST api/v1/auth/attempts/:attempt/challenge", (request) => {
    const attempt = attemptOf(request);
    const {
      method,
      subject = "",
      binding_id,
    } = readFields(request, {
      method: z.enum(["phone", "email", "google", "apple", "passkey"]),
      subject: z.optional(z.string()),
      binding_id: z.optional(z.string()),
    });
    // What is open depends on progress: phone is refused once an account is known, and every
    // method once the attempt is complete.
    if (!openMethods(attempt).includes(method)) refuse(400, "method_not_available");
    const id = randomUUID();

    if (method === "google" || method === "apple") {
      // For a second proof the page names the account already found; for a first one there is none
      // yet, so it names the ready account.
      const { url, state, code } = providerPages.open(method, attempt.account ?? accounts.ready);
      attempt.challenge = { id, method, state, code };
      return { kind: "oauth", challenge_id: id, url, state };
    }
    if (method === "passkey") {
      // No code is kept here, because the passkey helper checks the credential against this same
      // challenge id.
      attempt.challenge = { id, method };
      const options = passkeys.requestOptions(id, attempt.account);
      return { kind: "passkey_get", challenge_id: id, options };
    }
    let hint: string | null = null;
    if (method === "phone") {
      attempt.challenge = { id, method, phoneNumber: asPhoneNumber(subject), code: EVERY_CODE };
    } else {
      // Email is a second method, so the account is known by now. A binding that is not one of its
      // mailboxes ends the request here, before the challenge is replaced.
      hint =
        mailboxesOf(attempt).find((mailbox) => mailbox.id === binding_id)?.hint ??
        refuse(400, "unknown_binding");
      attempt.challenge = { id, method, code: EVERY_CODE };
    }
    return { kind: "code", challenge_id: id, hint, retry_after_seconds: RESEND_SECONDS };
  });

  routes.on("POST api/v1/auth/attempts/:attempt/verify", async (request) => {
    const attempt = attemptOf(request);
    const { challenge_id, response } = readFields(request, {
      challenge_id: z.string(),
      response: z.union([
        z.object({ code: z.string(), state: z.optional(z.string()) }),
        z.object({ credential: signedCredentialField }),
      ]),
    });
    const { challenge } = attempt;
    // Must be read before the account is set below, or a first proof would count as a second and
    // complete a protected account at once.
    const isSecondProof = attempt.account !== undefined;
    // Fails for a challenge that was replaced by a newer one and for one already used, since
    // success clears the field.
    if (challenge?.id !== challenge_id) return refuse(410, "authentication_expired");
    if (challenge.method === "passkey") {
      if (!("credential" in response)) return refuse(422, "invalid_request");
      const passkey = await passkeys.prove(challenge.id, response.credential, attempt.account);
      attempt.account = passkey.account;
    } else {
      if (!("code" in response)) return refuse(422, "invalid_request");
      // A wrong provider state counts as a wrong code too. The challenge stays in place, so the
      // client can answer it again until the attempt reaches its limit.
      if (response.code !== challenge.code || ("state" in challenge && response.state !== challenge.state)) {
        attempt.wrongCodes += 1;
        refuse(400, "invalid_code");
      }
      // A second proof keeps the account of the first; only a first proof looks for an owner or
      // adds a newcomer.
      attempt.account ??= findOwner(challenge) ?? addNewcomer(attempt, challenge);
    }
    attempt.challenge = undefined;
    // A passkey is two proofs in one: the device, and what its owner opens it with.
    attempt.complete = isSecondProof || challenge.method === "passkey" || !attempt.account.is_protected;
    return describe(attempt);
  });

  routes.on("POST api/v1/auth/attempts/:attempt/session", (request) => {
    const { id, account, complete, isNewUser } = attemptOf(request);
    if (!account || !complete) return refuse(403, "authentication_incomplete");
    // An attempt yields one token: a repeated request no longer finds it and gets 410.
    attempts.delete(id);
    return { firebase_custom_token: identity.issueCustomToken(account), is_new_user: isNewUser };
  });

  /** Only whoever began an attempt knows the verifier that belongs to its challenge. */
  function attemptOf(request: ServiceRequest): Attempt {
    // Reads only the verifier; each handler reads its other fields from the same request itself.
    const { code_verifier } = readFields(request, { code_verifier: z.string() });
    const attempt = attempts.get(request.parameters.attempt ?? "");
    // An unknown id and an expired attempt get the same answer, and the exact moment of expiry
    // already counts as expired.
    if (!attempt || attempt.expiresAt <= now()) return refuse(410, "authentication_expired");
    if (!belongsTo(attempt.codeChallenge, code_verifier)) refuse(403, "invalid_code_verifier");
    // Blocks every later step, so after too many wrong codes the client has to begin a new
    // attempt.
    if (attempt.wrongCodes >= MAX_WRONG_CODES) refuse(429, "too_many_attempts");
    return attempt;
  }

  /** At a provider everybody is the ready account's owner. */
  function findOwner(challenge: CodeChallenge): Account | undefined {
    return "phoneNumber" in challenge
      ? accounts.byPhone(challenge.phoneNumber)
      : accounts.byEmail(accounts.ready.email);
  }

  function addNewcomer(attempt: Attempt, challenge: CodeChallenge): Account {
    attempt.isNewUser = true;
    const newcomer = accounts.add(
      "phoneNumber" in challenge ? { phone_number: challenge.phoneNumber } : { email: accounts.ready.email },
    );
    // A newcomer starts onboarding here; an account that was found does not.
    onboarding.begin(newcomer);
    return newcomer;
  }

  function describe(attempt: Attempt) {
    const methods = openMethods(attempt);
    return {
      attempt_id: attempt.id,
      complete: attempt.complete,
      methods,
      bindings: methods.includes("email") ? mailboxesOf(attempt) : [],
    };
  }

  // A protected account proved by phone gets email and google, with passkey in front if it has
  // one.
  function openMethods({ account, complete }: Attempt): readonly string[] {
    if (complete) return [];
    if (!account) return FIRST_METHODS;
    return passkeys.of(account).length > 0 ? ["passkey", ...SECOND_METHODS] : SECOND_METHODS;
  }
}

function mailboxesOf({ account }: Attempt) {
  return MAILBOXES.flatMap((id) => {
    // Without an account, or without a hint for a mailbox, that mailbox is left out, so the list
    // can be empty.
    const hint = account && hintAt(account, id);
    return hint ? [{ id, method: "email", hint }] : [];
  });
}
