import { createHash } from "node:crypto";
import { afterEach, beforeEach, expect, test } from "vitest";
import { type Account, PROTECTED_PHONE_NUMBER, READY_PHONE_NUMBER } from "@/stand-ins/service/accounts";
import { type ServiceStandIn, startService } from "@/stand-ins/service/service";

let service: ServiceStandIn;
beforeEach(async () => {
  service = await startService();
});
afterEach(() => service.stop());

/**
 * The identity routes look up the project by this key and refuse a request whose key matches none.
 */
const KEY = `?key=${import.meta.env.VESK_FIREBASE_DEVELOPMENT_API_KEY}`;

/**
 * For a form body `fetch` sets the content type itself; other bodies go out as JSON.
 */
async function post(path: string, body: object = {}) {
  const response = await fetch(new URL(path, service.address), {
    method: "POST",
    ...(body instanceof URLSearchParams
      ? { body }
      : { headers: { "content-type": "application/json" }, body: JSON.stringify(body) }),
  });
  // An empty answer becomes null, because `JSON.parse` throws on an empty string.
  return JSON.parse((await response.text()) || "null");
}

async function begin() {
  // A SHA-256 hash in base64url is 43 characters long, just what the service's challenge field
  // requires.
  const code_challenge = createHash("sha256").update("the verifier").digest("base64url");
  const { attempt_id } = await post("api/v1/auth/attempts", {
    code_challenge,
    intent: "continue",
    platform: "desktop",
  });
  // The step's own fields come last, so a test can replace the right verifier with a wrong one.
  const step = (name: string, body = {}) =>
    post(`api/v1/auth/attempts/${attempt_id}/${name}`, { code_verifier: "the verifier", ...body });
  const prove = async (method: object, code = "000000") => {
    const { challenge_id } = await step("challenge", method);
    return step("verify", { challenge_id, response: { code } });
  };
  return { step, prove };
}

const exchange = (token: string) => post(`identity/v1/accounts:signInWithCustomToken${KEY}`, { token });
const get = (path: string, token: string) =>
  fetch(new URL(path, service.address), { headers: { authorization: `Bearer ${token}` } });

test.each([
  [READY_PHONE_NUMBER, false],
  ["+4366412345678", true],
])("%s signs in with its code, to an account that is new: %s", async (subject, isNew) => {
  const { step, prove } = await begin();
  // One wrong code leaves the attempt usable, but it does not prove anything: the session is still
  // refused.
  expect(await prove({ method: "phone", subject }, "123456")).toEqual({ error_code: "invalid_code" });
  expect(await step("session")).toEqual({ error_code: "authentication_incomplete" });
  expect(await prove({ method: "phone", subject })).toMatchObject({ complete: true });
  // A wrong verifier does not use up the attempt, so the session below still succeeds.
  expect(await step("session", { code_verifier: "a guess" })).toEqual({
    error_code: "invalid_code_verifier",
  });

  const session = await step("session");
  expect(session.is_new_user).toBe(isNew);
  // The first session removed the attempt, so asking again finds nothing.
  expect(await step("session")).toEqual({ error_code: "authentication_expired" });
  const { idToken } = await exchange(session.firebase_custom_token);
  expect(await (await get("api/v1/me", idToken)).json()).toMatchObject({ phone_number: subject });
  const { steps } = JSON.parse(await (await get("api/v1/onboarding/state", idToken)).text());
  // Only the newcomer has onboarding steps to do; the list of the ready account is empty.
  expect(steps.length > 0).toBe(isNew);
});

test("a protected account needs its mailbox too", async () => {
  const { step, prove } = await begin();
  // The phone finds the account, but for a protected one that is only the first of two proofs.
  const state = await prove({ method: "phone", subject: PROTECTED_PHONE_NUMBER });
  expect(state).toMatchObject({
    complete: false,
    methods: ["email", "google"],
    bindings: [{ method: "email", hint: "m•••@example.com" }],
  });
  expect(await step("session")).toEqual({ error_code: "authentication_incomplete" });
  expect(await prove({ method: "email", binding_id: state.bindings[0].id })).toMatchObject({
    complete: true,
  });
});

test("the tester gets in only while offered", async () => {
  expect(await post("api/v1/auth/tester")).toEqual({ error_code: "not_found" });
  await post("stand-in/tester", { offered: true });
  const { firebase_custom_token } = await post("api/v1/auth/tester");
  expect(await exchange(firebase_custom_token)).toHaveProperty("idToken");
});

test("tokens expire, are rejected and are out of reach on command", async () => {
  // Both tokens come from one exchange, and the refresh token is reused below while the ID tokens
  // change.
  const { idToken, refreshToken } = await exchange(service.signIn.issueCustomToken(service.accounts.ready));
  const refresh = () =>
    post(
      `identity/v1/token${KEY}`,
      new URLSearchParams({ grant_type: "refresh_token", refresh_token: refreshToken }),
    );

  // With no phone number in the body, the command applies to the ready account.
  await post("stand-in/expire-tokens");
  expect((await get("api/v1/me", idToken)).status).toBe(401);

  await post("stand-in/offline");
  await expect(refresh()).rejects.toThrow();
  await post("stand-in/online");

  // Applies to tokens issued from here on, so the renewal reports 30 seconds.
  await post("stand-in/token-lifetime", { seconds: 30 });
  const renewed = await refresh();
  expect(renewed.expires_in).toBe("30");
  expect((await get("api/v1/me", renewed.id_token)).status).toBe(200);

  await post("stand-in/reject-refresh-tokens");
  // The rejection raises the account's round from 0 to 1, while this refresh token still carries
  // 0.
  expect(await refresh()).toMatchObject({ error: { message: "TOKEN_EXPIRED" } });
});

test("signing out everywhere ends every sign-in of the account, and nobody else’s", async () => {
  const { accounts, signIn } = service;
  const signInAs = (account: Account) => exchange(signIn.issueCustomToken(account));
  const other = await signInAs(accounts.add());
  // Two sign-ins of one account, as on two devices: the first signs out everywhere, and the second
  // must lose its renewal too.
  const [first, second] = [await signInAs(accounts.ready), await signInAs(accounts.ready)];
  const response = await fetch(new URL("api/v1/auth/sessions", service.address), {
    method: "DELETE",
    headers: { authorization: `Bearer ${first.idToken}` },
  });
  expect(await response.json()).toEqual({ signed_out: true });

  const renew = ({ refreshToken }: { refreshToken: string }) =>
    post(
      `identity/v1/token${KEY}`,
      new URLSearchParams({ grant_type: "refresh_token", refresh_token: refreshToken }),
    );
  expect(await renew(second)).toMatchObject({ error: { message: "TOKEN_EXPIRED" } });
  expect(await renew(other)).toHaveProperty("id_token");
  // A sign-in made after the sign-out carries the new round, so it can be renewed.
  expect(await renew(await signInAs(accounts.ready))).toHaveProperty("id_token");
});
