/*
 * Runs the account security, passkey and primary e-mail services against a scripted API, with a
 * real confirmation broker between them. `setUp` queues the answers and each request takes the
 * next one, so their order in a test has to match the order in which the services send. Guarded
 * changes pause at the broker, where a test picks up the waiting question with `asked` and calls
 * `attempt` or `cancel` in the person's place.
 */
import { describe, expect, test, vi } from "vitest";
import { WEB_DOMAIN } from "@/packages/app-config/service-addresses";
import { playApi, refusal } from "@/renderer/platform/api/testing/play-api";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createAccountSecurity } from "./account-security";
import { createConfirmationBroker } from "./confirmation-broker";
import { createPasskeyManager } from "./passkey-manager";
import { createPrimaryEmailService } from "./primary-email";

const MAILED = { via: "sign-in-email", code: "000000" } as const;
const SIGNED = { passkey: { id: "key-1" } };
/**
 * `readMethod` doesn't know "fingerprint", which shows that an unknown method is left out of the
 * question and doesn't break it.
 */
const asksToConfirm = (status = 403) =>
  refusal(status, "confirmation_required", {
    methods: ["passkey", "sign_in_email", "fingerprint"],
    sign_in_email_hint: "r•••@example.com",
  });
const HINT = { backup_email_hint: "b•••@example.com" };

function setUp(...answers: unknown[]) {
  const { api, requests } = playApi(() => answers.shift());
  const broker = createConfirmationBroker();
  const authenticator = {
    register: vi.fn(async () => ({ id: "new-key" })),
    assert: vi.fn(async () => ({ id: "key-1" })),
    forget: vi.fn(),
  };
  const auth = { signInWithCustomToken: vi.fn(async () => {}) };
  return {
    requests,
    broker,
    authenticator,
    auth,
    security: createAccountSecurity(api, broker),
    passkeys: createPasskeyManager(api, authenticator, broker),
    primaryEmail: createPrimaryEmailService(api, auth, broker),
    // Polls because the question appears only after the first, unproven request was refused, some
    // async steps after the change was started.
    async asked() {
      await expect.poll(broker.getSnapshot).toBeTruthy();
      const pending = broker.getSnapshot();
      if (!pending) throw new Error("Nothing waits for the person");
      return pending;
    },
  };
}

// "invalid-email" belongs to sending the code; the other calls of this service report an invalid
// request as "unavailable". The empty object lacks the hint that the response schema needs.
test.each([
  [refusal(404, "confirmation_required"), "not-offered"],
  [refusal(403, "confirmation_required"), "unavailable"],
  [refusal(400, "invalid_request"), "invalid-email"],
  [refusal(410, "bad_state"), "code-expired"],
  [refusal(503, "mail_not_configured"), "code-not-sent"],
  [refusal(401, "invalid_auth_token"), "signed-out"],
  [{}, "unavailable"],
  [new TypeError("Failed to fetch"), "network-unavailable"],
])("failure %# is %s", async (answer, failure) => {
  const { security } = setUp(answer);
  await expect(security.sendBackupEmailCode("b@example.com", NEVER_ABORTED)).rejects.toMatchObject({
    name: "AccountSecurityError",
    failure,
  });
});

