/*
 * Drives the whole vault dialog in a browser page, on top of a sample wallet, to pin down what
 * locks, slow or failing calls and a closed dialog do to what the person sees. Each test starts
 * with a locked wallet and lets `openVault` bring up the dialog. From there it acts through
 * buttons and keys, and calls `wallet.lock()` or `change` to alter the store beneath the page.
 * Promises that a test settles by hand hold a call midway, which fixes the order of events.
 */
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { abortError } from "@/renderer/platform/async/abort";
import type { WalletItem } from "@/renderer/vault/items/wallet-item";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";
import { sampleField, sampleItem, sampleWallet } from "@/renderer/vault/testing/sample-wallet";
import { VaultDialog } from "./vault-dialog";

/**
 * The handle follows from the label, so `login("Ferries")` is the item that "handle-Ferries"
 * opens. Its password has a status but no value, so the text can only come from revealing it.
 */
const login = (label: string): WalletItem =>
  sampleItem(`handle-${label}`, {
    ...{ label, category: "login" },
    fields: [
      sampleField("username", { value: "robin", identity: true }),
      sampleField("password", { type: "password", secured: true, status: "set" }),
    ],
  });

/**
 * Exact, because names contain one another: "Import" would otherwise match "Import 4 logins" as
 * well.
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });
/**
 * A row is found by part of its text, since it can say more than its label. Entries of the rail
 * are matched exactly, with their count: "All items 2".
 */
const item = (name: string) => page.getByRole("listitem").filter({ hasText: name }).getByRole("button");
const entry = (name: string) => page.getByRole("navigation").getByRole("button", { name, exact: true });
const dialog = page.getByRole("dialog", { name: "Vault" });

async function openVault(wallet: WalletStore, initialHandle?: string) {
  await renderScreen(<Window {...{ wallet, initialHandle }} />);
  await page.viewport(900, 640);
  await button("Open").click();
}

/**
 * Holds the open state, so that the dialog can really close and open again while the wallet, which
 * comes from outside, lives on.
 */
function Window(props: Readonly<{ wallet: WalletStore; initialHandle?: string }>) {
  const [open, setOpen] = useState(false);
  return (
    <>
      <button type="button" onClick={() => setOpen(true)}>
        Open
      </button>
      <VaultDialog {...props} open={open} onOpenChange={setOpen} />
    </>
  );
}

test("a lock leaves nothing to see at once, and the next unlocking brings the person back, by keyboard", async () => {
  const { wallet } = sampleWallet({ unlocked: false, items: [login("Ferries"), login("Library")] });
  await openVault(wallet);
  // Enter goes to whatever has the focus, so the test waits for it to arrive before it presses the
  // key.
  await expect.element(button("Unlock")).toHaveFocus();
  expect(await accessibilityFaults()).toEqual([]);
  await expect.element(dialog).not.toHaveTextContent("Ferries");
  await userEvent.keyboard("{Enter}");
  await expect.element(entry("All items 2")).toHaveFocus();
  expect(await accessibilityFaults()).toEqual([]);
  // Without a key between them, a second Enter right after the first counts as a double press.
  await userEvent.keyboard("{Tab}");
  item("Library").element().focus();
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByRole("heading", { name: "Library" })).toBeVisible();
  // The focus is put inside the item's page, so that the Escape starts there. It must lead back to
  // the list, with the focus on the row that was opened, and leave the dialog open.
  button("Edit").element().focus();
  await userEvent.keyboard("{Escape}");
  await expect.element(item("Library")).toHaveFocus();
  await userEvent.keyboard("{Enter}");
  await button("Show").click();
  await expect.element(page.getByText("hunter2")).toBeVisible();

  // Pages slide out then, unless a lock takes them away.
  forceReducedMotion(false);
  wallet.lock();
  await expect.element(button("Unlock")).toHaveFocus();
  // Looks once, without retrying. A page that was still sliding out would have its words in the
  // body and fail this.
  expect(document.body.textContent).not.toMatch(/hunter2|Library|Ferries/);
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByRole("heading", { name: "Library" })).toBeVisible();
  // The same item is back, because `VaultView` keeps its handle through a lock. The revealed
  // password went with the page that the lock took away.
  expect(document.body.textContent).not.toContain("hunter2");
  await button("Back to app").click();
  await expect.element(dialog).not.toBeInTheDocument();
  // Nobody called `lock` this time: `useVaultLoad` does so when the view unmounts.
  expect(wallet.getSnapshot().unlocked).toBe(false);
});

