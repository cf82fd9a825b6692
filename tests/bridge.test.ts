/*
 * Checks from inside the page how the host answers its bridge: what it offers, what it refuses and
 * what it reports unasked. The calls are strings because `desktopBridge` exists only in the page.
 */
import { expect, onTestFinished, test } from "vitest";
import { startService } from "@/stand-ins/service/service";
import { startClient } from "./harness/client";

test("the page has its bridge, whose operations refuse what they can't read", async () => {
  const { log, page } = await startClient();
  // An exact count, so whoever adds or removes an operation has to change it here.
  expect(await page.evaluate("Object.keys(desktopBridge).length")).toBe(140);
  expect(await page.evaluate("desktopBridge.getRuntimeInfo()")).toMatchObject({
    contractVersion: 1,
    platform: "darwin",
    windowKind: "main",
  });
  await expect(page.evaluate("desktopBridge.setAppearance('pink')")).rejects.toThrow(
    "Invalid desktop request",
  );
  await expect.poll(log).toContain('Refused an invalid desktop request channel="duvo:appearance-set"');
});

test("another site gets nothing from the host, even in the client's own window", async () => {
  const elsewhere = await startService();
  onTestFinished(elsewhere.stop);
  const { page } = await startClient();
  const ownAddress = page.url();

  // No page can go there by itself; the browser's driver can take it there.
  await page.goto(`${elsewhere.address}stand-in/ready`);
  await expect(page.evaluate("desktopBridge.setAppearance('dark')")).rejects.toThrow(
    "Unauthorized desktop request",
  );
  await page.goto(ownAddress);
  // Back at its own address the page is served again, and the refused 'dark' has changed nothing.
  expect(await page.evaluate("desktopBridge.getAppearance()")).toBe("system");
});

test("the page hears the computer sleep and wake", async () => {
  const { page, system } = await startClient();
  // `heard` is left undeclared to become a global that later evaluations can read.
  await page.evaluate("heard = []; void desktopBridge.onSleepChanged((isAsleep) => heard.push(isAsleep))");
  await system.sleep();
  await system.wake();
  await expect.poll(() => page.evaluate("heard")).toEqual([true, false]);
});
