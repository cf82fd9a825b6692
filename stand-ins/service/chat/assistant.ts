/*
 * Plays the assistant in a thread: it decides whether a message wants an answer, picks one, and
 * streams it in timed steps. Each thread has at most one running turn, held in a map, and one
 * place for the reply that comes next. A generator writes the message and yields the waits between
 * its steps; say drives it by the state's clock, so holding, cancelling and pacing stay out of the
 * writing. Every turn leaves through end, which settles the message and starts the waiting reply.
 */
import type { Account } from "@/stand-ins/service/accounts";
import type { AppBuilds } from "@/stand-ins/service/apps/app-builds";
import type { CallAssistant } from "@/stand-ins/service/calls/call-assistant";
import { isPersonal } from "@/stand-ins/service/calls/call-records";
import type { Cards } from "@/stand-ins/service/cards/cards";
import { type DeviceQuestion, deviceQuestionIn } from "@/stand-ins/service/device/device-questions";
import type { Devices } from "@/stand-ins/service/device/devices";
import { deltasOf, type ReplyPart, replyFor, type ToolAnswer } from "./assistant-replies";
import type { ChatState } from "./chat-state";
import type { Media } from "./media";
import { appendMessage, reviseMessage } from "./message-actions";
import { landscape } from "./pictures";
import { type Block, findMessage, type MessageRecord, type ThreadRecord, textOf } from "./records";
import { turnStateView } from "./views";

export type Assistant = Readonly<{
  /** Answers a person's message where it should: alone with them, or when they name it or answer it, also by a card. */
  hear(thread: ThreadRecord, message: MessageRecord): void;
  /** Takes a turn unasked, after the one that is running. */
  say(thread: ThreadRecord, reply: readonly ReplyPart[], pace?: Pace): void;
  /** What was written so far stays. */
  cancel(thread: ThreadRecord, turnId: string): void;
  configure(change: Partial<AssistantManner>): void;
}>;

/**
 * Shared by all threads and read at each wait, so a change also reaches turns that are running.
 */
export type AssistantManner = Readonly<{
  answers: boolean;
  /** Between two deltas. Thinking and tools take a multiple of it. */
  stepMs: number;
  /** Turns stay there until this changes, so that a test can look at its leisure. */
  holdsAt: "thinking" | "tool" | null;
}>;

/**
 * Overrides the manner for one turn: its step length, and how many steps it thinks.
 */
type Pace = Readonly<{ stepMs?: number; thinkingSteps?: number }>;
/**
 * What the generator yields: the stage, against which holdsAt is checked, and a length in steps,
 * which the pace turns into milliseconds.
 */
type Wait = Readonly<{
  stage: "thinking" | "tool" | "writing";
  steps: number;
  /** Comes first, however long it takes. */
  until?: Promise<unknown>;
}>;

/**
 * The message is missing while the turn thinks, so whatever uses it has to allow for that.
 */
type Turn = {
  id: string;
  message?: MessageRecord;
  stopWaiting?: () => void;
  /** Set while it is held. */
  resume?: () => void;
  /**
   * One place, not a queue: a later reply replaces the one that waits.
   */
  next?: Readonly<{ reply: readonly ReplyPart[]; pace: Pace }>;
};

/**
 * At the usual 30 ms a step this is 450 ms, and twice that when somebody asked.
 */
const THINKING_STEPS = 15;
/** Whoever asked is watching, and should see it think. */
const ASKED: Pace = { thinkingSteps: 30 };
/** About five seconds: long enough to look elsewhere, as at a notification's arrival. */
const ASKED_FOR_LATER: Pace = { thinkingSteps: 167 };
/**
 * 750 ms at the usual step.
 */
const TOOL_STEPS = 25;
/** Ten seconds. */
const DRAWING_STEPS = 333;