test("a sheet that the person closed is no failure; a vault that doesn't open says so, and what it takes", async () => {
  // One failure for each press, in this order: an abort, which must stay silent, and then two
  // errors that must each show their own text.
  const unlock = vi
    .fn()
    .mockRejectedValueOnce(abortError())
    .mockRejectedValueOnce(new Error("failed"))
    .mockRejectedValueOnce(new Error("unavailable"));
  const { wallet } = sampleWallet({ unlocked: false }, { unlock });
  await openVault(wallet);
  await button("Unlock").click();
  await expect.element(button("Unlock")).toBeEnabled();
  await expect.element(page.getByRole("alert")).not.toBeInTheDocument();
  await button("Unlock").click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("Try again");
  await button("Unlock").click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("can’t open your vault");

  // The first unlocking can need a code that the person reads in another application.
  unlock.mockReturnValueOnce(new Promise(() => {}));
  await button("Unlock").click();
  // This unlocking never settles. A lock in the meantime must not reset the button, which would
  // invite a second unlocking beside the first.
  wallet.lock();
  await expect.element(button("Unlock")).toHaveAttribute("aria-busy", "true");
});

test("whoever closed the sheet for want of a passkey is led to one, and then reads on", async () => {
  const { wallet, change } = sampleWallet({ unlocked: false, items: [login("Ferries")] });
  await openVault(wallet, "handle-Ferries");
  await button("Unlock").click();
  await button("Show").click();
  // The flag in the store is enough to bring up the offer, which renders nothing without it.
  change({ mayLackPasskey: true });
  await expect.element(button("Add")).toBeVisible();
  expect(await accessibilityFaults()).toEqual([]);
  // It can need a code that the person reads in another application, and the vault locks when they go there.
  const adding = Promise.withResolvers<void>();
  // Only the first call hangs on `adding`. The second press of "Add" gets the sample wallet's
  // usual answer.
  wallet.addPasskey.mockReturnValueOnce(adding.promise);
  await button("Add").click();
  wallet.lock();
  await expect.element(button("Unlock")).toBeVisible();
  await expect.element(button("Add")).not.toBeInTheDocument();
  // The failure comes when the page that started the call is gone. `PasskeyAdding` stands above
  // the screen that a lock replaces, so its action is still there to take the error and show it
  // beside a new "Add".
  adding.reject(new Error("existing"));
  await expect.element(page.getByRole("alert")).toHaveTextContent("This device may have one already");
  expect(await accessibilityFaults()).toEqual([]);
  await button("Add").click();
  await expect.element(button("Show")).toBeVisible();
});

test("sections have what belongs in them, and suggest what most people want", async () => {
  const { wallet, change } = sampleWallet({ unlocked: false });
  // The new item has to be in the snapshot, not just returned: an opened handle is looked up in
  // the snapshot's items, and without a match no page would show.
  wallet.create.mockImplementation(async (label, category) => {
    const created = sampleItem("new", { label, category, fields: [sampleField("number")] });
    change({ items: [...wallet.getSnapshot().items, created] });
    return created;
  });
  await openVault(wallet);
  await button("Unlock").click();
  await expect.element(entry("All items")).toBeVisible();
  await expect.element(item("Payment card")).toBeVisible();
  // The element itself is fetched so that two clicks can follow each other with no render between
  // them. Clicks through the locator are awaited, which would leave time for one.
  const phoneNumber = (await item("Phone number").findElement()) as HTMLElement;
  for (const _ of ["press", "press again before anything is drawn"]) phoneNumber.click();
  await page.getByRole("textbox", { name: "Number" }).fill("555 0100");
  expect(wallet.create).toHaveBeenCalledOnce();
  await button("Save").click();
  await button("Back").click();
  await expect.element(item("Phone number")).toHaveTextContent("Not filled in yet");
  // The phone number is the only item, and a single section isn't listed beside "All items".
  await expect.element(entry("Personal 1")).not.toBeInTheDocument();

  const profile = sampleItem("profile", { kind: "browseruse_profile", label: "Errands" });
  change({ items: [...wallet.getSnapshot().items, login("Ferries"), profile] });
  await entry("Browser profiles 1").click();
  await expect.element(item("Errands")).toBeVisible();
  await expect.element(item("Ferries")).not.toBeInTheDocument();
  // The last profile goes while its section is chosen. The view must fall back to all items
  // instead of showing an empty section.
  change({ items: [login("Ferries")] });
  await expect.element(item("Ferries")).toBeVisible();
  await expect.element(entry("All items 1")).toHaveAttribute("aria-current", "true");
});

