/*
 * Checks which data of the Mac reaches the service, through an assistant that answers in a chat
 * and through device calls made directly. The first test goes from refusal to permission, then
 * through each source, a withdrawn one, a repeated call and a second computer. The second test
 * follows the reported sharing status through a sign-out. Both rely on order, because permissions,
 * connections and the calls recorded so far carry over from step to step.
 */
import { expect, onTestFinished, test } from "vitest";
import { startToolServers } from "@/stand-ins/tool-servers/tool-servers";
import { button, chooseInSettings, signInPage, startSignedIn } from "./harness/signed-in";

test("the assistant quotes from this Mac what the person has switched on, and changes something once", async () => {
  const client = await startSignedIn();
  const { page, service, system } = client;
  const { chat, devices } = service;
  const tools = await startToolServers();
  onTestFinished(tools.stop);
  const thread = chat.createThread({ kind: "private" });
  chat.setAssistant({ stepMs: 1 });
  // Writes as the person, then watches the newest message until it is marked final, and returns
  // the text of its last block. Questions have to be asked one after another, since the newest
  // message is taken to be the answer.
  const answerTo = async (text: string) => {
    chat.write({ thread, text });
    const latest = () => chat.messages({ thread }).at(-1);
    await expect.poll(latest, { timeout: 90_000 }).toMatchObject({ is_final_message: true });
    return latest()?.blocks.at(-1)?.text;
  };
  // Before the page has rested.
  expect(await answerTo("What’s on my screen?")).toContain("doesn’t let me use its screen");

  // The system's permission alone is not enough: each source is also connected in the settings
  // below, and the changed button shows that one has taken effect before the next is pressed.
  await system.setAccess("allowed", "screen", "messages", "notes", "reminders");
  await system.setAccess("allowed", "desktop", "documents", "downloads");
  await chooseInSettings(page, "Connectors");
  for (const source of ["Screen", "Files", "Notes", "Reminders", "Messages"]) {
    await button(page, `Connect ${source}`).click();
    await button(page, `Disconnect ${source}`).waitFor();
  }
  await page.evaluate(`desktopBridge.addMcpServer({ url: "${tools.open}", key: null })`);
  await page.evaluate(`desktopBridge.connectMcpServer("local")`);
  // Waits until the device's report to the service mentions its tools, before the assistant is
  // asked to use one.
  await expect.poll(() => devices.reports.get(service.accounts.ready.id)?.mcp).toBeDefined();
  expect(await answerTo("What’s on my screen?")).toContain("In front is");
  expect(chat.messages({ thread }).at(-1)?.attachments).toMatchObject([{ mime_type: "image/jpeg" }]);
  expect(await answerTo("Search my files")).toContain("Packing list for Lisbon");
  expect(await answerTo("Search my notes")).toContain("Keys are with Inês’s aunt");
  expect(await answerTo("Any new texts?")).toContain("The latest with");
  expect(await answerTo("Use a tool")).toContain("Echo: Hello from Vesk");

  await button(page, "Disconnect Notes").click();
  await button(page, "Connect Notes").waitFor();
  expect(await answerTo("Search my notes")).toContain("doesn’t let me use its notes");

  // The service doesn't take the answer at first, the page reloads, and the call comes twice more.
  const request = { op: "create", title: "Buy tiles", notes: null, due: null, list: null, priority: "none" };
  service.faults.next("POST api/v1/me/device-calls/:call", { refuse: { status: 503 } });
  // Left open on purpose: the refusal, the repeats and the reload all happen before this promise
  // is awaited.
  const created = devices.call({ kind: "reminders", request });
  const { call_id = "" } = devices.calls.at(-1) ?? {};
  devices.repeat(call_id);
  // The reload must come after the answer was first sent, or the refused attempt would not be
  // covered.
  await expect.poll(() => service.requests.some(({ path }) => path.endsWith(call_id))).toBe(true);
  await page.reload();
  devices.repeat(call_id);
  expect(await created).toMatchObject({ status: "ok", result: { access: "allowed" } });
  // The global match returns each occurrence, so a reminder created twice gives a length of 2, and
  // a missing one gives null; both fail.
  expect((await answerTo("What are my reminders?"))?.match(/Buy tiles/g)).toHaveLength(1);

  // A Mac that was set up from this one leaves to it what is asked of it.
  const { device_id } = devices.calls.at(-1) ?? {};
  await client.restart({ environment: { VESK_COMPUTER: "new Mac" } });
  await expect.poll(() => service.events.isHeard(service.accounts.ready)).toBe(true);
  const screen = { kind: "screen", request: { app: null }, seconds: 20 };
  // Addressed to the device that answered earlier, so nobody answers it and it is not awaited. The
  // next call names no device and gets one answer, hence 0 and 1 below.
  void devices.call({ ...screen, device_id });
  expect(await devices.call(screen)).toMatchObject({ status: "ok" });
  expect(devices.calls.slice(-2).map(({ answers }) => answers)).toEqual([0, 1]);
});

test("a sign-out takes back what was switched off without a network, or says that it can't", async () => {
  const { page, service, system } = await startSignedIn();
  // Reads the statuses in a fixed order, which the expected arrays below follow: contacts,
  // discovery, location, messages. Discovery has no button of its own here and changes together
  // with contacts.
  const shared = () => {
    const { contacts, discovery, location, mac_messages } =
      service.devices.reports.get(service.accounts.ready.id) ?? {};
    return [contacts, discovery, location, mac_messages].map((report) => (report as Report)?.status);
  };
  await system.setAccess("allowed", "contacts", "messages", "location");
  await chooseInSettings(page, "Connectors");
  await button(page, "Connect Contacts").click();
  await button(page, "Disconnect Contacts").waitFor();
  await button(page, "Connect Messages").click();
  await button(page, "Share your location").click();
  await expect.poll(shared).toEqual(["full", "full", "granted_while_in_use", "on"]);

  // The network goes first, so that the service still holds the old statuses when the person signs
  // out.
  service.setOffline(true);
  await button(page, "Disconnect Contacts").click();
  await button(page, "Disconnect Messages").click();
  await button(page, "Stop sharing your location").click();
  await page.getByRole("button", { name: "Sign out" }).click();
  const question = page.getByRole("alertdialog");
  await question.getByText("Vesk still has data from Contacts, Messages, and Location.").waitFor();
  // With the network back, confirming once more lets the sign-out deliver the withdrawals, which
  // the statuses read afterwards show.
  service.setOffline(false);
  await question.getByRole("button", { name: "Sign out" }).click();
  await signInPage(page).waitFor();
  expect(shared()).toEqual(["sharing_off", "sharing_off", "sharing_off", "off"]);
});

type Report = Readonly<{ status: string }> | undefined;
