/*
 * Runs the real wallet store against a test service and a simulated computer, to pin down what
 * unlocking, locking, lost answers and the end of the session do to work under way. `openVault`
 * builds both sides and hands out the switches: faults at the service, replaced answers, the
 * network, the computer's lock signal and the access token. The tests set a switch, start work
 * without awaiting it, wait until it has got far enough, and then interfere. That order matters,
 * because an interference that comes too early tests something else.
 */
import { inspect } from "node:util";
import { expect, onTestFinished, test, vi } from "vitest";
import { createStarterOnce } from "@/renderer/pages/vault/inventory/create-starter-once";
import { createApiClient } from "@/renderer/platform/api/api-client";
import { createAuthenticatedClient } from "@/renderer/platform/api/credentials";
import { abortError, NEVER_ABORTED, untilAborted } from "@/renderer/platform/async/abort";
import type { WalletDevice } from "@/renderer/platform/host/wallet-device";
import { walletSettings } from "@/renderer/platform/settings/device-records";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { createUnsavedForms } from "@/renderer/platform/state/unsaved-forms";
import { createWalletStore } from "@/renderer/vault/store/wallet-store";
import { createPasskeyDevice } from "@/stand-ins/service/testing/passkey-device";
import { startChatService } from "@/tests/chat/api-clients";

const ITEMS = "api/v1/wallet/items";
/**
 * What work gets when a lock cuts it short. Where the wallet is simply found locked, the tests
 * expect the bare message "locked" instead.
 */
const LOCKED = { name: "AbortError", message: "Wallet locked" };

/** The ready account's vault, unlocked on a computer whose person agrees to everything. */
async function openVault({ importChrome }: Pick<WalletDevice, "importChrome"> = {}) {
  const { service } = startChatService();
  const session = new AbortController();
  const locks = createEmitter();
  const computer = createPasskeyDevice();
  const device = {
    available: true,
    ...walletSettings({ environment: "test", authUid: crypto.randomUUID(), profileId: "me" }),
    authenticate: vi.fn(async (_: AbortSignal) => {}),
    register: vi.fn(async (options: Parameters<typeof computer.register>[0]) => computer.register(options)),
    // A plain function, unlike its neighbours. The test that needs an open sheet puts a spy on
    // this property later, which takes effect because the store calls it through the device.
    assert: async (options: Parameters<typeof computer.sign>[0]) => computer.sign(options),
    forget: () => {},
    observeLock: locks.subscribe,
    importChrome,
  };
  const token = service.accounts.issueToken(service.accounts.ready);
  // A mock, so that a test can hold the token back and catch a request before it leaves.
  const credentials = { getToken: vi.fn(async () => token) };
  /** What the service says instead, by the end of the address. */
  const said = new Map<string, string>();
  // The service handles the request before its answer is replaced, so a change is really made
  // there even when the wallet reads something else. The replacement has status 200, and the path
  // has to be the very end of the address.
  const fetch: typeof service.fetch = async (input, init) => {
    const answer = await service.fetch(input, init);
    const instead = [...said].find(([path]) => String(input).endsWith(path));
    return instead ? new Response(instead[1]) : answer;
  };
  let hasNetwork = true;
  // Fails as `fetch` itself does without a network, with a TypeError. The request doesn't reach
  // the service, so `sent` doesn't count it.
  const fetchIfOnline: typeof fetch = async (...request) => {
    if (!hasNetwork) throw new TypeError("fetch failed");
    return fetch(...request);
  };
  const api = createAuthenticatedClient(
    createApiClient({ baseUrl: service.address, fetch: fetchIfOnline, hasNetwork: () => hasNetwork }),
    credentials,
  );
  // Whatever asks for a confirmation is turned down, as if the person had closed the question.
  const confirmations = { confirm: () => Promise.reject(abortError()) };
  const forms = createUnsavedForms(session.signal);
  const wallet = createWalletStore(api, credentials, device, session.signal, confirmations, forms);
  await wallet.unlock();
  await wallet.refresh();
  return {
    ...{ service, session, locks, device, credentials, said, wallet },
    setNetwork: (isThere: boolean) => {
      hasNetwork = isThere;
    },
    labels: () => wallet.getSnapshot().items.map(({ label }) => label),
    // Goes straight to the service, past the wallet, which therefore still lists the item until it
    // reads again or is told.
    deleteElsewhere: (handle: string) =>
      service.fetch(`${service.address}${ITEMS}/${handle}`, {
        method: "DELETE",
        headers: { authorization: `Bearer ${token}` },
      }),
    // Counts from the start of the service, including what `openVault` itself sent, so some tests
    // subtract an earlier count.
    sent: (end: string) => service.requests.filter(({ path }) => path.endsWith(end)).length,
  };
}

