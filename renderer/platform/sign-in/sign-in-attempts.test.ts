/*
 * Drives phone, confirmation, provider and passkey sign-in against a scripted service, where
 * `next` queues answers for a request and `sent` lists what was asked. The main concern is what
 * happens when a step succeeds but its answer is lost, or when a later step fails: accepted proofs
 * must count and must not be spent twice. Other tests pin down how refusals are classified, when
 * an attempt is reused, and what is refused before a request or prompt is made.
 */
import { describe, expect, test } from "vitest";
import { CredentialError } from "@/renderer/platform/api/credentials";
import { refusal } from "@/renderer/platform/api/testing/play-api";
import { abortError, NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { normalizePhoneNumber, type PhoneNumber } from "./phone-number";
import { createScriptedSignIn, needsMore } from "./testing/scripted-sign-in";

/**
 * The cast goes past `normalizePhoneNumber`, so the text must already be in its normal form.
 */
const PHONE = "+15550100001" as PhoneNumber;
const OTHER_PHONE = "+15550100002" as PhoneNumber;
const failing = (kind: string) => ({ failure: { kind } });

// Codes win over the status: a 429 with `too_many_attempts` is an expired code, while a bare 429
// is a rate limit with the default wait of 60 seconds. A successful answer of an unknown kind is
// unavailable too.
test.each([
  [refusal(403, "account_deleting"), { kind: "account-deleting" }],
  [refusal(409, "credential_already_in_use"), { kind: "conflict" }],
  [refusal(400, "invalid_verification_code"), { kind: "invalid-code" }],
  [refusal(410, "authentication_expired"), { kind: "expired-code" }],
  [refusal(429, "too_many_attempts"), { kind: "expired-code" }],
  [refusal(400, "invalid_phone_number"), { kind: "invalid-phone" }],
  [refusal(403, "verification_blocked"), { kind: "verification-blocked" }],
  [
    refusal(403, "verification_blocked", { reason: "country_not_supported" }),
    { kind: "country-not-supported" },
  ],
  [refusal(429), { kind: "rate-limited", retryAfterSeconds: 60 }],
  [
    refusal(400, "too_many_requests", { retry_after_seconds: -5 }),
    { kind: "rate-limited", retryAfterSeconds: 0 },
  ],
  [refusal(500, "something_new"), { kind: "unavailable" }],
  [Response.json({ kind: "unknown" }), { kind: "unavailable" }],
  [new TypeError("Failed to fetch"), { kind: "network-unavailable" }],
])("failure %# is classified as $1", async (answer, failure) => {
  const { services, next } = createScriptedSignIn();
  next("challenge", answer);
  await expect(services.phoneSignIn.sendCode(PHONE)).rejects.toMatchObject({
    name: "AuthenticationError",
    failure,
  });
});

describe("by phone", () => {
  // Follows which attempt each request for a code belongs to, across a repeat, a change of number,
  // an expiry and an accepted code.
  test("a number keeps its attempt until that is verified or has expired", async () => {
    const {
      services: { phoneSignIn },
      sent,
      next,
    } = createScriptedSignIn();
    await phoneSignIn.sendCode(PHONE);
    await phoneSignIn.sendCode(PHONE);
    await phoneSignIn.sendCode(OTHER_PHONE);
    // The first check meets an expired attempt and the second is accepted but wants more proof. An
    // accepted code retires its attempt even though nobody is signed in yet.
    next("verify", refusal(410, "session_expired"), needsMore(["email"]));
    next("session", refusal(410, "session_expired"));
    await expect(phoneSignIn.verifyCode(OTHER_PHONE, "000000")).rejects.toMatchObject(
      failing("expired-code"),
    );
    await phoneSignIn.sendCode(OTHER_PHONE);
    await phoneSignIn.verifyCode(OTHER_PHONE, "000000");
    await phoneSignIn.sendCode(OTHER_PHONE);
    // The first number uses attempt 1 twice and the other number begins 2. That one expires, which
    // brings 3, and once 3 is verified the last code needs 4.
    expect(sent("challenge").map(({ path }) => /attempt-(\d)/.exec(path)?.[1])).toEqual([
      "1",
      "1",
      "2",
      "3",
      "4",
    ]);
  });

  // Five digits, a letter after five digits, and a number to which no code was sent. All three are
  // caught on the client, so no guess is used up at the service.
  test.each([
    [PHONE, "00000", "invalid-code"],
    [PHONE, "00000a", "invalid-code"],
    [OTHER_PHONE, "000000", "expired-code"],
  ])("%s with the code %s fails as %s without a request", async (phone, code, kind) => {
    const { services, sent } = createScriptedSignIn();
    await services.phoneSignIn.sendCode(PHONE);
    await expect(services.phoneSignIn.verifyCode(phone, code)).rejects.toMatchObject(failing(kind));
    expect(sent("verify")).toEqual([]);
  });

  test("after a failed identity sign-in, neither the code nor the session is spent again", async () => {
    const {
      services: { phoneSignIn },
      sent,
      signInWithCustomToken,
    } = createScriptedSignIn();
    // Fails the last step only: the code was accepted and the session's token had arrived.
    signInWithCustomToken.mockRejectedValueOnce(new CredentialError("network-unavailable"));
    await phoneSignIn.sendCode(PHONE);
    await expect(phoneSignIn.verifyCode(PHONE, "000000")).rejects.toMatchObject(
      failing("network-unavailable"),
    );
    expect(await phoneSignIn.verifyCode(PHONE, "000000")).toEqual({ kind: "signed-in" });
    // Two calls made one check and one session request. The second call reused the verified state
    // and handed over the same token.
    expect([sent("verify").length, sent("session").length]).toEqual([1, 1]);
    expect(signInWithCustomToken.mock.calls.map(([token]) => token)).toEqual(["token", "token"]);
  });

  test("a right code still counts after its answer was lost, and a new one comes from another attempt", async () => {
    const {
      services: { phoneSignIn },
      sent,
      next,
    } = createScriptedSignIn();
    // Here the check may have reached the service although the client never heard back.
    const lost = new TypeError("Failed to fetch");
    const verify = () => phoneSignIn.verifyCode(PHONE, "000000");
    await phoneSignIn.sendCode(PHONE);
    next("verify", lost, lost);
    await expect(verify()).rejects.toMatchObject(failing("network-unavailable"));
    await phoneSignIn.sendCode(PHONE);
    // The lost answer left the first attempt unclear, so the new code comes from a second one.
    expect(sent("attempts")).toHaveLength(2);

    await expect(verify()).rejects.toMatchObject(failing("network-unavailable"));
    // A used code is refused as expired when it is checked again, which by itself doesn't tell
    // whether it was right. The session settles that: its answer is lost at first and signs the
    // person in the second time. The clone is needed because a response body can be read only
    // once.
    const hasExpired = refusal(410, "authentication_expired");
    next("verify", hasExpired, hasExpired.clone());
    next("session", lost);
    await expect(verify()).rejects.toMatchObject(failing("network-unavailable"));
    expect(await verify()).toEqual({ kind: "signed-in" });
  });

  test("a right code whose answer was lost also counts after a new one was refused", async () => {
    const {
      services: { phoneSignIn },
      next,
    } = createScriptedSignIn();
    await phoneSignIn.sendCode(PHONE);
    next("verify", new TypeError("Failed to fetch"), refusal(410, "authentication_expired"));
    await expect(phoneSignIn.verifyCode(PHONE, "000000")).rejects.toMatchObject(
      failing("network-unavailable"),
    );
    // The refused request must not replace the current attempt, or the code that was accepted
    // unheard would be lost with it.
    next("challenge", refusal(429));
    await expect(phoneSignIn.sendCode(PHONE)).rejects.toMatchObject(failing("rate-limited"));
    expect(await phoneSignIn.verifyCode(PHONE, "000000")).toEqual({ kind: "signed-in" });
  });
});

describe("a further confirmation", () => {
  // Gets as far as the further confirmation: `answer` is what the service says to the phone's
  // code. The script and the confirmation are spread into one object, so a test can queue answers
  // and confirm from the same place.
  async function confirmationFor(answer: Response, hasPasskeys = false) {
    const scripted = createScriptedSignIn({ hasPasskeys });
    scripted.next("verify", answer);
    await scripted.services.phoneSignIn.sendCode(PHONE);
    const result = await scripted.services.phoneSignIn.verifyCode(PHONE, "000000");
    if (result.kind !== "confirm") throw new Error("No confirmation was asked for");
    return { ...scripted, ...result.confirmation };
  }

  test.each([
    [true, ["passkey", "a@…", "b@…", "google"]],
    [false, ["a@…", "b@…", "google"]],
  ])("with a passkey device %s, the choices are %j", async (hasPasskeys, expected) => {
    // Two bindings for one method, so mail shows up twice by its hints while Google, without a
    // binding, shows up by its method. The phone is left out as already proven, and the passkey
    // moves from last to first if there is a device.
    const bindings = ["a", "b"].map((id) => ({ id, method: "email", hint: `${id}@…` }));
    const { choices } = await confirmationFor(
      needsMore(["phone", "email", "microsoft", "google", "passkey"], bindings),
      hasPasskeys,
    );
    expect(choices.map(({ method, hint }) => hint ?? method)).toEqual(expected);
  });

  test("an account that only a passkey opens says so where there is no device", async () => {
    // The refusal comes from `verifyCode` itself, because the choices are built before it returns.
    await expect(confirmationFor(needsMore(["passkey"]))).rejects.toMatchObject(failing("passkey-required"));
  });

  test("a proof that leaves the attempt incomplete signs nobody in", async () => {
    const { choices, confirm, next, sent } = await confirmationFor(needsMore(["google"]));
    // The proof is accepted, yet the service wants one more. The client goes no further than this
    // second proof, so it fails before asking for a session.
    next("verify", needsMore(["email"]));
    await expect(confirm(choices[0], NEVER_ABORTED)).rejects.toMatchObject(failing("unavailable"));
    expect(sent("session")).toEqual([]);
  });

  test("counts when it is asked for again after its answer was lost", async () => {
    const { choices, confirm, next, signInWithCustomToken } = await confirmationFor(needsMore(["google"]));
    // The proof may have been accepted unheard. When the choice is made again, a refusal to start
    // it anew must not hide that.
    next("verify", new TypeError("Failed to fetch"));
    await expect(confirm(choices[0], NEVER_ABORTED)).rejects.toMatchObject(failing("network-unavailable"));
    next("challenge", refusal(400, "method_not_available"));
    await confirm(choices[0], NEVER_ABORTED);
    expect(signInWithCustomToken).toHaveBeenCalledOnce();

    const mailed = await confirmationFor(needsMore(["email"]));
    const step = await mailed.confirm(mailed.choices[0], NEVER_ABORTED);
    mailed.next("verify", new TypeError("Failed to fetch"));
    await expect(step?.verify("000000", NEVER_ABORTED)).rejects.toMatchObject(failing("network-unavailable"));
    // No code is typed after this, so the single sign-in below shows that asking again found the
    // attempt verified.
    await step?.resend(NEVER_ABORTED);
    expect(mailed.signInWithCustomToken).toHaveBeenCalledOnce();
  });

  // The mailed code is accepted and only the identity sign-in fails, which leaves the choices
  // marked as confirmed.
  test("needs no other code once a mailed one was accepted", async () => {
    const { choices, confirm, next, signInWithCustomToken } = await confirmationFor(needsMore(["email"]));
    const step = await confirm(choices[0], NEVER_ABORTED);
    signInWithCustomToken.mockRejectedValueOnce(new CredentialError("network-unavailable"));
    await expect(step?.verify("000000", NEVER_ABORTED)).rejects.toMatchObject(failing("network-unavailable"));
    // Would make `resend` fail if it asked for another code. It goes straight to the session
    // instead.
    next("challenge", refusal(400, "method_not_available"));
    await step?.resend(NEVER_ABORTED);
    // One call that failed and one from `resend` that worked.
    expect(signInWithCustomToken).toHaveBeenCalledTimes(2);
  });
});

// Signs in three times: the attempt can't begin, then the person leaves the provider's page, then
// all goes well.
test("a provider's code goes back with its state, and its window closes whatever happens", async () => {
  const { services, providerWindow, sent, next, signInWithCustomToken } = createScriptedSignIn();
  const signIn = () => services.directSignIn.signInWith("google", NEVER_ABORTED);
  next("attempts", refusal(500));
  await expect(signIn()).rejects.toMatchObject(failing("unavailable"));
  expect(providerWindow.close).toHaveBeenCalled();
  providerWindow.authorize.mockRejectedValueOnce(abortError());
  await expect(signIn()).rejects.toMatchObject({ name: "AbortError" });
  await signIn();
  // A single entry, since the first two tries ended before there was a code to verify.
  expect(sent("verify").map(({ body }) => body)).toEqual([
    { code_verifier: "verifier", challenge_id: "challenge", response: { code: "granted", state: "state" } },
  ]);
  expect(signInWithCustomToken).toHaveBeenCalledOnce();
});

// Each entry lists the arguments of one `forget` call. Only a passkey that the service doesn't
// recognize is taken off the device's list; another refusal says nothing against the passkey.
test.each([
  ["passkey_not_recognized", [["key-1"]]],
  ["something_else", []],
])("a passkey that is refused as %s is forgotten: %j", async (code, forgotten) => {
  const { services, passkeys, next } = createScriptedSignIn({ hasPasskeys: true });
  next("verify", refusal(400, code));
  await expect(services.passkeySignIn?.onThisDevice(NEVER_ABORTED)).rejects.toMatchObject(
    failing("unavailable"),
  );
  expect(passkeys.forget.mock.calls).toEqual(forgotten);
});

// The site to sign for comes with the service's answer, so it is checked before the device is
// asked. The person sees no prompt for a foreign one.
test("a passkey isn't asked to sign for another site", async () => {
  const { services, passkeys, next } = createScriptedSignIn({ hasPasskeys: true });
  next(
    "challenge",
    Response.json({
      kind: "passkey_get",
      challenge_id: "c",
      options: { challenge: "abc", rpId: "bank.test" },
    }),
  );
  await expect(services.passkeySignIn?.onThisDevice(NEVER_ABORTED)).rejects.toMatchObject(
    failing("unavailable"),
  );
  expect(passkeys.assert).not.toHaveBeenCalled();
});

// Covers both edges of the length: 7 digits pass and 6 don't, and 16 are one too many. A leading
// zero, a missing plus, a second plus and a letter are refused rather than repaired.
test.each([
  [" +1 (555) 010-00.01 ", "+15550100001"],
  ["+1234567", "+1234567"],
  ["+123456", undefined],
  ["+1234567890123456", undefined],
  ["+0123456789", undefined],
  ["15550100001", undefined],
  ["+1555+0100001", undefined],
  ["+1555010000x1", undefined],
])("the number %j is normalized to %s", (text, expected) => {
  expect(normalizePhoneNumber(text)).toBe(expected);
});
