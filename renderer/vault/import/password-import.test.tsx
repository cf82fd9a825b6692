import type { ComponentProps } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { abortError, NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createObservableValue } from "@/renderer/platform/state/observable";
import type { WalletItem } from "@/renderer/vault/items/wallet-item";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";
import { sampleField, sampleItem, sampleWallet } from "@/renderer/vault/testing/sample-wallet";
import type { ImportedLogin } from "./imported-logins";
import { PasswordImport } from "./password-import";
import { PasswordImportPrompt } from "./password-import-prompt";
import { importOf, saveSelected, unsavedImport } from "./unsaved-import";
import { useImportRun } from "./use-import-run";

const loginsOf = (count: number): ImportedLogin[] =>
  Array.from({ length: count }, (_, index) => ({
    ...{ label: `Site ${index + 1}`, site: `site-${index + 1}.example` },
    ...{ username: "robin", password: "hunter2" },
  }));

const button = (name: string) => page.getByRole("button", { name, exact: true });
const login = (name: string) => page.getByRole("checkbox", { name, exact: true });
const error = page.getByRole("alert");

function Import(props: Omit<ComponentProps<typeof PasswordImport>, "run">) {
  return <PasswordImport {...props} run={useImportRun(props.wallet, true)} />;
}

async function openImport(operations: Partial<WalletStore>, items: readonly WalletItem[] = []) {
  const { wallet } = sampleWallet({ items }, operations);
  const onBack = vi.fn();
  await renderScreen(
    <Dialog open onOpenChange={() => {}} title="Vault">
      <Import wallet={wallet} onBack={onBack} />
    </Dialog>,
  );
  const chooseFile = () =>
    userEvent.upload(page.getByLabelText("Choose a password file").last(), new File([""], "export.csv"));
  return { wallet, onBack, chooseFile };
}

test("Chrome is asked at once; a closed sheet is no failure, and a refusal leaves the way by file", async () => {
  const readPasswords = vi
    .fn<WalletStore["readPasswords"]>()
    .mockRejectedValueOnce(abortError())
    .mockRejectedValueOnce(new Error("denied"))
    .mockRejectedValueOnce(new Error("invalid_import"))
    .mockResolvedValue({ logins: [], leftOut: [], skipped: 4 });
  const { chooseFile } = await openImport({ canImportChrome: true, readPasswords });
  await expect.poll(() => readPasswords.mock.calls).toHaveLength(1);
  await expect.element(button("Import passwords from Chrome")).toBeEnabled();
  await expect.element(error).not.toBeInTheDocument();
  expect(await accessibilityFaults()).toEqual([]);
  await button("Import passwords from Chrome").click();
  await expect.element(error).toHaveTextContent("didn’t let Vesk read");
  await chooseFile();
  await expect.element(error).toHaveTextContent("has to be a CSV export");
  await chooseFile();
  await expect.element(error).toHaveTextContent("No logins were found");
  expect(readPasswords.mock.calls.map(([source]) => source === "chrome")).toEqual([true, true, false, false]);
});

test("whoever begins an import hears nothing of why the last one failed", async () => {
  const readPasswords = vi.fn<WalletStore["readPasswords"]>().mockRejectedValue(new Error("denied"));
  const { wallet } = sampleWallet({}, { canImportChrome: true, readPasswords });
  const open = (
    <Dialog open onOpenChange={() => {}} title="Vault">
      <Import wallet={wallet} onBack={() => {}} />
    </Dialog>
  );
  const { rerender } = await renderScreen(open);
  await expect.element(error).toHaveTextContent("didn’t let Vesk read");
  await rerender(<PasswordImportPrompt wallet={wallet} onClick={() => {}} />);
  readPasswords.mockReturnValue(new Promise(() => {}));
  await page.getByRole("button").click();
  await rerender(open);
  await expect.poll(() => readPasswords.mock.calls.length).toBe(2);
  await expect.element(error).not.toBeInTheDocument();
});

test("only what is ticked goes to the vault, and the last page goes when nothing is left on it", async () => {
  const logins = loginsOf(51);
  const { wallet, chooseFile } = await openImport({
    readPasswords: async () => ({ logins, leftOut: [], skipped: 0 }),
    importLogins: vi.fn(async (chosen, onEach) => {
      for (const each of chosen) await onEach(each, true, each.site);
    }),
  });
  await chooseFile();
  await expect.element(button("Import 51 logins")).toBeVisible();
  await button("Select none").click();
  await expect.element(page.getByRole("tooltip")).not.toBeInTheDocument();
  expect(await accessibilityFaults()).toEqual([]);
  await expect.element(button("Import")).toBeDisabled();
  await button("Next page").click();
  await expect.element(page.getByText("2 / 2")).toBeVisible();
  await expect.element(button("Next page")).toHaveFocus();
  await login("Site 51").click();
  await button("Import 1 login").click();
  await expect.element(login("Site 50")).toBeVisible();
  await expect.element(page.getByText("1 imported")).toBeVisible();
  await expect.element(button("Import")).toHaveFocus();
  expect(wallet.importLogins.mock.calls.map(([chosen]) => chosen)).toEqual([[logins[50]]]);
  await button("Done").click();
  await expect.element(page.getByText("Your logins are in the vault")).toBeVisible();
  // It alone has the other fifty.
  await expect.element(page.getByText("Delete the file")).not.toBeInTheDocument();
});

