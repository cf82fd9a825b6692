/*
 * Runs the device's sources against a sample Mac and checks what the service, the host and the
 * snapshot get to see. A test opens a page, drives its `device` through connect, disconnect and
 * refresh, and then reads back the recorded requests. The sample Mac outlives its pages, so
 * opening a second page after `end()` plays a restart with the same stored records. A status set
 * for a path makes the service refuse, and clearing it lets the service answer again.
 */
import { expect, it, vi } from "vitest";
import type { ConnectorAccess } from "@/packages/desktop-contract/shared-records";
import { pendingAnswer } from "@/renderer/platform/host/fake-bridge";
import { createSampleMac } from "./testing/sample-mac";

const DESKTOP = "api/v1/me/desktop";
const REMINDERS = "api/v1/me/reminders";
/**
 * With Notes and Messages off, their fields are absent from the report instead of being "denied".
 */
const ALL_DENIED = { screen: "denied", files: "denied" };
const MINUTE = 60_000;

it("reports only what is new, and everything again after a while", async () => {
  const mac = createSampleMac();
  const { device } = mac.openPage();
  await device.refresh();
  // Nothing was lent yet, so the service has nothing to take back and isn't told that all is
  // denied.
  expect([mac.sent(DESKTOP), mac.sent(REMINDERS)]).toEqual([[], []]);

  await device.connect("files");
  await device.refresh();
  expect(mac.sent(DESKTOP)).toEqual([{ ...ALL_DENIED, files: "allowed" }]);
  await device.connect("notes");
  await device.disconnect("notes");
  await device.disconnect("notes");
  // Files on, Notes on, Notes off, and Notes off again: a change by the person is reported even
  // when it repeats the last report, as long as something is still lent.
  expect(mac.sent(DESKTOP)).toHaveLength(4);
  await vi.advanceTimersByTimeAsync(11 * MINUTE);
  await device.refresh();
  expect(mac.sent(DESKTOP)).toHaveLength(5);

  // The service is offline when it should hear of the end.
  mac.statuses.set(DESKTOP, 503);
  await device.disconnect("files");
  mac.statuses.clear();
  await device.refresh();
  await device.disconnect("files");
  // The refused report doesn't count in `sent`. The refresh delivers it, and the last disconnect
  // adds nothing because the service already knows that nothing is lent.
  expect(mac.sent(DESKTOP).slice(5)).toEqual([ALL_DENIED]);
  expect(mac.sent(REMINDERS)).toEqual([]);
});

it("repeats what the service heard before a report of which nobody knows whether it arrived", async () => {
  let access: "allowed" | "denied" = "allowed";
  const mac = createSampleMac({ getFilesAccess: async () => access });
  const { device } = mac.openPage();
  await device.connect("files");
  access = "denied";
  // A 504 leaves open whether the denial arrived. Comparing with the last confirmed report would
  // find `allowed` twice and stay silent, while the service may believe `denied`.
  mac.statuses.set(DESKTOP, 504);
  await device.refresh();
  access = "allowed";
  mac.statuses.clear();
  await device.refresh();
  const lent = { ...ALL_DENIED, files: "allowed" };
  expect(mac.sent(DESKTOP)).toEqual([lent, lent]);
});

it("tells the service that a source is off until it has heard it, also after a restart", async () => {
  const mac = createSampleMac();
  const { device, end } = mac.openPage();
  await device.connect("screen");
  await device.connect("reminders");
  mac.statuses.set(DESKTOP, 503).set(REMINDERS, 503);
  await device.disconnect("screen");
  await device.disconnect("reminders");
  const before = mac.sent(DESKTOP).length;
  end();
  const next = mac.openPage();
  // Still refused here, so what arrives below comes from a retry by timer and not from this
  // refresh.
  await next.device.refresh();
  mac.statuses.clear();
  await vi.advanceTimersByTimeAsync(10_000);
  expect(mac.sent(DESKTOP).slice(before)).toEqual([ALL_DENIED]);
  expect(mac.sent(REMINDERS)).toEqual([{ status: "allowed" }, { status: "denied" }]);
  next.end();
  await mac.openPage().device.refresh();
  expect(mac.sent(DESKTOP)).toHaveLength(before + 1);
});

it("reports a new source once, though the window comes back from the system's question first", async () => {
  const { promise, give } = pendingAnswer<"allowed">();
  const mac = createSampleMac({ requestScreenAccess: () => promise });
  const { device } = mac.openPage();
  const connecting = device.connect("screen");
  // `connect` noted its time before the question, so a report sent after the answer already covers
  // that change and the second refresh needn't repeat it.
  await vi.advanceTimersByTimeAsync(MINUTE);
  const returning = device.refresh();
  give("allowed");
  await Promise.all([returning, connecting]);
  expect(mac.sent(DESKTOP)).toEqual([{ ...ALL_DENIED, screen: "allowed" }]);
});