test("an item that is made slowly doesn’t take the place of the one that the person has opened since", async () => {
  const { wallet } = sampleWallet({ unlocked: false, items: [login("Ferries")] });
  const making = Promise.withResolvers<WalletItem>();
  wallet.create.mockReturnValueOnce(making.promise);
  await openVault(wallet);
  await button("Unlock").click();
  await item("Phone number").click();
  await item("Ferries").click();
  await button("Rename").click();
  const name = page.getByRole("textbox", { name: "Name" });
  await expect.element(name).toHaveValue("Ferries");
  // The place has changed since the making began, because Ferries was opened. `onOpenItem`
  // compares the two and drops the late handle.
  making.resolve(sampleItem("new"));
  // Waits until nothing is busy, so that the late item has been dealt with. An earlier look at the
  // field would prove nothing.
  await expect.poll(() => document.querySelector("[aria-busy=true]")).toBeNull();
  expect(name.query()).not.toBeNull();
});

test("whoever turns away from an item before it is read stays in the vault, and the item away", async () => {
  const { wallet } = sampleWallet({ unlocked: false, items: [login("Ferries"), sampleItem("Key")] });
  await openVault(wallet);
  await button("Unlock").click();
  // Opening an item changes the key of `useVaultLoad`, which starts another reading. This one
  // never ends, so the list is out of sight and the item has no page yet.
  const openSlowly = async () => {
    wallet.refresh.mockReturnValueOnce(new Promise(() => {}));
    await item("Ferries").click();
    await expect.element(page.getByRole("status", { name: "Vault" })).toBeVisible();
  };
  await openSlowly();
  // `leaveUnreadItem` takes this Escape. If the dialog closed instead, the next `openSlowly` would
  // find no row. The list is back at once, since the last finished reading was the one without a
  // key.
  await userEvent.keyboard("{Escape}");
  await openSlowly();
  // The other way out: choosing a section drops the handle too, so the item must not turn up
  // later.
  await entry("Other items 1").click();
  await expect.element(item("Saved item")).toBeVisible();
  await expect.element(button("Edit")).not.toBeInTheDocument();
});

test("what was typed about an item outlasts locks and a closed vault, until the person gives it up", async () => {
  const { wallet } = sampleWallet({ unlocked: false, items: [login("Ferries")] });
  await openVault(wallet, "handle-Ferries");
  // Waits until the field is gone before unlocking, so that the one found afterwards is new and
  // its text was kept outside the page.
  const comeBack = async () => {
    wallet.lock();
    await expect.element(page.getByRole("textbox")).not.toBeInTheDocument();
    await button("Unlock").click();
  };
  await button("Unlock").click();
  await button("Rename").click();
  await page.getByRole("textbox", { name: "Name" }).fill("Boats");
  await comeBack();
  await expect.element(page.getByRole("textbox", { name: "Name" })).toHaveValue("Boats");
  await button("Cancel").click();
  await button("Discard").click();

  await button("Edit").click();
  const username = page.getByRole("textbox", { name: "Username" });
  await username.fill("maya");
  // Here the dialog closes as well, which unmounts the view with all its state. "maya" can only
  // come back if it is held elsewhere.
  wallet.lock();
  await button("Back to app").click();
  await button("Open").click();
  await button("Unlock").click();
  await expect.element(username).toHaveValue("maya");
  await button("Cancel").click();
  await button("Discard").click();
  // Once discarded, the text must stay away after another lock, and the field has the item's own
  // "robin" again.
  await comeBack();
  await button("Edit").click();
  await expect.element(username).toHaveValue("robin");
});

