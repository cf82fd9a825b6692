/*
 * Shows one goal's reminders and its journal of notes, newest first, with a way to a page of raw
 * details. It works from the goal it is handed and reads nothing itself; the refresh button comes
 * ready-made from the caller. Whether the journal is expanded is local state, and so is whether
 * each sources block is open, so toggling one never affects another. The sources block serves both
 * the entries and the goal as a whole, printing whatever it gets as JSON.
 */
import { type ReactNode, use, useState } from "react";
import type { TopicGoal } from "@/renderer/chat/model/goals";
import { DialogBody, DialogHeader } from "@/renderer/design/composites/dialogs/dialog-parts";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { TextArea } from "@/renderer/design/composites/fields/text-area";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { DebugIcon } from "@/renderer/design/foundation/icons/icons";
import { NoteRow, ReminderRow } from "@/renderer/pages/chat-details/goals/note-rows";
import { OpeningRow } from "@/renderer/pages/chat-details/opening-row";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { TimeFormatContext } from "@/renderer/platform/localization/time-format-context";
import { formatTopicNumber, formatTopicTime } from "./topic-facts";
import styles from "./topic-info.module.css";

type Props = Readonly<{
  goal: TopicGoal;
  /** The button that reads everything again. */
  refresh: ReactNode;
}>;

/**
 * The button that expands the journal appears only above this number: three entries show in full
 * without it, while four show three and the button.
 */
const COLLAPSED_COUNT = 3;

/** What the assistant has noted about a goal, the latest first. */
export function TopicGoalJournal({ goal, refresh }: Props) {
  // Kept here and not in the goal, so a refresh that brings a new goal object leaves the journal
  // as expanded as it was while this stays mounted.
  const [isExpanded, setExpanded] = useState(false);
  const track = useTrackAction();
  const timeFormat = use(TimeFormatContext);
  // The index is taken before reversing, so it is the entry's place in stored order and serves as
  // its key. Four entries come out with `at` 3, 2, 1, 0; one appended later gets 4 and goes on
  // top, and the others keep their keys, and with them their open sources. Because `map` makes a
  // new array, `reverse` leaves `goal.entries` in its own order.
  const entries = goal.entries.map((entry, at) => ({ ...entry, at })).reverse();
  // Names what a press leads to, not what shows now. While collapsed it is "full_journal", which
  // picks both the button's label and the tracked action, `topic_info_full_journal`.
  const size = isExpanded ? "recent_entries" : "full_journal";
  return (
    <>
      <OptionGroup
        title={rendererCopy["topic_info.reminders"]}
        description={goal.reminders.length === 0 && rendererCopy["topic_info.no_reminders"]}
      >
        {goal.reminders.map((text, at) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: reminders have no ids, and may be equal
          <ReminderRow key={at} text={text} />
        ))}
      </OptionGroup>
      <OptionGroup description={entries.length === 0 && rendererCopy["topic_info.no_entries"]}>
        <Row title={rendererCopy["topic_info.journal"]} action={refresh} />
      </OptionGroup>
      {entries.slice(0, isExpanded ? undefined : COLLAPSED_COUNT).map(({ at, text, createdAt, sources }) => (
        <div key={at} className={styles.entry}>
          <OptionGroup>
            <NoteRow text={text} date={formatTopicTime(createdAt, timeFormat)} />
          </OptionGroup>
          <SourcesToggle sources={sources} />
        </div>
      ))}
      {entries.length > COLLAPSED_COUNT && (
        <Button
          className={styles.more}
          variant="tertiary"
          size="small"
          onClick={track(`topic_info_${size}`, () => setExpanded(!isExpanded))}
        >
          {rendererCopy[`topic_info.${size}`]}
        </Button>
      )}
      <OptionGroup>
        <OpeningRow
          leading={<DebugIcon size={18} />}
          title={rendererCopy["topic_info.debug_details"]}
          action="topic_info_debug_details"
          screen="TopicInfoGoalDetails"
          page={<DebugDetails goal={goal} />}
        />
      </OptionGroup>
    </>
  );
}

/**
 * Gets the whole goal, although the rows pick single fields: the sources at the bottom are those
 * of the goal itself, separate from the ones each entry carries.
 */
function DebugDetails({ goal }: Pick<Props, "goal">) {
  const { id, threadId, revision, historical, updatedAt, sources } = goal;
  return (
    <>
      <DialogHeader title={rendererCopy["topic_info.debug_details"]} />
      <DialogBody>
        <OptionGroup>
          <Row title={rendererCopy["topic_info.goal_id"]} detail={id} />
          <Row title={rendererCopy["topic_info.topic_id"]} detail={threadId} />
          <Row title={rendererCopy["topic_info.revision"]} preview={formatTopicNumber(revision)} />
          <Row
            title={rendererCopy["topic_info.origin"]}
            detail={rendererCopy[`topic_info.${historical ? "historical" : "live"}`]}
          />
          <Row
            title={rendererCopy["topic_info.updated"]}
            detail={formatTopicTime(updatedAt, use(TimeFormatContext))}
          />
        </OptionGroup>
        <SourcesToggle sources={sources} />
      </DialogBody>
    </>
  );
}

/** What an entry or a goal goes back to, as the service keeps it. */
function SourcesToggle({ sources }: Readonly<{ sources: unknown }>) {
  // Starts closed for each entry. The JSON is built only while this is true, so a long journal
  // costs no serializing until somebody opens a block.
  const [isOpen, setOpen] = useState(false);
  const track = useTrackAction();
  return (
    <div className={styles.entry}>
      <Button
        className={styles.more}
        variant="tertiary"
        size="small"
        aria-expanded={isOpen}
        onClick={track("topic_info_sources", () => setOpen(!isOpen))}
      >
        {rendererCopy["topic_info.sources"]}
      </Button>
      {isOpen && (
        <TextArea
          readOnly
          label={rendererCopy["topic_info.sources"]}
          size="regular"
          rows={4}
          value={JSON.stringify(sources, null, 2)}
        />
      )}
    </div>
  );
}
