/*
 * Follows a DrawnRoom in a real browser through opening, changes of its people, failure and
 * closing, with a fake in place of the room engine. The helper open() renders the view and returns
 * what the fakes recorded: the rooms that were opened, and the openings with the callbacks that a
 * room may call. Tests play the room's part through those callbacks. Opening is asynchronous, so
 * they poll until the room has been given its people before they go on.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { connectedCall, sampleParticipant } from "@/renderer/calls/testing/fake-group-call";
import type { OpenedRoom, Opening } from "@/renderer/rooms/engine/open-room";
import { outfitColor } from "@/renderer/rooms/engine/outfits";
import { DrawnRoom } from "./drawn-room";

const SELF = sampleParticipant({ id: "me", name: "Ann Lee", isLocal: true });
/**
 * Without a userId, the key that the room gets falls back to the participant's id.
 */
const BO = sampleParticipant({ id: "bo", userId: undefined, name: "Bo Ek", isMuted: true });
const VESK = sampleParticipant({ id: "vesk", name: "Vesk", isAssistant: true, isSpeaking: true });

test("a room gets the call’s people and assistant, and an element to move for each", async () => {
  const { opened, state, show } = await open(connectedCall({ participants: [SELF, BO, VESK] }));
  await expect.poll(() => opened[0]?.setPeople.mock.lastCall).toBeDefined();
  const [people, labels] = opened[0]?.setPeople.mock.lastCall ?? [];
  expect(people).toMatchObject([
    { id: "me", key: "me", isLocal: true },
    { id: "bo", key: "bo" },
  ]);
  // The labels come in the order of the people, since a Map keeps the order in which its elements
  // were added. Ann Lee and Bo Ek are cut to their first names.
  expect([...(labels ?? [])].map(([id, { textContent }]) => [id, textContent])).toEqual([
    ["me", "Ann (you)"],
    ["bo", "Bo · Guest"],
  ]);
  expect(labels?.get("bo")?.querySelector("[aria-label=Muted]")).not.toBeNull();
  // Their figure in the room wears the same colour.
  const dot = labels?.get("me")?.querySelector<HTMLElement>("[style*=background]");
  expect(dot).toHaveStyle({ backgroundColor: outfitColor("me") });
  const companion = { id: "vesk", isSpeaking: true, isWorking: false, isSilenced: false };
  expect(opened[0]?.setCompanion).toHaveBeenLastCalledWith(companion, expect.any(HTMLElement));

  // The map from the first call is looked at again on purpose: the room keeps that one map, and a
  // label has to leave it when its person does. With the assistant gone its marker isn't rendered
  // either, so both arguments are undefined.
  await show({ ...state, participants: [SELF], silenced: new Set() });
  expect([...(labels ?? [])].map(([id]) => id)).toEqual(["me"]);
  expect(opened[0]?.setCompanion).toHaveBeenLastCalledWith(undefined, undefined);
});

// Asking only passes the wish on to the parent. The room is disposed of by the cleanup of its
// view, here on unmounting, and from then on its signal is aborted and a second request goes
// nowhere.
test("a room that asks to be opened afresh goes on until its view does", async () => {
  const { opened, openings, reopen, unmount } = await open(connectedCall());
  await expect.poll(() => opened[0]?.setPeople.mock.lastCall).toBeDefined();
  openings[0]?.reopen();
  expect(reopen).toHaveBeenCalledOnce();
  expect(opened[0]?.dispose).not.toHaveBeenCalled();
  await unmount();
  expect(opened[0]?.dispose).toHaveBeenCalledOnce();
  // Of a room that has gone, it means nothing.
  openings[0]?.reopen();
  expect(reopen).toHaveBeenCalledOnce();
});

// The fake is added to `opened` only after `late` resolves, by which time the view is gone. Its
// cleanup had no room to close yet, so the opening itself has to do it.
test("a view that is left while its room opens closes that room, and reports nothing", async () => {
  const late = Promise.withResolvers<void>();
  const { opened, onFailed, unmount } = await open(connectedCall(), () => late.promise);
  await unmount();
  late.resolve();
  await expect.poll(() => opened[0]?.dispose.mock.calls.length).toBe(1);
  expect(onFailed).not.toHaveBeenCalled();
});

// The first case rejects while the room opens. The second opens, and throws when an effect hands
// over the people. Both have to end in a single onFailed.
test.for<[what: string, prepare: (room: FakeRoom) => unknown]>([
  ["doesn’t open", () => Promise.reject(new Error("The model did not arrive"))],
  ["has no seat for its people", ({ setPeople }) => setPeople.mockThrow(new Error("The model has no seats"))],
])("a room that %s has failed, and the call goes on", async ([, prepare]) => {
  const { onFailed } = await open(connectedCall(), prepare);
  await expect.poll(() => onFailed.mock.calls.length).toBe(1);
});

test("a room that breaks while it is shown has failed", async () => {
  const { opened, openings, onFailed } = await open(connectedCall());
  await expect.poll(() => opened[0]?.setPeople.mock.lastCall).toBeDefined();
  openings[0]?.onBroken(new Error("A horse has lost its rider"));
  expect(onFailed).toHaveBeenCalledOnce();
});

type FakeRoom = ReturnType<typeof fakeRoom>;

const fakeRoom = () => ({
  setPeople: vi.fn<OpenedRoom["setPeople"]>(),
  setCompanion: vi.fn<OpenedRoom["setCompanion"]>(),
  dispose: vi.fn<OpenedRoom["dispose"]>(),
});

/**
 * `prepare` runs after the opening is recorded and before the room counts as opened. A test can
 * thus hold the opening up, make it reject, or rig the fake beforehand.
 */
async function open(state: GroupCallState, prepare: (room: FakeRoom) => unknown = () => {}) {
  const opened: FakeRoom[] = [];
  const openings: Omit<Opening, "build">[] = [];
  const onFailed = vi.fn<() => void>();
  const reopen = vi.fn<() => void>();
  const room = { backdrop: "#08090C", load: () => Promise.reject(new Error("Not asked for")) };
  const call = { participantLevel: () => 0 };
  const openRoom = async (_room: unknown, opening: Omit<Opening, "build">) => {
    openings.push(opening);
    const made = fakeRoom();
    await prepare(made);
    opened.push(made);
    return made;
  };
  // Everything but the state is made once, outside this function, so show() updates the same room
  // and doesn't open another.
  const view = (shown: GroupCallState) => (
    <DrawnRoom {...{ call, room, onFailed, reopen }} state={shown} open={openRoom} />
  );
  await page.viewport(800, 600);
  const { rerender, unmount } = await render(view(state));
  return {
    opened,
    openings,
    onFailed,
    reopen,
    state,
    unmount,
    show: (next: GroupCallState) => rerender(view(next)),
  };
}
