import { expect, test } from "vitest";
import { surfaceNotificationSchema } from "@/packages/desktop-contract/native";
import type { Thread } from "@/renderer/chat/model/thread";
import { sampleThread } from "@/renderer/threads/testing/sample-threads";
import { buildCallNotification, buildMessageNotification } from "./notification-payloads";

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
    "a call that rings makes no second sound",
    GROUP,
    { call: "Maya started a call" },
    { title: "Trip", body: "Maya started a call", silent: true },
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
    ...{ members: [ME, MAYA], viewerId: ME.id, settings },
    ...setting,
  });
  expect(notification).toEqual({ id: "m1", threadId: "t1", ...expected });
  expect(surfaceNotificationSchema.parse(notification)).toEqual(notification);
});

test("the assistant's call tells why it calls, if the person lets it", () => {
  const call = { id: "a.b/c", threadId: "t1", reason: "Your  train\nis late" };
  const shared = { id: "call-abc", threadId: "t1", title: "Vesk", silent: true, call: true };
  expect(buildCallNotification(call, { preview: true })).toEqual({
    ...shared,
    subtitle: "Incoming call",
    body: "Your train is late",
  });
  expect(buildCallNotification(call, { preview: false })).toEqual({ ...shared, body: "Incoming call" });
});
