import { createHash } from "node:crypto";
import { expect, test } from "vitest";
import { askService } from "@/stand-ins/service/testing/ask-service";
import { createPasskeyDevice } from "@/stand-ins/service/testing/passkey-device";

const VERIFIER = "the verifier";
const CODE_CHALLENGE = createHash("sha256").update(VERIFIER).digest("base64url");

/** Asks as the account of that number, or as the ready one. */
function start(phoneNumber?: string) {
  const { service, ask: askAs } = askService();
  const account = (phoneNumber && service.accounts.byPhone(phoneNumber)) || service.accounts.ready;
  const ask = (route: string, body?: object) => askAs(route, body, account.id);
  const device = createPasskeyDevice();

  return {
    service,
    account,
    ask,
    device,
    async addPasskey(confirmation?: object) {
      const options = await ask("POST auth/passkey/register/options", { confirmation });
      const credential = device.register(options);
      const { passkey } = await ask("POST auth/passkey/register/verify", { credential, name: "Vesk" });
      return passkey;
    },
    confirm: async () =>
      device.sign(await ask("POST auth/passkey/assert/options", { purpose: "passkey_manage" })),
    async beginSignIn() {
      const attempt = { code_challenge: CODE_CHALLENGE, intent: "continue", platform: "desktop" };
      const { attempt_id } = await ask("POST auth/attempts", attempt);
      const step = (name: string, body?: object) =>
        ask(`POST auth/attempts/${attempt_id}/${name}`, { code_verifier: VERIFIER, ...body });
      const { challenge_id, options } = await step("challenge", { method: "passkey" });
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

  await addPasskey();
  service.accounts.remove(account);
  const fourth = await beginSignIn();
  expect(await fourth.verify(device.sign(fourth.options))).toEqual(notRecognized);
});