test("an import leaves the vault open to everything else, goes on after a lock, and can be stopped", async () => {
  const logins = ["Ferries", "Library", "Market", "Museum", "Swimming"].map((label) => ({
    ...{ label, site: `${label}.example`, username: "robin", password: "hunter2" },
  }));
  // Each `resolve` lets one login through, and a fresh promise then holds up the next.
  let arrival = Promise.withResolvers<void>();
  const importLogins: WalletStore["importLogins"] = async (chosen, onEach, signal) => {
    for (const each of chosen) {
      // A stop is noticed before the wait, a lock only after it. So a login already waited for
      // still arrives after "Stop", but is refused if the vault is locked by then.
      signal.throwIfAborted();
      await arrival.promise;
      arrival = Promise.withResolvers();
      if (!wallet.getSnapshot().unlocked) throw abortError("Wallet locked");
      await onEach(each, true, each.site);
    }
  };
  const readPasswords = async () => ({ logins, leftOut: [], skipped: 0 });
  const state = { unlocked: false, items: [login("Harbour")] };
  const { wallet } = sampleWallet(state, { importLogins, readPasswords });
  await openVault(wallet);
  await button("Unlock").click();
  await button("Import").click();
  await userEvent.upload(page.getByLabelText("Choose a password file").last(), new File([""], "export.csv"));
  // Takes one of the five out, which leaves Ferries, Library, Museum and Swimming.
  await page.getByRole("checkbox", { name: "Market" }).click();
  await button("Import 4 logins").click();
  wallet.lock();
  await expect.element(button("Unlock")).toBeVisible();
  // Ferries arrives at a locked vault, so this run ends with nothing saved. The unlocking starts
  // it again, and the next `resolve` makes the first "1 imported".
  arrival.resolve();
  await button("Unlock").click();
  await expect.element(button("Stop")).toBeVisible();
  // At once: a toast would be gone after a while.
  expect(page.getByText("The rest wasn’t saved").query()).toBeNull();
  arrival.resolve();
  await expect.element(page.getByRole("status").getByText("1 imported")).toBeVisible();
  await button("Back").click();
  await item("Harbour").click();
  await expect.element(page.getByRole("heading", { name: "Harbour" })).toBeVisible();
  arrival.resolve();
  await button("Back").click();
  await expect.element(page.getByText("2 imported")).toBeVisible();

  // The vault locks, which the person may not expect to end the import.
  await button("Back to app").click();
  await expect.poll(() => wallet.getSnapshot().unlocked).toBe(false);
  arrival.resolve();
  await expect.element(page.getByText("The rest wasn’t saved")).toBeVisible();
  await button("Open").click();
  await button("Unlock").click();
  await button("Stop").click();
  expect(await accessibilityFaults()).toEqual([]);
  // What is on its way arrives all the same.
  arrival.resolve();
  // Museum was on its way and is in, as the third. The loop sees the stop before it waits for
  // Swimming, the one login left of the chosen four.
  await expect.element(button("Import 1 login").last()).toBeEnabled();
  expect(wallet.missingLogins.getSnapshot()).toBe(1);
  await expect.element(page.getByRole("checkbox", { name: "Market" })).not.toBeChecked();
  // Brings Market back in beside Swimming, so two are left to arrive.
  await button("Select all").click();
  await button("Import 2 logins").click();
  for (const left of [1, 0]) {
    arrival.resolve();
    // Waiting for the count also keeps the rounds apart: two calls of `resolve` in a row would
    // settle the same promise, and the second login would never come.
    await expect.poll(wallet.missingLogins.getSnapshot).toBe(left);
  }
  await expect.element(page.getByText("Delete the file").last()).toBeVisible();
  await button("Done").click();
  await button("Import").click();
  await expect.element(button("Choose a password file")).toBeVisible();
});

test("a refusal to read Chrome's passwords is told after the lock that comes with it, and nobody is asked again", async () => {
  // Locks the vault itself and fails only once the gate shows, when the import page that asked is
  // gone.
  const readPasswords = vi.fn(async () => {
    wallet.lock();
    await expect.element(button("Unlock")).toBeVisible();
    throw new Error("denied");
  });
  const { wallet } = sampleWallet({ unlocked: false }, { canImportChrome: true, readPasswords });
  await openVault(wallet);
  await button("Unlock").click();
  await button("Import").click();
  await button("Unlock").click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("didn’t let Vesk read");
  // Coming back after the lock shows the failure that was kept. A second call would mean that the
  // page had started reading again.
  expect(readPasswords).toHaveBeenCalledOnce();
});

test("nobody leaves while values are on their way, and a reading that fails takes nothing that was typed", async () => {
  // `isStale` puts up the notice whose "Try again" is pressed below.
  const { wallet, change } = sampleWallet({ unlocked: false, items: [login("Ferries")], isStale: true });
  await openVault(wallet, "handle-Ferries");
  await button("Unlock").click();
  await button("Edit").click();
  const username = page.getByRole("textbox", { name: "Username" });
  await username.fill("maya");
  wallet.refresh.mockRejectedValueOnce(new Error("offline"));
  await button("Try again").last().click();
  // The unlocking made the first call and the retry the second. `useVaultLoad` remembers that the
  // same key has had its items since this unlocking, so the failure leaves the form in place.
  await expect.poll(() => wallet.refresh.mock.calls).toHaveLength(2);
  await expect.element(username).toHaveValue("maya");

  // A pending fill bars the way out altogether. Without it the way is open again, though the typed
  // "maya" still has to be discarded.
  change({ pendingFills: ["handle-Ferries"] });
  await expect.element(button("Back to app")).toBeDisabled();
  change({ pendingFills: [] });
  await button("Back to app").click();
  await button("Discard").click();
  await expect.element(dialog).not.toBeInTheDocument();
});
