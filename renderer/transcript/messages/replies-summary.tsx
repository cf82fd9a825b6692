/*
 * Shows the faces of those who replied to a message, with a reply count or a general title. The
 * authors are split for display: people become avatars and the assistant becomes a mark placed
 * among them, while the spoken names keep everybody in one list. The same content goes into a
 * button when the thread can be opened, and into a plain block when it can't.
 */
import { use, useId } from "react";
import { fullNameOf } from "@/renderer/chat/model/person-names";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { PeopleGroup } from "@/renderer/design/foundation/avatars/people-group";
import { RepliesIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS, VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import { SIZES } from "@/renderer/design/foundation/tokens/tokens";
import { AssistantMark } from "@/renderer/mark/assistant-mark";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Replies } from "@/renderer/transcript/rows/transcript-row";
import { senderName } from "@/renderer/transcript/senders/sender-name";
import { isAssistant, ThreadPeopleContext } from "@/renderer/transcript/senders/thread-people";
import styles from "./replies-summary.module.css";
import { RowTabIndexContext } from "./row-tab-index-context";

type Props = Readonly<{ replies: Replies; onOpen?(): void }>;

/** How many answered a message, and who. */
export function RepliesSummary({ replies: { count, unread, authors }, onOpen }: Props) {
  const people = use(ThreadPeopleContext);
  const tabIndex = use(RowTabIndexContext);
  const track = useTrackAction();
  const namesId = useId();

  // Someone who isn't among the members keeps a place in the row, with no picture and an empty
  // name.
  const faces = authors
    .filter((author) => !isAssistant(author))
    .map((id) => {
      const member = people?.members.get(id);
      return { id, src: member?.avatarUrl, name: member ? fullNameOf(member) : "" };
    });
  // Its index also equals the number of people before it, so it fits the filtered list of faces.
  // For Kit, the assistant and Ana it is 1, which puts the mark between the two faces. Without an
  // assistant it is -1 and no mark is passed.
  const assistantAt = authors.findIndex(isAssistant);
  // An author whose name can't be found drops out here, so the joined text gets no empty entries.
  const names = authors.flatMap((author) => senderName(author, people?.members, people?.viewerId) ?? []);

  // The wording depends on `onOpen` as well as on the count. An undefined count gives the title,
  // whereas 0 would still be shown as a number.
  const content = (
    <>
      <RepliesIcon size={14} />
      <PeopleGroup
        people={faces}
        size={SIZES.menu}
        layout="row"
        avatarEdge="subtle"
        orb={
          assistantAt < 0 ? undefined : (size) => <AssistantMark size={size} palette={people?.agentPalette} />
        }
        orbAt={assistantAt}
      />
      {count === undefined
        ? rendererCopy["chat.reply.chain.title"]
        : rendererCopy[onOpen ? "chat.reply.badge" : "chat.reply.count"]({ count })}
      {unread && <span className={VISUALLY_HIDDEN_STYLE}>{rendererCopy["chat.reply.unread"]}</span>}
    </>
  );

  // A plain block has no description to attach the names to, so they are visually hidden text that
  // screen readers reach in reading order. `unread || undefined` leaves the attribute out when
  // false, as React would otherwise write "false".
  if (!onOpen) {
    return (
      <div className={styles.summary} data-unread={unread || undefined}>
        {content}
        <span className={VISUALLY_HIDDEN_STYLE}>{names.join(", ")}</span>
      </div>
    );
  }
  // The names are a description here, so they follow the button's label instead of becoming part
  // of it. An element that is `hidden` can still be referenced by `aria-describedby`.
  return (
    <button
      type="button"
      className={classNames(styles.summary, FOCUS_RINGS.outside)}
      data-unread={unread || undefined}
      tabIndex={tabIndex}
      aria-describedby={namesId}
      // The focus stays in the composer, and a double click selects nothing.
      onMouseDown={(event) => event.preventDefault()}
      onClick={track("message_replies", onOpen)}
    >
      {content}
      <span id={namesId} hidden>
        {names.join(", ")}
      </span>
    </button>
  );
}
