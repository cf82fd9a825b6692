import { afterEach, beforeEach, expect, test } from "vitest";
import { surfaceNotificationSchema } from "@/packages/desktop-contract/native";
import type { Thread } from "@/renderer/chat/model/thread";
import { setRegionalSource } from "@/renderer/platform/localization/regional-locale";
import { sampleThread } from "@/renderer/threads/testing/sample-threads";
import { buildCallNotification, buildMessageNotification } from "./notification-payloads";

beforeEach(() => setRegionalSource("en-GB"));
afterEach(() => setRegionalSource(undefined));

/** A Monday. */
const NOW = new Date(2026, 2, 2, 10, 0).getTime();
const ME = { id: "me", username: "robin", displayName: "Robin" };
const MAYA = {
  id: "maya",
  username: "maya",
  displayName: "Maya Lin",
  avatarUrl: "https://pictures.example/maya",
};

const GROUP = { lastMessageText: "Boots\n or\tsandals?", recentSpeakerIds: ["maya"] };

test.each<[string, thread: Partial<Thread>, setting: object, expected: object]>([
  [
    "a group names who wrote, and where",
    GROUP,
    { workspace: "Studio" },
    {
      title: "Trip",
      subtitle: "Maya · Studio",
      body: "Boots or sandals?",
      picture: MAYA.avatarUrl,
      silent: false,
    },
  ],
  [
    "a direct thread is named after them",
    { ...GROUP, kind: "direct", title: "" },
    {},
    { title: "Maya", body: "Boots or sandals?", picture: MAYA.avatarUrl, silent: false },
  ],
  [
    "nobody is named twice",
    { ...GROUP, lastMessageText: "Maya Lin joined" },
    {},
    { title: "Trip", body: "Maya Lin joined", picture: MAYA.avatarUrl, silent: false },
  ],
  [
    "a chat that waits for a yes says so",
    { ...GROUP, kind: "direct", title: "", isPending: true },
    {},
    {
      title: "Maya",
      subtitle: "Pending",
      body: "Boots or sandals?",
      picture: MAYA.avatarUrl,
      silent: false,
    },
  ],
  [
    "without previews only the names show",
    GROUP,
    { settings: { preview: false, sound: false } },
    { title: "Trip", subtitle: "Maya", body: "Message", picture: MAYA.avatarUrl, silent: true },
  ],
  [
    "the assistant has a name among people",
    { ...GROUP, recentSpeakerIds: ["duvo-agent:1"] },
    {},
    { title: "Trip", subtitle: "Vesk", body: "Boots or sandals?", silent: false },
  ],
  [
    "the assistant isn't named again in its own chat, but its workspace is",
    { kind: "main_agent", title: "", lastMessageText: "Done", recentSpeakerIds: ["duvo-agent:1"] },
    { workspace: "Studio" },
    { title: "Vesk", subtitle: "Studio", body: "Done", silent: false },
  ],
  ["a missed call says so", GROUP, { missed: true }, { title: "Trip", body: "Missed call", silent: false }],
  [
    "an old one says when",
    { ...GROUP, lastMessageAt: new Date(2026, 1, 28, 14, 5) },
    { missed: true, workspace: "Studio" },
    { title: "Trip", subtitle: "Saturday 14:05 · Studio", body: "Missed call", silent: false },
  ],
  [
    "so does an old message, whatever is cut",
    { ...GROUP, lastMessageAt: new Date(2026, 1, 23, 9, 0) },
    { workspace: "S".repeat(300) },
    {
      title: "Trip",
      subtitle: `23 Feb 2026, 09:00 · Maya · ${"S".repeat(300)}`.slice(0, 200),
      body: "Boots or sandals?",
      picture: MAYA.avatarUrl,
      silent: false,
    },
  ],
  [
    "news needs no time",
    { ...GROUP, lastMessageAt: new Date(2026, 2, 2, 9, 1) },
    {},
    { title: "Trip", subtitle: "Maya", body: "Boots or sandals?", picture: MAYA.avatarUrl, silent: false },
  ],
  [
    "a call that comes in says who calls",
    GROUP,
    { call: "Maya started a call" },
    { title: "Trip", body: "Maya started a call", silent: false },
  ],
  [
    "a long message is cut",
    { ...GROUP, title: "T".repeat(300), lastMessageText: "x".repeat(900) },
    {},
    {
      title: "T".repeat(200),
      subtitle: "Maya",
      body: "x".repeat(500),
      picture: MAYA.avatarUrl,
      silent: false,
    },
  ],
])("%s", (_case, thread, setting, expected) => {
  const settings = { preview: true, sound: true };
  const news = { messageId: "m1", thread: sampleThread("t1", { title: "Trip", ...thread }) };
  const notification = buildMessageNotification(news, {
    ...{ members: [ME, MAYA], viewerId: ME.id, settings, now: NOW },
    ...setting,
  });
  expect(notification).toEqual({ id: "m1", threadId: "t1", ...expected });
  expect(surfaceNotificationSchema.parse(notification)).toEqual(notification);
});

test("the assistant's call tells why it calls, if the person lets it", () => {
  const call = { id: "a.b/c", threadId: "t1", reason: "Your  train\nis late" };
  const shared = { id: "call-abc", threadId: "t1", title: "Vesk", silent: false, call: true };
  expect(buildCallNotification(call, { sound: true, preview: true })).toEqual({
    ...shared,
    subtitle: "Incoming call",
    body: "Your train is late",
  });
  expect(buildCallNotification(call, { sound: false, preview: false })).toEqual({
    ...shared,
    body: "Incoming call",
    silent: true,
  });
});
