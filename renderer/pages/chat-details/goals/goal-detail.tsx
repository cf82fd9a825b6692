/*
 * Shows one goal with its status, reminders and activity. The reminders appear if there is a list
 * of them or at least a next time; that time gets a row of its own only when the list is empty, so
 * it isn't told twice. Both lists take their keys from `keyedNotes`, since their entries have no
 * ids.
 */
import { use } from "react";
import type { UserGoal } from "@/renderer/chat/model/thread-settings";
import { DialogBody, DialogHero } from "@/renderer/design/composites/dialogs/dialog-parts";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { GoalIcon } from "@/renderer/design/foundation/icons/icons";
import { createDateTimeFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { TimeFormatContext } from "@/renderer/platform/localization/time-format-context";
import { GoalBadges } from "./goal-badges";
import { keyedNotes, NoteRow, ReminderRow } from "./note-rows";

/** One goal: when the assistant will come back to it, and what has happened so far. */
export function GoalDetail({ goal }: Readonly<{ goal: UserGoal }>) {
  // Missing lists count as empty, which drops their groups along with the titles.
  const { title, statusLine, nextReminderAt, reminders = [], activity = [] } = goal;
  const timeFormat = use(TimeFormatContext);
  // Reads the time format at each render, so the times follow when the context changes.
  const formatGoalTime = (time: Date) => goalTimes.format(time, timeFormat);
  return (
    <DialogBody>
      <DialogHero
        art={<GoalIcon size={40} />}
        title={<bdi>{title}</bdi>}
        description={statusLine && <bdi>{statusLine}</bdi>}
      />
      <GoalBadges goal={goal} detail />
      {(reminders.length > 0 || nextReminderAt) && (
        <OptionGroup title={rendererCopy["topic_info.reminders"]}>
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
 * Made once as the module loads, which is before any render, so the component above can use it.
 * The time format comes with each call instead of being fixed here. The result reads like "May 7,
 * 2024 at 9:30 AM" in English.
 */
const goalTimes = /* @__PURE__ */ createDateTimeFormat({ dateStyle: "long", timeStyle: "short" });