describe("a guarded change", () => {
  test("waits for a proof that the service takes, and is repeated with it", async () => {
    const { security, requests, asked, broker } = setUp(asksToConfirm(), refusal(400, "invalid_code"), HINT);
    const change = security.setBackupEmail("b@example.com", "111111", NEVER_ABORTED);
    const { required, attempt } = await asked();
    expect([required.methods, required.hints]).toEqual([
      ["passkey", "sign-in-email"],
      { "sign-in-email": "r•••@example.com" },
    ]);
    // A wrong mailed code fails only this attempt. The question stays open, so `attempt` can be
    // called again on the same object.
    await expect(attempt({ ...MAILED, code: "999999" })).rejects.toMatchObject({ failure: "invalid-code" });
    // The second press comes while the first one's request runs.
    await Promise.all([attempt(MAILED), attempt(MAILED)]);
    expect(await change).toBe("b•••@example.com");
    expect(broker.getSnapshot()).toBeUndefined();
    // The change ran once without a proof and `attempt` was called three times, yet there are
    // three requests and not four, since the second press returned at once. `toEqual` takes the
    // undefined confirmation as equal to a missing one.
    expect(requests.map(({ body }) => body)).toEqual(
      [undefined, "999999", "000000"].map((code) => ({
        email: "b@example.com",
        code: "111111",
        confirmation: code && { via: "sign_in_email", code },
      })),
    );
  });

  test("fails with its own failure when only the proof was good", async () => {
    const { security, asked } = setUp(asksToConfirm(), refusal(400, "invalid_code"));
    const change = security.setBackupEmail("b@example.com", "111111", NEVER_ABORTED);
    const { attempt } = await asked();
    // With a passkey as proof, the wrong code can only be the new address's own. The broker
    // therefore ends the change with that failure, and `attempt` itself resolves.
    await attempt(SIGNED);
    await expect(change).rejects.toMatchObject({ failure: "invalid-code" });
  });

  test("gives way to a newer one, and ends with its session", async () => {
    const { security, asked, broker } = setUp(asksToConfirm(), asksToConfirm());
    const session = new AbortController();
    const first = security.removeBackupEmail(NEVER_ABORTED);
    const { id } = await asked();
    // Asking again cancels the first question before the new one is set, so the first change
    // rejects although its own signal doesn't abort.
    const second = security.removeBackupEmail(session.signal);
    await expect(first).rejects.toMatchObject({ name: "AbortError", message: "Not confirmed" });
    const { signal, ...newer } = await asked();
    expect(newer.id).not.toBe(id);
    session.abort();
    await expect(second).rejects.toMatchObject({ name: "AbortError" });
    expect([signal.aborted, broker.getSnapshot()]).toEqual([true, undefined]);
  });

  test.each([
    ["is done all the same when the attempt under way succeeds", { removed: true }, "done"],
    ["ends when it fails", refusal(400, "invalid_code"), "Not confirmed"],
  ])("that is given up %s", async (_, answer, outcome) => {
    const { security, asked } = setUp(asksToConfirm(), answer);
    const change = security.removeBackupEmail(NEVER_ABORTED).then(
      () => "done",
      ({ message }: Error) => message,
    );
    const { attempt, cancel } = await asked();
    // `attempt` marks itself as running before its first await, so the `cancel` that follows only
    // leaves a note and the answer decides. The catch is there because `attempt` also throws the
    // refusal.
    const attempted = attempt(MAILED).catch(() => {});
    cancel();
    await attempted;
    expect(await change).toBe(outcome);
  });
});

