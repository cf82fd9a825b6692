import { createHash } from "node:crypto";
import { expect, test } from "vitest";
import { PROTECTED_PHONE_NUMBER } from "@/stand-ins/service/accounts";
import { askService } from "@/stand-ins/service/testing/ask-service";
import { createPasskeyDevice } from "@/stand-ins/service/testing/passkey-device";

const VERIFIER = "the verifier";
/**
 * The attempt is opened with this hash, and each later step sends the verifier itself, so the two
 * must stay a pair.
 */
const CODE_CHALLENGE = createHash("sha256").update(VERIFIER).digest("base64url");

/** Asks as the account of that number, or as the ready one. */
function start(phoneNumber?: string) {
  const { service, ask: askAs } = askService();
  // A number that finds no account falls back to the ready one without an error. Tests read fields
  // of this object after requests have changed them, so it has to be the live record, not a copy.
  const account = (phoneNumber && service.accounts.byPhone(phoneNumber)) || service.accounts.ready;
  const ask = (route: string, body?: object) => askAs(route, body, account.id);
  const device = createPasskeyDevice();

  return {
    service,
    account,
    ask,
    device,
    // The confirmation goes with the request for options, since that is where a protected account
    // is asked for one.
    async addPasskey(confirmation?: object) {
      const options = await ask("POST auth/passkey/register/options", { confirmation });
      const credential = device.register(options);
      const { passkey } = await ask("POST auth/passkey/register/verify", { credential, name: "Vesk" });
      return passkey;
    },
    // Each call fetches new options and signs them, so two calls give two separate proofs.
    confirm: async () =>
      device.sign(await ask("POST auth/passkey/assert/options", { purpose: "passkey_manage" })),
    async beginSignIn() {
      const attempt = { code_challenge: CODE_CHALLENGE, intent: "continue", platform: "desktop" };
      const { attempt_id } = await ask("POST auth/attempts", attempt);
      const step = (name: string, body?: object) =>
        ask(`POST auth/attempts/${attempt_id}/${name}`, { code_verifier: VERIFIER, ...body });
      const { challenge_id, options } = await step("challenge", { method: "passkey" });
      // The challenge is fixed here but the credential is not, which lets a test send one
      // attempt's credential to another.
      const verify = (credential: object) => step("verify", { challenge_id, response: { credential } });
      return { options, verify, step };
    },
  };
}

test("a passkey signs in once for each challenge, and no longer than it and its account exist", async () => {
  const { service, account, ask, device, addPasskey, confirm, beginSignIn } = start();
  const { id } = await addPasskey();

  const first = await beginSignIn();
  const signed = device.sign(first.options);
  expect(await first.verify(signed)).toMatchObject({ complete: true, methods: [] });
  expect(await first.step("session")).toMatchObject({ is_new_user: false });

  const second = await beginSignIn();
  expect(await second.verify(signed)).toMatchObject({ error_code: "passkey_rejected" });
  const altered = device.sign(second.options);
  // Only the signature comes from the first challenge; the rest answers the second, so nothing but
  // the signature can be at fault.
  const { signature } = device.sign(first.options).response;
  expect(await second.verify({ ...altered, response: { ...altered.response, signature } })).toMatchObject({
    error_code: "passkey_rejected",
    reason: "The signature is wrong",
  });
  // The refused answer has used the challenge up.
  expect(await second.verify(altered)).toMatchObject({ error_code: "passkey_rejected" });

  const notRecognized = { error_code: "passkey_not_recognized" };
  expect(await ask(`DELETE auth/passkeys/${id}`, { credential: await confirm() })).toEqual({ deleted: true });
  const third = await beginSignIn();
  expect(await third.verify(device.sign(third.options))).toEqual(notRecognized);

  // The passkey must be added before the account goes, because adding it is asked as that account.
  await addPasskey();
  service.accounts.remove(account);
  const fourth = await beginSignIn();
  expect(await fourth.verify(device.sign(fourth.options))).toEqual(notRecognized);
});

test("a protected account changes nothing without a proof, and each proof counts once", async () => {
  const { service, account, ask, addPasskey, confirm } = start(PROTECTED_PHONE_NUMBER);
  const email = "spare@example.com";
  await ask("POST auth/backup-email/send-code", { email });
  // The address's own code is right every time, so the refusals below are about the confirmation
  // alone.
  const add = (confirmation?: object) =>
    ask("POST auth/backup-email", { email, code: "000000", confirmation });
  const mailed = (via: string, code: string) => ({ via, code });

  expect(await add()).toEqual({
    error_code: "confirmation_required",
    methods: ["sign_in_email"],
    sign_in_email_hint: "m•••@example.com",
    backup_email_hint: null,
  });
  // Even the right code fails until one has been sent for this confirmation.
  expect(await add(mailed("sign_in_email", "000000"))).toEqual({ error_code: "bad_state" });
  await ask("POST auth/confirmation/send-code", { via: "sign_in_email" });
  expect(await add(mailed("sign_in_email", "123456"))).toEqual({ error_code: "invalid_code" });
  expect(account.backup_email).toBeNull();
  expect(await add(mailed("sign_in_email", "000000"))).toEqual({ backup_email_hint: "s•••@example.com" });

  expect(await ask("POST auth/passkey/register/options")).toMatchObject({
    methods: ["sign_in_email", "backup_email"],
  });
  await ask("POST auth/confirmation/send-code", { via: "backup_email" });
  await addPasskey(mailed("backup_email", "000000"));
  const passkey = await confirm();
  // Both calls send the same proof, so the second is refused.
  const remove = () => ask("DELETE auth/backup-email", { confirmation: { passkey } });
  expect(await remove()).toEqual({ removed: true });
  expect(await remove()).toMatchObject({ error_code: "confirmation_unavailable" });

  service.accounts.update(account, { is_protected: false });
  // The address is already gone, yet this succeeds without a proof: the refusal above was about
  // the used proof, not the missing address.
  expect(await ask("DELETE auth/backup-email", {})).toEqual({ removed: true });
});

test("a number is linked by its own code, unless it is somebody’s already", async () => {
  const { service, account, ask } = start();
  const free = "+15550100300";
  const send = (phone_number: string) => ask("POST auth/phone/link/send-code", { phone_number });
  const check = (phone_number: string, code = "000000") =>
    ask("POST auth/phone/link/check-code", { phone_number, code, code_challenge: CODE_CHALLENGE });
  expect(await send(free)).toEqual({ error_code: "phone_already_linked" });
  service.accounts.update(account, { phone_number: null });
  // The refused send above left no code to check.
  expect(await check(free)).toEqual({ error_code: "session_expired" });

  await send(PROTECTED_PHONE_NUMBER);
  expect(await check(PROTECTED_PHONE_NUMBER)).toEqual({ error_code: "credential_already_in_use" });
  await send(free);
  // After five wrong guesses even the right code is refused, until another is sent.
  for (let guess = 1; guess <= 5; guess++)
    expect(await check(free, "111111")).toEqual({ error_code: "invalid_verification_code" });
  expect(await check(free)).toEqual({ error_code: "too_many_requests", retry_after_seconds: 30 });
  await send(free);
  expect(await check(free)).toEqual({ is_new_user: false });
  expect(account.phone_number).toBe(free);
});
