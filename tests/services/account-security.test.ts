import { expect, test, vi } from "vitest";
import { createApiClient } from "@/renderer/platform/api/api-client";
import { CredentialError, createAuthenticatedClient } from "@/renderer/platform/api/credentials";
import { abortError, NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createAccountSecurity } from "@/renderer/platform/security/account-security";
import type { AskToConfirm } from "@/renderer/platform/security/confirmation";
import { createPasskeyManager } from "@/renderer/platform/security/passkey-manager";
import { createPhoneLinkService } from "@/renderer/platform/security/phone-link";
import { createPrimaryEmailService } from "@/renderer/platform/security/primary-email";
import type { OAuthBrowser } from "@/renderer/platform/sign-in/oauth-browser";
import { createPasskeySignIn } from "@/renderer/platform/sign-in/passkey-sign-in";
import { normalizePhoneNumber } from "@/renderer/platform/sign-in/phone-number";
import { createPkcePair } from "@/renderer/platform/sign-in/pkce";
import { createSignInAttempts } from "@/renderer/platform/sign-in/sign-in-attempts";
import { type Account, PROTECTED_PHONE_NUMBER } from "@/stand-ins/service/accounts";
import { createPasskeyDevice } from "@/stand-ins/service/testing/passkey-device";
import { clientsOf, present, startChatService } from "@/tests/chat/api-clients";

/** The client's own services on one computer, signed in as the account of that number. */
function start(phoneNumber?: string) {
  const { service } = startChatService();
  const account = phoneNumber ? present(service.accounts.byPhone(phoneNumber)) : service.accounts.ready;
  const { api, creation } = clientsOf(service, account.id);
  // Unlike `api`, this client is not made for the account. It goes to the sign-in attempts and to
  // the phone link, which is handed its credentials separately.
  const signInApi = createApiClient({ baseUrl: service.address, fetch: service.fetch });

  // Collects an account for each custom token exchanged, in order, so a test can tell how many
  // sign-ins took place and whose they were.
  const signedIn: Account[] = [];
  const auth = {
    async signInWithCustomToken(token: string) {
      const key = import.meta.env.VESK_FIREBASE_DEVELOPMENT_API_KEY;
      const address = `${service.address}identity/v1/accounts:signInWithCustomToken?key=${key}`;
      const headers = { "content-type": "application/json" };
      const response = await service.fetch(address, {
        method: "POST",
        headers,
        body: JSON.stringify({ token }),
      });
      const { idToken } = await response.json();
      signedIn.push(service.accounts.signedIn({ headers: { authorization: `Bearer ${idToken}` } }));
    },
  };

  const computer = createPasskeyDevice();
  // `forget` is only a spy. The device behind it keeps its key after `forget` is called, so what a
  // removed passkey can still do is decided by the service.
  const authenticator = {
    register: async (options: Parameters<typeof computer.register>[0]) => computer.register(options),
    assert: async (options: Parameters<typeof computer.sign>[0]) => computer.sign(options),
    forget: vi.fn(),
  };

  /** Agrees on the provider's page. */
  const browser: OAuthBrowser = {
    pkce: createPkcePair,
    reserve: () => ({
      async authorize(url) {
        const page = await service.fetch(
          url.replace("https://accounts.google.com/", `${service.address}provider/`),
        );
        return present(/[?;&]code=([\w-]+)/.exec(await page.text())?.[1]);
      },
      close() {},
    }),
  };

  const attempts = createSignInAttempts(signInApi, auth, {
    platform: "desktop",
    browser,
    passkeys: authenticator,
  });
  return {
    service,
    account,
    api,
    creation,
    signInApi,
    auth,
    signedIn,
    authenticator,
    browser,
    passkeySignIn: createPasskeySignIn(attempts),
  };
}

/**
 * Rejects at once, so a service that does ask for confirmation fails there and the test with it,
 * instead of waiting for a person.
 */
const NOT_ASKED: AskToConfirm = { confirm: () => Promise.reject(abortError("Nothing was to be confirmed")) };

