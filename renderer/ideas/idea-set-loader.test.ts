/*
 * Drives the loader with a conversation, an activity signal and loads that the test settles by
 * hand. setUp starts the loader at once, so loads[0] already asks about message 1 when a test
 * begins. Each test then grows or answers a load by its index, changes the messages or the
 * activity, and reads the set on show and the number of loads so far.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import type { IdeaMode, IdeaSet } from "@/renderer/chat/model/ideas";
import type { Message } from "@/renderer/chat/model/message";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { createIdeaSetLoader } from "./idea-set-loader";

const message = (id: string, changes: Partial<Message> = {}) =>
  ({ id, status: "completed", ...changes }) as Message;

const setOf = (setId: string, count: number, mode?: IdeaMode): IdeaSet => ({
  setId,
  mode,
  ideas: Array.from({ length: count }, (_, index) => ({
    id: String(index),
    label: "",
    description: "",
    prompt: "",
    art: { kind: "default" },
  })),
});

type Load = Readonly<{
  onPartial(set: IdeaSet): void;
  resolve(set: IdeaSet): void;
  reject(error: Error): void;
}>;

function setUp(knownIdeas?: IdeaSet) {
  const conversation = createObservableValue({ messages: [message("1")], turnState: undefined });
  const activity = createEmitter();
  const loads: Load[] = [];
  let isActive = true;
  const loader = createIdeaSetLoader({
    conversation,
    isActive: () => isActive,
    activity,
    knownIdeas,
    load: (onPartial) => new Promise((resolve, reject) => void loads.push({ onPartial, resolve, reject })),
    prepare: async () => {},
  });
  onTestFinished(loader.start());
  // A timeout runs after the pending microtasks, so loading, preparing and taking a set are
  // through by then.
  const settled = () => new Promise((resolve) => setTimeout(resolve));
  return {
    ...loader,
    loads,
    shown() {
      const set = loader.getSnapshot();
      return set && `${set.setId} ${set.ideas.length}`;
    },
    say: (...messages: Message[]) => conversation.set({ messages, turnState: undefined }),
    setActive(next: boolean) {
      isActive = next;
      activity.emit();
    },
    async answer(index: number, result: IdeaSet | Error) {
      if (result instanceof Error) loads[index]?.reject(result);
      else loads[index]?.resolve(result);
      await settled();
    },
    async grow(index: number, set: IdeaSet) {
      loads[index]?.onPartial(set);
      await settled();
    },
  };
}

test("a set shows once it fills the strip, and never shrinks", async () => {
  const ideas = setUp(setOf("known", 4));
  const shown = [];
  for (const count of [1, 3, 5, 4]) {
    await ideas.grow(0, setOf("a", count));
    shown.push(ideas.shown());
  }
  // A part with 1 idea is below the least of 3, so the known set stays. The part with 4 is dropped
  // because 5 of the same set already show.
  expect(shown).toEqual(["known 4", "a 3", "a 5", "a 5"]);
  // The least size holds for parts alone, and a set with another id may be smaller than the one it
  // replaces.
  await ideas.answer(0, setOf("b", 1));
  expect(ideas.shown()).toBe("b 1");
});

test("each state of the conversation is asked about once, and only its own answer counts", async () => {
  const ideas = setUp();
  ideas.say(message("1"), message("2"));
  expect(ideas.loads).toHaveLength(1);
  await ideas.answer(0, setOf("old", 3));
  // The conversation moved on during the first load. The end of that load starts the second at
  // once, before the old set is prepared, so the old set no longer matches what was asked.
  expect([ideas.shown(), ideas.loads.length]).toEqual([undefined, 2]);
  await ideas.answer(1, setOf("new", 3));

  // An older page and a reaction change nothing in what was said.
  ideas.say(message("0"), message("1"), message("2", { reactions: [] }));
  expect([ideas.shown(), ideas.loads.length]).toEqual(["new 3", 2]);
  // The last id is the same, but editedAt changes the state of message 1. The earlier set stays on
  // show while the new load runs.
  ideas.say(message("1", { editedAt: new Date(5) }), message("2"));
  expect([ideas.shown(), ideas.loads.length]).toEqual(["new 3", 3]);
});

test("while the person could use no ideas, nothing is asked and nothing changes", async () => {
  const ideas = setUp();
  ideas.setActive(false);
  await ideas.answer(0, setOf("a", 3));
  ideas.say(message("2"));
  ideas.say(message("3"));
  expect([ideas.shown(), ideas.loads.length]).toEqual([undefined, 1]);
  // Two messages came in the meantime, yet one load asks about the latest state.
  ideas.setActive(true);
  expect(ideas.loads).toHaveLength(2);
});

test.each<[string, IdeaSet | Error]>([
  ["a failure", new Error("Offline")],
  ["an empty set", setOf("a", 0)],
  ["a set for new threads", setOf("a", 3, "new_thread")],
])("after %s, the next try waits for the person", async (_, result) => {
  vi.spyOn(console, "warn").mockReturnValue();
  const ideas = setUp();
  ideas.onReach();
  await ideas.answer(0, result);
  // This state was already asked about, so activity alone starts nothing. After a failure, onReach
  // forgets what was asked and so allows another load.
  ideas.setActive(true);
  expect([ideas.shown(), ideas.loads.length]).toEqual([undefined, 1]);
  ideas.onReach();
  await ideas.answer(1, setOf("b", 3));
  ideas.onReach();
  expect([ideas.shown(), ideas.loads.length]).toEqual(["b 3", 2]);
});
