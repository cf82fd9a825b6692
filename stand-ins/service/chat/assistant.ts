import { type ReplyPart, replyFor } from "./assistant-replies";
import type { ChatState } from "./chat-state";
import { appendMessage, reviseMessage } from "./message-actions";
import { type Block, findMessage, type MessageRecord, type ThreadRecord, textOf } from "./records";
import { turnStateView } from "./views";

export type Assistant = Readonly<{
  /** Answers a person's message where it should: alone with them, or when they name it or reply to it. */
  hear(thread: ThreadRecord, message: MessageRecord): void;
  /** Takes a turn unasked, after the one that is running. */
  say(thread: ThreadRecord, reply: readonly ReplyPart[]): void;
  /** What was written so far stays. */
  cancel(thread: ThreadRecord, turnId: string): void;
  configure(change: Partial<AssistantManner>): void;
}>;

export type AssistantManner = Readonly<{
  answers: boolean;
  /** Between two deltas. Thinking and tools take a multiple of it. */
  stepMs: number;
}>;

type Turn = { id: string; message?: MessageRecord; stopWaiting?: () => void; next?: readonly ReplyPart[] };

const THINKING_STEPS = 15;
const TOOL_STEPS = 25;

export function createAssistant(state: ChatState): Assistant {
  const turns = new Map<ThreadRecord, Turn>();
  let manner: AssistantManner = { answers: true, stepMs: 30 };

  return {
    hear(thread, message) {
      const text = textOf(message);
      const isAlone = thread.kind === "main_agent" || (thread.kind === "private" && thread.members.size <= 1);
      const isAddressed = /(?:^|\s)@vesk\b/i.test(text) || message.reply_to?.sender_id === null;
      if (manner.answers && (isAlone || isAddressed)) say(thread, replyFor(text));
    },
    say,
    cancel(thread, turnId) {
      const turn = turns.get(thread);
      if (turn?.id !== turnId) return;
      turn.next = undefined;
      end(thread, turn, "cancelled");
    },
    configure(change) {
      manner = { ...manner, ...change };
    },
  };

  /** Messages that arrive during a turn get one answer between them. */
  function say(thread: ThreadRecord, reply: readonly ReplyPart[]): void {
    const running = turns.get(thread);
    if (running) {
      running.next = reply;
      return;
    }
    const turn: Turn = { id: state.newId() };
    turns.set(thread, turn);
    thread.turn.agent_read_message_id = thread.messages.at(-1)?.id ?? null;
    setActiveTurn(thread, { turn_id: turn.id });
    const steps = write(thread, turn, reply);
    (function step() {
      const isGone = !state.threads.has(thread.id) || (turn.message && !findMessage(thread, turn.message.id));
      const next = isGone ? undefined : steps.next();
      if (!next || next.done) end(thread, turn, "completed");
      else turn.stopWaiting = state.clock.after(next.value * manner.stepMs, step);
    })();
  }

  /** Yields how many steps to wait before it goes on. */
  function* write(thread: ThreadRecord, turn: Turn, reply: readonly ReplyPart[]): Generator<number, void> {
    yield THINKING_STEPS;
    const message = appendMessage(state, thread, {
      status: "in_progress",
      stream_generation: 1,
      turn_id: turn.id,
    });
    turn.message = message;
    state.tellMembers(thread, () => ({ type: "message_started", message }));

    const stream = (event: { type: string; block?: Block; text?: string }) => {
      const position = {
        thread_id: thread.id,
        message_id: message.id,
        stream_generation: message.stream_generation,
        content_sequence: ++message.content_sequence,
        index: message.blocks.length - 1,
      };
      state.tellMembers(thread, () => ({ ...event, ...position }));
    };
    const addBlock = (block: Block) => {
      message.blocks.push(block);
      stream({ type: "message_block", block });
      return block;
    };

    for (const part of reply) {
      if (typeof part === "string") {
        const block = addBlock({ type: "text", text: "" });
        for (const text of part.match(/\s*(?:\S+\s*){1,3}/g) ?? []) {
          yield 1;
          block.text += text;
          stream({ type: "message_delta", text });
        }
      } else {
        const { summary, ...use } = part;
        const id = state.newId();
        addBlock({ type: "tool_use", id, display: "history", ...use });
        setActivity(thread, use.loading_label);
        yield TOOL_STEPS;
        addBlock({ type: "tool_result", tool_use_id: id, phase: "succeeded", summary });
        setActivity(thread, undefined);
      }
    }
  }

  function end(thread: ThreadRecord, turn: Turn, status: MessageRecord["status"]): void {
    turn.stopWaiting?.();
    turns.delete(thread);
    const message = turn.message && findMessage(thread, turn.message.id);
    if (message) reviseMessage(state, thread, message, { status, is_final_message: true });
    setActiveTurn(thread, null);
    if (turn.next && state.threads.has(thread.id)) say(thread, turn.next);
  }

  function setActiveTurn(thread: ThreadRecord, activeTurn: ThreadRecord["turn"]["active_turn"]): void {
    thread.turn.active_turn = activeTurn;
    thread.turn.revision += 1;
    state.tellMembers(thread, () => ({ type: "turn_state", thread_id: thread.id, ...turnStateView(thread) }));
    setActivity(thread, undefined);
  }

  function setActivity(thread: ThreadRecord, activity: string | undefined): void {
    thread.activity = activity;
    state.announceTypists(thread);
  }
}
