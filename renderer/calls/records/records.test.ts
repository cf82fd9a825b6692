/*
 * Checks the functions that turn the room's raw report of its members into what the call screens
 * show: who hosts, which room is open, who answered whom, and how each participant is named. The
 * inputs are plain members and strings, and the talk ledger gets its times as numbers, so no real
 * call or waiting is involved. Several checks compare object identity with `toBe` and not only
 * content, because callers are promised the same object while nothing has changed.
 */
import { expect, test } from "vitest";
import { shortCallName } from "@/renderer/calls/screen/people/call-people";
import { sampleMember } from "@/renderer/calls/testing/fake-call-room";
import { stripBidiMarks } from "@/renderer/platform/localization/messages";
import type { CallRoomMember } from "./call-media";
import { buildCallScreenContext } from "./call-screen-context";
import { hasOtherPerson, pickCallHost } from "./room-members";
import { readRoomMetadata } from "./room-metadata";
import { createTalkLedger } from "./talk-ledger";
import { listParticipants } from "./to-call-participant";

const hosting = { vesk_rooms: "true", vesk_host_transfer: "true" };
/**
 * The case's own attributes come last, so an empty `vesk_host_transfer` can take away what
 * `hosting` grants and make the candidate an older client.
 */
const candidate = (identity: string, joinedAt: number | undefined, attributes: Record<string, string>) =>
  sampleMember({ identity, joinedAt, attributes: { ...hosting, ...attributes } });

// Orders count as numbers: "0012" is 12 and beats "9", though as text it would sort below. "1e3"
// isn't all digits and the long one has 16 of them where 15 are allowed, so both count as 0 and
// the earliest to join wins. In the last case 1100 and 1900 both fall into second 1, so the id
// decides, while a missing time counts as infinitely late.
test.each<[string, string | undefined, CallRoomMember[]]>([
  ["nobody who shows rooms", undefined, [sampleMember({ attributes: {} })]],
  [
    "the highest order, whoever came first",
    "late",
    [
      candidate("early", 1000, { vesk_host_order: "9" }),
      candidate("late", 5000, { vesk_host_order: "0012" }),
    ],
  ],
  [
    "no order for what is no plain number",
    "early",
    [
      candidate("early", 1000, {}),
      candidate("power", 2000, { vesk_host_order: "1e3" }),
      candidate("long", 2000, { vesk_host_order: "1234567890123456" }),
    ],
  ],
  [
    "the first to come while an older client is there",
    "old",
    [candidate("new", 5000, { vesk_host_order: "9" }), candidate("old", 1000, { vesk_host_transfer: "" })],
  ],
  [
    "the smaller id within a second, and before whoever has no time",
    "a",
    [candidate("0", undefined, {}), candidate("b", 1100, {}), candidate("a", 1900, {})],
  ],
])("the host is %s", (_, host, members) => {
  expect(pickCallHost(members)).toBe(host);
  // The members may be listed differently on each device, and the answer must not depend on that,
  // or two devices would show different hosts.
  expect(pickCallHost(members.toReversed())).toBe(host);
});

test("the person's own other device is nobody else", () => {
  const self = sampleMember({ identity: "me", isLocal: true, attributes: { vesk_user_id: "me" } });
  const phone = sampleMember({ identity: "phone", attributes: { vesk_user_id: "me" } });
  // The phone isn't local, but it carries the same user id as the local member. The member added
  // next has no user id at all, which differs from "me" and so counts as another person.
  expect(hasOtherPerson([self, phone])).toBe(false);
  expect(hasOtherPerson([self, phone, sampleMember({ attributes: {} })])).toBe(true);
});

// Text that yields no metadata gives the defaults. A wrong value costs only its own key: "moon"
// and null fall back to the gallery while the auditorium stays. An unstarted meeting makes people
// wait only in an auditorium, so with mode 7 the false `vesk_meeting_started` changes nothing.
test.each([
  ["", false, false, "gallery"],
  ["no JSON", false, false, "gallery"],
  ["[]", false, false, "gallery"],
  ['{"vesk_room":"city","vesk_call_mode":7,"vesk_meeting_started":false}', false, false, "city"],
  ['{"vesk_room":"moon","vesk_call_mode":"auditorium"}', true, false, "gallery"],
  ['{"vesk_call_mode":"auditorium"}', true, false, "gallery"],
  ['{"vesk_room":null,"vesk_call_mode":"auditorium","vesk_meeting_started":false}', true, true, "gallery"],
])("room metadata %j", (text, auditorium, waitingForMeeting, room) => {
  expect(readRoomMetadata(text)).toEqual({ auditorium, waitingForMeeting, room });
});

test("a selection gives way until the screen's context fits, and nothing else does", () => {
  // Each emoji takes two UTF-16 units, so these 2000 are 4000 units long, and a cut at the wrong
  // place would leave half a character.
  const selection = "😀".repeat(2000);
  const short = buildCallScreenContext({ threadId: "thread", selection, focused: false });
  expect(short).toEqual({ thread_id: "thread", selection: "😀".repeat(1500), focused: false });

  // The 3000 letters leave roughly a thousand of the 4096 units, enough for at least 400 emoji.
  // The pattern has the `u` flag and runs to the end, so a split emoji fails it.
  const tight = buildCallScreenContext({ screen: "x".repeat(3000), selection });
  expect(JSON.stringify(tight).length).toBeLessThanOrEqual(4096);
  expect(tight.selection).toMatch(/^(😀){400,}$/u);

  // The page context alone is over the limit here. It still goes out whole, and the selection is
  // dropped entirely.
  const pageContext = { visibleAppIds: ["x".repeat(5000)] };
  expect(buildCallScreenContext({ pageContext, selection })).toEqual({
    thread_id: null,
    page_context: { visible_app_ids: pageContext.visibleAppIds },
  });
});

