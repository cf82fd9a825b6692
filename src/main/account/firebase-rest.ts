/*
 * Exchanges a custom token or a refresh token for fresh tokens over HTTP and gives both answers
 * one shape. Both calls go through `post`, which sends the request, sorts out transport failures
 * and refusals, and checks the body against a schema before a field is used. What goes wrong on
 * the way is sorted by what it says about the credential: rejected, network unavailable, or merely
 * unavailable. Nothing is kept between calls.
 */
import * as z from "zod/mini";
import { IDENTITY_SIGN_IN_ORIGIN, IDENTITY_TOKEN_ORIGIN } from "@/packages/app-config/service-addresses";
import type { CredentialFailure } from "@/packages/desktop-contract/shared-records";
import { parseJson } from "@/src/main/files/parse-json";

/**
 * The refresh token may differ from the one sent, in which case the caller has to store the new
 * one.
 */
export type IssuedTokens = Readonly<{
  uid: string;
  idToken: string;
  refreshToken: string;
  /** When the ID token ends, by this computer's clock, which may differ from the service's. */
  expiresAt: number;
  /** The service's own time when it answered. */
  servedAt?: number;
}>;

/** Every failure is a `FirebaseRestError`. */
export type FirebaseRest = Readonly<{
  exchangeCustomToken(token: string): Promise<IssuedTokens>;
  refresh(refreshToken: string): Promise<IssuedTokens>;
}>;

/**
 * Callers branch on `failure`; the message names only that, and details go into `cause`.
 */
export class FirebaseRestError extends Error {
  override readonly name = "FirebaseRestError";

  constructor(
    readonly failure: CredentialFailure,
    options?: ErrorOptions,
    /** The account was deleted. */
    readonly isAccountGone = false,
  ) {
    super(`Firebase credential operation failed: ${failure}`, options);
  }
}

type Needs = Readonly<{
  apiKey: string;
  projectId: string;
  fetch(url: string, init: RequestInit): Promise<Response>;
  /**
   * Used for `expiresAt` alone; the timeout runs on real time.
   */
  now?(): number;
}>;

/**
 * Covers the whole exchange, since the signal also aborts a body that is still being read.
 */
const TIMEOUT_MS = 20_000;

/** The codes that refuse the credential itself. Any other says nothing about it, and signs nobody out. */
const REJECTED = new Set([
  "INVALID_CUSTOM_TOKEN",
  "CREDENTIAL_MISMATCH",
  "TOKEN_EXPIRED",
  "USER_DISABLED",
  "USER_NOT_FOUND",
  "INVALID_REFRESH_TOKEN",
  "MISSING_REFRESH_TOKEN",
  "INVALID_ID_TOKEN",
]);

