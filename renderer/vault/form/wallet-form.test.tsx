import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import {
  fillRequestFromItem,
  type RequestedField,
  type WalletFillRequest,
} from "@/renderer/vault/items/fill-request";
import type { WalletItem } from "@/renderer/vault/items/wallet-item";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";
import { sampleField, sampleItem, sampleWallet } from "@/renderer/vault/testing/sample-wallet";
import type { TypedFormDraft } from "./form-draft";
import { useWalletForm } from "./use-wallet-form";
import { WalletForm, WalletFormFields, WalletFormSaveButton, WalletFormStatus } from "./wallet-form";

const CARD = sampleItem("card-1", {
  category: "payment_card",
  fields: [
    sampleField("card_number", { type: "card_number", secured: true }),
    sampleField("card_expiry", { type: "card_expiry", secured: true }),
  ],
});

const LOGIN = sampleItem("login-1", {
  label: "Ferries",
  category: "login",
  fields: [
    sampleField("username", { value: "robin" }),
    sampleField("password", { type: "password", secured: true, status: "set" }),
  ],
});

const field = (name: string) => page.getByRole("textbox", { name, exact: true });
const save = page.getByRole("button", { name: "Save" });

async function showForm(
  wallet: WalletStore,
  item: WalletItem,
  { isStored = false, ...change }: Partial<WalletFillRequest> & { isStored?: boolean } = {},
) {
  const events = { onSaved: vi.fn(), onClose: vi.fn() };
  const request = { ...fillRequestFromItem(item), ...change };
  const unsaved = wallet.forms.of<TypedFormDraft>(item.handle, "edit");
  const storedItem = isStored ? item : undefined;
  await renderScreen(<Form {...{ wallet, request, unsaved, storedItem, ...events }} />);
  return events;
}

function Form(props: Parameters<typeof useWalletForm>[0]) {
  const form = useWalletForm(props);
  return (
    <section aria-label="Item" tabIndex={-1}>
      <WalletForm form={form} autoComplete="off">
        <WalletFormFields form={form} autofill={!props.storedItem} />
        <WalletFormStatus form={form} />
        <WalletFormSaveButton form={form} />
      </WalletForm>
    </section>
  );
}

test.each(["card-1", "Payment card"])(
  "a card named “%s” names itself while it is typed, and again once its name is cleared",
  async (label) => {
    const chase = { issuerName: "JPMorgan Chase Bank NA", countryCode: "US", network: "visa" };
    const second = Promise.withResolvers<void>();
    const lookupCard = vi.fn(async (prefix: string) => {
      if (prefix.length > 6) await second.promise;
      return [chase, chase];
    });
    const { wallet } = sampleWallet({}, { lookupCard });
    const { onSaved } = await showForm(wallet, CARD, { label });
    await expect.element(field("Name in your vault")).toHaveValue("Card");
    await field("Card number").fill("424242");
    await expect.element(field("Name in your vault")).toHaveValue("Chase");
    await field("Card number").fill("4242424242424242");
    await expect.element(field("Card number")).toHaveValue("4242 4242 4242 4242");
    // The first answer was for another number.
    await expect.element(field("Name in your vault")).toHaveValue("Visa **** 4242");
    second.resolve();
    await expect.element(field("Name in your vault")).toHaveValue("Chase **** 4242");
    expect(wallet.lookupCard.mock.calls.map(([prefix]) => prefix)).toEqual(["424242", "42424242"]);

    await field("Name in your vault").fill("Groceries");
    await userEvent.keyboard("{Backspace>9/}Trip");
    await expect.element(field("Name in your vault")).toHaveValue("Trip");
    await field("Name in your vault").fill("");
    await expect.element(field("Name in your vault")).toHaveValue("Chase **** 4242");
    await userEvent.keyboard("{Enter}{Enter}");
    await expect.poll(() => onSaved.mock.calls).toHaveLength(1);
    expect(wallet.fill.mock.calls).toEqual([
      ["card-1", { card_number: "4242424242424242" }, "Chase **** 4242"],
    ]);
  },
);