test("a protected account takes a backup address and a passkey from whoever confirms it's them", async () => {
  const { account, api, authenticator } = start(PROTECTED_PHONE_NUMBER);
  const asked: unknown[] = [];
  const broker: AskToConfirm = {
    async confirm({ methods, hints }, attempt) {
      asked.push({ methods, hints });
      // Takes the last method that isn't the passkey. With `["sign-in-email", "backup-email"]`
      // that is `backup-email`, so the second prompt is confirmed through the address the first
      // change added.
      const via = present(methods.filter((method) => method !== "passkey").at(-1));
      // `security` is declared further down. That works because this body runs only when a service
      // asks for confirmation, after the assignment.
      await security.sendConfirmationCode(via, NEVER_ABORTED);
      // A wrong code rejects the attempt but doesn't use up the prompt: the same `attempt` is
      // called again with the right code, and its result is what the broker returns.
      await expect(attempt({ via, code: "123456" })).rejects.toMatchObject({ failure: "invalid-code" });
      return attempt({ via, code: "000000" });
    },
  };
  const security = createAccountSecurity(api, broker);
  const passkeys = createPasskeyManager(api, authenticator, broker);

  await security.sendBackupEmailCode("spare@example.com", NEVER_ABORTED);
  // The caller gets the address masked, while the account record below holds it whole.
  expect(await security.setBackupEmail("spare@example.com", "000000", NEVER_ABORTED)).toBe(
    "s•••@example.com",
  );
  expect(account.backup_email).toBe("spare@example.com");
  expect(await passkeys.add(NEVER_ABORTED)).toBe("registered");
  const [passkey] = await passkeys.list(NEVER_ABORTED);
  expect([passkey?.name, passkey?.lastUsedAt]).toEqual(["Vesk", undefined]);
  // Two prompts in all, one for the address and one for the passkey. The second offers
  // `backup-email` because the first change had taken effect by then.
  expect(asked).toEqual([
    { methods: ["sign-in-email"], hints: { "sign-in-email": "m•••@example.com" } },
    {
      methods: ["sign-in-email", "backup-email"],
      hints: { "sign-in-email": "m•••@example.com", "backup-email": "s•••@example.com" },
    },
  ]);

  // The same service over a broker that answers with a passkey assertion instead of a code, using
  // the passkey added above.
  const withPasskey = createAccountSecurity(api, {
    confirm: async (_required, attempt) => attempt({ passkey: await passkeys.confirm(NEVER_ABORTED) }),
  });
  await withPasskey.removeBackupEmail(NEVER_ABORTED);
  expect(await security.backupEmail(NEVER_ABORTED)).toBeUndefined();
});

test("what protects an account has changed also where the answer is lost", async () => {
  const { service, account, api, signInApi, authenticator, auth, browser, signedIn } = start();
  const security = createAccountSecurity(api, NOT_ASKED);
  await security.sendBackupEmailCode("spare@example.com", NEVER_ABORTED);
  // The service carries out the request, but its reply is dropped. The client has to find out that
  // the change took effect and still return the masked address as if nothing had happened.
  service.faults.next("POST api/v1/auth/backup-email", { lose: "answer" });
  expect(await security.setBackupEmail("spare@example.com", "000000", NEVER_ABORTED)).toBe(
    "s•••@example.com",
  );
  service.faults.next("DELETE api/v1/auth/backup-email", { lose: "answer" });
  await security.removeBackupEmail(NEVER_ABORTED);
  expect(account.backup_email).toBeNull();

  const passkeys = createPasskeyManager(api, authenticator, NOT_ASKED);
  service.faults.next("POST api/v1/auth/passkey/register/verify", { lose: "answer" });
  expect(await passkeys.add(NEVER_ABORTED)).toBe("registered");

  // The number is cleared so that there is one to link. `getToken` issues a token at each call, so
  // this part doesn't depend on an earlier one staying valid.
  service.accounts.update(account, { phone_number: null });
  const credentials = { getToken: async () => service.accounts.issueToken(account) };
  const phoneLink = createPhoneLinkService(signInApi, credentials, auth, browser, undefined, NOT_ASKED);
  const phone = present(normalizePhoneNumber("+1 555 010 0300"));
  await phoneLink.sendCode(phone);
  service.faults.next("POST api/v1/auth/phone/link/check-code", { lose: "answer" });
  expect(await phoneLink.verifyCode(phone, "000000")).toEqual({ kind: "signed-in" });
  // Clears the number again and turns on the step with Google. The same correct code, which ended
  // in `signed-in` a moment ago, now ends in `google-required`.
  service.accounts.update(account, { phone_number: null, asks_google_for_phone: true });
  await phoneLink.sendCode(phone);
  const result = await phoneLink.verifyCode(phone, "000000");
  // The throw also narrows the type: `continuation` can be read only on a `google-required`
  // result.
  if (result.kind !== "google-required") throw new Error("Google wasn't asked for");
  service.faults.next("POST api/v1/auth/phone/google-verify", { lose: "answer" });
  await result.continuation.continue(NEVER_ABORTED);

  const primaryEmail = createPrimaryEmailService(api, auth, NOT_ASKED);
  // A choice names the `revision` it was based on as well as the address, so the settings are read
  // first.
  const { revision, accounts } = present(await primaryEmail.read(NEVER_ABORTED));
  const { handle } = present(accounts.find(({ canMakePrimary }) => canMakePrimary));
  service.faults.next("POST api/v1/auth/primary-email", { lose: "answer" });
  // The token for the new identity was in the answer.
  await expect(primaryEmail.choose(handle, revision, NEVER_ABORTED)).rejects.toMatchObject({
    reason: "sign-in-again",
  });
  // Still empty although the phone was linked, since the answers to those steps were lost too.
  // Where they arrive, as in the last test here, the same steps leave two entries.
  expect(signedIn).toEqual([]);

  service.faults.next("DELETE api/v1/auth/sessions", { lose: "answer" });
  await security.signOutEverywhere(NEVER_ABORTED);

  const token = service.accounts.issueToken(account);
  // A client that is signed out along with the others: it hands out one token, and once the
  // service has refused that token it throws instead of renewing it.
  const signedOutWithTheOthers = createAuthenticatedClient(signInApi, {
    async getToken(_, refused) {
      if (refused) throw new CredentialError("credentials-rejected");
      return token;
    },
  });
  // The delay leaves 100 ms between the arrival of the request and the loss of its answer, long
  // enough for the tokens to expire in between.
  service.faults.next("DELETE api/v1/auth/sessions", { answerDelayMs: 100, lose: "answer" });
  const signingOut = createAccountSecurity(signedOutWithTheOthers, NOT_ASKED).signOutEverywhere(
    NEVER_ABORTED,
  );
  // Waits for the request to arrive before the tokens expire, as it would otherwise be refused
  // itself. The count includes the requests of the earlier sign-out.
  await expect.poll(() => service.requests.filter(({ path }) => path.endsWith("sessions"))).toHaveLength(3);
  service.accounts.expireTokens();
  // Must resolve even though the client's token is no longer accepted, because the sign-out itself
  // had reached the service.
  await signingOut;
});

