import { describe, expect, test } from "vitest";
import * as z from "zod/mini";
import { wireRecord } from "@/renderer/platform/api/wire-schemas";
import { attachmentSchema, linkPreviewSchema } from "./attachment-schemas";
import { blockSchema } from "./block-schemas";
import { groupCallSchema, phoneCallSchema } from "./call-schemas";
import { emailDraftShape } from "./email-schemas";
import { ideasEventSchema } from "./idea-schemas";
import { groupLinkSchema } from "./invitation-schemas";
import { threadMembersSchema } from "./member-schemas";
import { messagePageSchema, messageSchema } from "./message-schemas";
import { readPoll } from "./poll-schemas";
import { threadSettingsSchema } from "./settings-schemas";
import { threadPageSchema, threadSchema } from "./thread-schemas";

const BASE = "https://api.test/base/";
const AT = "2026-03-01T10:00:00Z";
const LATER = "2026-03-01T12:30:00+01:00";
const THREAD = { id: "t1", kind: "group", created_at: AT, updated_at: AT };
const MESSAGE = { id: "m1", thread_id: "t1", role: "user", created_at: AT };

describe("a thread", () => {
  const read = (fields: object) => z.safeParse(threadSchema(BASE), { ...THREAD, ...fields }).data;

  test.each<[object, object]>([
    [
      { title: null, unread_count: null, participant_ids: null },
      { title: "", unreadCount: 0, participantIds: [] },
    ],
    [
      { unread_count: -1, participant_ids: ["a", null, 7], pin_rank: "first", is_muted: "yes", title: 1 },
      { unreadCount: 0, participantIds: ["a"], pinRank: undefined, isMuted: false, title: "" },
    ],
    [
      { updated_at: "soon", app_order: {} },
      { updatedAt: new Date(0), appOrder: [] },
    ],
    [{ kind: "channel" }, { kind: "unknown" }],
    [{ title: `\u202e${"Long ".repeat(20)}\n` }, { title: "Long ".repeat(20).trim() }],
    // With others in it, nothing goes by the assistant's name.
    [{ title: "V\u0435sk \u2713" }, { title: "" }],
    [{ title: "Vesk launch" }, { title: "Vesk launch" }],
    [
      { title: "Vesk", kind: "private", participant_ids: ["me"] },
      { title: "Vesk", kind: "private" },
    ],
    [
      { appearance: { hue: "neon", finish: "glossy" } },
      { appearance: { hue: "original", finish: "glossy" } },
    ],
    [{ appearance: { hue: "teal" } }, { appearance: { hue: "teal", finish: "flat" } }],
    [
      { main_color: "aabbcc", cover_image_url: "covers/1" },
      { mainColor: "#aabbcc", coverImageUrl: `${BASE}covers/1` },
    ],
    [
      { cover_status: "ready", external_channel: "imessage" },
      { coverStatus: undefined, externalChannel: "imessage" },
    ],
    [{ last_message_at: LATER }, { lastMessageAt: new Date("2026-03-01T11:30:00Z") }],
    [
      { pinned_messages: [{ id: "p0" }, { id: "p1", message_id: "m1", card_id: "text:0", poll: 7 }] },
      { pinnedMessages: [{ id: "p1", messageId: "m1", cardId: "text:0" }] },
    ],
  ])("reads %j", (wire, record) => expect(read(wire)).toMatchObject(record));

  test("tells a service without pinning from a thread without pins", () => {
    expect([read({}), read({ pinned_messages: [] })].map((thread) => thread?.pinnedMessages)).toEqual([
      undefined,
      [],
    ]);
  });

  test("that doesn’t read is skipped in a page, but an answer without a list, or the way on, is no last page", () => {
    const items = [null, { ...THREAD, id: "" }, THREAD];
    expect(z.parse(threadPageSchema(BASE), { items }).threads.map(({ id }) => id)).toEqual(["t1"]);
    for (const answer of [{ unread_total: 0 }, { items, next_cursor: 2 }])
      expect(z.safeParse(threadPageSchema(BASE), answer).success).toBe(false);
  });
});

const REFERRAL = { type: "referral_chat_action", referral_id: "r", display_name: "Maya" };