test("a digit can be corrected in the middle of a card's number", async () => {
  await showForm(sampleWallet().wallet, CARD);
  const number = field("Card number");
  await number.fill("4242424242424242");
  const input = number.element() as HTMLInputElement;
  input.setSelectionRange(3, 3);
  await userEvent.keyboard("{Backspace}{Backspace}19");
  await expect.element(number).toHaveValue("4192 4242 4242 4242");
});

test("a note keeps its lines", async () => {
  const { wallet } = sampleWallet();
  const note = sampleItem("note-1", {
    category: "note",
    fields: [sampleField("note", { value: "Bread\nMilk" })],
  });
  await showForm(wallet, note, { isStored: true });
  await expect.element(field("Note")).toHaveValue("Bread\nMilk");
  await field("Note").fill("Bread\nOats");
  await save.click();
  expect(wallet.fill.mock.calls[0]).toEqual(["note-1", { note: "Bread\nOats" }, undefined]);
});

test("a stored login sends only what is new, and as a rename what changes nothing else", async () => {
  const { wallet } = sampleWallet();
  const { onClose, onSaved } = await showForm(wallet, LOGIN, { isStored: true });
  await field("Username").fill("maya");
  await expect.element(save).toBeEnabled();
  await field("Username").fill(" robin ");
  await expect.element(save).toBeDisabled();
  await field("Name in your vault").fill(" Island ferries ");
  await save.click();
  await expect.poll(() => onClose.mock.calls).toHaveLength(1);
  expect(wallet.rename).toHaveBeenCalledWith("login-1", "Island ferries");
  expect(wallet.fill).not.toHaveBeenCalled();
  expect(onSaved).not.toHaveBeenCalled();
});

test("a refused save keeps what was typed; one that nobody can confirm takes no more, and leaves it to be read", async () => {
  const { wallet, change } = sampleWallet();
  await showForm(wallet, LOGIN, { isStored: true });
  const password = page.getByLabelText("Password", { exact: true });
  await password.fill(" correct horse ");
  await expect.element(password).toHaveAttribute("type", "password");
  await page.getByRole("button", { name: "Show" }).click();
  await expect.element(field("Password")).toHaveValue(" correct horse ");

  wallet.fill.mockRejectedValueOnce(new Error("saving"));
  await save.click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("Try again");
  await expect.element(password).toHaveValue(" correct horse ");
  wallet.fill.mockImplementationOnce(async () => {
    change({ uncertainFills: ["login-1"] });
    throw new Error("timeout");
  });
  await save.click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("may or may not have been saved");
  await expect.element(password).toHaveValue(" correct horse ");
  await expect.element(password).toHaveAttribute("readonly");
  await expect.element(save).toBeDisabled();
  await expect.element(page.getByRole("region", { name: "Item" })).toHaveFocus();
  expect(wallet.fill.mock.calls[1]).toEqual(["login-1", { password: " correct horse " }, undefined]);

  change({ uncertainFills: [], deletedItems: ["login-1"] });
  await expect.element(page.getByRole("alert")).toHaveTextContent("deleted elsewhere");
  await expect.element(password).toHaveAttribute("readonly");
});

test("password managers see what a site would ask for, and its rules", async () => {
  const { wallet } = sampleWallet();
  const fields: readonly RequestedField[] = [
    { name: "phone", type: "text", secured: false, status: "unset" },
    { name: "email", type: "email", secured: false, status: "unset", prefill: "jörg@example.com" },
    {
      ...{ name: "password", type: "new_password", secured: true, status: "unset" },
      password_rules: { min_length: 30, required: ["symbol"], allowed_symbols: "!" },
    },
  ];
  await showForm(wallet, LOGIN, { fields });
  const phone = field("Phone").element();
  expect([phone.getAttribute("autocomplete"), phone.getAttribute("type")]).toEqual(["tel", "tel"]);
  expect(phone.hasAttribute("data-1p-ignore")).toBe(false);
  const password = page.getByLabelText("New password");
  await expect.element(password).toHaveAttribute("passwordrules", expect.stringContaining("minlength: 30"));
  await password.fill("short");
  await expect.element(page.getByRole("alert")).toHaveTextContent("doesn’t meet the site’s rules");
  await expect.element(save).toBeDisabled();
  await page.getByRole("button", { name: "Make a strong password" }).click();
  await save.click();
  await expect.poll(() => wallet.fill.mock.calls[0]?.[1].email).toBe("jörg@example.com");
});
