import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { abortError } from "@/renderer/platform/async/abort";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";
import { sampleWallet } from "@/renderer/vault/testing/sample-wallet";
import { PasswordImportRow } from "./password-import-row";

const LOGINS = ["a", "b", "c"].map((username) => ({
  ...{ label: "Shop", site: "shop.example", username, password: "hunter2" },
}));

const importButton = page.getByRole("button", { name: "Import passwords" });
const row = page.getByRole("listitem");

async function showRow(operations: Partial<WalletStore>) {
  const unlock = vi.fn();
  const { wallet } = sampleWallet(
    {},
    {
      whileUnlocked(task, signal) {
        unlock();
        return task(signal);
      },
      ...operations,
    },
  );
  const onImported = vi.fn();
  await renderScreen(
    <ul>
      <PasswordImportRow wallet={wallet} onImported={onImported} />
    </ul>,
  );
  return { unlock, onImported };
}

test("Chrome's logins go to the vault in one go, and each way to fail says what it is", async () => {
  const readPasswords = vi
    .fn<WalletStore["readPasswords"]>()
    .mockRejectedValueOnce(abortError())
    .mockRejectedValueOnce(new Error("unavailable"))
    .mockRejectedValueOnce(new Error("denied"))
    .mockRejectedValueOnce(new Error("busy"))
    .mockRejectedValueOnce(new Error("failed"))
    .mockResolvedValueOnce({ logins: [], leftOut: [], skipped: 3 })
    .mockResolvedValue({ logins: LOGINS, leftOut: [], skipped: 0 });
  const importLogins = vi
    .fn<WalletStore["importLogins"]>()
    .mockRejectedValueOnce(new Error("offline"))
    .mockImplementationOnce(async ([login = LOGINS[0]], onEach) => {
      if (login) onEach(login, true, login.username);
      throw abortError("Wallet locked");
    })
    .mockImplementation(async (logins, onEach) => {
      for (const login of logins) onEach(login, login.username !== "b", login.username);
    });
  const { onImported } = await showRow({ canImportChrome: true, readPasswords, importLogins });

  for (const words of [
    "Keeps your logins from Chrome",
    "Chrome has no passwords",
    "didn’t let Vesk read",
    "Chrome is using its passwords",
    "couldn’t be read",
    "No logins were found",
    "weren’t saved",
    "1 login saved. Try again for the rest.",
  ]) {
    await importButton.click();
    await expect.element(row).toHaveTextContent(words);
    expect(onImported).not.toHaveBeenCalled();
  }
  await importButton.dblClick();
  await expect.element(row).toHaveTextContent("2 logins saved to your vault");
  await expect.element(row).not.toHaveTextContent("Delete the file");
  await expect.element(importButton).not.toBeInTheDocument();
  expect(onImported).toHaveBeenCalledOnce();
  // A new try goes on with what the last one had read.
  expect(readPasswords).toHaveBeenCalledTimes(7);
});

test("a vault that can't open says what it takes", async () => {
  const whileUnlocked = () => Promise.reject(new Error("unavailable"));
  await showRow({ canImportChrome: true, whileUnlocked });
  await importButton.click();
  await expect.element(row).toHaveTextContent("can’t open your vault");
});

test("an import can be cancelled while it saves", async () => {
  const readPasswords = async () => ({ logins: LOGINS, leftOut: [], skipped: 0 });
  const importLogins: WalletStore["importLogins"] = (_logins, _onEach, signal) =>
    new Promise((_resolve, reject) => signal.addEventListener("abort", () => reject(signal.reason)));
  await showRow({ canImportChrome: true, readPasswords, importLogins });
  await importButton.click();
  await page.getByRole("button", { name: "Cancel" }).click();
  await expect.element(importButton).toBeEnabled();
});

test("nobody unlocks the vault for a file without logins, and what was imported lies readable until its file is deleted", async () => {
  const readPasswords = vi
    .fn<WalletStore["readPasswords"]>()
    .mockRejectedValueOnce(new Error("invalid_import"))
    .mockResolvedValueOnce({ logins: [], leftOut: [], skipped: 1 })
    .mockResolvedValue({ logins: LOGINS, leftOut: [], skipped: 0 });
  const importLogins = vi
    .fn<WalletStore["importLogins"]>(async (logins, onEach) => {
      for (const login of logins) await onEach(login, true, login.username);
    })
    .mockResolvedValueOnce();
  const { unlock } = await showRow({ readPasswords, importLogins });
  const choose = () =>
    userEvent.upload(page.getByLabelText("Choose a password file"), new File([""], "export.csv"));
  await choose();
  await expect.element(row).toHaveTextContent("That isn’t a password file");
  await choose();
  await expect.element(row).toHaveTextContent("No logins were found");
  expect(unlock).not.toHaveBeenCalled();
  await choose();
  await expect.element(row).toHaveTextContent("Already in your vault");
  await expect.element(row).not.toHaveTextContent("Delete the file");
  await choose();
  await expect.element(row).toHaveTextContent("3 logins saved to your vault");
  await expect.element(row).toHaveTextContent("Delete the file");
});
