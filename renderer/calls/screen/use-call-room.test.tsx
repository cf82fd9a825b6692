/*
 * Drives the hook with a fake call and three made-up rooms, none of which is ever really drawn.
 * `show` changes the call's state and renders again, while `act` wraps what the person or a room
 * does. Since no room is there to report that it stands or has failed, the tests call `onStands`
 * and `onFailed` of the views themselves.
 */
import { expect, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import {
  connectedCall,
  createFakeGroupCall,
  sampleParticipant,
} from "@/renderer/calls/testing/fake-group-call";
import { ROOM_ICONS } from "@/renderer/design/foundation/icons/room-icons";
import { useCallRoom } from "./use-call-room";

const SELF = sampleParticipant({ id: "me", isLocal: true });
const ANA = sampleParticipant({ id: "ana" });
const BO = sampleParticipant({ id: "bo" });
const SCREEN = { id: "first", isMuted: false, isPaused: false };
const GLOBE = entryOf("Globe");
const ORBIT = entryOf("Orbit");
const DINER = entryOf("Diner");

test("a screen that somebody begins to share is shown alone, until it is gone", async () => {
  // The screen was there before the person came. It still counts as newly shared, because a visit
  // starts with no participants seen.
  const { room, act, show } = await enter({ participants: [SELF, ANA, { ...BO, screen: SCREEN }] });
  expect(room().focused).toEqual({ id: "bo", screenId: "first" });

  await show({ participants: [SELF, ANA, BO] });
  expect(room().focused).toBeUndefined();
  // Two screens begin at once, and the first in the participants' order wins.
  await show({ participants: [SELF, { ...ANA, screen: SCREEN }, { ...BO, screen: SCREEN }] });
  expect(room().focused?.id).toBe("ana");

  await act(() => room().setFocused(undefined));
  // The same screen in a new object: only another screen `id` counts as a new share, so what the
  // person closed stays closed.
  const speaking = { ...ANA, screen: SCREEN, isSpeaking: true };
  await show({ participants: [SELF, speaking, BO] });
  expect(room().focused).toBeUndefined();
  await show({ participants: [SELF, { ...ANA, screen: { ...SCREEN, id: "second" } }, BO] });
  expect(room().focused).toEqual({ id: "ana", screenId: "second" });
});

// Being in the audience matters only in an auditorium. With a new room the visit starts afresh,
// though Ana is still there.
test.for<[what: string, state: Partial<GroupCallState>]>([
  ["has left", { participants: [SELF, BO] }],
  ["went to the audience", { auditorium: true, participants: [SELF, { ...ANA, isAudience: true }] }],
  ["is in another room now", { room: "globe", participants: [SELF, ANA] }],
])("nobody is shown alone any more who %s", async ([, state]) => {
  const { room, act, show } = await enter({ participants: [SELF, ANA] });
  await act(() => room().setFocused({ id: "ana" }));
  expect(room().focused).toEqual({ id: "ana" });
  await show(state);
  expect(room().focused).toBeUndefined();
});

test("a person’s own screen is never shown to them", async () => {
  const { room, act, show } = await enter({ participants: [SELF, ANA] });
  // Focusing oneself is allowed as long as no screen is shared; the share is what ends it.
  await act(() => room().setFocused({ id: "me" }));
  await show({ participants: [{ ...SELF, screen: SCREEN }, ANA] });
  expect(room().focused).toBeUndefined();
});

test("a room gives way to the people when asked, when it fails, and for a screen", async () => {
  // The kind of room is known while connecting, but nothing is drawn before the call runs.
  const { call, room, act, show } = await enter({ phase: "connecting", room: "globe", participants: [] });
  expect(room()).toMatchObject({ kind: GLOBE, scene: undefined });
  await show({ phase: "connected", participants: [SELF, ANA] });
  await act(() => room().views[0]?.onStands());
  expect(room().scene).toBe(GLOBE);

  await act(() => room().toggleEveryone());
  expect(room()).toMatchObject({ seesEveryone: true, kind: GLOBE, scene: undefined, views: [] });
  await act(() => room().toggleEveryone());
  // Coming back draws the room anew, so it has to stand once more before it shows.
  await act(() => room().views[0]?.onStands());
  expect(room().scene).toBe(GLOBE);
  // A new screen does what the button did: it puts the people in the room's place.
  await show({ participants: [SELF, { ...ANA, screen: SCREEN }] });
  expect(room()).toMatchObject({ seesEveryone: true, scene: undefined, views: [] });

  await act(() => room().toggleEveryone());
  await act(() => room().views[0]?.onFailed());
  expect(room()).toMatchObject({ kind: undefined, hasFailed: true, views: [] });
  // Picking the room that failed is a retry on this side alone. The call is already set to it, so
  // it isn't asked.
  await act(() => room().pick("globe"));
  expect(room()).toMatchObject({ kind: GLOBE, hasFailed: false });
  expect(call.asked).toEqual([]);
  await act(() => room().pick("gallery"));
  expect(call.asked).toEqual([["setRoom", "gallery"]]);
});

test("what shows stays until the room that was chosen last stands", async () => {
  const { room, act, show } = await enter({ room: "globe", participants: [SELF, ANA] });
  // Brackets mark a room that is drawn but doesn't show yet.
  const drawn = () => room().views.map(({ room: { label }, isShown }) => (isShown ? label : `(${label})`));
  // The room that comes is the last of the views.
  const stand = () => act(() => room().views.at(-1)?.onStands());
  expect(room().scene).toBeUndefined();
  expect(drawn()).toEqual(["(Globe)"]);
  await stand();
  expect(drawn()).toEqual(["Globe"]);

  await show({ room: "orbit" });
  // Orbit never stood, so Diner takes its place behind Globe.
  await show({ room: "diner" });
  expect(drawn()).toEqual(["Globe", "(Diner)"]);
  // Globe still shows, so going back to it needs no new view and drops Diner.
  await show({ room: "globe" });
  expect(drawn()).toEqual(["Globe"]);
  await show({ room: "diner" });
  await stand();
  expect(drawn()).toEqual(["Diner"]);
  expect(room().scene).toBe(DINER);

  // Reopening draws the same room a second time behind the first, which shows until the new one
  // stands.
  await act(() => room().views[0]?.reopen());
  expect(drawn()).toEqual(["Diner", "(Diner)"]);
  await stand();
  expect(drawn()).toEqual(["Diner"]);

  await show({ room: "orbit" });
  // Diner fails while Orbit is on its way. That isn't held against Orbit, the room that the call
  // is set to now.
  await act(() => room().views[0]?.onFailed());
  expect(drawn()).toEqual(["(Orbit)"]);
  expect(room()).toMatchObject({ scene: undefined, hasFailed: false });
});

function entryOf(label: string) {
  // Nothing here renders a view's room, so a call to this would be a mistake in the test.
  const load = () => Promise.reject(new Error("No test shows it"));
  return { label, icon: ROOM_ICONS.globe, scheme: "dark", backdrop: "#000000", load } as const;
}

async function enter(initial: Partial<GroupCallState>) {
  const call = createFakeGroupCall(connectedCall(initial));
  // The hook gets its state as an argument and doesn't listen to the call, so a change arrives
  // only with the next render.
  const { result, act, rerender } = await renderHook(() =>
    useCallRoom(call, call.getSnapshot(), { globe: GLOBE, orbit: ORBIT, diner: DINER }),
  );
  const show = async (state: Partial<GroupCallState>) => {
    call.set(state);
    await rerender();
  };
  return { call, room: () => result.current, act, show };
}
