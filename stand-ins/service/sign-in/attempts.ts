import { createHash, randomUUID } from "node:crypto";
import * as z from "zod/mini";
import type { Account, Accounts } from "@/stand-ins/service/accounts";
import { readFields } from "@/stand-ins/service/read-fields";
import { type Routes, refuse, type ServiceRequest } from "@/stand-ins/service/routes";
import type { IdentityService } from "./identity-service";
import { PROVIDER_PAGE_ROUTE, type Provider, providerAddress, providerPage } from "./provider-page";

/** The code of every text message and e-mail. */
export const SIGN_IN_CODE = "000000";
/** Its account has extra protection: after the phone's code it asks for the mailbox's, or for Google. */
export const PROTECTED_PHONE_NUMBER = "+15550100099";

type Needs = Readonly<{ routes: Routes; accounts: Accounts; identity: IdentityService; now(): number }>;

type Attempt = {
  id: string;
  codeChallenge: string;
  expiresAt: number;
  /** Only the latest counts. */
  challenge?: Challenge;
  wrongCodes: number;
  /** Known once a first method is proved. */
  account?: Account;
  isNewUser: boolean;
  complete: boolean;
};

type Challenge = Readonly<
  { id: string; code: string } & (
    | { method: "phone"; phoneNumber: string }
    | { method: "email" }
    | { method: Provider; state: string }
  )
>;

const FIRST_METHODS = ["phone", "google", "apple"];
const CONFIRMING_METHODS = ["email", "google"];
const MAILBOX_BINDING = "mailbox";

const ATTEMPT_LIFETIME_MS = 15 * 60_000;
const RESEND_SECONDS = 30;
const MAX_WRONG_CODES = 5;
const NEW_ACCOUNT_STEPS = ["name", "avatar", "notifications"];

/** Signs people in: any phone number, and the ready account through a provider. */
export function addSignInAttempts({ routes, accounts, identity, now }: Needs): void {
  const attempts = new Map<string, Attempt>();

  routes.on("GET api/v1/auth/methods", () => ({ methods: FIRST_METHODS }));

  routes.on("POST api/v1/auth/attempts", (request) => {
    const { code_challenge } = readFields(request, {
      code_challenge: z.string().check(z.regex(/^[\w-]{43}$/)),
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
      method: z.enum(["phone", "email", "google", "apple"]),
      subject: z.optional(z.string()),
      binding_id: z.optional(z.string()),
    });
    if (!openMethods(attempt).includes(method)) refuse(400, "method_not_available");
    const id = randomUUID();

    if (method === "google" || method === "apple") {
      const state = randomUUID();
      attempt.challenge = { id, method, state, code: randomUUID() };
      return { kind: "oauth", challenge_id: id, url: providerAddress(state), state };
    }
    if (method === "phone") {
      if (!/^\+[1-9]\d{6,14}$/.test(subject)) refuse(400, "invalid_phone_number");
      attempt.challenge = { id, method, phoneNumber: subject, code: SIGN_IN_CODE };
    } else {
      if (binding_id !== MAILBOX_BINDING) refuse(400, "unknown_binding");
      attempt.challenge = { id, method, code: SIGN_IN_CODE };
    }
    const hint = method === "email" ? mailboxHint(attempt) : null;
    return { kind: "code", challenge_id: id, hint, retry_after_seconds: RESEND_SECONDS };
  });

  routes.on(PROVIDER_PAGE_ROUTE, ({ query }) => {
    for (const { challenge, account = accounts.ready } of attempts.values()) {
      if (!challenge || !("state" in challenge) || challenge.state !== query.get("state")) continue;
      const { method: provider, state, code } = challenge;
      return providerPage({ provider, state, code, person: account.display_name ?? account.username });
    }
    return refuse(410, "authentication_expired");
  });

  routes.on("POST api/v1/auth/attempts/:attempt/verify", (request) => {
    const attempt = attemptOf(request);
    const { challenge_id, response } = readFields(request, {
      challenge_id: z.string(),
      response: z.object({ code: z.string(), state: z.optional(z.string()) }),
    });
    const { challenge } = attempt;
    if (challenge?.id !== challenge_id) return refuse(410, "authentication_expired");
    if (response.code !== challenge.code || ("state" in challenge && response.state !== challenge.state)) {
      attempt.wrongCodes += 1;
      refuse(400, "invalid_code");
    }
    attempt.challenge = undefined;
    if (challenge.method === "phone") {
      const { phoneNumber } = challenge;
      const isProtected = phoneNumber === PROTECTED_PHONE_NUMBER;
      const known = accounts.byPhone(phoneNumber) ?? (isProtected ? addProtectedAccount() : undefined);
      attempt.account =
        known ?? accounts.add({ phone_number: phoneNumber, pending_steps: [...NEW_ACCOUNT_STEPS] });
      attempt.isNewUser = !known;
      attempt.complete = !isProtected;
    } else {
      attempt.account ??= accounts.ready;
      attempt.complete = true;
    }
    return describe(attempt);
  });

  routes.on("POST api/v1/auth/attempts/:attempt/session", (request) => {
    const { id, account, complete, isNewUser } = attemptOf(request);
    if (!account || !complete) return refuse(403, "authentication_incomplete");
    attempts.delete(id);
    return { firebase_custom_token: identity.issueCustomToken(account), is_new_user: isNewUser };
  });

  /** Only whoever began an attempt knows the verifier that belongs to its challenge. */
  function attemptOf(request: ServiceRequest): Attempt {
    const { code_verifier } = readFields(request, { code_verifier: z.string() });
    const attempt = attempts.get(request.parameters.attempt ?? "");
    if (!attempt || attempt.expiresAt <= now()) return refuse(410, "authentication_expired");
    const codeChallenge = createHash("sha256").update(code_verifier).digest("base64url");
    if (codeChallenge !== attempt.codeChallenge) refuse(403, "invalid_code_verifier");
    if (attempt.wrongCodes >= MAX_WRONG_CODES) refuse(429, "too_many_attempts");
    return attempt;
  }

  function addProtectedAccount(): Account {
    return accounts.add({
      username: "morgan",
      display_name: "Morgan Hale",
      phone_number: PROTECTED_PHONE_NUMBER,
      email: "morgan@example.com",
    });
  }
}

function describe(attempt: Attempt) {
  const methods = openMethods(attempt);
  const mailbox = { id: MAILBOX_BINDING, method: "email", hint: mailboxHint(attempt) };
  const bindings = methods.includes("email") ? [mailbox] : [];
  return { attempt_id: attempt.id, complete: attempt.complete, methods, bindings };
}

function openMethods({ account, complete }: Attempt): readonly string[] {
  if (complete) return [];
  return account ? CONFIRMING_METHODS : FIRST_METHODS;
}

function mailboxHint({ account }: Attempt): string | null {
  return account?.email?.replace(/(?<=^.)[^@]*/, "•••") ?? null;
}
