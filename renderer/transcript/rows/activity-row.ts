/*
 * Decides whether the transcript ends in a row that says somebody is about to write, and who.
 * `shownWork` finds out if the running turn needs such a row and picks its label; `activityRow`
 * makes it a working row, or in a shared chat a typing row together with the people who type.
 * `answerWaitEnd` covers the gap between the viewer's message and the turn that answers it. Times
 * stamped on messages go through `localTimeOf` before they are compared, as the device's clock may
 * differ from the service's.
 */
import type { ConversationSnapshot } from "@/renderer/chat/conversation/conversation-snapshot";
import type { OutgoingSend } from "@/renderer/chat/model/draft";
import { isInProgress, type Message, writtenTextOf } from "@/renderer/chat/model/message";
import type { Typist, TypistActor } from "@/renderer/chat/model/turn";
import { localTimeOf } from "@/renderer/platform/service-clock";
import { latestAgentActivity, shownAgentActivity } from "@/renderer/threads/members/typing-line";
import type { ToolInvocation } from "@/renderer/transcript/tools/tool-card";
import {
  loadingLabelsOf,
  messageToolInvocations,
  runningLabelsOf,
} from "@/renderer/transcript/tools/tool-invocations";
import { isBlank } from "./editable-message";
import { authorOf, foldedUnder } from "./message-index";
import { messageParts } from "./message-parts";
import type { RowContext } from "./row-context";
import { ASSISTANT_AUTHOR, type TypingRow, type WorkingRow } from "./transcript-row";

const ANSWER_WAIT_MS = 5_000;

/**
 * Work without a label is still work and gets its row.
 */
type Work = Readonly<{ turnId: string; label?: string }>;

/** The last row, while somebody is about to write: who types in a shared chat, or else that the assistant works. */
export function activityRow(
  snapshot: ConversationSnapshot,
  context: RowContext,
  awaitsAnswer: boolean,
): WorkingRow | TypingRow | undefined {
  const work = shownWork(snapshot, context);
  if (!snapshot.isShared) {
    // The wait for an answer counts here alone; a shared chat shows nothing for it.
    if (!work && !awaitsAnswer) return undefined;
    return {
      kind: "working",
      key: "working",
      author: ASSISTANT_AUTHOR,
      startsRun: false,
      label: work?.label,
    };
  }
  const { typists, coversVesk } = snapshot.typists;
  const people = typists.filter((typist) => isPersonTyping(typist, context)).map(({ actor }) => actor);
  // If the list covers the assistant, its absence there means that it isn't typing, even while a
  // turn runs. Otherwise the turn stands in for the list.
  const assistant: TypistActor | undefined = coversVesk
    ? typists.find((typist) => isAssistantTyping(typist, context))?.actor
    : work && { kind: "vesk", turnId: work.turnId };
  // Beside people the assistant comes first and its label is left out.
  if (people.length > 0)
    return { kind: "typing", key: "typing", typists: assistant ? [assistant, ...people] : people };
  return assistant && { kind: "typing", key: "typing", typists: [assistant], label: work?.label };
}

/** Until when the viewer's last words are taken to be answered although no turn has begun. */
export function answerWaitEnd(
  { turnState }: ConversationSnapshot,
  sends: readonly OutgoingSend[],
  { index, latestId, viewerId }: RowContext,
  now: number,
): number | undefined {
  // From here on `shownWork` has the say.
  if (turnState?.activeTurn) return undefined;
  const send = sends.at(-1);
  const latest = latestId === undefined ? undefined : index.get(latestId);
  // Ids are compared by their order, so a message counts as read once `agentReadMessageId` has
  // reached or passed its id.
  const isUnanswered =
    latest && authorOf(latest, viewerId) === viewerId && latest.id > (turnState?.agentReadMessageId ?? "");
  const heardAt = isUnanswered ? localTimeOf(latest.createdAt.getTime()) : undefined;
  // A file may upload for longer than anybody needs to begin an answer.
  const isLeaving = send?.deliveryState === "sending" && !send.attachments.some(({ isWaiting }) => isWaiting);
  // A send outranks the latest message: if it failed or waits for a file, there is no wait at all.
  // One made at 10,000 gives 15,000 as the end while `now` is 14,999, and nothing once `now` is
  // 15,000.
  const askedAt = !send ? heardAt : isLeaving ? send.createdAt.getTime() : undefined;
  // In either direction, since clocks are set and the service's is known to the second.
  return askedAt !== undefined && Math.abs(now - askedAt) < ANSWER_WAIT_MS
    ? askedAt + ANSWER_WAIT_MS
    : undefined;
}

