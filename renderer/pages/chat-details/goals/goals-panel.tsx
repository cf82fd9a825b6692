/*
 * Lists the goals in an active and a done section, and shows an opened one on a page over them.
 * The state holds just the id of the opened goal, which is looked up again in each render. A
 * change in the settings therefore reaches the open page, and a goal that moves from active to
 * done stays open.
 */
import { useState } from "react";
import type { UserGoal } from "@/renderer/chat/model/thread-settings";
import { DialogBody, DialogHeader } from "@/renderer/design/composites/dialogs/dialog-parts";
import { NavPage } from "@/renderer/design/composites/dialogs/nav-page";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { CheckIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { GoalBadges } from "./goal-badges";
import { GoalDetail } from "./goal-detail";
import styles from "./goals.module.css";

/** All goals, as the settings hold them at the moment. */
export function GoalsPanel({ goals }: Readonly<{ goals: readonly UserGoal[] }>) {
  const [openedId, setOpenedId] = useState<string>();
  const opened = goals.find(({ id }) => id === openedId);
  // Closes the page for good when its goal is gone. React renders again at once, and the condition
  // is false by then, so this doesn't loop. Without it the old id would linger, and the page would
  // open by itself if that goal came back.
  if (openedId !== undefined && !opened) setOpenedId(undefined);
  return (
    <>
      <DialogHeader title={rendererCopy["topic_info.goals"]} />
      <DialogBody>
        <GoalListSection
          title={rendererCopy["topic_info.active"]}
          goals={goals.filter(({ isDone }) => !isDone)}
          onOpen={setOpenedId}
        />
        <GoalListSection
          title={rendererCopy["topic_info.done"]}
          goals={goals.filter(({ isDone }) => isDone)}
          onOpen={setOpenedId}
        />
      </DialogBody>
      {opened && (
        <NavPage onBack={() => setOpenedId(undefined)}>
          <AnalyticsScreen name="ThreadGoalDetail">
            <GoalDetail goal={opened} />
          </AnalyticsScreen>
        </NavPage>
      )}
    </>
  );
}

type SectionProps = Readonly<{ title: string; goals: readonly UserGoal[]; onOpen(goalId: string): void }>;

function GoalListSection({ title, goals, onOpen }: SectionProps) {
  // Stands before the early return, because hooks have to run in the same order in each render.
  const track = useTrackAction();
  // Drops the title as well when a section has nothing to list.
  if (goals.length === 0) return null;
  return (
    <OptionGroup title={title}>
      {goals.map((goal) => (
        <Row
          key={goal.id}
          multiline
          leading={<GoalMark isDone={goal.isDone} />}
          title={<bdi>{goal.title}</bdi>}
          detail={detailOf(goal)}
          opens
          onClick={track("goal", () => onOpen(goal.id))}
        />
      ))}
    </OptionGroup>
  );
}

/**
 * Hidden from assistive technology, since the title of the section already says whether its goals
 * are done.
 */
function GoalMark({ isDone }: Pick<UserGoal, "isDone">) {
  return (
    <span aria-hidden className={styles.mark} data-done={isDone || undefined}>
      {isDone && <CheckIcon size={14} />}
    </span>
  );
}

/**
 * Gives undefined instead of a fragment that draws nothing, so that the row gets no detail at all.
 * The condition has to cover all that `GoalBadges` shows in a list: a goal that has just a tag
 * still needs its detail.
 */
function detailOf(goal: UserGoal) {
  const { statusLine, tags = [], nextReminderAt } = goal;
  if (!statusLine && tags.length === 0 && !nextReminderAt) return undefined;
  return (
    <>
      {statusLine && <bdi>{statusLine}</bdi>}
      <GoalBadges goal={goal} />
    </>
  );
}
