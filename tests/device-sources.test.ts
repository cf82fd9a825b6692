import type { Page } from "playwright-core";
import { expect, onTestFinished, test } from "vitest";
import { startToolServers } from "@/stand-ins/tool-servers/tool-servers";
import { startSignedIn } from "./harness/signed-in";

test("the assistant quotes from this Mac what the person has switched on, and changes something once", async () => {
  const { page, service, system } = await startSignedIn();
  const { chat, devices } = service;
  const tools = await startToolServers();
  onTestFinished(tools.stop);
  const thread = chat.createThread({ kind: "private" });
  const answerTo = async (text: string) => {
    chat.write({ thread, text });
    const latest = () => chat.messages({ thread }).at(-1);
    await expect.poll(latest, { timeout: 90_000 }).toMatchObject({ is_final_message: true });
    return latest()?.blocks.at(-1)?.text;
  };

  expect(await answerTo("What’s on my screen?")).toContain("doesn’t let me use its screen");

  await system.setAccess(
    "allowed",
    "screen",
    "messages",
    "notes",
    "reminders",
    "desktop",
    "documents",
    "downloads",
  );
  await switchOn(page, "screen", "files", "notes", "reminders", "messages");
  await page.evaluate(`desktopBridge.addMcpServer({ url: "${tools.open}", key: null })`);
  await page.evaluate(`desktopBridge.connectMcpServer("local")`);
  expect(await answerTo("What’s on my screen?")).toContain("In front is");
  expect(await answerTo("Search my files")).toContain("Lisbon");
  expect(await answerTo("Search my notes")).toContain("Keys are with Inês’s aunt");
  expect(await answerTo("What are my reminders?")).toContain("Oat milk");
  expect(await answerTo("Any new texts?")).toContain("The latest with");
  expect(await answerTo("Use a tool")).toContain("Echo: Hello from Vesk");

  // The service doesn't take the answer at first, the page reloads, and the call comes twice more.
  const request = { op: "create", title: "Buy tiles", notes: null, due: null, list: null, priority: "none" };
  service.faults.next("POST api/v1/me/device-calls/:call", { refuse: { status: 503 } });
  const created = devices.call({ kind: "reminders", request });
  const { call_id = "" } = devices.calls.at(-1) ?? {};
  devices.repeat(call_id);
  await expect.poll(() => service.requests.some(({ path }) => path.endsWith(call_id))).toBe(true);
  await page.reload();
  devices.repeat(call_id);
  expect(await created).toMatchObject({ status: "ok", result: { access: "allowed" } });
  expect((await answerTo("What are my reminders?"))?.match(/Buy tiles/g)).toHaveLength(1);
});

/** As an earlier run has left it. */
async function switchOn(page: Page, ...sources: string[]): Promise<void> {
  await page.evaluate((names) => {
    const key = Object.keys(localStorage).find((name) => name.startsWith("duvo-onboarding:")) ?? "";
    const record = Object.fromEntries(names.map((name) => [name, true]));
    const own = `${key.replace("duvo-onboarding", "duvo-desktop-sources")}:64a000000000000000000001`;
    localStorage.setItem(own, JSON.stringify({ screen: false, files: false, ...record }));
  }, sources);
  await page.reload();
}