it("tells what the system refuses, and asks it about a source only when the person wants that", async () => {
  let access: ConnectorAccess = "undetermined";
  const mac = createSampleMac({
    getNotesAccess: async () => access,
    getMessagesAccess: async () => "denied",
    getFilesAccess: async () => "denied",
  });
  const { device } = mac.openPage();
  await device.refresh();
  expect(mac.asked("getFilesAccess")).toBe(0);
  // A request is recorded as its name followed by its arguments, and `true` as the first argument
  // lets the system ask the person.
  expect(mac.hostRequests.filter(([, asks]) => asks === true)).toEqual([]);

  // Whether Notes may be used shows with its first request.
  await device.connect("notes");
  expect(device.getSnapshot().notes).toMatchObject({ on: true, blocked: false });
  await device.connect("messages");
  expect(mac.asked("openMessagesSettings")).toBe(1);
  await device.connect("files");
  expect(device.getSnapshot().files).toMatchObject({ connected: true, on: false, blocked: true });
  expect(mac.sent(DESKTOP).at(-1)).toEqual({
    ...ALL_DENIED,
    notes: "allowed",
    blocked: ["files", "messages"],
  });
  expect(await device.messagesAvailable?.()).toBe(false);

  access = "denied";
  await device.openSettings("notes");
  expect(device.getSnapshot().notes).toMatchObject({ on: false, blocked: true });
});

it("notices that the person has allowed Notes in the settings to which they were sent", async () => {
  let system: ConnectorAccess = "denied";
  let known: ConnectorAccess = "undetermined";
  const mac = createSampleMac({
    // Plays a system whose answer is renewed only by a request that asks; without `asks` it
    // repeats what was last known.
    async getNotesAccess(asks) {
      if (asks) known = system;
      return known;
    },
  });
  const { device } = mac.openPage();
  await device.connect("notes");
  await device.refresh();
  const probes = () =>
    mac.hostRequests.filter(([name, asks]) => name === "getNotesAccess" && asks === true).length;
  expect(probes()).toBe(1);
  // From here a refresh may probe again, as the person could change the setting.
  await device.openSettings("notes");
  expect(device.getSnapshot().notes).toMatchObject({ blocked: true });
  system = "allowed";
  await device.refresh();
  expect(device.getSnapshot().notes).toMatchObject({ on: true, blocked: false });
  // Counted afresh, because after an allowed answer the probing has to stop.
  const before = probes();
  await device.refresh();
  expect(probes()).toBe(before);
});

it("goes on with the other sources when one can't be read, which stays as it was", async () => {
  const mac = createSampleMac();
  mac.switchOn("notes", "messages");
  const { device } = mac.openPage();
  mac.answer("getScreenAccess", () => Promise.reject(new Error("No answer")));
  await device.refresh();
  expect(device.getSnapshot().messages).toMatchObject({ on: true });
  mac.answer("getNotesAccess", () => Promise.reject(new Error("No answer")));
  await device.refresh();
  expect(device.getSnapshot().notes).toMatchObject({ on: true });
  expect(mac.sent(DESKTOP)).toEqual([{ ...ALL_DENIED, notes: "allowed", messages: "allowed" }]);
});

it("connects one source at a time, and ends as the person last said", async () => {
  const { promise, give } = pendingAnswer<"allowed">();
  const mac = createSampleMac({ requestScreenAccess: () => promise });
  const { device } = mac.openPage();
  const connecting = device.connect("screen");
  // Returns at once, since the question about the screen is still open; Notes isn't queued for
  // later.
  await device.connect("notes");
  expect(device.getSnapshot()).toMatchObject({
    screen: { connecting: true, connected: true },
    notes: { connected: false },
  });
  // Switched off before the system answers, so the late `allowed` must neither switch it on again
  // nor reach the service.
  const leaving = device.disconnect("screen");
  give("allowed");
  await Promise.all([connecting, leaving]);
  expect(device.getSnapshot().screen).toMatchObject({ connecting: false, connected: false, on: false });
  expect(mac.sent(DESKTOP)).toEqual([]);
});

it("withholds the verification code that waits when Messages is switched off", async () => {
  const id = "6b1f1f0e-6c0a-4f4e-9d6b-3d1c0f7f9a11";
  const review = { id, threadId: "t", host: "bank.example", sender: null, at: "", text: "123456" };
  const mac = createSampleMac({ getMessageCodeReview: async () => review });
  mac.switchOn("messages");
  const { device } = mac.openPage();
  await device.refresh();
  expect(device.getSnapshot().messages?.codeReview).toEqual(review);
  await device.disconnect("messages");
  expect(device.getSnapshot().messages?.codeReview).toBeNull();
  // Pressed in a window that hadn't heard yet.
  await device.answerMessageCode?.(id, true);
  const answers = mac.hostRequests.filter(([name]) => name === "answerMessageCode");
  // The first no comes from `disconnect`, the second from the yes that was pressed after the
  // switch went off.
  expect(answers).toEqual([
    ["answerMessageCode", id, false],
    ["answerMessageCode", id, false],
  ]);
});

it("keeps a snapshot while nothing in it changes, and sends and logs nothing once the account has ended", async () => {
  const mac = createSampleMac();
  mac.switchOn("notes");
  const { device, end } = mac.openPage();
  await device.refresh();
  const before = device.getSnapshot();
  await device.refresh();
  // Compared by identity: a refresh without news has to hand back the same object, and below, news
  // about Reminders leaves the entry for Notes as it was.
  expect(device.getSnapshot()).toBe(before);
  await device.connect("reminders");
  expect(device.getSnapshot().notes).toBe(before.notes);

  const sent = mac.requests.length;
  const late = device.disconnect("notes");
  // Ends the account while `disconnect` is still on its way, so its report has to be dropped
  // without an error in the log.
  end();
  await late;
  await device.refresh();
  expect(mac.requests).toHaveLength(sent);
  expect(mac.logged).toEqual([]);
});
