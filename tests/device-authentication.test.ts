/*
 * Exercises unlocking the vault and what interrupts it: a confirmed unlock, then sleep, a locked
 * screen, leaving the application and a page reload. The page counts lock events in a global, and
 * reading the count sets it back to zero.
 */
import { randomUUID } from "node:crypto";
import { expect, test } from "vitest";
import { startSignedIn } from "./harness/signed-in";

test("whatever takes the person away closes the system's sheet and locks the vault", async () => {
  const { page, system } = await startSignedIn();
  await page.evaluate("window.locks = 0; void desktopBridge.onWalletLocked(() => { window.locks++ })");
  /** Since it was asked last. */
  const hasLocked = () => page.evaluate("locks > 0 && ((locks = 0), true)");
  // Hands back the open promise, so a step can act on the sheet meanwhile.
  const unlock = (): Promise<unknown> =>
    page.evaluate(`desktopBridge.getAuthSnapshot().then(({ binding }) => desktopBridge.walletAuthentication(
      binding, "${randomUUID()}", { kind: "unlock", reason: "open your vault" }))`);

  const first = unlock();
  await expect.poll(system.sheet).toMatchObject({ detail: "Vesk is trying to open your vault." });
  expect(await unlock()).toEqual({ kind: "failed", reason: "busy" });
  await system.answerSheet("confirm");
  expect(await first).toEqual({ kind: "unlocked" });
  expect(await hasLocked()).toBe(false);

  for (const leave of [system.sleep, system.lockScreen]) {
    const interrupted = unlock();
    await expect.poll(system.sheet).toBeDefined();
    await leave();
    expect(await interrupted).toEqual({ kind: "failed", reason: "cancelled" });
    expect(await hasLocked()).toBe(true);
  }
  await system.leaveApplication();
  await expect.poll(hasLocked).toBe(true);

  // The reload destroys the page context in which this promise lives, so its rejection is
  // swallowed here rather than left unhandled.
  unlock().catch(() => {});
  await expect.poll(system.sheet).toBeDefined();
  await page.reload();
  await expect.poll(system.sheet).toBeUndefined();
});
