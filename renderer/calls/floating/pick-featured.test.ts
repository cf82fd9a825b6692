/*
 * Runs pickFeatured again and again as a call goes on, handing each pick the memory that the one
 * before returned, and checks whose picture wins. Small helpers build people with a camera, or
 * with a moment since when they have been speaking. Times are milliseconds counted from START,
 * both where they are passed in and where they are read back, so an expectation shows just the
 * offset.
 */
import { expect, test } from "vitest";
import type { CallParticipant } from "@/renderer/calls/records/call-participant";
import { DARK_VIDEO, sampleParticipant } from "@/renderer/calls/testing/fake-group-call";
import { type FeaturedMemory, NOBODY_FEATURED, pickFeatured } from "./pick-featured";

const START = 100_000;

test("the picture goes to whoever speaks up, and stays with them until they fall silent", () => {
  const pick = createPicker();
  const [ana, bo, cleo] = ["ana", "bo", "cleo"].map((id) => withCamera(id));
  expect(pick([ana, bo, cleo], 0).shown).toBe("ana");
  expect(pick([cleo, bo, ana], 0).shown, "nobody has spoken, and the order is new").toBe("ana");

  // Speaking has to last 1000 ms: at 0 the pick only tells when to look again, and at 1000 bo
  // takes over.
  expect(pick([ana, speaking("bo", 0), cleo], 0)).toEqual({ shown: "ana", lookAgainIn: 1000 });
  expect(pick([ana, speaking("bo", 0), cleo], 1000)).toEqual({ shown: "bo", lookAgainIn: undefined });
  // The other two have spoken long enough by now, but bo still speaks and so keeps the place.
  expect(pick([speaking("ana", 1500), speaking("bo", 0), speaking("cleo", 1200)], 9000).shown).toBe("bo");
  // With bo silent the earliest contender wins: cleo, speaking since 1200, before ana, since 1500.
  expect(pick([speaking("ana", 1500), bo, speaking("cleo", 1200)], 9000).shown).toBe("cleo");
  expect(pick([ana, bo, cleo], 9000).shown, "everybody is silent").toBe("cleo");
  // With no speaker left, the camera remembered the longest is shown.
  expect(pick([ana, bo], 9000).shown, "the speaker has gone").toBe("ana");
});

test("the latest shared screen comes before any camera, and the earlier one returns after it", () => {
  const pick = createPicker();
  const sharing = (id: string) => ({
    ...withCamera(id),
    screen: { id: `${id}’s screen`, isMuted: false, isPaused: false },
  });
  expect(pick([withCamera("ana"), sharing("bo")], 0).shown).toBe("bo’s screen");
  // A new screen joins the end of the remembered list, and the last one there is shown.
  expect(pick([sharing("ana"), sharing("bo")], 0).shown).toBe("ana’s screen");
  expect(pick([withCamera("ana"), sharing("bo")], 0).shown).toBe("bo’s screen");
});

test("neither the person, nor the assistant, nor anybody without a camera is featured", () => {
  const participants = [
    { ...withCamera("me"), isLocal: true },
    { ...withCamera("my phone"), isOtherDevice: true },
    { ...withCamera("vesk"), isAssistant: true },
    sampleParticipant(),
  ];
  const pick = pickFeatured(participants, NOBODY_FEATURED, START);
  expect(pick).toEqual({ featured: undefined, memory: NOBODY_FEATURED, lookAgainAt: undefined });
  // It has to be the very same object: useFeaturedPerson sets its state whenever the identity
  // differs.
  expect(pick.memory).toBe(NOBODY_FEATURED);
});

function createPicker() {
  let memory: FeaturedMemory = NOBODY_FEATURED;
  return (participants: readonly (CallParticipant | undefined)[], time: number) => {
    const present = participants.filter((each) => each !== undefined);
    const pick = pickFeatured(present, memory, START + time);
    memory = pick.memory;
    return {
      shown: pick.featured?.screen?.id ?? pick.featured?.person.id,
      lookAgainIn: pick.lookAgainAt && pick.lookAgainAt - START - time,
    };
  };
}

function withCamera(id: string): CallParticipant {
  return sampleParticipant({ id, video: DARK_VIDEO });
}

function speaking(id: string, since: number): CallParticipant {
  const talk = { spokenMs: 0, answered: new Map(), speakingSince: START + since };
  return { ...withCamera(id), isSpeaking: true, talk };
}
