/*
 * Shows a goal as a row that opens its journal. The row previews the goal's status and its latest
 * note, and the page behind it repeats objective and status in its header. The refresh button is
 * only handed through to the journal.
 */
import type { ReactNode } from "react";
import type { TopicGoal } from "@/renderer/chat/model/goals";
import { DialogBody, DialogHeader } from "@/renderer/design/composites/dialogs/dialog-parts";
import { CheckIcon, ClockIcon } from "@/renderer/design/foundation/icons/icons";
import { OpeningRow } from "@/renderer/pages/chat-details/opening-row";
import { topicGoalStatusText } from "./topic-facts";
import { TopicGoalJournal } from "./topic-goal-journal";

type Props = Readonly<{
  goal: TopicGoal;
  /** The button that reads everything again. */
  refresh: ReactNode;
}>;

export function TopicGoalRow({ goal, refresh }: Props) {
  // Only "completed" gets the check; every other status, including ones this code has no name for,
  // gets the clock.
  const Icon = goal.status === "completed" ? CheckIcon : ClockIcon;
  // Worked out once, so that the row and the header of its page can't disagree.
  const status = topicGoalStatusText(goal);
  return (
    <OpeningRow
      multiline
      leading={<Icon size={18} />}
      title={<bdi>{goal.objective}</bdi>}
      detail={goal.entries.at(-1)?.text}
      preview={status}
      action="topic_info_goal"
      screen="TopicInfoGoal"
      page={
        <>
          <DialogHeader title={<bdi>{goal.objective}</bdi>} description={status} />
          <DialogBody>
            <TopicGoalJournal goal={goal} refresh={refresh} />
          </DialogBody>
        </>
      }
    />
  );
}