test.each<[unknown, object]>([
  [
    { type: "pasted_text", text: "a b", preview: "a", word_count: 2 },
    { type: "pastedText", text: "a b", preview: "a", wordCount: 2 },
  ],
  [
    { type: "attachment", attachment_id: "a1" },
    { type: "attachment", attachmentId: "a1" },
  ],
  [
    {
      type: "tool_use",
      id: "u",
      name: "n",
      kind: "novel",
      display: "novel",
      loading_label: "…",
      input: { keep_me: null },
    },
    {
      type: "toolUse",
      id: "u",
      name: "n",
      kind: "generic",
      display: "hidden",
      label: "",
      loadingLabel: "…",
      input: { keep_me: null },
    },
  ],
  [
    {
      type: "tool_result",
      tool_use_id: "u",
      phase: "novel",
      content: [{ a_b: 1 }],
      decision: { outcome: "approved", user_id: "p", at: AT },
    },
    {
      type: "toolResult",
      toolUseId: "u",
      phase: "unavailable",
      content: [{ a_b: 1 }],
      decision: { outcome: "approved", userId: "p", at: new Date(AT) },
    },
  ],
  [
    { ...REFERRAL, state: "created", thread_id: "t" },
    { type: "referralChatAction", referralId: "r", displayName: "Maya", state: "created", threadId: "t" },
  ],
  [{ ...REFERRAL, state: "created" }, { type: "unknown" }],
  [{ type: "gif", provider: "other", id: "g", width: 1, height: 1 }, { type: "unknown" }],
  [{ type: "constructor" }, { type: "unknown" }],
  [null, { type: "unknown" }],
])("the block %j", (wire, block) => expect(z.parse(blockSchema(BASE), wire)).toEqual(block));

test("a message outlives its unreadable parts, and its blocks keep their places", () => {
  const message = z.parse(messageSchema(BASE), {
    ...MESSAGE,
    role: "novel",
    status: "novel",
    revision: "1",
    created_at: 0,
    source: null,
    blocks: [{ type: "hologram" }, { type: "text", text: "Hi" }],
    attachments: [{}, { id: "a1" }],
    reactions: [{ user_id: "p" }],
    reply_to: { preview: "no id" },
    notice: { kind: "novel" },
    group_call: "none",
    wallet_fill: { kind: "kept", label: "Bank", handle: "" },
  });
  expect(message).toMatchObject({
    role: "system",
    status: "completed",
    revision: 0,
    createdAt: new Date(0),
    blocks: [{ type: "unknown" }, { type: "text", text: "Hi" }],
    attachments: [{ id: "a1" }],
    reactions: [],
    replyTo: undefined,
    notice: undefined,
    groupCall: undefined,
  });
  expect(message.walletFill).toEqual({ kind: "keep", label: "Bank", fields: [] });
});

test.each<[unknown, Date | undefined]>([
  [LATER, new Date(LATER)],
  [{ by: "p" }, new Date(0)],
  [null, undefined],
  ["", undefined],
])("a message deleted at %j", (deleted_at, deletedAt) =>
  expect(z.parse(messageSchema(BASE), { ...MESSAGE, deleted_at }).deletedAt).toEqual(deletedAt),
);

test.each([{ active_turn: "t" }, { active_turn: {} }, { has_background_work: "yes" }])(
  "a page with the turn state %j doesn’t say that the assistant has finished",
  (fields) => {
    const page = { items: [MESSAGE], turn_state: { revision: 1, ...fields } };
    expect(z.parse(messagePageSchema(BASE), page)).toMatchObject({
      messages: [{ id: "m1" }],
      turnState: undefined,
    });
  },
);

test("an e-mail doesn’t read without one of its attachments", () => {
  const read = (...attachments: object[]) =>
    z.safeParse(wireRecord(emailDraftShape), { attachments }).success;
  expect([read({ name: "Plan" }), read({ name: "Plan" }, { title: "Salaries" })]).toEqual([true, false]);
});

test("settings tell a text that doesn’t read from an empty one, since a new title takes both back", () => {
  const wire = { revision: 1, can_edit: true, description: { text: "Kept" }, image_prompt: null };
  const { description, imagePrompt } = z.parse(threadSettingsSchema, wire);
  expect({ description, imagePrompt }).toEqual({ description: undefined, imagePrompt: "" });
});

test.each([
  ["media/1", `${BASE}media/1`],
  ["/media/1", "https://api.test/media/1"],
  ["https://cdn.test/1", "https://cdn.test/1"],
  ["javascript:alert(1)", undefined],
  ["file:///etc/passwd", undefined],
  ["", undefined],
])("the address “%s”", (url, resolved) =>
  expect(z.parse(attachmentSchema(BASE), { id: "a", url }).url).toBe(resolved),
);

