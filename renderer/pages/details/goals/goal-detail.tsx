/*
 * Lays out one goal in a dialog: its heading and badges, then its reminders and its activity, each
 * of these two only when there is something to show. The times in both go through one formatter,
 * which is kept by locale.
 */
import type { UserGoal } from "@/renderer/chat/model/thread-settings";
import { DialogBody, DialogHero } from "@/renderer/design/composites/dialogs/dialog-parts";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { GoalIcon } from "@/renderer/design/foundation/icons/icons";
import { memoizeByLocale } from "@/renderer/platform/localization/regional-locale";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { GoalBadges } from "./goal-badges";
import { keyedNotes, NoteRow, ReminderRow } from "./note-rows";

/** One goal: when the assistant will come back to it, and what has happened so far. */
export function GoalDetail({ goal }: Readonly<{ goal: UserGoal }>) {
  // The defaults spare the length checks below a test for undefined.
  const { title, statusLine, nextReminderAt, reminders = [], activity = [] } = goal;
  // nextReminderAt is a fallback and gets a row only when the list is empty: with two reminders
  // and a next time, two rows appear.
  return (
    <DialogBody>
      <DialogHero
        art={<GoalIcon size={40} />}
        title={<bdi>{title}</bdi>}
        description={statusLine && <bdi>{statusLine}</bdi>}
      />
      <GoalBadges goal={goal} detail />
      {(reminders.length > 0 || nextReminderAt) && (
        <OptionGroup title={rendererCopy["reminders.title"]}>
          {keyedNotes(reminders).map(([key, { at, text }]) => (
            <ReminderRow key={key} text={text} date={at && formatGoalTime(at)} />
          ))}
          {reminders.length === 0 && nextReminderAt && <ReminderRow text={formatGoalTime(nextReminderAt)} />}
        </OptionGroup>
      )}
      {activity.length > 0 && (
        <OptionGroup title={rendererCopy["thread_settings.activity"]}>
          {keyedNotes(activity).map(([key, { at, text }]) => (
            <NoteRow key={key} text={text} date={formatGoalTime(at)} />
          ))}
        </OptionGroup>
      )}
    </DialogBody>
  );
}

/**
 * Asks for the formatter on each call and doesn't hold on to one, so that the locale can change in
 * between.
 */
function formatGoalTime(time: Date): string {
  return timeFormat().format(time);
}

/**
 * The annotation lets a bundler drop this call if nothing uses the result.
 */
const timeFormat = /* @__PURE__ */ memoizeByLocale(
  (locale) => new Intl.DateTimeFormat(locale, { dateStyle: "long", timeStyle: "short" }),
);
