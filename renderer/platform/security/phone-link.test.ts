/*
 * Runs the phone-link service against scripted answers, with a real confirmation broker and with
 * the token, the sign-in and Google's window faked. The answers are used up across all calls of a
 * test, so a list must follow the order in which the service is asked. The tests go from sending
 * the code through confirmation and sign-in to the step at Google.
 */
import { expect, test, vi } from "vitest";
import { CredentialError } from "@/renderer/platform/api/credentials";
import { playApi, refusal } from "@/renderer/platform/api/testing/play-api";
import { abortError, NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { type OAuthReservation, ProviderSignInError } from "@/renderer/platform/sign-in/oauth-browser";
import type { PhoneNumber } from "@/renderer/platform/sign-in/phone-number";
import { createConfirmationBroker } from "./confirmation-broker";
import { createPhoneLinkService } from "./phone-link";

const PHONE = "+15550100001" as PhoneNumber;
const GOOGLE = { google_required: true, google_url: "https://google.test/", google_state: "state" };
const failing = (kind: string) => ({ name: "PhoneAuthError", failure: { kind } });

function setUp(...answers: unknown[]) {
  const { api, requests } = playApi(() => answers.shift());
  const broker = createConfirmationBroker();
  const getToken = vi.fn(async () => "account-token");
  const signInWithCustomToken = vi.fn(async () => {});
  const authorize = vi.fn<OAuthReservation["authorize"]>(async () => "granted");
  const link = createPhoneLinkService(
    api,
    { getToken },
    { signInWithCustomToken },
    {
      pkce: async () => ({ verifier: "verifier", challenge: "digest" }),
      reserve: () => ({ authorize, close() {} }),
    },
    undefined,
    broker,
  );
  return { link, requests, broker, getToken, signInWithCustomToken, authorize };
}

test.each([
  // Signing in reads these two as a wrong and as an expired code.
  [refusal(400, "too_many_attempts"), { kind: "unavailable" }],
  [refusal(400, "session_expired"), { kind: "expired-code" }],
  [refusal(409, "credential_already_in_use"), { kind: "number-in-use" }],
  [refusal(409, "phone_already_linked"), { kind: "already-linked" }],
  [
    refusal(403, "verification_blocked", { reason: "country_not_supported" }),
    { kind: "country-not-supported" },
  ],
  [refusal(429), { kind: "rate-limited", retryAfterSeconds: 60 }],
  [new TypeError("Failed to fetch"), { kind: "network-unavailable" }],
  [{ sent: false }, { kind: "unavailable" }],
])("failure %# is $1", async (answer, failure) => {
  await expect(setUp(answer).link.sendCode(PHONE)).rejects.toMatchObject({ name: "PhoneAuthError", failure });
});

test("needs the account's token, and six digits", async () => {
  const { link, requests, getToken } = setUp({ sent: true });
  expect(await link.sendCode(PHONE)).toEqual({ retryAfterSeconds: 60 });
  // Fails once, before a request is made, which is why the single scripted answer is enough.
  getToken.mockRejectedValueOnce(new CredentialError("network-unavailable"));
  await expect(link.sendCode(PHONE)).rejects.toMatchObject(failing("network-unavailable"));
  // Five digits are refused before a token is fetched or anything is sent.
  await expect(link.verifyCode(PHONE, "00000")).rejects.toMatchObject(failing("invalid-code"));
  // One entry for three calls: just the first got as far as the service.
  expect(requests.map(({ token }) => token)).toEqual(["Bearer account-token"]);
});

test("tells a wrong proof from a number that can't be linked", async () => {
  // The profile at the end names no phone number, so a look at it finds the number not linked.
  const { link, broker } = setUp(
    refusal(403, "confirmation_required", { methods: ["passkey"] }),
    refusal(400, "invalid_code"),
    refusal(409, "credential_already_in_use"),
    { id: "robin", username: "robin" },
  );
  const linking = link.verifyCode(PHONE, "000000");
  // The link waits for a confirmation now, so `linking` can't be awaited before the proofs are
  // given.
  await expect.poll(broker.getSnapshot).toBeTruthy();
  const { attempt } = broker.getSnapshot() ?? {};
  const proof = { passkey: { id: "key-1" } };
  // A wrong code rejects this attempt alone and leaves the link open for the next proof.
  await expect(attempt?.(proof)).rejects.toMatchObject({ failure: "invalid-code" });
  // Here the change is refused and not the proof, so the attempt resolves and the link itself
  // fails.
  await attempt?.(proof);
  await expect(linking).rejects.toMatchObject(failing("number-in-use"));
});

test("signs in again only with a token, and can't go on with half a step at Google", async () => {
  const { link, signInWithCustomToken } = setUp(
    {},
    { firebase_custom_token: "token" },
    { ...GOOGLE, google_state: undefined },
  );
  await link.verifyCode(PHONE, "000000");
  expect(signInWithCustomToken).not.toHaveBeenCalled();
  expect(await link.verifyCode(PHONE, "000000")).toEqual({ kind: "signed-in" });
  expect(signInWithCustomToken).toHaveBeenCalledOnce();
  await expect(link.verifyCode(PHONE, "000000")).rejects.toMatchObject(failing("google-rejected"));
});

test("the step at Google can be tried again until the service has judged it", async () => {
  const { link, authorize, requests } = setUp(
    GOOGLE,
    new TypeError("Failed to fetch"),
    // Nor does the profile tell whether the number is linked.
    refusal(403),
    refusal(403, "google_account_mismatch"),
    { id: "robin", username: "robin" },
  );
  const result = await link.verifyCode(PHONE, "000000");
  if (result.kind !== "google-required") throw new Error("Google wasn't asked for");
  const { continuation } = result;
  const tries = async (kind: string) => {
    await expect(continuation.continue(NEVER_ABORTED)).rejects.toMatchObject(failing(kind));
    return continuation.isLive;
  };

  // The first two tries fail at Google's window and take no answer from the list.
  authorize.mockRejectedValueOnce(abortError());
  expect(await tries("google-cancelled")).toBe(true);
  authorize.mockRejectedValueOnce(new ProviderSignInError("rejected"));
  expect(await tries("google-rejected")).toBe(true);
  // `authorize` grants from here on. The lost post is followed by a look at the profile, which is
  // refused, so the outcome stays open and the step stays live.
  expect(await tries("network-unavailable")).toBe(true);
  // A judged refusal ends the step, and the try after it finds it closed.
  expect(await tries("google-account-mismatch")).toBe(false);
  expect(await tries("unavailable")).toBe(false);
  // The last request is the look at the profile after the mismatch, and the one before it is the
  // post. It carries no token, just the state, what Google granted and the verifier of the pair
  // made in `verifyCode`.
  expect(requests.at(-2)).toEqual({
    method: "POST",
    path: "api/v1/auth/phone/google-verify",
    body: { state: "state", code: "granted", code_verifier: "verifier" },
  });
});
