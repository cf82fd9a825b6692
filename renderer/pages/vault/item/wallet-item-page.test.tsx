/*
 * Tests the item page in a browser, against a sample wallet whose methods are mocks. Each test
 * opens an item in a dialog through `openItem`, clicks and types as a person would, and then
 * checks the text, the focus or the calls that reached the wallet. Items and locators are shared,
 * but each test makes its own wallet, so queued failures don't leak from one to the next.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { NavStackPane } from "@/renderer/design/composites/layout/nav-screen";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { abortError } from "@/renderer/platform/async/abort";
import type { WalletItem } from "@/renderer/vault/items/wallet-item";
import { VaultLayoutContext } from "@/renderer/vault/kit/vault-page";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";
import { sampleField, sampleItem, sampleWallet } from "@/renderer/vault/testing/sample-wallet";
import { WalletItemPage } from "./wallet-item-page";

/**
 * The password has no value here, so a secret that appears on the page must have come from
 * `wallet.reveal`.
 */
const LOGIN = sampleItem("login-1", {
  label: "Ferries",
  category: "login",
  fields: [
    sampleField("label", { value: "Ferries" }),
    sampleField("username", { value: "robin", identity: true }),
    sampleField("password", { type: "password", secured: true, status: "set" }),
  ],
});

const PROFILE = sampleItem("profile-1", {
  kind: "browseruse_profile",
  fields: [
    sampleField("label", { value: "profile-1" }),
    sampleField("authorized_services", { writer: "system", value: "harbor.example, Tidewater" }),
  ],
});

/**
 * Names match by substring unless `exact` is set, and "Edit" would then also find "Keep editing".
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });
/**
 * Locators search the page anew on each use, so they can be made before anything is rendered.
 */
const alert = page.getByRole("alert");
const password = page.getByText("hunter2");

/**
 * Returns the `onBack` mock, so that a test can count how often the page was left.
 */
async function openItem(wallet: WalletStore, item: WalletItem) {
  const onBack = vi.fn();
  await renderScreen(
    <Dialog open onOpenChange={() => {}} size="window" title="Vault" colorScheme="dark">
      <VaultLayoutContext value={true}>
        <NavStackPane>
          <WalletItemPage {...{ wallet, item, onBack }} />
        </NavStackPane>
      </VaultLayoutContext>
    </Dialog>,
  );
  return onBack;
}

test("a password shows until the person turns to anything else, and a closed sheet is no failure", async () => {
  const { wallet } = sampleWallet();
  const onBack = await openItem(wallet, LOGIN);
  // A tooltip stands outside the dialog.
  button("Edit").element().focus();
  await expect.element(page.getByRole("tooltip")).not.toBeInTheDocument();
  expect(await accessibilityFaults()).toEqual([]);
  // Queued in order: the first "Show" meets an abort, which must stay silent, and the second a
  // real error, which must raise the alert.
  wallet.reveal.mockRejectedValueOnce(abortError()).mockRejectedValueOnce(new Error("failed"));
  await button("Show").click();
  // Waits for the first attempt to end. Checked sooner, the missing alert would prove nothing.
  await expect.element(button("Show")).toBeEnabled();
  await expect.element(alert).not.toBeInTheDocument();
  await button("Show").click();
  await expect.element(alert).toHaveTextContent("couldn’t be shown");

  wallet.reveal.mockResolvedValue("hunter2");
  // Each name hides the password by another path: "Rename" through `enter`, "Delete" through
  // `onAsk` and "Hide" through `toggleReveal`. The first two open something that must be cancelled
  // before the next round can press "Show".
  for (const name of ["Rename", "Delete", "Hide"]) {
    await button("Show").click();
    await expect.element(password).toBeVisible();
    await button(name).click();
    await expect.element(password).not.toBeInTheDocument();
    if (name !== "Hide") await button("Cancel").click();
  }

  // Only one failure is queued, so the first round leaves the item in place with an alert and the
  // second removes it.
  wallet.remove.mockRejectedValueOnce(new Error("offline"));
  for (const outcome of ["stays", "goes"]) {
    await button("Delete").click();
    const question = page.getByRole("alertdialog");
    await question.getByRole("button", { name: "Delete" }).click();
    await expect.element(question).not.toBeInTheDocument();
    if (outcome === "stays") await expect.element(alert).toHaveTextContent("still in your vault");
  }
  // Polled because `onBack` follows the removal asynchronously. Exactly one call also shows that
  // the failed round didn't leave the page.
  await expect.poll(() => onBack.mock.calls).toHaveLength(1);
});