test("the first unlock makes a passkey, and later ones ask the computer once for everybody", async () => {
  const { wallet, device, service } = await openVault();
  expect([device.register.mock.calls.length, device.authenticate.mock.calls.length]).toEqual([1, 0]);
  const requests = service.requests.length;
  // Without `true`, unlocking an open wallet sends nothing. With it, the person is asked again
  // although the wallet is open, and two callers at once share one question.
  await wallet.unlock();
  expect(service.requests.length).toBe(requests);

  await Promise.all([wallet.unlock(true), wallet.unlock(true)]);
  expect(device.authenticate).toHaveBeenCalledTimes(1);
  expect(wallet.getSnapshot()).toMatchObject({ unlocked: true, lockRevision: 0 });

  // The passkey is gone, yet the service refuses to register another because there is one. The
  // unlock must get over this contradiction by asking the computer, which takes the count from 1
  // to 2.
  service.passkeys.remove(service.passkeys.of(service.accounts.ready));
  const there = { status: 409, error_code: "passkey_already_registered" };
  service.faults.next("POST api/v1/auth/passkey/register/options", { refuse: there });
  await wallet.unlock(true);
  expect(device.authenticate).toHaveBeenCalledTimes(2);
});

test("a person may leave for the code that their first passkey needs, and then shows once more who they are", async () => {
  const { wallet, device, service, locks } = await openVault();
  service.passkeys.remove(service.passkeys.of(service.accounts.ready));
  wallet.lock();
  // Kept so that the one-time replacement can still make a real passkey after it has sent the lock
  // signal.
  const register = device.register.getMockImplementation();
  device.register.mockImplementationOnce(async (options) => {
    locks.emit();
    return register?.(options) ?? Promise.reject(new Error("No passkeys"));
  });
  await wallet.unlock();
  // The first unlock in `openVault` registered without authenticating, so this one call belongs to
  // the unlock that was interrupted by the lock signal.
  expect(device.authenticate).toHaveBeenCalledOnce();
  expect(wallet.getSnapshot().unlocked).toBe(true);
});

test("the computer's sheet closes with the last who waits for it, and opens anew for the next", async () => {
  const { wallet, device } = await openVault();
  const sheets: AbortSignal[] = [];
  // A sheet that nobody answers: it ends when its signal aborts and in no other way, so the signal
  // shows whether the store has closed it.
  device.authenticate.mockImplementation((signal) => {
    sheets.push(signal);
    return untilAborted(new Promise(() => {}), signal);
  });
  const people = [new AbortController(), new AbortController()] as const;
  const waiting = people.map(({ signal }) => wallet.unlock(true, signal));
  await expect.poll(() => sheets).toHaveLength(1);

  people[0].abort(new Error("left"));
  await expect(waiting[0]).rejects.toThrow("left");
  // One of two waiting callers has left, so the shared sheet must stay open for the other. After
  // the second leaves, it is closed in the same turn, before anything is awaited.
  expect(sheets[0]?.aborted).toBe(false);
  people[1].abort();
  expect(sheets[0]?.aborted).toBe(true);
  await expect(waiting[1]).rejects.toMatchObject({ name: "AbortError" });

  const next = wallet.unlock(true);
  await expect.poll(() => sheets).toHaveLength(2);
  wallet.lock();
  await expect(next).rejects.toMatchObject(LOCKED);
});

test("an unlock says why it failed, although the vault locks with it", async () => {
  const { wallet, device, locks } = await openVault();
  // The lock signal comes before the refusal, so two failures compete. The person should learn
  // "denied", and not that the wallet locked.
  device.authenticate.mockImplementationOnce(async () => {
    locks.emit();
    throw new Error("denied");
  });
  await expect(wallet.unlock(true)).rejects.toThrow(/^denied$/);
});