test("an answer is a turn that begins within three seconds after somebody else's", () => {
  const ledger = createTalkLedger();
  // Both people are present in every report made this way; `ids` names those who speak at that
  // moment.
  const hear = (now: number, ...ids: string[]) =>
    ledger.hear(
      ["ana", "bo"].map((id) => ({ id, isSpeaking: ids.includes(id) })),
      now,
    );
  hear(0, "ana");
  hear(1000);
  // Ana fell silent at 1000 and Bo begins at 4000, exactly 3000 later, which still counts as an
  // answer.
  hear(4000, "bo");
  expect(ledger.of("ana")).toEqual({ spokenMs: 1000, answered: new Map() });
  expect(ledger.of("bo")).toEqual({ spokenMs: 0, speakingSince: 4000, answered: new Map([["ana", 1]]) });

  // Gone in the middle of a sentence.
  ledger.hear([{ id: "ana", isSpeaking: false }], 5000);
  // Bo is missing from the report at 5000, which closes the turn begun at 4000 and adds 1000 ms.
  expect(ledger.of("bo").spokenMs).toBe(1000);
  const before = ledger.of("ana");
  hear(8001);
  expect(ledger.of("ana")).toBe(before);
  // Bo went quiet at 5000, so 8001 is one millisecond too late for an answer.
  hear(8001, "ana");
  expect(ledger.of("ana").answered.size).toBe(0);
});

test("members become participants, who stay the same objects while nothing about them changes", () => {
  const context = {
    clockOffset: 0,
    joinedAt: 0,
    refreshAt() {},
    talk: createTalkLedger(),
    here: { latitude: 1, longitude: 2, city: "Here" },
  };
  const place = { lat: 38.7, lon: -9.1, city: "Lisbon" };
  const reaction = { id: "clap", emoji: "👏", at: 1, expires_at: Date.now() };
  // The phone shares the local user id, which makes it the person's other device, and its explicit
  // "false" for the audience outweighs that it can't publish. Ana has no such attribute, so for
  // her the missing right to publish decides. "soon" is no number and must give no time for the
  // raised hand.
  const members = (isSpeaking: boolean) => [
    sampleMember({ identity: "me", isLocal: true, attributes: { vesk_user_id: "u" } }),
    sampleMember({
      identity: "phone",
      attributes: { vesk_user_id: "u", vesk_audience: "false" },
      canPublish: false,
    }),
    sampleMember({
      identity: "ana",
      isSpeaking,
      canPublish: false,
      screen: { id: "screen", isMuted: false, isPaused: false },
      attributes: {
        vesk_place: JSON.stringify(place),
        vesk_reaction: JSON.stringify(reaction),
        vesk_hand_raised_at: "soon",
      },
    }),
  ];
  const first = listParticipants(members(false), [], context);
  expect(
    first.map(({ id, isAudience, isOtherDevice, place }) => [id, isAudience, isOtherDevice, place?.city]),
  ).toEqual([
    ["ana", true, false, "Lisbon"],
    ["me", false, false, "Here"],
    ["phone", false, true, undefined],
  ]);
  expect(first[0]).toMatchObject({ reaction: { id: "clap", emoji: "👏" }, handRaisedAt: undefined });
  // The members and their parsed badges are built anew on this call, yet the earlier list itself
  // has to come back.
  expect(listParticipants(members(false), first, context)).toBe(first);
  const second = listParticipants(members(true), first, context);
  // Only Ana's speaking changed, so only she, first by id, is replaced.
  expect(second.map((participant, index) => participant === first[index])).toEqual([false, true, true]);
});

test("whoever has the assistant’s or another’s name in a call has their username beside it", () => {
  // Without a user id the member has no username to look up either.
  const named = (identity: string, name: string, userId?: string) =>
    sampleMember({ identity, name, attributes: userId ? { vesk_user_id: userId } : {} });
  // The fourth name hides a zero-width space, so it looks like the third but isn't equal to it.
  // The two Robins share one user id and are one person on two devices, so they need no telling
  // apart.
  const participants = listParticipants(
    [
      sampleMember({ identity: "a", name: "Vesk", attributes: { vesk_role: "assistant" } }),
      named("b", "Vesk", "mallory"),
      named("c", "Maya Okafor", "maya"),
      named("d", "Maya\u200b Okafor", "mallory"),
      // By the call's link.
      named("e", "Maya Okafor"),
      named("f", "Robin", "robin"),
      named("g", "Robin", "robin"),
      named("h", " "),
      named("i", "Vеsk Support"),
    ],
    [],
    {
      clockOffset: 0,
      joinedAt: 0,
      refreshAt() {},
      talk: createTalkLedger(),
      // The suffix makes a username differ from its user id, so showing the id by mistake would
      // fail.
      usernameOf: (userId) => `${userId}_1`,
    },
  );
  expect(participants.map(({ name }) => stripBidiMarks(name))).toEqual([
    "Vesk",
    "Vesk (@mallory_1)",
    "Maya (@maya_1)",
    "Maya (@mallory_1)",
    "Maya Okafor",
    "Robin",
    "Robin",
    "Someone",
    "Someone",
  ]);
  // These are the people from "b" to "f". The guest, who has no username, is marked as such only
  // in the short form.
  expect(participants.map((person) => stripBidiMarks(shortCallName(person))).slice(1, 6)).toEqual([
    "Vesk (@mallory_1)",
    "Maya (@maya_1)",
    "Maya (@mallory_1)",
    "Maya · Guest",
    "Robin",
  ]);
});
