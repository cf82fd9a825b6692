/*
 * Plays the assistant as a member of a call, in rounds timed by the state's clock: it speaks,
 * shows that it works, shows a bubble and may raise its hand. In a personal call it also writes
 * what was said into the chat. Its mode and silence are read from the room's attributes, so
 * changes from outside take effect when it next wants to speak. Calling lead stops the rounds for
 * good and leaves it doing the one activity.
 */
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import { postMessage, textBlocks, writeMessage } from "@/stand-ins/service/chat/message-actions";
import { type Call, isPersonal } from "./call-records";
import { badgeOf } from "./member-routes";
import { addPlayedMember, type PlayedMember } from "./played-member";

const ROUND_SECONDS = 20;
/** It lets others finish, but not for ever. */
const QUIET_MS = 500;
/**
 * With QUIET_MS this makes six seconds at most, after which it speaks even if others still do.
 */
const MAX_WAITS = 12;
const SEARCH = "Looking up the ferries";

/** What the chat keeps of a call with the assistant alone: what the person said, and its answer. */
const LINES = [
  [
    "What’s left to do for Lisbon?",
    "Two things: the museum tickets, and somebody has to tell Theo about the stairs.",
  ],
  ["When does the last ferry leave?", "At ten past one. After that there is a bus along the river."],
  ["Then book the table for eight.", "Eight o’clock it is. I’ve put it into the group’s plan."],
] as const;

export type AssistantActivity = "speaks" | "works" | "listens";

export type PlayedAssistant = PlayedMember &
  Readonly<{
    /** It does this from now on, and nothing more by itself. */
    lead(activity: AssistantActivity): void;
  }>;

/** The assistant in a call: it speaks, looks something up, shows what it found, and begins again. */
export function joinAsAssistant(state: ChatState, call: Call): PlayedAssistant {
  const { clock } = state;
  const { room, thread } = call;
  const isAlone = isPersonal(thread);
  const member = addPlayedMember(state, call, {
    name: "Vesk",
    voice: "voice-vesk",
    canPublish: true,
    attributes: { vesk_role: "assistant", vesk_mode: isAlone ? "active" : "assistant" },
  });
  // Looked up anew on each call, and empty once the member has left the room.
  const attributes = () => room.member(member.identity)?.attributes ?? {};
  const show = (emoji: string, text: string) =>
    member.setAttributes({ vesk_bubble: badgeOf(state, { emoji, text }) });

  let isLed = false;
  playRound(0);
  return {
    ...member,
    lead(activity) {
      isLed = true;
      work(activity === "works" ? SEARCH : "");
      if (activity === "speaks") member.speak();
      else member.hush();
    },
  };

  function playRound(round: number): void {
    const steps: readonly (readonly [seconds: number, step: () => void])[] = [
      [1, () => speak(round)],
      [7, () => work(SEARCH)],
      [11, () => work("")],
      [11, () => show("⛴️", "The last one leaves at 01:10")],
      [12, () => member.raiseHand(!isAlone)],
      [16, () => member.raiseHand(false)],
      [16, showWhatIsSeen],
      [ROUND_SECONDS, () => playRound(round + 1)],
    ];
    // The steps are all scheduled at once, with seconds counted from the start of the round. The
    // last one starts the next round, so once it is dropped no more follow.
    for (const [seconds, step] of steps) later(seconds * 1000, step);
  }

  function later(ms: number, step: () => void): void {
    clock.after(ms, () => {
      // Checked when the step is due, not when it is planned, so steps still pending come to
      // nothing once it is led or has left.
      if (!isLed && room.member(member.identity)) step();
    });
  }

  /** Among others it speaks unasked only as long as it may. */
  function speak(round: number, waits = 0): void {
    // The first round is spoken in either mode, later ones just in "active". A silenced assistant
    // skips its turn altogether and writes nothing down.
    const isWanted = round === 0 || attributes().vesk_mode === "active";
    if (!isWanted || attributes().vesk_silenced === "true") return;
    if (waits < MAX_WAITS && room.members().some(({ level }) => level > 0)) {
      later(QUIET_MS, () => speak(round, waits + 1));
      return;
    }
    member.speak(4_000);
    // From the fourth round on there is no entry in LINES, so writeDown falls back to its empty
    // default and returns.
    if (isAlone) writeDown(LINES[round]);
  }

  function writeDown([said, answer]: readonly [string, string] | readonly [] = []): void {
    // The person's line is written in the name of whoever began the call, so without a known
    // beginner neither line is kept.
    const person = call.beginning?.by;
    if (!person || !said || !answer) return;
    const line = (text: string) => ({ blocks: textBlocks(text), call_id: call.id, source: "voice" });
    writeMessage(state, thread, person, line(said));
    postMessage(state, thread, { ...line(answer), is_final_message: true });
  }

  function work(activity: string): void {
    member.setAttributes({ vesk_work_count: activity ? "1" : "0", vesk_activity: activity });
  }

  function showWhatIsSeen(): void {
    // Takes the first view in the map. Without a view, or if its thread is unknown, no bubble is
    // shown.
    const [view] = call.views.values();
    const seen = view?.thread_id ? state.threads.get(view.thread_id) : undefined;
    if (seen) show("👀", seen.title ? `I see “${seen.title}” too` : "I see that chat too");
  }
}
