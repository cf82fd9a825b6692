/*
 * Checks the two identity calls against a fake `fetch` that returns prepared responses: what goes
 * out on the wire, which tokens come back, and which failure each bad answer turns into. The kind
 * of failure matters most, as "credentials-rejected" ends a sign-in while the others leave it
 * alone.
 */
import { inspect } from "node:util";
import { expect, test, vi } from "vitest";
import { createFirebaseRest } from "./firebase-rest";

/**
 * Only the middle part is decoded, so the header and signature can be any text.
 */
const idTokenOf = (claims: object) =>
  `head.${Buffer.from(JSON.stringify(claims)).toString("base64url")}.signature`;
const SIGNED_IN = {
  idToken: idTokenOf({ sub: "ada", aud: "vesk" }),
  refreshToken: "refresh",
  expiresIn: "3600",
};

/**
 * `answer` is a function because a response body can be read only once. The clock stands at 1000
 * ms.
 */
function setUp(answer: () => Response) {
  const fetch = vi.fn(async (_url: string, _init: RequestInit) => answer());
  return { fetch, rest: createFirebaseRest({ apiKey: "KEY", projectId: "vesk", fetch, now: () => 1000 }) };
}

test("a custom token is exchanged for the tokens of the person that it names", async () => {
  const { fetch, rest } = setUp(() => Response.json(SIGNED_IN));
  // 3600 seconds after 1000 ms is 3_601_000. The response has no date header, so `servedAt` is
  // undefined, which `toEqual` passes over.
  expect(await rest.exchangeCustomToken("custom")).toEqual({
    uid: "ada",
    idToken: SIGNED_IN.idToken,
    refreshToken: "refresh",
    expiresAt: 3_601_000,
  });
  expect(fetch).toHaveBeenCalledWith(
    "https://identitytoolkit.googleapis.com/v1/accounts:signInWithCustomToken?key=KEY",
    {
      method: "POST",
      headers: { "Content-Type": "application/json" },
      body: '{"token":"custom","returnSecureToken":true}',
      signal: expect.any(AbortSignal),
    },
  );
});

test("a refresh goes out as a form", async () => {
  const { fetch, rest } = setUp(() =>
    Response.json({ id_token: "id", refresh_token: "next", user_id: "ada", expires_in: "60" }),
  );
  // The uid comes from `user_id`; "id" is no decodable token and needn't be. The plus sign and
  // ampersand must be escaped, or the form would carry another token.
  expect(await rest.refresh("a+b&c")).toEqual({
    uid: "ada",
    idToken: "id",
    refreshToken: "next",
    expiresAt: 61_000,
  });
  expect(fetch.mock.lastCall).toMatchObject([
    "https://securetoken.googleapis.com/v1/token?key=KEY",
    {
      headers: { "Content-Type": "application/x-www-form-urlencoded" },
      body: "grant_type=refresh_token&refresh_token=a%2Bb%26c",
    },
  ]);
});

const refusal = (message: string) => () => Response.json({ error: { message } }, { status: 400 });
const success = (changes: object) => () => Response.json({ ...SIGNED_IN, ...changes });
/**
 * The status is 200 and only reading the body fails, so this covers a connection lost after the
 * headers.
 */
const brokenAnswer = () =>
  new Response(new ReadableStream({ start: (stream) => stream.error(new Error("reset")) }));

// Only the first word of a message is its code: "QUOTA_EXCEEDED TOKEN_EXPIRED" is no rejection.
// "1e3" is refused although `Number` would read it as 1000.
test.each<[string, string, () => Response]>([
  ["an answer that breaks off", "network-unavailable", brokenAnswer],
  ["a refusing code with more words", "credentials-rejected", refusal("TOKEN_EXPIRED : sign in again")],
  [
    "another project's token",
    "credentials-rejected",
    success({ idToken: idTokenOf({ sub: "ada", aud: "other" }) }),
  ],
  ["another code", "unavailable", refusal("QUOTA_EXCEEDED TOKEN_EXPIRED")],
  ["an error without a code", "unavailable", () => Response.json({}, { status: 401 })],
  ["a hotel's sign-in page", "unavailable", () => new Response("<html>")],
  ["a lifetime that isn't digits", "unavailable", success({ expiresIn: "1e3" })],
  ["a token without claims", "unavailable", success({ idToken: "plain" })],
])("%s fails as %s", async (_kind, failure, answer) => {
  await expect(setUp(answer).rest.exchangeCustomToken("custom")).rejects.toMatchObject({ failure });
});

// A disabled account is rejected too, but it still exists, so only USER_NOT_FOUND sets the flag.
test.each([
  ["USER_NOT_FOUND", true],
  ["USER_DISABLED", false],
  ["TOKEN_EXPIRED", false],
])("%s means that the account is gone: %s", async (code, isAccountGone) => {
  await expect(setUp(refusal(code)).rest.refresh("stored")).rejects.toMatchObject({
    failure: "credentials-rejected",
    isAccountGone,
  });
});

// One text isn't JSON, the other is JSON without the required fields, so both the parsing and the
// schema step are covered.
test.each(["s3cr3t", '{"refresh_token":"s3cr3t"}'])(
  "the failure of the unreadable answer %s doesn't quote it",
  async (text) => {
    const error = await setUp(() => new Response(text))
      .rest.refresh("s3cr3t")
      .catch((failure: unknown) => failure);
    expect(error).toBeInstanceOf(Error);
    // Unlimited depth makes `inspect` follow the chain of causes, where a parser's error could
    // quote its input.
    expect(inspect(error, { depth: null })).not.toContain("s3cr3t");
  },
);
