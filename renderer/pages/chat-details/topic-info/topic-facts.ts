/*
 * Turns the raw values of a topic into text: goal states, times, numbers and the charge. Goal
 * states and times that it can't make out are passed through as they are, and a missing time
 * becomes a dash. Number formats depend on the locale, so they are fetched through formats() at
 * each use and not held on to.
 */
import type { TopicGoal } from "@/renderer/chat/model/goals";
import {
  createDateTimeFormat,
  percentFormat,
  type TimeFormat,
} from "@/renderer/platform/localization/formats";
import { memoizeByLocale } from "@/renderer/platform/localization/regional-locale";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

export function isClosedGoal({ status }: Pick<TopicGoal, "status">): boolean {
  return status === "completed" || status === "canceled";
}

/** Words that this build doesn't know show as they come. */
export function topicGoalStatusText(goal: Pick<TopicGoal, "status" | "active">): string {
  const { status, active } = goal;
  const text = GOAL_STATES.get(status) ?? status;
  // An open goal that isn't active reads as its state, a dot and the word for inactive. Closed
  // goals go without that word, whatever active says.
  return active || isClosedGoal(goal) ? text : `${text} · ${rendererCopy["topic_info.inactive"]}`;
}

/**
 * Can stand below the function that reads it, as that happens only when the function is called,
 * after the module has loaded.
 */
const GOAL_STATES = new Map([
  ["open", rendererCopy["topic_info.status.open"]],
  ["waiting", rendererCopy["topic_info.status.waiting"]],
  ["completed", rendererCopy["topic_info.status.completed"]],
  ["canceled", rendererCopy["topic_info.status.canceled"]],
]);

/** What can't be read as a time shows as it was sent. */
export function formatTopicTime(text: string | undefined, timeFormat: TimeFormat): string {
  if (!text) return "—";
  const time = new Date(text);
  // An Intl format throws on an invalid date, so such a date has to be caught before it gets
  // there.
  return Number.isNaN(time.getTime()) ? text : times.format(time, timeFormat);
}

const times = /* @__PURE__ */ createDateTimeFormat({
  month: "short",
  day: "numeric",
  hour: "numeric",
  minute: "2-digit",
});

export const formatTopicNumber = (value: number) => formats().whole.format(value);

/** How far the assistant is from speaking up unasked. Without a threshold it never will. */
export function formatCharge(potential: number, threshold: number | undefined) {
  const { whole, tenths } = formats();
  // Kept between 0 and 1: a potential of 15 against a threshold of 12 gives 1.25 and is cut to 1,
  // so it shows as 100%, while the hours still say 15.0. A negative potential gives 0.
  const fraction = threshold ? Math.min(Math.max(potential / threshold, 0), 1) : 0;
  return {
    percentage: percentFormat().format(fraction),
    hours:
      threshold === undefined
        ? undefined
        : rendererCopy["topic_info.charge_hours"]({
            value: tenths.format(potential),
            threshold: whole.format(threshold),
          }),
  };
}

/**
 * Both formats are made for the same locale. tenths keeps its decimal on whole numbers too, so 3
 * reads as 3.0 in English.
 */
const formats = /* @__PURE__ */ memoizeByLocale((locale) => ({
  whole: new Intl.NumberFormat(locale, { maximumFractionDigits: 0 }),
  tenths: new Intl.NumberFormat(locale, { minimumFractionDigits: 1, maximumFractionDigits: 1 }),
}));