test.each([
  ["https://docs.test/1", true],
  ["http://localhost:3000/1", true],
  ["http://[::1]/1", true],
  ["http://docs.test/1", false],
  ["https://name:secret@docs.test/1", false],
  ["ftp://localhost/1", false],
])("a document with the reader %s", (reader_url, isKept) => {
  const { document } = z.parse(attachmentSchema(BASE), {
    id: "a",
    document: { format: "vesk-markdown-v1", title: "T", reader_url },
  });
  expect(document?.readerUrl).toBe(isKept ? reader_url : undefined);
});

test("a link preview embeds only secure addresses and has one further preview at most", () => {
  const additional_previews = [
    {},
    { url: "https://b.test/", embed_url: "https://b.test/embed" },
    { url: "https://c.test/" },
  ];
  const wire = {
    url: "https://a.test/",
    provider: " A ",
    embed_url: "http://a.test/embed",
    additional_previews,
  };
  expect(z.parse(linkPreviewSchema(BASE), wire)).toMatchObject({
    provider: "A",
    embedUrl: undefined,
    additionalPreviews: [{ url: "https://b.test/", embedUrl: "https://b.test/embed" }],
  });
});

test("a group call’s caller is who initiated it, else who started it", () => {
  const started = {
    id: "c",
    state: "active",
    event: "started",
    started_by: "s",
    started_by_name: "Sam",
    started_at: LATER,
    initiated_by: null,
  };
  const initiated = { ...started, initiated_by: "i", initiated_by_name: "Inês", initiated_at: AT };
  expect([started, initiated].map((wire) => z.parse(groupCallSchema, wire))).toMatchObject([
    { callerId: "s", callerName: "Sam", calledAt: new Date(LATER) },
    {
      callerId: "i",
      callerName: "Inês",
      calledAt: new Date(AT),
      startedByName: "Sam",
      startedAt: new Date(LATER),
    },
  ]);
});

test("a phone call’s lines have their defaults", () => {
  const lines = [
    { id: "1", text: "Hello", speaker: "clerk" },
    { id: "2", text: "Hi", speaker: "vesk", attempt: 2, is_final: false },
  ];
  expect(z.parse(phoneCallSchema, { id: "c", state: "on_hold", lines })).toMatchObject({
    state: "unknown",
    lines: [
      { speaker: "business", attempt: 1, isFinal: true },
      { speaker: "vesk", attempt: 2, isFinal: false },
    ],
  });
});

test("members come with their status and how far they have read", () => {
  const user = (id: string) => ({ id, username: id, display_name: "", avatar_url: `avatars/${id}` });
  const members = [
    { user: user("a"), status: { emoji: "🌴", text: "Away", expires_at: null }, last_read_message_id: "m2" },
    { user: user("b"), status: { emoji: "", text: null, expires_at: AT }, last_read_message_id: null },
  ];
  expect(
    z.parse(threadMembersSchema(BASE), { members, pending_invitations: [{ id: "i", inviter: user("a") }] }),
  ).toEqual({
    members: [
      {
        id: "a",
        username: "a",
        avatarUrl: `${BASE}avatars/a`,
        status: { emoji: "🌴", text: "Away", label: "🌴 Away" },
      },
      { id: "b", username: "b", avatarUrl: `${BASE}avatars/b` },
    ],
    pendingInvitations: [{ id: "i", inviterId: "a" }],
    readPositions: new Map([["a", "m2"]]),
  });
});

test("ideas come once each, with their picture or the default art", () => {
  const idea = (id: string, art?: string) => ({ id, label: id, prompt: id, art });
  const { ideas } = z.parse(ideasEventSchema(BASE), { ideas: [idea("a", "art/a"), idea("b"), idea("a")] });
  expect(ideas.map(({ art }) => art)).toEqual([
    { kind: "picture", url: `${BASE}art/a` },
    { kind: "default" },
  ]);
});

test("a group link’s text reads under either name", () => {
  const answers = [
    { url: "u", shareText: "old" },
    { url: "u", shareText: "old", share_text: "new" },
  ];
  expect(answers.map((wire) => z.parse(groupLinkSchema, wire).shareText)).toEqual(["old", "new"]);
});

test.each([undefined, "text", { poll: { id: "p", question: "Q" } }])("%j holds no poll", (content) => {
  expect(readPoll(content, BASE)).toBeUndefined();
});