test("a password shows only for a fresh signature, and no other secret leaves the service", async () => {
  const { wallet, said, device, locks } = await openVault();
  const { items } = wallet.getSnapshot();
  const secrets = items.flatMap(({ fields }) => fields.filter(({ secured }) => secured));
  // Keeps the next check from passing on an empty list, where no secret could show a value.
  expect(secrets.length).toBeGreaterThan(5);
  expect(secrets.filter(({ value }) => value !== undefined)).toEqual([]);
  expect(items.map(({ kind }) => kind)).not.toContain("provider_connection");
  expect(await wallet.reveal("tax-office", "password", NEVER_ABORTED)).toBe("quiet-Harbour 41");

  // The parser's own error quotes what it couldn't read.
  said.set("/reveal", "quiet-Harbour 41");
  const unreadable = await wallet
    .reveal("tax-office", "password", NEVER_ABORTED)
    .catch((error: unknown) => error);
  // `inspect` also prints nested properties and causes, so the password would be found even if it
  // were hidden in the parser's error below the message.
  expect(unreadable).toMatchObject({ failure: "invalid-response" });
  expect(inspect(unreadable)).not.toContain("Harbour");

  const sheets: AbortSignal[] = [];
  vi.spyOn(device, "assert").mockImplementation((_, signal: AbortSignal = NEVER_ABORTED) => {
    sheets.push(signal);
    return untilAborted(new Promise(() => {}), signal);
  });
  const revealing = wallet.reveal("tax-office", "password", NEVER_ABORTED);
  await expect.poll(() => sheets).toHaveLength(1);
  // The sheet is still open here, so the lock has to abort the signature as well as the reveal.
  // The revision goes from 0 to 1, and a further reveal fails at once instead of unlocking the
  // wallet.
  locks.emit();
  await expect(revealing).rejects.toMatchObject(LOCKED);
  expect(sheets[0]?.aborted).toBe(true);
  expect(wallet.getSnapshot()).toMatchObject({ unlocked: false, lockRevision: 1 });
  await expect(wallet.reveal("tax-office", "password", NEVER_ABORTED)).rejects.toThrow(/^locked$/);
});

test("a list that was read before a change doesn't take it back", async () => {
  const { wallet, service, labels } = await openVault();
  service.faults.next(`GET ${ITEMS}`, { answerDelayMs: 300 });
  const reading = wallet.refresh();
  // The read must have reached the service before the item is created. Otherwise its answer might
  // already hold "Boat", and the test would pass without proving anything.
  await expect.poll(() => service.requests.at(-1)?.method).toBe("GET");
  const { handle } = await wallet.create("Boat", "login");
  const typed = [handle, "library"].map((subject) => wallet.forms.of<string>(subject, "rename"));
  for (const name of typed) name.set("Ship");
  await reading;
  expect(labels().at(-1)).toBe("Boat");

  const place = labels().indexOf("Home");
  await wallet.rename("home-address", "Old home");
  // A rename shows at once and in the same place, with the list marked stale. The mark then goes
  // away without a refresh from the test.
  expect([labels()[place], wallet.getSnapshot().isStale]).toEqual(["Old home", true]);
  await expect.poll(() => wallet.getSnapshot().isStale).toBe(false);
  await wallet.remove(handle);
  expect(labels()).not.toContain("Boat");
  // Removing an item drops what was typed about it, and leaves the form of "library" alone.
  expect(typed.map((name) => name.getSnapshot())).toEqual([undefined, "Ship"]);
});

test("the vault can be read while an import goes on", async () => {
  const { wallet, service, labels, sent } = await openVault();
  const before = sent("/items");
  const logins = ["Boats", "Forum"].map((label) => ({
    ...{ label, site: `${label}.example`, username: "robin", password: "1" },
  }));
  let reading = Promise.resolve();
  const onEach = ({ label }: { label: string }) => {
    // Starts one slow read after the first login, so that the second is imported while the read is
    // under way. Its answer can't know "Forum", which must be listed all the same.
    if (label !== "Boats") return;
    service.faults.next(`GET ${ITEMS}`, { answerDelayMs: 300 });
    reading = wallet.refresh();
  };
  await wallet.importLogins(logins, onEach, NEVER_ABORTED);
  await reading;
  // Two reads of the list: the one started in the callback, and one that the test didn't ask for.
  expect([sent("/items") - before, labels().slice(-2)]).toEqual([2, ["Boats", "Forum"]]);
});

