/*
 * Draws a goal's tags as badges, followed in a list by the date of the next reminder. On the
 * goal's own page a badge for its status leads instead, and the date is left out. A list entry
 * with neither tags nor a reminder renders nothing, while the page always has at least the status.
 */
import type { UserGoal } from "@/renderer/chat/model/thread-settings";
import { ToneBadge } from "@/renderer/design/composites/status/tone-badge";
import { ReminderIcon } from "@/renderer/design/foundation/icons/icons";
import { textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import { formatMonthDay } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./goals.module.css";

type Props = Readonly<{
  goal: UserGoal;
  /** On the goal's own page, which lists its reminders below. */
  detail?: boolean;
}>;

export function GoalBadges({ goal, detail = false }: Props) {
  const { tags = [], nextReminderAt, isDone } = goal;
  if (!detail && tags.length === 0 && !nextReminderAt) return null;
  return (
    <span className={styles.badges} data-detail={detail || undefined}>
      {detail && (
        <ToneBadge>{rendererCopy[isDone ? "topic_info.goal_done" : "topic_info.goal_active"]}</ToneBadge>
      )}
      {[...new Set(tags)].map(goalTagBadge)}
      {!detail && nextReminderAt && (
        <ToneBadge leading={<ReminderIcon size={12} />}>{formatMonthDay(nextReminderAt)}</ToneBadge>
      )}
    </span>
  );
}

/**
 * The tag serves as the key, which is unique only because the caller passes the tags through a
 * set: "tracking", "tracking" and "for fun" become two badges. Two tags have a translation and a
 * tone of their own.
 */
function goalTagBadge(tag: string) {
  if (tag === "tracking") {
    return (
      <ToneBadge key={tag} tone="success" leading={<span aria-hidden>●</span>}>
        {rendererCopy["thread_goals.tracking"]}
      </ToneBadge>
    );
  }
  if (tag === "critical") {
    return (
      <ToneBadge key={tag} tone="critical">
        {rendererCopy["thread_goals.critical"]}
      </ToneBadge>
    );
  }
  // Any other tag shows as it is written, isolated so that its writing direction doesn't disturb
  // what surrounds it.
  return (
    <ToneBadge key={tag} className={styles.badge}>
      <bdi className={textLineStyles.line}>{tag}</bdi>
    </ToneBadge>
  );
}
