/*
 * Runs the Messages affinity reporter against a simulated Mac, through two page openings in a row.
 * `found` is what the host reads, `mac.statuses` makes the service refuse, and `flush` lets the
 * queued reports finish before the requests are compared. The record is built from the same names
 * in both openings, which is how an unheard end reaches the second one.
 */
import { expect, it } from "vitest";
import type { MessagesAffinity } from "@/packages/desktop-contract/messages";
import { suggestPeopleSetting } from "@/renderer/platform/settings/device-records";
import { createDeviceWireApi } from "./device-wire-api";
import { createMessagesAffinity } from "./messages-affinity";
import { createSampleMac } from "./testing/sample-mac";

const PATH = "api/v1/me/affinity/mac_messages";
const PEOPLE = [
  { handles: ["+15550100001"], weeks: [{ week: "2026-01-05", sent: 2, received: 1, groups: 0 }] },
];
const ON = { status: "on", people: PEOPLE };
const OFF = { status: "off", people: [] };

it("tells whom the person texts while Messages is on, and takes it back however long that needs", async () => {
  const mac = createSampleMac();
  let found: MessagesAffinity = { access: "denied" };
  const open = () => {
    const ending = new AbortController();
    const { device, end } = mac.openPage();
    const affinity = createMessagesAffinity({
      sources: device,
      affinity: { read: async () => found },
      record: suggestPeopleSetting({ environment: "test", authUid: "uid", profileId: "me" }),
      wire: createDeviceWireApi(mac.api),
      signal: ending.signal,
    });
    affinity.start();
    return { device, ...affinity, end: () => [ending.abort(), end()] };
  };
  const { device, refresh, flush, end } = open();
  await device.connect("messages");
  await flush();
  expect(mac.sent(PATH)).toEqual([]);

  // The denied read never counted as a report, so the first refresh sends at once and the second
  // is held back by the six-hour interval.
  found = { access: "allowed", people: PEOPLE };
  refresh();
  refresh();
  await flush();
  expect(mac.sent(PATH)).toEqual([ON]);
  await device.disconnect("messages");
  await device.connect("messages");
  await flush();
  expect(mac.sent(PATH)).toEqual([ON, OFF, ON]);

  mac.statuses.set(PATH, 503);
  await device.disconnect("messages");
  await flush();
  end();
  const next = open();
  await next.flush();
  expect(mac.sent(PATH)).toHaveLength(3);
  mac.statuses.clear();
  // The first refresh settles the pending end; the second finds nothing pending and Messages
  // disconnected, so just one OFF is added.
  next.refresh();
  next.refresh();
  await next.flush();
  expect(mac.sent(PATH).slice(3)).toEqual([OFF]);

  // A service that never heard of the people has nothing to forget.
  await next.device.connect("messages");
  await next.flush();
  mac.statuses.set(PATH, 404);
  await next.device.disconnect("messages");
  await next.flush();
  const tries = mac.tried.length;
  next.refresh();
  await next.flush();
  expect(mac.tried).toHaveLength(tries);
});