describe("passkeys", () => {
  const creationOptions = {
    challenge: "abc",
    rp: { id: WEB_DOMAIN, name: "Vesk" },
    user: { id: "dXNlcg", name: "robin", displayName: "Robin" },
    attestation: "none",
  };
  const requestOptions = { challenge: "abc", rpId: WEB_DOMAIN };
  const left = (...ids: string[]) => ({
    passkeys: ids.map((id) => ({ id, name: "Vesk", created_at: "", last_used_at: null })),
  });

  test("are added under the service's name, or were there already", async () => {
    const taken = () => refusal(409, "passkey_already_registered");
    const registered = setUp(creationOptions, left(), { passkey: { id: "1" } });
    expect(await registered.passkeys.add(NEVER_ABORTED)).toBe("registered");
    expect(registered.requests.at(-1)?.body).toEqual({ credential: { id: "new-key" }, name: "Vesk" });
    expect(await setUp(taken()).passkeys.add(NEVER_ABORTED)).toBe("existing");
    // The queue follows `register`: the options, the list before, the refused verify, and a list
    // to look at again. Id "1" was known before, so it doesn't pass for a new passkey and the
    // refusal stands.
    const takenLate = setUp(creationOptions, left("1"), taken(), left("1"));
    expect(await takenLate.passkeys.add(NEVER_ABORTED)).toBe("existing");

    const confirmed = setUp(asksToConfirm(), taken());
    const adding = confirmed.passkeys.add(NEVER_ABORTED);
    const { attempt } = await confirmed.asked();
    await attempt(MAILED);
    expect(await adding).toBe("existing");
  });

  test("are removed with a signature, and the last one's device forgets it", async () => {
    const answers = [requestOptions, { deleted: true }, requestOptions, { removed: 1 }];
    const { passkeys, authenticator, requests } = setUp(...answers);
    await passkeys.remove("a/b", NEVER_ABORTED);
    // Removing one passkey leaves the device alone. `removeAll` is what calls `forget`, with the
    // id of the credential that signed.
    expect(authenticator.forget).not.toHaveBeenCalled();
    await passkeys.removeAll(NEVER_ABORTED);
    expect(authenticator.forget.mock.calls).toEqual([["key-1"]]);
    expect(requests.map(({ path }) => path)).toEqual([
      "api/v1/auth/passkey/assert/options",
      "api/v1/auth/passkeys/a%2Fb",
      "api/v1/auth/passkey/assert/options",
      "api/v1/auth/passkeys",
    ]);
  });

  test("are looked for when nobody knows whether they were removed", async () => {
    const lost = () => new TypeError("Failed to fetch");
    // Both deletes lose their answer. The list without "a" settles the first, and an empty list
    // the second.
    const { passkeys } = setUp(requestOptions, lost(), left("b"), requestOptions, lost(), left());
    await passkeys.remove("a", NEVER_ABORTED);
    await passkeys.removeAll(NEVER_ABORTED);
    // The list still holds "a", so the refusal stands.
    const refused = setUp(requestOptions, refusal(403, "passkey_rejected"), left("a"));
    await expect(refused.passkeys.remove("a", NEVER_ABORTED)).rejects.toMatchObject({ status: 403 });
  });
});

describe("the e-mail to sign in with", () => {
  test.each([
    [{ changed: false }, undefined],
    [{ changed: true, firebase_custom_token: null }, "sign-in-again"],
    [refusal(409, "sign_in_settings_changed"), "settings-changed"],
    [refusal(409, "email_identity_unavailable"), "reconnect"],
    [refusal(401), "sign-in-again"],
    [refusal(500), "unavailable"],
  ])("change %# ends with %s", async (answer, reason) => {
    // The second answer stands ready in case the settings are read again; its revision 4 is ahead
    // of the 3 given to `choose`.
    const { primaryEmail, auth } = setUp(answer, { revision: 4, primary_email: null, accounts: [] });
    // The catch turns a rejection into a value, so one assertion covers both the row that succeeds
    // and those that fail.
    const failure = await primaryEmail.choose("r@example.com", 3, NEVER_ABORTED).catch((error) => error);
    expect(failure?.reason).toBe(reason);
    expect(auth.signInWithCustomToken).not.toHaveBeenCalled();
  });

  test("isn't a choice where the service refuses to tell", async () => {
    // A 403 gives undefined here, not a rejection.
    expect(await setUp(refusal(403)).primaryEmail.read(NEVER_ABORTED)).toBeUndefined();
  });

  test("gives the account a new identity", async () => {
    // Unlike the null token in the table above, which ends in "sign-in-again", this one is handed
    // to the sign-in.
    const { primaryEmail, auth } = setUp({ changed: true, firebase_custom_token: "token" });
    await primaryEmail.choose("r@example.com", 3, NEVER_ABORTED);
    expect(auth.signInWithCustomToken).toHaveBeenCalledWith("token");
  });
});
