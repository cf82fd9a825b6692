/*
 * Works out what can be done with a transcript row, as functions that already know their id, so
 * that a menu or a button can call them without looking at the row again. A row still on its way
 * gets only the steps that its delivery allows, a row without an id gets only its files, and one
 * that has arrived gets the full set. A handler that the screen doesn't pass comes out as
 * undefined, which is how an action goes missing.
 */
import type { MessageRow, PendingSend } from "@/renderer/transcript/rows/transcript-row";
import type { SendActions, TranscriptActions } from "@/renderer/transcript/transcript-actions";
import { type PickedMedia, type ReportContent, reportContentOf } from "./report-content";

/** What a person can do with one row. What is absent isn't offered. */
export type MessageActions = Readonly<{
  send?: PendingActions;
  files: readonly SavableFile[];
  react?(reaction: string | undefined): void;
  meme?(): void;
  reply?(): void;
  forward?(): void;
  edit?: Readonly<{ until: number; run(): void }>;
  remove?(): void;
  /**
   * Gives the address only when called, and may give none even though the action is there.
   */
  link?(): string | undefined;
  report?(content: ReportContent): void;
  openReplies?(): void;
}>;

export type PendingActions = Partial<Record<keyof SendActions, () => void>>;
export type SavableFile = Readonly<{ id: string; url: string; filename: string }>;

export function messageActionsOf(row: MessageRow, actions: TranscriptActions): MessageActions {
  const { messageId, pending, editableUntil, replies } = row;
  const { sendActions, onReact, onEdit, onReportMessage } = actions;
  const files = savableFilesOf(row);
  // Comes before the check of the id, so a row that is still pending offers no reply, edit or
  // deletion, even if it has an id.
  if (pending && sendActions) return { files, send: pendingActionsOf(pending, sendActions) };
  if (!messageId) return { files };

  // `until` is handed on without a look at the clock, so an edit whose time has passed is still in
  // the result, and the reader has to compare. Replies open by the id of their root, not by that
  // of this message.
  return {
    files,
    react: onReact && ((reaction) => onReact(messageId, reaction)),
    meme: bind(actions.onMeme, messageId),
    reply: bind(actions.onReply, messageId),
    forward: row.forwardable ? bind(actions.onForward, messageId) : undefined,
    edit:
      onEdit && editableUntil !== undefined
        ? { until: editableUntil, run: () => onEdit(messageId) }
        : undefined,
    remove: row.deletable ? bind(actions.onDelete, messageId) : undefined,
    link: bind(actions.messageLink, messageId),
    report: onReportMessage && ((content) => onReportMessage(messageId, content)),
    openReplies: replies && bind(actions.onOpenReplies, replies.rootId),
  };
}

/** Whether a menu opened on `picked` would hold anything. */
export function hasMenuItems(
  row: MessageRow,
  { send, files, react, remove, report }: MessageActions,
  picked: PickedMedia,
): boolean {
  // A report counts only if there is something to report for what was picked, so the answer can
  // differ between two places in the same row.
  return !!(send || react || remove || (report && reportContentOf(row, picked))) || files.length > 0;
}

function pendingActionsOf(
  { clientId, delivery, exceedsDraft }: PendingSend,
  actions: SendActions,
): PendingActions {
  const bound = (name: keyof SendActions) => bind(actions[name], clientId);
  switch (delivery) {
    case "sending":
    case "slow":
      return { cancel: bound("cancel") };
    // It may have arrived, so it can't be taken back.
    case "unconfirmed":
      return { retry: bound("retry"), dismiss: bound("dismiss") };
    // A text that exceeds the draft can't be taken back into it, so only another try and
    // discarding remain.
    case "failed":
      return {
        retry: bound("retry"),
        takeBack: exceedsDraft ? undefined : bound("takeBack"),
        discard: bound("discard"),
      };
  }
}

function savableFilesOf(row: MessageRow): SavableFile[] {
  if (row.kind !== "attachments") return [];
  // The default applies when `downloadUrl` is undefined, so a file with only a `url` is saved from
  // there. One with neither address is dropped, as there is nothing to fetch.
  return row.attachments.flatMap(({ id, filename, url, downloadUrl = url }) =>
    downloadUrl ? [{ id, filename, url: downloadUrl }] : [],
  );
}

/**
 * Passes a missing handler on as undefined instead of wrapping it, since a wrapper would look like
 * an action that is offered.
 */
function bind<Result>(action: ((id: string) => Result) | undefined, id: string): (() => Result) | undefined {
  return action && (() => action(id));
}