test("by keyboard: an item without a name gets one, and a failure leaves the page open", async () => {
  const { wallet } = sampleWallet();
  // The label equals the handle, which counts as having no name: the box starts empty and "Login"
  // is merely its placeholder.
  await openItem(wallet, { ...LOGIN, label: "login-1" });
  button("Rename").element().focus();
  await userEvent.keyboard("{Enter}");
  const name = page.getByRole("textbox", { name: "Name" });
  await expect.element(name).toHaveValue("");
  await expect.element(name).toHaveAttribute("placeholder", "Login");
  wallet.rename.mockRejectedValueOnce(new Error("offline"));
  await name.fill(" Ferries ");
  await userEvent.keyboard("{Enter}");
  await expect.element(alert).toHaveTextContent("wasn’t saved");
  // Tries again without retyping, so the text must have survived the failure.
  await userEvent.keyboard("{Enter}");
  await expect.element(name).not.toBeInTheDocument();
  // The second call is the retry, and it carries the name without the spaces around it.
  expect(wallet.rename.mock.calls[1]).toEqual(["login-1", "Ferries"]);
  await expect.element(button("Rename")).toHaveFocus();
});

test("a value can’t be emptied, and nothing else is saved until it has another", async () => {
  const { wallet } = sampleWallet();
  const note = sampleItem("note-1", {
    ...{ label: "Cabin", category: "note" },
    fields: [sampleField("note", { value: "Under the third stone" }), sampleField("site")],
  });
  await openItem(wallet, note);
  await page.viewport(480, 900);
  await button("Edit").click();
  const text = page.getByRole("textbox", { name: "Note" });
  await page.getByRole("textbox", { name: "Site" }).fill("cabin.example");
  // A lone space counts as empty. "Save" must stay disabled even though "Site" already holds a new
  // value.
  await text.fill(" ");
  await expect.element(page.getByText("This can’t be left empty.")).toBeVisible();
  await expect.element(button("Save")).toBeDisabled();
  await text.fill("Moved");
  await button("Save").click();
  // Both fields travel in one call, and the blank typed in between leaves no trace.
  await expect
    .poll(() => wallet.fill.mock.calls)
    .toEqual([["note-1", { note: "Moved", site: "cabin.example" }, undefined]]);
});

test("of all secrets only the password shows, and never under another field", async () => {
  const { wallet } = sampleWallet();
  const secret = { secured: true, status: "set" } as const;
  const key = sampleField("api_key", { type: "api_key", ...secret });
  // Two other saved secrets surround the password. The click below needs exactly one "Show"
  // button, so it would fail if either of them had a toggle.
  await openItem(wallet, { ...LOGIN, fields: [key, ...LOGIN.fields, sampleField("pin", secret)] });
  await button("Show").click();
  const shown = page.getByRole("listitem").filter({ hasText: "hunter2" });
  await expect.element(shown).toHaveTextContent("Password");
  // Cuts off the third argument, the abort signal, which has no fixed value to compare.
  expect(wallet.reveal.mock.calls[0]?.slice(0, 2)).toEqual(["login-1", "password"]);
});

test("a card says whose it is as people write that", async () => {
  const brand = sampleField("card_brand", { writer: "system", value: "visa" });
  await openItem(sampleWallet().wallet, sampleItem("card-1", { category: "payment_card", fields: [brand] }));
  const row = page.getByRole("listitem").filter({ hasText: "Card brand" });
  // Anchored at the end and with a capital, so the stored "visa" wouldn't pass.
  await expect.element(row).toHaveTextContent(/Visa$/);
});

test("what the assistant’s browser is signed in to can’t be edited, and its deletion says what is lost", async () => {
  const { wallet } = sampleWallet();
  await openItem(wallet, PROFILE);
  await expect.element(page.getByRole("listitem").filter({ hasText: "Tidewater" })).toBeVisible();
  // The profile's fields are its label and one written by the system, and neither makes an item
  // editable.
  await expect.element(button("Edit")).toBeDisabled();
  await button("Delete").click();
  await expect.element(page.getByRole("alertdialog")).toHaveTextContent("forgets where it’s signed in");
});

test("a new item opens in its form, which asks before it loses what was typed", async () => {
  const { wallet } = sampleWallet();
  // No field has a value, so the item counts as unfilled and the page starts in its form without a
  // press on "Edit".
  const address = sampleItem("address-1", {
    label: "Home",
    category: "address",
    fields: [sampleField("city"), sampleField("country", { type: "country" })],
  });
  await openItem(wallet, address);
  const city = page.getByRole("textbox", { name: "City" });
  await expect.element(city).toHaveFocus();
  await city.fill("Lisbon");
  await button("Back").click();
  // Declining to leave must keep the text, as the save below still sends "Lisbon".
  await button("Keep editing").click();
  await button("Save").click();
  // Not “Delete”, where the next Enter would ask to delete what was saved just now.
  await expect.element(page.getByRole("region", { name: "Home" })).toHaveFocus();
  // The untouched country is left out of the call, not sent as empty.
  expect(wallet.fill.mock.calls).toEqual([["address-1", { city: "Lisbon" }, undefined]]);
});