test("a save that fails midway keeps the rest, and the next one ends the import", async () => {
  let isOffline = true;
  const { onBack, chooseFile } = await openImport({
    readPasswords: async () => ({ logins: loginsOf(3), leftOut: [], skipped: 2 }),
    async importLogins(chosen, onEach) {
      for (const each of chosen) {
        if (isOffline && each.label === "Site 2") throw new Error("offline");
        await onEach(each, each.label !== "Site 3", each.site);
      }
    },
  });
  await chooseFile();
  await button("Import 3 logins").click();
  await expect.element(error).toHaveTextContent("The rest wasn’t saved");
  await expect.element(login("Site 1")).not.toBeInTheDocument();
  isOffline = false;
  await button("Import 2 logins").click();
  await expect.element(page.getByText("2 imported · 1 was already there · 2 skipped")).toBeVisible();
  await button("Leave as they are").click();
  await button("Done").click();
  expect(onBack).toHaveBeenCalledOnce();
});

test("the file may go only once everything has arrived or was named, and no password was replaced unasked", async () => {
  const known = loginsOf(3).map((each) => ({ ...each, knownAs: `item of ${each.site}` }));
  const leftOut = Array.from({ length: 30 }, (_, index) => ({
    ...{ name: `Note ${index + 1}`, username: index === 0 ? "robin" : "" },
    reason: index === 0 ? ("no_site" as const) : ("no_password" as const),
  }));
  const { wallet, chooseFile } = await openImport({
    readPasswords: async () => ({ logins: loginsOf(5), leftOut, skipped: 30 }),
    async importLogins(chosen, onEach) {
      for (const login of chosen) {
        const knownAs = known.find(({ site }) => site === login.site)?.knownAs;
        await onEach(login, !knownAs, knownAs ?? login.site);
      }
    },
  });
  const advice = page.getByText("Delete the file");
  await chooseFile();
  await button("Import 5 logins").click();
  await expect.element(page.getByText("2 imported · 3 were already there")).toBeVisible();
  await expect.element(advice).not.toBeInTheDocument();
  expect(await accessibilityFaults()).toEqual([]);
  await login("Site 2").click();
  await button("Import 1 login").click();
  expect(wallet.fill.mock.calls).toEqual([["item of site-2.example", { password: "hunter2" }]]);
  await button("Leave as they are").click();
  await expect.element(page.getByText("3 imported · 2 were already there")).toBeVisible();
  await expect.element(page.getByText("robin · No website")).toBeVisible();
  await page.getByText("Note 20").element().scrollIntoView();
  await expect.element(page.getByText("Note 30")).toBeInTheDocument();
  await expect.element(advice).toBeInTheDocument();
  advice.element().scrollIntoView();
  expect(await accessibilityFaults()).toEqual([]);
});

test("whoever left before their file was imported still learns that it may go", async () => {
  const { wallet } = sampleWallet(
    {},
    {
      async importLogins(chosen, onEach) {
        for (const each of chosen) await onEach(each, true, each.site);
      },
    },
  );
  const read = { logins: loginsOf(2), leftOut: [], skipped: 0 };
  unsavedImport(wallet).set(importOf(read, new File([""], "export.csv")));
  await renderScreen(<PasswordImportPrompt wallet={wallet} onClick={() => {}} />);
  await expect.element(page.getByText("From Chrome, or from a file")).toBeVisible();
  await saveSelected(wallet, NEVER_ABORTED);
  await expect.element(page.getByText("Delete the file")).toBeVisible();
});

test("a login gets one password, also when all are selected, and a second one only if the person says so", async () => {
  const logins = ["new-pass", "old-word", "else"].map((password) => ({
    ...{ label: "Forum", site: "forum.example", username: password === "else" ? "maya" : "robin", password },
  }));
  const { wallet, chooseFile } = await openImport({
    readPasswords: async () => ({ logins, leftOut: [], skipped: 0 }),
    importLogins: vi.fn(async (chosen, onEach) => {
      for (const each of chosen) await onEach(each, each.password !== "old-word", each.username);
    }),
  });
  const choice = (place: number) => login("Forum").nth(place);
  await chooseFile();
  await expect.element(page.getByText("robin · ••••ss")).toBeVisible();
  await expect.element(choice(0)).toBeChecked();
  await page.getByText("robin · ••••rd").click();
  await expect.element(choice(0)).not.toBeChecked();
  await button("Select none").click();
  await button("Select all").click();
  await expect.element(choice(1)).not.toBeChecked();
  await button("Import 2 logins").click();
  expect(wallet.importLogins.mock.calls.map(([chosen]) => chosen)).toEqual([[logins[0], logins[2]]]);
  await expect.element(button("Leave as they are")).toBeVisible();
  await expect.element(button("Select all")).not.toBeInTheDocument();
  await page.getByText("robin · ••••rd").click();
  await button("Import 1 login").click();
  await expect.element(page.getByText("2 imported")).toBeVisible();
  expect(wallet.fill.mock.calls).toEqual([["robin", { password: "old-word" }]]);
});

test("an import that a restart has ended is still known, and a login without its password gets it", async () => {
  const [login, known] = loginsOf(2);
  const { wallet, chooseFile } = await openImport(
    {
      missingLogins: { ...createObservableValue(7), publish() {} },
      readPasswords: async () => ({
        logins: [login, known].flatMap((each) => each ?? []),
        leftOut: [],
        skipped: 0,
      }),
      async importLogins(chosen, onEach) {
        for (const each of chosen) await onEach(each, each !== known, each.site);
      },
    },
    [sampleItem("site-2.example", { fields: [sampleField("password", { secured: true })] })],
  );
  await expect.element(error).toHaveTextContent("The rest wasn’t saved");
  await chooseFile();
  await button("Import 2 logins").click();
  await expect.element(page.getByText("2 imported")).toBeVisible();
  expect(wallet.fill.mock.calls).toEqual([["site-2.example", { password: "hunter2" }]]);
  expect(wallet.missingLogins.getSnapshot()).toBe(0);
});
