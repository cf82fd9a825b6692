import { setMaxListeners } from "node:events";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import type { ConversationSnapshot } from "@/renderer/chat/conversation/conversation-snapshot";
import type { Message } from "@/renderer/chat/model/message";
import type { DraftStatus } from "@/renderer/chat/outbox/drafts";
import type { ChatRecord } from "@/renderer/chat/storage/stored-shapes";
import type { ChatDevice } from "@/tests/chat/chat-device";
import type { Dice } from "./dice";

export type Page = ReturnType<typeof startPage>;

/** A conversation on screen. Like a real one it draws only when it is told of a change. */
export type Screen = {
  readonly threadId: string;
  readonly conversation: Conversation;
  drawn: ConversationSnapshot;
  draftStatus: DraftStatus;
  leave(): void;
};

/** What the person knows of one thread in one page. */
export type Desk = {
  /** What the composer holds, or held when it was left. */
  text: string;
  /** All that the composer has held, which the page may therefore write over. */
  readonly seenTexts: Set<string>;
  /** The read mark that the page may never show less than. */
  mark: string;
  /** Marks of the list that are under way. They show at once, and are taken back if they fail. */
  unsureMarks: number;
};

type Needs = Readonly<{
  name: string;
  device: ChatDevice;
  dice: Dice;
  onWrite(page: Page, before: ChatRecord | undefined, after: ChatRecord | undefined): void;
}>;

/** One window's page, from its start until it is killed. */
export function startPage({ name, device, dice, onWrite }: Needs) {
  const lifetime = new AbortController();
  setMaxListeners(0, lifetime.signal);
  const storage = device.storage.open(lifetime.signal);
  const { engine, threads, surroundings } = device.createWindow({
    ...storage,
    records: { ...storage.records, update },
    signal: lifetime.signal,
  });
  const desks = new Map<string, Desk>();
  const screens = new Map<string, Screen>();
  let list = threads.getSnapshot();
  threads.subscribe(() => {
    list = threads.getSnapshot();
  });
  engine.start();

  function update(threadId: string, updater: (record?: ChatRecord) => ChatRecord | undefined): Promise<void> {
    return storage.records.update(threadId, (before) => {
      const after = updater(before);
      if (after !== before) onWrite(page, before, after);
      return after;
    });
  }

  function deskOf(threadId: string): Desk {
    const desk = desks.get(threadId) ?? {
      text: "",
      seenTexts: new Set([""]),
      mark: "",
      unsureMarks: 0,
    };
    desks.set(threadId, desk);
    return desk;
  }

  /** Notes what the composer holds from now on. */
  function compose(threadId: string, text: string): void {
    Object.assign(deskOf(threadId), { text }).seenTexts.add(text);
  }

  function open(threadId: string): Screen {
    const conversation = engine.conversation(threadId);
    const draw = () =>
      Object.assign(screen, {
        drawn: conversation.getSnapshot(),
        draftStatus: conversation.getDraftStatus(),
      });
    const ends = [conversation.subscribe(draw), conversation.subscribeDraftStatus(draw)];
    const screen: Screen = {
      threadId,
      conversation,
      drawn: conversation.getSnapshot(),
      draftStatus: conversation.getDraftStatus(),
      leave() {
        for (const end of ends) end();
        screens.delete(threadId);
      },
    };
    screens.set(threadId, screen);
    compose(threadId, conversation.getDraft().text);
    return screen;
  }

  const isAlive = () => !lifetime.signal.aborted;
  const kill = () => lifetime.abort();
  const page = {
    name,
    engine,
    threads,
    surroundings,
    desks,
    deskOf,
    compose,
    screens,
    show: (threadId: string) => screens.get(threadId) ?? open(threadId),
    drawnList: () => list,
    /** Whether the person can get to the thread in this page. */
    offers: (threadId: string) =>
      Boolean(threads.peek(threadId)) ||
      (list.startedById.get(threadId)?.status ?? "discarded") !== "discarded",
    isAlive,
    kill,

    /** In the middle of whatever it is doing: some awaits from now, at once or after a moment. */
    async killSoon(): Promise<void> {
      const awaits = dice.below(dice.pick([8, 80]));
      if (dice.chance(0.4)) await new Promise((resolve) => setTimeout(resolve, dice.below(60)));
      for (let count = 0; count < awaits; count++) await undefined;
      kill();
    },

    /** A dead page tells the person nothing. */
    whenSettled(operation: Promise<unknown>, then?: (hasSucceeded: boolean) => void): void {
      operation.then(
        () => isAlive() && then?.(true),
        () => isAlive() && then?.(false),
      );
    },
  };
  return page;
}

export function messagesInView(screen: Screen | undefined): readonly Message[] {
  return screen?.drawn.history?.status === "open"
    ? screen.drawn.history.messages
    : (screen?.drawn.messages ?? []);
}
