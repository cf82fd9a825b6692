/*
 * Builds a thread with a ready history, dated backwards from the service's clock. openScene adds
 * the thread and hands out helpers that share one moving time: later, and say through it, push
 * that time forward, while skipTo sets it afresh. Because of this the helpers are called in the
 * order in which the history is to unfold.
 */
import type { Account } from "@/stand-ins/service/accounts";
import type { ChatState } from "./chat-state";
import { type NewMessage, postMessage, setReaction, textBlocks, writeMessage } from "./message-actions";
import { iso, type MessageRecord, type Preferences, type ThreadRecord } from "./records";
import { addThread, markRead, type NewThread, setPreferences } from "./thread-actions";

export type Scene = ReturnType<typeof openScene>;

/** As an author, the assistant. */
export const VESK = undefined;
/** In minutes, as a scene counts. */
export const HOUR = 60;
export const DAY = 24 * HOUR;

const MINUTE_MS = 60_000;

/** A thread whose history begins that many minutes ago, with two minutes between messages. */
export function openScene(
  state: ChatState,
  people: readonly Account[],
  fields: NewThread,
  minutesAgo: number,
  preferences: Partial<Preferences> = {},
) {
  const robin = state.accounts.ready;
  // Epoch milliseconds, shared by the helpers through their closure. It starts to mean something
  // with the first skipTo.
  let time = 0;
  const skipTo = (minutes: number) => {
    time = state.clock.now() - minutes * MINUTE_MS;
  };
  const later = (): NewMessage => {
    // The step comes before the reading, so the first message falls two minutes after the thread's
    // created_at.
    time += 2 * MINUTE_MS;
    return { created_at: iso(time) };
  };
  // Has to run before addThread, or the thread would be dated 1970.
  skipTo(minutesAgo);
  const thread: ThreadRecord = addThread(state, people, { ...fields, created_at: time });
  if (people.includes(robin)) setPreferences(state, thread, robin, preferences);
  return {
    id: thread.id,
    thread,
    skipTo,
    later,
    /** A person speaks when they have read what was said before. */
    say(author: Account | typeof VESK, text: string, more?: NewMessage): MessageRecord {
      // What the caller gives in `more` wins, even over created_at, but later() has moved the time
      // all the same.
      const message = { blocks: textBlocks(text), ...later(), ...more };
      if (!author) return postMessage(state, thread, { ...message, is_final_message: true });
      // Without an id the mark goes to the newest message so far, so this runs before the new one
      // is written.
      markRead(state, thread, author);
      return writeMessage(state, thread, author, message);
    },
    react(message: MessageRecord, reaction: string, ...who: Account[]) {
      for (const person of who) setReaction(state, thread, person, message.id, reaction);
    },
    read(...who: Account[]) {
      for (const person of who) markRead(state, thread, person);
    },
  };
}