test("what is typed about an item that another device deletes can be read until it is given up", async () => {
  const { wallet, labels, deleteElsewhere } = await openVault();
  const typed = wallet.forms.of<string>("library", "edit");
  typed.set("new");
  for (const handle of ["library", "tax-office", "travel-card"]) await deleteElsewhere(handle);
  // The wallet learns of the deletion from the 404. It notes "library" as deleted but keeps it,
  // because something typed about it is still unsaved.
  await expect(wallet.fill("library", { password: "new" })).rejects.toMatchObject({ status: 404 });
  expect(wallet.getSnapshot().deletedItems).toEqual(["library"]);
  // Removing an item that is already gone counts as done. The refresh then drops "tax-office",
  // about which nothing was typed, and keeps "library" until its form is cleared.
  await wallet.remove("travel-card");
  await wallet.refresh();
  expect(labels()).toContain("library");
  expect(labels()).not.toContain("Tax office");
  expect([typed.getSnapshot(), wallet.getSnapshot().deletedItems]).toEqual(["new", ["library"]]);
  typed.set(undefined);
  await wallet.refresh();
  expect(labels()).not.toContain("library");
});

test("a suggested item is made once, however often its answer is lost", async () => {
  const { wallet, service, labels } = await openVault();
  const starter = { label: "New home", category: "address" } as const;
  await wallet.remove("home-address");
  service.faults.next(`POST ${ITEMS}`, { lose: "answer" });
  // Looking into the list is the obvious way to learn whether the item was made, so this first
  // case makes that read fail too. The second case loses the answer alone.
  service.faults.next(`GET ${ITEMS}`, { refuse: { status: 500 } });
  expect(await createStarterOnce(wallet, starter)).toMatchObject({ label: "New home" });

  await wallet.remove("robin-phone");
  service.faults.next(`POST ${ITEMS}`, { lose: "answer" });
  expect(await createStarterOnce(wallet, { label: "New phone", category: "phone" })).toMatchObject({
    label: "New phone",
  });
  expect(labels().filter((label) => label.startsWith("New"))).toEqual(["New home", "New phone"]);
});

test("a fill whose answer is lost is sent again, and where the service fails, once the vault has been read", async () => {
  const { wallet, service, said, sent } = await openVault();
  const card = { card_number: "4111111111111111", card_expiry: "12/34" };
  const fill = `POST ${ITEMS}/:item/fill`;
  await expect(wallet.fill("travel-card", { card_brand: "visa" })).rejects.toMatchObject({ status: 422 });

  const filling = wallet.fill("travel-card", card, "Chase **** 1111");
  // One fill at a time for an item: the second is turned away while the first is under way.
  await expect(wallet.fill("travel-card", card)).rejects.toThrow(/^saving$/);
  const { item, confirmationText } = await filling;
  expect(item).toMatchObject({ label: "Chase **** 1111" });
  expect(item?.fields).toContainEqual(expect.objectContaining({ name: "card_last4", value: "1111" }));
  expect(confirmationText).toContain("card number");
  expect(confirmationText).not.toContain(card.card_number);

  // The handle is a number, so the item in this answer is unusable. The fill still counts as saved
  // and keeps its text, and the wallet reads the list to make up for the missing item.
  said.set("/fill", '{"item":{"handle":7},"confirmation_text":"Saved"}');
  expect(await wallet.fill("travel-card", card)).toEqual({ item: undefined, confirmationText: "Saved" });
  expect(wallet.getSnapshot().isStale).toBe(true);
  await expect.poll(() => wallet.getSnapshot().isStale).toBe(false);

  said.clear();
  const password = { password: "new" };
  service.faults.next(fill, { lose: "answer" });
  expect(await wallet.fill("library", password)).toMatchObject({ item: { handle: "library" } });
  // A single lost answer was mended by sending again. Two refusals use up that second attempt, and
  // the slow read keeps the outcome open long enough to look at it.
  service.faults.next(fill, { refuse: { status: 500 }, times: 2 });
  service.faults.next(`GET ${ITEMS}`, { answerDelayMs: 300 });
  const reading = wallet.refresh();
  await expect.poll(() => service.requests.at(-1)?.method).toBe("GET");
  await expect(wallet.fill("library", password)).rejects.toMatchObject({ status: 500 });
  const uncertain = { isStale: true, pendingFills: [], uncertainFills: ["library"] };
  expect(wallet.getSnapshot()).toMatchObject(uncertain);
  const fills = sent("/fill");
  // As long as it is unknown whether the last fill was saved, another is refused without a
  // request. Once the read has ended, the same fill goes through.
  await expect(wallet.fill("library", password)).rejects.toThrow(/^unconfirmed$/);
  expect(sent("/fill")).toBe(fills);
  await reading;
  expect(await wallet.fill("library", password)).toMatchObject({ item: { handle: "library" } });

  vi.stubGlobal("navigator", { onLine: false });
  // Nothing sends an event on this window, so no return of the network can prompt a new read.
  vi.stubGlobal("window", new EventTarget());
  onTestFinished(() => void vi.unstubAllGlobals());
  service.faults.next(fill, { refuse: { status: 503 }, times: 2 });
  // The first read after the failed fill is refused as well, so the doubt about "library" outlives
  // it. It has to clear up later without a refresh from the test, even though the wallet is
  // locked.
  service.faults.next(`GET ${ITEMS}`, { refuse: { status: 503 } });
  await expect(wallet.fill("library", password)).rejects.toMatchObject({ status: 503 });
  // As the sheet does that closes on it.
  wallet.lock();
  await expect.poll(() => wallet.getSnapshot().uncertainFills).toEqual([]);
});

