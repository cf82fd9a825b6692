/*
 * Drives the cards that ask for access to memory or the vault, in a browser and with mocks for the
 * services behind them. `showCard` fixes how a request stands and draws a named specimen; the
 * tests then click through the dialog and read what reached `approve`. The locators are looked up
 * anew at each use, so all tests can share them. Covered are choosing and cancelling, a failed
 * attempt, a request that changes while open, and what a card offers in each standing.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { AccessChoice } from "@/renderer/access/access-requests";
import type { AccessResponse } from "@/renderer/access/chat-access-api";
import { type VaultItemsChoiceProps, VaultListContext } from "@/renderer/access/vault-items-choice";
import { specimenCard } from "@/renderer/cards/testing/specimen-cards";
import { memoryVaultAccessCards } from "./memory-vault-access-cards";
import type { SourceAccess, SourceResponse } from "./source-access";

const PENDING: AccessResponse = { id: "", source: "memory", status: "pending", continuationPending: false };

/**
 * `enabled` answers `useEnabled`, and the rest goes over the default answer of `useResponse`.
 */
type Standing = Partial<SourceResponse & Readonly<{ enabled: boolean }>>;

async function showCard(name: string, { enabled = true, ...standing }: Standing = {}) {
  const approve = vi.fn<SourceAccess["approve"]>(async () => {});
  const retry = vi.fn<SourceAccess["retry"]>(async () => {});
  const reload = vi.fn();
  const sourceAccess: SourceAccess = {
    useEnabled: () => enabled,
    // The standing is spread last, so an explicit `response: undefined` replaces the pending one.
    // That is how a test says that nothing has been read yet.
    useResponse: () => ({ response: PENDING, failed: false, reload, ...standing }),
    approve,
    retry,
  };
  const cards = memoryVaultAccessCards(sourceAccess);
  // Used for the first drawing and for `ask`, so that another request arrives in the same tree,
  // instead of in a freshly mounted one.
  const draw = (specimen: string) => (
    <VaultListContext value={drawItems}>{specimenCard(cards, "access", specimen)}</VaultListContext>
  );
  const { rerender } = await render(draw(name));
  return { approve, retry, reload, ask: (specimen: string) => rerender(draw(specimen)) };
}

/**
 * Takes the place of the vault's list: three fixed handles whose checks follow `selected`, so the
 * selection itself is kept by the code under test.
 */
const drawItems = ({ selected, onToggle }: VaultItemsChoiceProps) =>
  ["passport", "home", "card"].map((handle) => (
    <input
      key={handle}
      type="checkbox"
      aria-label={handle}
      checked={selected.has(handle)}
      onChange={({ target }) => onToggle(handle, target.checked)}
    />
  ));

const button = (name: string) => page.getByRole("button", { name });
const dialog = page.getByRole("dialog");
/**
 * Looked up within the dialog. The card and its dialog both have a button called Share, so the
 * tests need to say which one they mean.
 */
const choice = (name: string) => dialog.getByRole("radio", { name });

test("nothing is shared before the person has chosen and pressed Share, and then once", async () => {
  const { approve } = await showCard("memory");
  await button("Share").click();
  // Nothing has been chosen yet, so there is nothing to share.
  await expect.element(dialog.getByRole("button", { name: "Share" })).toBeDisabled();
  await choice("Public details").click();
  await dialog.getByRole("button", { name: "Cancel" }).click();
  await expect.element(dialog).not.toBeInTheDocument();

  await button("Share").click();
  // "Public details" was chosen before Cancel, so this shows that cancelling drops the choice.
  await expect.element(choice("Off")).toBeChecked();
  await choice("Full personal context").click();
  expect(approve).not.toHaveBeenCalled();
  // Only the next attempt fails; after it the mock succeeds again. The dialog has to stay open
  // with an alert, so that the person can retry without choosing again.
  approve.mockRejectedValueOnce(new Error("Chat permissions are off"));
  await dialog.getByRole("button", { name: "Share" }).click();
  await expect.element(dialog.getByRole("alert")).toBeVisible();
  await dialog.getByRole("button", { name: "Share" }).dblClick();
  await expect.element(dialog).not.toBeInTheDocument();
  // Two calls in all: the one that failed and one for the double click, whose second click must
  // not share again. The choice is the second argument of `approve`.
  expect(approve.mock.calls.map(([, choice]) => choice)).toEqual(
    Array<AccessChoice>(2).fill({ kind: "memory", mode: "private" }),
  );
});

