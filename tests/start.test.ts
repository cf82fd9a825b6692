/*
 * Starts the client under different conditions: at a deep address, beside itself, after a crash,
 * on a smaller screen, with a bad setting and under a command that restarts it. Where one run has
 * to know of another, both get the same `userData`, and the earlier one has ended before the next
 * begins. The results are read from exit codes, the log and the state of the window.
 */
import { expect, test } from "vitest";
import { startClient } from "./harness/client";
import { signInPage } from "./harness/signed-in";

test("the first screen shows at every address of the client, also after a reload", async () => {
  const { page } = await startClient();
  await signInPage(page).waitFor();
  // `pushState` changes the address without loading anything. Only the reload asks for it, and
  // that has to bring the client's page although no such file exists.
  await page.evaluate("history.pushState(null, '', '/user/ada_lovelace')");
  expect((await page.reload())?.status()).toBe(200);
  await signInPage(page).waitFor();
});

test("a second start ends at once and brings the first client forward", async () => {
  const { startAgain, system } = await startClient();
  const mainWindow = async () => (await system.windows())[0];
  await expect.poll(mainWindow).toMatchObject({ isVisible: true });
  // Closing only hides the window: it stays in the list, and the second start can show it again.
  await system.closeWindow();
  await expect.poll(mainWindow).toMatchObject({ isVisible: false });
  expect(await startAgain("vesk://thread/1")).toBe(0);
  await expect.poll(mainWindow).toMatchObject({ isVisible: true, isFocused: true });
});

test("a start tells of the crash before it, and only of a crash", async () => {
  const crashed = await startClient();
  // The call that brings the crash about never gets its answer, so it rejects.
  await expect(crashed.system.crashHost()).rejects.toThrow("The client has ended");
  await crashed.exitCode;

  const { userData } = crashed;
  const next = await startClient({ userData });
  await expect.poll(next.log).toContain('The previous run crashed previousVersion="0.1.0" crashReports=1');
  expect(await next.quit()).toBe(0);
  // Forced to end, which leaves nothing to look into.
  await (await startClient({ userData })).kill();
  // The log carries on through all runs with this `userData`. One match in total means that
  // neither the quit nor the kill was taken for a crash.
  const last = await startClient({ userData });
  expect((await last.log()).match(/The previous run crashed/g)).toHaveLength(1);
});

test("the window opens inside a screen that became smaller", async () => {
  const { quit, system, userData } = await startClient();
  await system.moveWindow({ x: 700, y: 100, width: 900, height: 800 });
  await quit();
  const next = await startClient({ userData, parameters: ["--screen-info={1024x700}"] });
  // The width of 900 fits into 1024, so x moves from 700 to 1024 - 900 = 124. The height of 800
  // doesn't fit, so it shrinks to 700 and y becomes 0.
  expect(await next.system.windows()).toMatchObject([{ bounds: { x: 124, y: 0, width: 900, height: 700 } }]);
  // The page knows of it too, not only the host.
  await expect.poll(() => next.page.evaluate("[innerWidth, innerHeight]")).toEqual([900, 700]);
});

test("a start that fails says why and ends, so that the next one can run", async () => {
  // A start that fails hands back no client, so this first run provides the `userData` and the
  // `log` to read afterwards.
  const { quit, log, userData } = await startClient();
  await quit();
  const environment = { VESK_PACKAGED: "0", DUVO_RENDERER_URL: "https://elsewhere.example/" };
  await expect(startClient({ userData, environment })).rejects.toThrow("The client ended with 1");
  expect(await log()).toContain("The client could not start\n    Error: Invalid renderer development URL");
});

test("a client that is to start again leaves that to the command that keeps its service running", async () => {
  const { page, exitCode } = await startClient({
    environment: { VESK_RELAUNCH_CODE: "75", VESK_PACKAGED: "0" },
  });
  await signInPage(page).waitFor();
  // The page may be gone before it has an answer.
  page.evaluate("desktopBridge.relaunch()").catch(() => {});
  expect(await exitCode).toBe(75);
});