test("a fill without a network can be made again once there is one", async () => {
  const { wallet, setNetwork } = await openVault();
  setNetwork(false);
  await expect(wallet.fill("library", { password: "new" })).rejects.toMatchObject({ failure: "network" });
  setNetwork(true);
  // The request never left, so there is no doubt about its outcome, and the fill may be repeated
  // without reading the vault first.
  expect(await wallet.fill("library", { password: "new" })).toMatchObject({ item: { handle: "library" } });
});

test("a lock stops a change that hasn't left yet, and lets go one that has", async () => {
  const { wallet, service, credentials, sent } = await openVault();
  const token = await credentials.getToken();
  for (const [opensAgain, failure] of [
    [false, { message: "locked" }],
    [true, LOCKED],
  ] as const) {
    let give = (_: string) => {};
    // Has to come right before the fill, which takes this token request and waits on it. The lock
    // thus falls before anything is sent.
    credentials.getToken.mockReturnValueOnce(new Promise((resolve) => (give = resolve)));
    const filling = wallet.fill("library", { password: "new" });
    wallet.lock();
    // In the second round the wallet is open again when the token arrives. The fill must fail
    // nevertheless, since it began before the lock.
    if (opensAgain) await wallet.unlock();
    give(token);
    await expect(filling).rejects.toMatchObject(failure);
    await wallet.unlock();
  }
  expect([sent("/fill"), wallet.getSnapshot().uncertainFills]).toEqual([0, []]);

  service.faults.next(`POST ${ITEMS}/:item/fill`, { answerDelayMs: 300, lose: "answer" });
  const filling = wallet.fill("library", { password: "new" });
  // From here the fill is at the service, and a lock can't call it back. It still resolves,
  // although its first answer is lost and the wallet is locked by then.
  await expect.poll(() => sent("/fill")).toBe(1);
  wallet.lock();
  expect(await filling).toMatchObject({ item: { handle: "library" } });
});

test("a task leaves the vault as it found it", async () => {
  const { wallet } = await openVault();
  const isOpen = () => wallet.getSnapshot().unlocked;
  await wallet.whileUnlocked(async () => {}, NEVER_ABORTED);
  expect(isOpen()).toBe(true);
  wallet.lock();
  expect(await wallet.whileUnlocked(async () => isOpen(), NEVER_ABORTED)).toBe(true);
  expect(isOpen()).toBe(false);
  const failing = wallet.whileUnlocked(() => Promise.reject(new Error("broken")), NEVER_ABORTED);
  await expect(failing).rejects.toThrow("broken");
  expect(isOpen()).toBe(false);
  // The wallet was locked before this task, but somebody unlocks it in the middle. That unlock
  // outranks the task's own tidying up, so the wallet stays open.
  await wallet.whileUnlocked(async () => {
    wallet.lock();
    await wallet.unlock();
  }, NEVER_ABORTED);
  expect(isOpen()).toBe(true);
});