/** The two calls of the identity service that the host makes. */
export function createFirebaseRest({ apiKey, projectId, fetch, now = Date.now }: Needs): FirebaseRest {
  return {
    async exchangeCustomToken(token) {
      const { answer, servedAt } = await post(
        `${IDENTITY_SIGN_IN_ORIGIN}/v1/accounts:signInWithCustomToken`,
        { token, returnSecureToken: true },
        signInAnswerSchema,
      );
      const { idToken, refreshToken, expiresIn } = answer;
      // This answer's schema has no uid, so it is taken from the token's `sub` claim.
      const { sub, aud } = readClaims(idToken);
      // A token for another project is turned down here, before the caller has anything to save.
      if (aud !== projectId) throw new FirebaseRestError("credentials-rejected");
      return { uid: sub, idToken, refreshToken, expiresAt: expiry(expiresIn), servedAt };
    },
    // Here the answer names the person itself. Whether it is the expected one is for the caller to
    // compare.
    async refresh(refreshToken) {
      const { answer, servedAt } = await post(
        `${IDENTITY_TOKEN_ORIGIN}/v1/token`,
        new URLSearchParams({ grant_type: "refresh_token", refresh_token: refreshToken }),
        refreshAnswerSchema,
      );
      return {
        uid: answer.user_id,
        idToken: answer.id_token,
        refreshToken: answer.refresh_token,
        expiresAt: expiry(answer.expires_in),
        servedAt,
      };
    },
  };

  // Counts from the moment the answer has been read: "60" at 1_000 gives 61_000.
  function expiry(seconds: string): number {
    return now() + Number(seconds) * 1000;
  }

  async function post<Answer>(url: string, body: object, schema: z.ZodMiniType<Answer>) {
    // The body's type picks the encoding: `URLSearchParams` goes out as a form, any other object
    // as JSON.
    const isForm = body instanceof URLSearchParams;
    let response: Response;
    let text: string;
    try {
      response = await fetch(`${url}?${new URLSearchParams({ key: apiKey })}`, {
        method: "POST",
        headers: { "Content-Type": isForm ? "application/x-www-form-urlencoded" : "application/json" },
        body: isForm ? body.toString() : JSON.stringify(body),
        signal: AbortSignal.timeout(TIMEOUT_MS),
      });
      // Inside the `try`, because a connection can still break or time out after the headers have
      // come.
      text = await response.text();
    } catch (cause) {
      throw new FirebaseRestError("network-unavailable", { cause });
    }
    // Parsed before the status is looked at, as a refusal carries its code in the body.
    const answer = parseJson(text);
    if (!response.ok) throw refusal(response.status, answer);
    // A missing or unreadable date header parses to NaN and is passed on as undefined, so a caller
    // never computes with NaN.
    const servedAt = Date.parse(response.headers.get("date") ?? "");
    return { answer: read(schema, answer), servedAt: Number.isNaN(servedAt) ? undefined : servedAt };
  }
}

const textSchema = z.string().check(z.minLength(1));
/**
 * Digits only: `Number` would also accept "1e3", or turn an empty text into 0.
 */
const secondsSchema = z.string().check(z.regex(/^\d+$/));

/**
 * `z.object` drops unknown keys, so extra fields in an answer do no harm.
 */
const signInAnswerSchema = z.object({
  idToken: textSchema,
  refreshToken: textSchema,
  expiresIn: secondsSchema,
});
const refreshAnswerSchema = z.object({
  id_token: textSchema,
  refresh_token: textSchema,
  user_id: textSchema,
  expires_in: secondsSchema,
});
const errorAnswerSchema = z.object({ error: z.object({ message: z.string() }) });
const claimsSchema = z.object({ sub: textSchema, aud: textSchema });

/** The token comes straight from its issuer, and the service checks its signature at every request. */
function readClaims(idToken: string): z.infer<typeof claimsSchema> {
  // A text without dots leaves `claims` empty, which then fails as an unreadable answer.
  const [, claims = ""] = idToken.split(".");
  return read(claimsSchema, parseJson(Buffer.from(claims, "base64url").toString("utf8")));
}

function refusal(status: number, answer: unknown): FirebaseRestError {
  // "TOKEN_EXPIRED : sign in again" yields "TOKEN_EXPIRED". A body of another shape yields an
  // empty code, which isn't in `REJECTED` and so counts as "unavailable".
  const code = errorAnswerSchema.safeParse(answer).data?.error.message.split(" ")[0] ?? "";
  const cause = new Error(`Firebase answered ${status} ${code || "without a code"}`);
  const failure = REJECTED.has(code) ? "credentials-rejected" : "unavailable";
  return new FirebaseRestError(failure, { cause }, code === "USER_NOT_FOUND");
}

/**
 * An answer that doesn't fit is "unavailable", not a rejection: a network's login page with status
 * 200 must not cost anyone their sign-in.
 */
function read<Value>(schema: z.ZodMiniType<Value>, value: unknown): Value {
  const result = schema.safeParse(value);
  if (!result.success) throw new FirebaseRestError("unavailable", { cause: result.error });
  return result.data;
}