/** Nothing without a turn, or while the turn's own rows show that it goes on. */
function shownWork({ turnState, typists }: ConversationSnapshot, context: RowContext): Work | undefined {
  const turnId = turnState?.activeTurn?.turnId;
  if (turnId === undefined) return undefined;
  const messages = context.index.saidInTurn(turnId);
  const inView = messages.filter((message) => !foldedUnder(message, context));
  // This looks at folded messages too, and ends the work even if the turn is still marked as
  // active.
  const isAnswered = messages.some((message) => message.isFinalMessage && writtenTextOf(message));
  if (isAnswered || inView.some(isStreamingText)) return undefined;

  // Folded messages count here, so `last` is the turn's latest tool even when it can't be seen.
  // `holder` is then missing, no card can show the progress, and the working row stays.
  const invocations = messages.flatMap(messageToolInvocations);
  const last = invocations.at(-1);
  const holder = inView.find(({ id }) => id === last?.messageId);
  const { toolCards } = context;
  if (last?.use.input.background === true) return undefined;
  if (last && holder && toolCards.isVisible(last, holder.createdAt) && toolCards.showsProgress(last))
    return undefined;

  const actors = typists.typists.map(({ actor }) => actor);
  // An activity reported for another turn must not label this one.
  const activity = latestAgentActivity(
    actors.filter((actor) => actor.kind === "vesk" && actor.turnId === turnId),
  );
  return { turnId, label: workLabel(activity, invocations) };
}

function isStreamingText(message: Message): boolean {
  // Just the last block counts: words followed by a tool are no longer streaming, and a block that
  // is still blank shows nothing that could replace the working row.
  const last = message.blocks.at(-1);
  return isInProgress(message) && last?.type === "text" && !isBlank(last.text);
}

function workLabel(activity: string | undefined, invocations: readonly ToolInvocation[]): string | undefined {
  // An activity is over if some tool of the turn has that label but none that runs does. One that
  // matches no tool can't be judged this way and is shown.
  const running = invocations.flatMap(runningLabelsOf);
  // The service's word of an activity may outlast the tool that it came from.
  const isOver =
    !running.includes(activity) && invocations.some(({ use }) => loadingLabelsOf(use).includes(activity));
  if (activity && !isOver) return shownAgentActivity(activity);
  if (running.length === 0) return undefined;
  // Reached while something runs. If it has no label of its own, the turn's latest one is
  // borrowed, but not when an activity was just found to be over, since that could bring the same
  // words back.
  const lastLabel = activity ? undefined : invocations.map(({ use }) => use.loadingLabel).findLast(Boolean);
  return running.findLast(Boolean) ?? lastLabel;
}

/** A message ends the typing that led to it. */
function isPersonTyping({ actor, since }: Typist, { index, viewerId }: RowContext): boolean {
  if (actor.kind !== "person" || actor.userId === viewerId) return false;
  // A failed message doesn't end the typing. One stamped at the very moment the typing began does.
  const latest = index.saidBy(actor.userId).findLast(({ status }) => status !== "failed");
  return !latest || since > localTimeOf(latest.createdAt.getTime());
}

function isAssistantTyping({ actor, since }: Typist, context: RowContext): boolean {
  if (actor.kind !== "vesk") return false;
  const hasRows = (message: Message) =>
    !foldedUnder(message, context) &&
    (message.attachments.length > 0 || messageParts(message, context).length > 0);
  // The assistant types until the turn has something to see that is in progress or no older than
  // the typing. What it finished before that doesn't hide it, so it shows again while it works on
  // after its first words.
  return !context.index
    .saidInTurn(actor.turnId)
    .some(
      (message) =>
        message.role !== "user" &&
        (isInProgress(message) || localTimeOf(message.createdAt.getTime()) >= since) &&
        hasRows(message),
    );
}