test("passwords are read from Chrome or a file, and imported one by one", async () => {
  // Quotes, a comma and spaces at both ends, all of which must come through the import unchanged.
  const login = { label: "", url: "https://shop.example", username: "robin", password: ' "a", b ' };
  const { wallet, service, device, labels } = await openVault({
    importChrome: async () => ({
      logins: [login, { ...login, url: "https://boats.example" }, login],
      skipped: 2,
    }),
  });
  const { logins, skipped } = await wallet.readPasswords("chrome", NEVER_ABORTED);
  // Three logins came in and one repeats another, so two remain. The repeat adds to the 2 that
  // Chrome had skipped, which makes 3.
  expect([logins.length, skipped]).toEqual([2, 3]);

  const imported: [string, boolean][] = [];
  const importAll = () =>
    wallet.importLogins(logins, ({ site }, created) => void imported.push([site, created]), NEVER_ABORTED);
  // The second one fails.
  service.faults.next("POST api/v1/wallet/import/login", {});
  // The fault before this one is empty and lets the first login pass. These two refusals then hit
  // the second login and its repetition.
  service.faults.next("POST api/v1/wallet/import/login", { refuse: { status: 500 }, times: 2 });
  await expect(importAll()).rejects.toMatchObject({ status: 500 });
  // Starts again with the first login, which the service already has: it is reported as not
  // created, and the list doesn't show it twice.
  await importAll();
  expect(imported).toEqual([
    ["shop.example", true],
    ["shop.example", false],
    ["boats.example", true],
  ]);
  expect(labels().slice(-2)).toEqual(["shop.example", "boats.example"]);
  expect([wallet.getSnapshot().imported, device.imported.getSnapshot()]).toEqual([true, true]);
  const { handle = "" } = wallet.getSnapshot().items.at(-1) ?? {};
  expect(await wallet.reveal(handle, "password", NEVER_ABORTED)).toBe(login.password);

  wallet.lock();
  expect(await wallet.lookupCard("400000", NEVER_ABORTED)).toHaveLength(2);
  const rows = "url,username,password,note\nhttps://a.example,a,1,";
  const fileOf = (size: number) => new File([rows.padEnd(size, "x")], "passwords.csv");
  // The text is plain ASCII, so characters equal bytes. A file of exactly 10,485,760 bytes is
  // read, and one byte more is refused.
  const largest = 10 * 1024 * 1024;
  expect(await wallet.readPasswords(fileOf(largest), NEVER_ABORTED)).toMatchObject({ skipped: 0 });
  await expect(wallet.readPasswords(fileOf(largest + 1), NEVER_ABORTED)).rejects.toThrow(/^invalid_import$/);
  // Files and card lookups work with a locked wallet, but Chrome's passwords don't.
  await expect(wallet.readPasswords("chrome", NEVER_ABORTED)).rejects.toThrow(/^locked$/);
});

test("a refusal to read Chrome's passwords is told, also when the vault has locked with it", async () => {
  const { wallet, locks } = await openVault({
    async importChrome() {
      locks.emit();
      throw new Error("denied");
    },
  });
  await expect(wallet.readPasswords("chrome", NEVER_ABORTED)).rejects.toThrow(/^denied$/);
});

test("nothing of the vault outlasts the session", async () => {
  const { wallet, session, locks, service, sent } = await openVault();
  service.faults.next(`POST ${ITEMS}/:item/fill`, { answerDelayMs: 300 });
  service.faults.next("POST api/v1/wallet/cards/lookup", { answerDelayMs: 300 });
  const typed = wallet.forms.of<string>("library", "rename");
  typed.set("Books");
  const work = [wallet.fill("library", { password: "new" }), wallet.lookupCard("411111", NEVER_ABORTED)];
  // Both requests must be at the service before the session ends, or they would be stopped
  // earlier, on another path.
  await expect.poll(() => [sent("/fill"), sent("/lookup")]).toEqual([1, 1]);
  const reason = new Error("Signed out");
  session.abort(reason);
  const ended = { unlocked: false, items: [], lockRevision: 0, pendingFills: [], uncertainFills: [] };
  // Checked without awaiting anything, so the abort itself has to empty the wallet. The revision
  // stays 0, because the end of a session isn't a lock.
  expect(wallet.getSnapshot()).toMatchObject(ended);
  expect(typed.getSnapshot()).toBeUndefined();
  expect(await Promise.allSettled(work)).toEqual([
    { status: "rejected", reason },
    { status: "rejected", reason },
  ]);
  // A late lock signal must not change the ended wallet, which no longer listens.
  locks.emit();
  expect(wallet.getSnapshot()).toMatchObject(ended);
  expect(locks.listenerCount()).toBe(0);
  await expect(wallet.unlock()).rejects.toBe(reason);
});
