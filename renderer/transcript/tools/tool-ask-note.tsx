/*
 * Shows in one line what the assistant asked of some members. It looks up their names among the
 * chat's people and leaves the wording to `toolAskText`.
 */
import { type ReactNode, use } from "react";
import { senderName } from "@/renderer/transcript/senders/sender-name";
import { ThreadPeopleContext } from "@/renderer/transcript/senders/thread-people";
import styles from "./tool-ask-note.module.css";
import { type AskedTask, toolAskText } from "./tool-ask-text";

type Props = Readonly<{
  /** Whom the assistant asked. */
  memberIds: readonly string[];
  asked: AskedTask;
  glyph?: ReactNode;
}>;

/** In place of a card, for members whom it doesn't ask. */
export function ToolAskNote({ memberIds, asked, glyph }: Props) {
  const people = use(ThreadPeopleContext);
  // An id without a name stays in the list as undefined, since `toolAskText` must see that
  // somebody is missing.
  const names = memberIds.map((id) => senderName(id, people?.members, people?.viewerId));
  return (
    <p className={styles.note}>
      {glyph && <span className={styles.glyph}>{glyph}</span>}
      <span>{toolAskText(asked, names)}</span>
    </p>
  );
}