test("a passkey signs in until it is removed, and then its computer forgets it", async () => {
  const { account, api, authenticator, passkeySignIn, signedIn } = start();
  const passkeys = createPasskeyManager(api, authenticator, NOT_ASKED);
  await passkeys.add(NEVER_ABORTED);
  await passkeySignIn.onThisDevice(NEVER_ABORTED);
  expect(signedIn).toEqual([account]);

  // The default lets `id` be destructured without a check when the list might be empty.
  const [{ id } = { id: "" }] = await passkeys.list(NEVER_ABORTED);
  await passkeys.remove(id, NEVER_ABORTED);
  // Removal acts at the service and doesn't touch the computer's copy. Only the next sign-in,
  // which is refused, leads to `forget`, and it adds no entry to `signedIn`.
  expect(authenticator.forget).not.toHaveBeenCalled();
  await expect(passkeySignIn.onThisDevice(NEVER_ABORTED)).rejects.toThrow();
  expect(authenticator.forget).toHaveBeenCalledOnce();
  expect(signedIn).toHaveLength(1);
});

test("an account links the number that texting asks for, and chooses the address to sign in with", async () => {
  const { service, account, api, creation, signInApi, auth, browser, signedIn } = start();
  service.accounts.update(account, { phone_number: null, asks_google_for_phone: true });
  // Shows the starting point: texting is refused for want of a number. The same call succeeds
  // further down, once the number is linked.
  await expect(creation.openImessage(true)).rejects.toMatchObject({ errorCode: "phone_number_required" });
  const credentials = { getToken: async () => service.accounts.issueToken(account) };
  const phoneLink = createPhoneLinkService(signInApi, credentials, auth, browser, undefined, NOT_ASKED);
  const phone = present(normalizePhoneNumber("+1 555 010 0300"));
  await phoneLink.sendCode(phone);
  // The wrong code doesn't end the link. The right one is accepted afterwards without another code
  // being sent.
  await expect(phoneLink.verifyCode(phone, "123456")).rejects.toMatchObject({
    failure: { kind: "invalid-code" },
  });
  const result = await phoneLink.verifyCode(phone, "000000");
  if (result.kind !== "google-required") throw new Error("Google wasn't asked for");
  // The right code alone doesn't link the number while Google is required; it is set only when the
  // continuation has finished.
  expect(account.phone_number).toBeNull();
  await result.continuation.continue(NEVER_ABORTED);
  expect(account.phone_number).toBe(phone);
  expect(await creation.openImessage(true)).toMatchObject({ kind: "private", externalChannel: "imessage" });

  const primaryEmail = createPrimaryEmailService(api, auth, NOT_ASKED);
  const { revision, accounts } = present(await primaryEmail.read(NEVER_ABORTED));
  const { handle } = present(accounts.find(({ canMakePrimary }) => canMakePrimary));
  await primaryEmail.choose(handle, revision, NEVER_ABORTED);
  expect(account.email).toBe(handle);
  // Reuses the revision read before the first choice. That choice has changed the settings since,
  // so this one is turned down and signs nobody in.
  await expect(primaryEmail.choose("robin@example.com", revision, NEVER_ABORTED)).rejects.toMatchObject({
    reason: "settings-changed",
  });
  expect(signedIn).toEqual([account, account]);
});
