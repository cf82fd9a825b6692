/*
 * Holds what agents ask for until a signed-in person approves or declines it. Asking stores a wish
 * under a random id and gives the link to it. Approval needs a passkey proof and turns the wish
 * into a consent under a one-time code, which travels back in the agent's redirect address. The
 * agent then redeems the code with the verifier behind its challenge. Wishes and consents share no
 * key: the id is for the person's client, the code for the agent.
 */
import { createHash, randomBytes, randomUUID } from "node:crypto";
import * as z from "zod/mini";
import { desktopCallbackScheme } from "@/packages/desktop-contract/provider-sign-in";
import type { Account, Accounts } from "@/stand-ins/service/accounts";
import { readFields } from "@/stand-ins/service/read-fields";
import { type Routes, refuse, type ServiceRequest } from "@/stand-ins/service/routes";
import { type Passkeys, signedCredentialField } from "@/stand-ins/service/security/passkeys";

/** What an agent wants, and the address at which it waits for the answer. */
type Wish = Readonly<{
  client_name: string;
  scopes: readonly ("read" | "write")[];
  asks_all_chats: boolean;
  redirect: URL;
  /** Of a secret that the agent shows when it takes its token. */
  challenge: string;
}>;

export type Consent = Readonly<{ account: Account; clientName: string; scopes: readonly string[] }>;

export type ConnectRequests = Readonly<{
  /** Answers the link by which the person's client asks them. */
  ask(wish: Wish): string;
  /** What the person agreed to, once for each code that an agent got, and only for that agent. */
  redeem(code: string, verifier: string): Consent | undefined;
}>;

type Needs = Readonly<{ routes: Routes; accounts: Accounts; passkeys: Passkeys; now(): number }>;

/**
 * Ten minutes, or 600,000 ms. A request is already expired at the very millisecond at which they
 * are over.
 */
const LIFETIME_MS = 10 * 60_000;

/** Agents that ask to connect, until whoever opens the link has answered. */
export function addConnectRequests({ routes, accounts, passkeys, now }: Needs): ConnectRequests {
  const requests = new Map<string, Wish & { readonly expiresAt: number; isAnswered: boolean }>();
  // The challenge is kept beside the consent, so that redeem can check the agent without going
  // back to the wish.
  const consents = new Map<string, Consent & Pick<Wish, "challenge">>();
  const PATH = "api/v1/me/mcp-oauth/requests/:request";

  routes.on(`GET ${PATH}`, (request) => {
    const { client_name, scopes, asks_all_chats, redirect } = open(request);
    const id = request.parameters.request;
    return { id, client_name, scopes, asks_all_chats, redirect_host: redirect.hostname };
  });
  routes.on(`POST ${PATH}/approval/options`, (request) => {
    open(request);
    const account = accounts.signedIn(request);
    // Approval has to be signed with a passkey, so somebody without one is told before any options
    // are made.
    if (passkeys.of(account).length === 0) refuse(409, "no_passkeys");
    return passkeys.requestOptions(approving(request), account);
  });
  routes.on(`POST ${PATH}`, async (request) => {
    const account = accounts.signedIn(request);
    const { approve } = readFields(request, { approve: z.boolean() });
    const wish = open(request);
    // Declining needs no passkey. It still ends the request, so nobody can approve it afterwards.
    if (!approve) {
      wish.isAnswered = true;
      return { redirect: answerTo(wish, { error: "access_denied" }) };
    }
    // These fields are read only now, because a client that declines needn't send them.
    const { scopes, credential } = readFields(request, {
      scopes: z.array(z.enum(["read", "write", "chats"])).check(z.minLength(1)),
      credential: signedCredentialField,
    });
    const asked = [...wish.scopes, ...(wish.asks_all_chats ? ["chats"] : [])];
    // The person may grant less than was asked, but not more. If the agent asked for read and all
    // chats, asked is read and chats: choosing read alone passes, and choosing write is refused
    // with 422.
    if (!scopes.every((scope) => asked.includes(scope))) refuse(422, "invalid_request");
    // The proof is for the same text as the options, which holds the request's id. Other calls can
    // run during this wait, and the request can also expire in it.
    await passkeys.prove(approving(request), credential, account);
    // Somebody may have answered meanwhile.
    open(request).isAnswered = true;
    const code = randomUUID();
    consents.set(code, { account, clientName: wish.client_name, scopes, challenge: wish.challenge });
    return { redirect: answerTo(wish, { code }) };
  });

  return {
    ask(wish) {
      const id = randomBytes(24).toString("base64url");
      requests.set(id, { ...wish, expiresAt: now() + LIFETIME_MS, isAnswered: false });
      return `${desktopCallbackScheme}://connect-agent/${id}`;
    },
    // The code is deleted before the verifier is compared, so each code gets one try. An unknown
    // code leaves consent undefined, which never equals a hash.
    redeem(code, verifier) {
      const consent = consents.get(code);
      consents.delete(code);
      return consent?.challenge === challengeOf(verifier) ? consent : undefined;
    },
  };

  // Finds a request that can still be answered, and throws otherwise. Expiry is checked first, so
  // a request that was answered and has since expired gives 404 and not 409.
  function open(request: ServiceRequest) {
    accounts.signedIn(request);
    const wish = requests.get(request.parameters.request ?? "");
    if (!wish || wish.expiresAt <= now()) refuse(404, "request_expired");
    return wish.isAnswered ? refuse(409, "request_answered") : wish;
  }
}

/**
 * The S256 method of PKCE: the SHA-256 hash of the verifier in base64url, without padding.
 */
export function challengeOf(verifier: string): string {
  return createHash("sha256").update(verifier).digest("base64url");
}

/**
 * Names one request, so the options and the proof are about the same approval.
 */
const approving = ({ parameters }: ServiceRequest) => `approve ${parameters.request}`;

/**
 * Works on a copy, so the stored redirect stays as it was. Parameters that it already has, such as
 * the agent's state, stay in the address.
 */
function answerTo({ redirect }: Wish, answer: Record<string, string>): string {
  const address = new URL(redirect);
  for (const [name, value] of Object.entries(answer)) address.searchParams.set(name, value);
  return address.href;
}
