import type { ReactNode } from "react";
import type { ThreadMember } from "@/renderer/chat/model/members";
import { ToastProvider } from "@/renderer/design/foundation/notices/toast-provider";
import { TimeFormatContext } from "@/renderer/platform/localization/time-format-context";
import { CompactMessagesContext } from "@/renderer/platform/settings/compact-messages-context";
import { drawing, showMedia } from "@/renderer/transcript/media/testing/sample-media";
import { MessageRowView } from "@/renderer/transcript/messages/message-row";
import type { AttachmentsRow, MessageRow, TextRow } from "@/renderer/transcript/rows/transcript-row";
import { type ThreadPeople, ThreadPeopleContext } from "@/renderer/transcript/senders/thread-people";
import type { TranscriptActions } from "@/renderer/transcript/transcript-actions";
import {
  ShowMessageContext,
  type ShownMessage,
  ShownMessageContext,
} from "@/renderer/transcript/transcript-contexts";

const MEMBERS: readonly ThreadMember[] = [
  { id: "me", username: "sam", displayName: "Sam Reed" },
  { id: "berg", username: "berg", displayName: "Anna Berg" },
  { id: "cole", username: "cole", displayName: "Anna Cole" },
  { id: "kit", username: "kit_k" },
];

export const GROUP: ThreadPeople = {
  viewerId: "me",
  members: new Map(MEMBERS.map((member) => [member.id, member])),
  participantIds: [...MEMBERS.map(({ id }) => id), "new"],
  isGroup: true,
  resolvesMentions: true,
};

export function textRow(text: string, fields: Partial<TextRow> = {}): TextRow {
  return { ...commonFields(fields.author), kind: "text", text, ...fields };
}

export function attachmentsRow(
  attachments: AttachmentsRow["attachments"],
  fields: Partial<AttachmentsRow> = {},
): AttachmentsRow {
  return { ...commonFields(fields.author), kind: "attachments", attachments, continues: false, ...fields };
}

function commonFields(author = "berg") {
  return {
    key: "row",
    messageId: "m1",
    author,
    sender: author === "me" ? "own" : "other",
    sentAt: new Date(2026, 2, 5, 14, 32).getTime(),
    startsRun: true,
    endsRun: true,
    showsActions: true,
  } as const;
}

type Scene = Readonly<{
  rows: readonly MessageRow[];
  actions?: TranscriptActions;
  people?: ThreadPeople;
  compact?: boolean;
  shown?: ShownMessage;
  onShowMessage?(messageId: string): void;
  /** What all files wait for. */
  arrival?: Promise<unknown>;
  /** Stands under the rows. */
  after?: ReactNode;
}>;

/** Draws rows as a transcript would. Files whose name begins with "missing" can't be loaded. */
export async function showRows(scene: Scene) {
  const { screen } = await showMedia(<Rows {...scene} />, async (filename) => {
    await scene.arrival;
    return filename.startsWith("missing") ? undefined : drawing();
  });
  return { change: (changes: Partial<Scene>) => screen.rerender(<Rows {...scene} {...changes} />) };
}

function Rows({ rows, actions = {}, people = GROUP, compact = false, shown, onShowMessage, after }: Scene) {
  return (
    <ToastProvider>
      <TimeFormatContext value="24-hour">
        <CompactMessagesContext value={compact}>
          <ThreadPeopleContext value={people}>
            <ShowMessageContext value={onShowMessage}>
              <ShownMessageContext value={shown}>
                <div style={{ containerType: "inline-size", padding: "48px 16px" }}>
                  {rows.map((row) => (
                    <MessageRowView key={row.key} row={row} actions={actions} />
                  ))}
                </div>
                {after}
              </ShownMessageContext>
            </ShowMessageContext>
          </ThreadPeopleContext>
        </CompactMessagesContext>
      </TimeFormatContext>
    </ToastProvider>
  );
}
