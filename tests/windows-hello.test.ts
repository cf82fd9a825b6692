/*
 * Runs one Windows client through its passkey sheet: it registers, signs in, unlocks, then leaves
 * the application. The registration comes first because it yields the check that the later
 * assertion must pass.
 */
import { randomUUID } from "node:crypto";
import { expect, test } from "vitest";
import type { WalletAuthenticationResult, WalletOperation } from "@/packages/desktop-contract/wallet";
import { acceptPasskey, assertion, registration } from "./harness/relying-party";
import { startSignedIn } from "./harness/signed-in";

test("Windows Hello makes a passkey that a service accepts, and tells when the person leaves", async () => {
  const { page, system } = await startSignedIn({ environment: { VESK_PLATFORM: "win32" } });
  await page.evaluate("window.locks = 0; void desktopBridge.onWalletLocked(() => { window.locks++ })");
  const confirm = async (operation: WalletOperation) => {
    // Left without await on purpose: the page's promise waits for the person's answer, so awaiting
    // it here would keep the next step from giving one. The caller gets the result once the sheet
    // is confirmed.
    const answer = page.evaluate(`desktopBridge.getAuthSnapshot().then(({ binding }) =>
      desktopBridge.walletAuthentication(binding, "${randomUUID()}", ${JSON.stringify(operation)}))`);
    await system.answerSheet("confirm");
    return answer as Promise<WalletAuthenticationResult>;
  };

  const { isProof } = await acceptPasskey(await confirm(registration()));
  expect(await isProof(await confirm(assertion()))).toBe(true);

  // The system's own dialog is no reason to lock the vault that it opened.
  expect(await confirm({ kind: "unlock", reason: "open your vault" })).toEqual({ kind: "unlocked" });
  expect(await page.evaluate("locks")).toBe(0);
  await system.leaveApplication();
  await expect.poll(() => page.evaluate("locks")).toBe(1);
});