test("what was chosen holds only while it is asked for", async () => {
  const { ask } = await showCard("full memory");
  await button("Share").click();
  await choice("Full personal context").click();
  // The request changes while the dialog is open with a choice made. A choice made for the full
  // memory must not carry over to a request for public details.
  await ask("public memory");
  await expect.element(choice("Off")).toBeChecked();
  await expect.element(dialog.getByRole("button", { name: "Share" })).toBeDisabled();
});

test("what of the vault is shared are the items that are on at the end", async () => {
  const { approve } = await showCard("vault");
  const share = dialog.getByRole("button", { name: "Share" });
  await button("Share").click();
  await dialog.getByLabelText("passport").click();
  // The second click takes the item off again, and an empty selection can't be shared.
  await dialog.getByLabelText("passport").click();
  await expect.element(share).toBeDisabled();
  // "home" is switched on and then off, which leaves "passport" and "card".
  for (const item of ["home", "passport", "card", "home"]) await dialog.getByLabelText(item).click();
  await share.click();
  await expect.element(dialog).not.toBeInTheDocument();
  expect(approve.mock.calls.map(([, choice]) => choice)).toEqual([
    { kind: "vault", handles: ["passport", "card"] },
  ]);
});

test.each([
  ["public memory", ["Off", "Public details"]],
  ["full memory", ["Off", "Full personal context"]],
])("a request for %s offers no more than it asks for", async (name, choices) => {
  await showCard(name);
  await button("Share").click();
  await expect.element(choice("Off")).toBeChecked();
  // Compares the beginning of each label, so a label may go on after the name of the choice.
  const labels = dialog
    .getByRole("radio")
    .elements()
    .map((radio) => radio.closest("label")?.textContent);
  // A third radio would be compared with "?" and add another entry, so this also checks that there
  // are exactly two.
  expect(labels.map((label, index) => label?.startsWith(choices[index] ?? "?"))).toEqual([true, true]);
});

// Each row gives the case, the specimen, how the request stands, a text that must be visible, and
// the labels of all buttons in order. An empty list means that the card offers no button at all.
// While the answer is still being read, Share is already there.
test.each<[string, string, Standing, string, string[]]>([
  ["somebody else is asked", "memory of another", {}, "Vesk asked", []],
  ["chat permissions are off", "memory", { enabled: false, response: undefined }, "Memory", []],
  ["it was approved", "memory", { response: { ...PENDING, status: "approved" } }, "Memory shared", []],
  ["it was declined", "memory", { response: { ...PENDING, status: "declined" } }, "You declined this", []],
  ["it has expired", "memory", { response: { ...PENDING, status: "expired" } }, "has expired", []],
  [
    "the service hasn't acted on the answer",
    "memory",
    { response: { ...PENDING, status: "approved", continuationPending: true } },
    "Memory shared",
    ["Try again"],
  ],
  [
    "it can't be read",
    "memory",
    { response: undefined, failed: true },
    "Something went wrong",
    ["Try again"],
  ],
  ["it is still being read", "memory", { response: undefined }, "Memory", ["Share"]],
])("what a card offers where %s", async (_, name, standing, text, buttons) => {
  await showCard(name, standing);
  await expect.element(page.getByText(text)).toBeVisible();
  // Compares the whole list, so an extra button fails as much as a missing one. The awaited text
  // above makes sure that the card has been drawn, since `elements()` doesn't wait.
  expect(
    page
      .getByRole("button")
      .elements()
      .map((each) => each.textContent),
  ).toEqual(buttons);
});
