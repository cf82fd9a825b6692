import * as z from "zod/mini";
import type { ThreadCommitments, TopicInfo } from "@/renderer/chat/model/goals";
import { PROACTIVITY_LEVELS, type ThreadSettings } from "@/renderer/chat/model/thread-settings";
import {
  lenientRecord,
  optionalText,
  orAbsent,
  readableTexts,
  skipUnreadableEntries,
} from "@/renderer/platform/api/wire-schemas";
import {
  count,
  countOrZero,
  flag,
  id,
  lineOrEmpty,
  listOf,
  optionalId,
  type Schema,
  textOrEmpty,
  texts,
  time,
  wordOr,
} from "./fields";
import { appearanceShape } from "./thread-schemas";

const sources = z._default(z.unknown(), []);

/** A new title sends it back. One that doesn't read is absent, since an empty text would overwrite it. */
const keptText = orAbsent(textOrEmpty);

export const threadSettingsSchema: Schema<ThreadSettings> = lenientRecord({
  ownerId: optionalId,
  title: lineOrEmpty,
  revision: count,
  description: keptText,
  imagePrompt: keptText,
  ...appearanceShape,
  excitability: wordOr("settings.excitability", PROACTIVITY_LEVELS, "normal"),
  canEdit: flag,
  canEditAppearance: flag,
  canEditProactivity: flag,
  canViewUserGoals: z.optional(z.boolean()),
  userGoals: listOf(
    "settings.user_goals",
    lenientRecord({
      id,
      title: z.string(),
      statusLine: optionalText,
      tags: z.optional(readableTexts),
      nextReminderAt: z.optional(time),
      reminders: z.optional(
        skipUnreadableEntries("goal.reminders", lenientRecord({ at: z.optional(time), text: z.string() })),
      ),
      activity: z.optional(
        skipUnreadableEntries("goal.activity", lenientRecord({ at: time, text: z.string() })),
      ),
      isDone: flag,
    }),
  ),
});

export const commitmentsSchema: Schema<ThreadCommitments> = lenientRecord({
  items: listOf("commitments", lenientRecord({ id, revision: count, state: z.string(), text: z.string() })),
  recurringStatus: optionalText,
});

export const topicInfoSchema: Schema<TopicInfo> = lenientRecord({
  items: listOf(
    "goals",
    lenientRecord({
      id,
      threadId: id,
      objective: z.string(),
      status: z.string(),
      active: flag,
      revision: countOrZero,
      historical: flag,
      updatedAt: optionalText,
      entries: listOf("goal.entries", lenientRecord({ text: z.string(), createdAt: optionalText, sources })),
      reminders: texts,
      sources,
    }),
  ),
  activity: z.optional(
    lenientRecord({
      title: optionalText,
      settings: lenientRecord({ excitability: z.string() }),
      threshold: z.optional(z.number()),
      attention: lenientRecord({
        potential: z.number(),
        revision: countOrZero,
        updatedAt: optionalText,
        lastTurnId: optionalId,
      }),
      ambientReady: flag,
      policy: textOrEmpty,
      revision: countOrZero,
    }),
  ),
});