export function createAssistant(
  state: ChatState,
  {
    media,
    devices,
    builds,
    cards,
    calls,
  }: Readonly<{ media: Media; devices: Devices; builds: AppBuilds; cards: Cards; calls: CallAssistant }>,
): Assistant {
  // The key is the thread's record itself, so a copy of it would not find the turn.
  const turns = new Map<ThreadRecord, Turn>();
  let manner: AssistantManner = { answers: true, stepMs: 30, holdsAt: null };

  return {
    hear(thread, message) {
      const text = textOf(message);
      const answer = message.card_selection ?? message.wallet_fill ?? message.connector_registration;
      // The sender is null for the assistant's own messages. Without a reply_to the left side is
      // undefined, so the strict comparison keeps plain messages out.
      const isAnswer = message.reply_to?.sender_id === null || answer !== undefined;
      const isAddressed = isAnswer || /(?:^|\s)@vesk\b/i.test(text);
      const pace = /\blater\b/i.test(text) ? ASKED_FOR_LATER : ASKED;
      if (!manner.answers || !(isPersonal(thread) || isAddressed)) return;
      // The first that doesn't return undefined answers, from the most specific to replyFor, which
      // has something for any text. An empty list also ends the search, and then the assistant
      // stays silent.
      const reply =
        cards.replyTo(message, thread) ??
        builds.replyTo(text, thread) ??
        calls.replyTo(text, thread, message.user_id) ??
        deviceReplyFor(text, thread, message) ??
        drawingFor(text) ??
        replyFor(text, message.user_id);
      if (reply.length > 0) say(thread, reply, pace);
    },
    say,
    cancel(thread, turnId) {
      const turn = turns.get(thread);
      // A cancel that comes late names a turn that is over and must not stop the one after it.
      if (turn?.id !== turnId) return;
      // Has to come before end, which would otherwise start the waiting reply.
      turn.next = undefined;
      end(thread, turn, "cancelled");
    },
    configure(change) {
      manner = { ...manner, ...change };
      // Resuming goes through wait again, so a turn whose stage is still held is simply held anew.
      // The copy keeps the walk steady if the map changes meanwhile.
      for (const turn of [...turns.values()]) turn.resume?.();
    },
  };

  function drawingFor(text: string): ReplyPart[] | undefined {
    if (!/\bdraw\b/i.test(text)) return undefined;
    const use = {
      name: "draw_picture",
      kind: "generic",
      label: "Drew a picture",
      loading_label: "Generating",
    };
    // Nothing is drawn or kept until the turn reaches the tool.
    const draw = async (): Promise<ToolAnswer> => ({
      text: "An evening by the sea. Shall I try other colours?",
      attachments: [media.keepDrawing("evening.svg", landscape(200))],
    });
    return [{ ...use, display: "hidden", input: {}, summary: use.label, steps: DRAWING_STEPS, run: draw }];
  }

  /** Where a message asks for something of its author's computer. */
  function deviceReplyFor(
    text: string,
    thread: ThreadRecord,
    { user_id }: MessageRecord,
  ): ReplyPart[] | undefined {
    const asker = state.accounts.byId(user_id ?? "");
    // If the computer can't be reached, the question isn't even looked for, and the message falls
    // through to the replies after this one.
    const question = asker && devices.isReachable(asker) ? deviceQuestionIn(text) : undefined;
    if (!asker || !question) return undefined;
    // The function is taken out, as the rest goes into the reply part and from there into the
    // block that members see.
    const { ask, ...use } = question;
    return [{ ...use, summary: use.label, run: () => askDevice(ask, thread, asker) }];
  }

  async function askDevice(
    ask: DeviceQuestion["ask"],
    thread: ThreadRecord,
    asker: Account,
  ): Promise<ToolAnswer> {
    return ask({
      call: (kind, request) => devices.call({ kind, request, thread_id: thread.id }, asker),
      reports: devices.reports.get(asker.id) ?? {},
      attach: (id) => media.attach(asker, [id]),
    });
  }

  /** Messages that arrive during a turn get one answer between them. */
  function say(thread: ThreadRecord, reply: readonly ReplyPart[], pace: Pace = {}): void {
    const running = turns.get(thread);
    if (running) {
      // The running turn takes this up in end. If two replies arrive meanwhile, only the second is
      // given.
      running.next = { reply, pace };
      return;
    }
    const turn: Turn = { id: state.newId() };
    turns.set(thread, turn);
    // Marks the thread as read up to its newest message before members are told of the turn.
    thread.turn.agent_read_message_id = thread.messages.at(-1)?.id ?? null;
    setActiveTurn(thread, { turn_id: turn.id });
    // Calling a generator runs none of it: the message isn't made until the second step, after the
    // thinking.
    const waits = write(thread, turn, reply, pace);
    let dueAt = state.clock.now();
    step();

    function step(): void {
      // The thread or the message may be deleted between two steps. The turn then ends without
      // writing further.
      const isGone = !state.threads.has(thread.id) || (turn.message && !findMessage(thread, turn.message.id));
      const next = isGone ? undefined : waits.next();
      if (!next || next.done) end(thread, turn, "completed");
      else wait(next.value);
    }

    function wait({ stage, steps, until }: Wait): void {
      turn.resume = undefined;
      if (until) {
        // The tool's own time is not lateness, so the due time starts afresh; otherwise the steps
        // after it would rush to catch up. If the turn was cancelled meanwhile, the tool's answer
        // is dropped.
        void until.then(() => {
          dueAt = state.clock.now();
          if (turns.get(thread) === turn) wait({ stage, steps });
        });
        return;
      }
      if (manner.holdsAt === stage) {
        // The due time starts afresh here too, so that the time held isn't made up for. The
        // stage's full length still follows.
        turn.resume = () => {
          dueAt = state.clock.now();
          wait({ stage, steps });
        };
        return;
      }
      // Timers run late, and that is made up for, or a fast stream would fall short of its rate.
      const ms = steps * (pace.stepMs ?? manner.stepMs);
      // With steps of 30 ms and a due time of 1030, a timer that fires at 1040 makes the next one
      // due at 1060, so it waits 20 ms. The wait is never below zero nor longer than the step
      // itself.
      dueAt += ms;
      turn.stopWaiting = state.clock.after(Math.min(ms, Math.max(0, dueAt - state.clock.now())), step);
    }
  }

  // Only says what to write and how long to wait. If the turn ends early, the generator is never
  // resumed, and what follows its last yield doesn't happen.
  function* write(
    thread: ThreadRecord,
    turn: Turn,
    reply: readonly ReplyPart[],
    pace: Pace,
  ): Generator<Wait, void> {
    yield { stage: "thinking", steps: pace.thinkingSteps ?? THINKING_STEPS };
    const message = appendMessage(state, thread, {
      status: "in_progress",
      stream_generation: 1,
      turn_id: turn.id,
    });
    // From here on step can notice that the message was deleted, and end can give it its final
    // status.
    turn.message = message;
    state.tellMembers(thread, () => ({ type: "message_started", message }));

    const stream = (event: { type: string; block?: Block; text?: string }) => {
      // Built once per event, outside the callback, so the sequence number goes up by one however
      // many members are told. The index is that of the last block, the one being written.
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
      // Comes before the event, which takes its index from the number of blocks.
      message.blocks.push(block);
      stream({ type: "message_block", block });
      return block;
    };

    function* writeText(whole: string): Generator<Wait, void> {
      const block = addBlock({ type: "text", text: "" });
      for (const text of deltasOf(whole)) {
        // The wait comes before the text is added, so a cancelled message holds exactly what was
        // streamed.
        yield { stage: "writing", steps: 1 };
        block.text += text;
        stream({ type: "message_delta", text });
      }
    }

    for (const part of reply) {
      if (typeof part === "string") {
        yield* writeText(part);
      } else {
        // Functions and results are split off, as the rest becomes the block. A part's own display
        // is spread after "card" and so wins.
        const { summary, run, finish, steps = TOOL_STEPS, content: known, ...use } = part;
        const id = state.newId();
        addBlock({ type: "tool_use", id, display: "card", ...use });
        setActivity(thread, use.loading_label);
        const answers: ToolAnswer[] = [];
        // The tool starts as this is yielded. Its steps are counted only once it has answered, so
        // a run of 2 s with 25 steps of 30 ms takes about 2.75 s.
        yield { stage: "tool", steps, until: run?.().then((answer) => answers.push(answer)) };
        // Runs after the wait, so a tool cancelled on the way never does its work. What finish
        // returns goes before content known beforehand.
        const content = finish?.() ?? known;
        addBlock({ type: "tool_result", tool_use_id: id, phase: "succeeded", summary, content });
        setActivity(thread, undefined);
        // Empty unless the part had a run; then the answer's text is streamed as a block after the
        // result.
        for (const { text, attachments } of answers) {
          message.attachments.push(...attachments);
          yield* writeText(text);
        }
      }
    }
  }

  function end(thread: ThreadRecord, turn: Turn, status: MessageRecord["status"]): void {
    turn.stopWaiting?.();
    // Must precede the call of say below, which would otherwise take this turn for a running one
    // and only leave the reply with it.
    turns.delete(thread);
    // Undefined when the turn ended while thinking or the message was deleted; then there is
    // nothing to settle.
    const message = turn.message && findMessage(thread, turn.message.id);
    if (message) reviseMessage(state, thread, message, { status, is_final_message: true });
    setActiveTurn(thread, null);
    if (turn.next && state.threads.has(thread.id)) say(thread, turn.next.reply, turn.next.pace);
  }

  function setActiveTurn(thread: ThreadRecord, activeTurn: ThreadRecord["turn"]["active_turn"]): void {
    thread.turn.active_turn = activeTurn;
    // Goes up at the start and at the end of a turn, before members are told, so they can put the
    // states in order.
    thread.turn.revision += 1;
    state.tellMembers(thread, () => ({ type: "turn_state", thread_id: thread.id, ...turnStateView(thread) }));
    // Whatever a tool was said to be doing ends with the change, also when a turn is cancelled
    // midway.
    setActivity(thread, undefined);
  }

  function setActivity(thread: ThreadRecord, activity: string | undefined): void {
    thread.activity = activity;
    state.announceTypists(thread);
  }
}
