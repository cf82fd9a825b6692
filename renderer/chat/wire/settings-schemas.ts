import * as z from "zod/mini";
import type { ThreadCommitments, TopicInfo } from "@/renderer/chat/model/goals";
import { PROACTIVITY_LEVELS, type ThreadSettings } from "@/renderer/chat/model/thread-settings";
import { optionalText, wireRecord } from "@/renderer/platform/api/wire-schemas";
import {
  count,
  countOrZero,
  flag,
  id,
  lineOrEmpty,
  listOf,
  optionalId,
  optionalPart,
  type Schema,
  textOrEmpty,
  texts,
  time,
  wordOr,
} from "./fields";
import { appearanceShape } from "./thread-schemas";

const sources = z._default(z.unknown(), []);

export const threadSettingsSchema: Schema<ThreadSettings> = wireRecord({
  ownerId: optionalId,
  title: lineOrEmpty,
  revision: count,
  description: textOrEmpty,
  imagePrompt: textOrEmpty,
  ...appearanceShape,
  excitability: wordOr("settings.excitability", PROACTIVITY_LEVELS, "normal"),
  canEdit: flag,
  canEditAppearance: flag,
  canEditProactivity: flag,
  canViewUserGoals: z.optional(z.boolean()),
  userGoals: listOf(
    "settings.user_goals",
    wireRecord({
      id,
      title: z.string(),
      statusLine: optionalText,
      tags: z.optional(z.array(z.string())),
      nextReminderAt: z.optional(time),
      reminders: z.optional(z.array(wireRecord({ at: z.optional(time), text: z.string() }))),
      activity: z.optional(z.array(wireRecord({ at: time, text: z.string() }))),
      isDone: flag,
    }),
  ),
});

export const commitmentsSchema: Schema<ThreadCommitments> = wireRecord({
  items: listOf("commitments", wireRecord({ id, revision: count, state: z.string(), text: z.string() })),
  recurringStatus: optionalText,
});

export const topicInfoSchema: Schema<TopicInfo> = wireRecord({
  items: listOf(
    "goals",
    wireRecord({
      id,
      threadId: id,
      objective: z.string(),
      status: z.string(),
      active: flag,
      revision: countOrZero,
      historical: flag,
      updatedAt: optionalText,
      entries: listOf("goal.entries", wireRecord({ text: z.string(), createdAt: optionalText, sources })),
      reminders: texts,
      sources,
    }),
  ),
  activity: optionalPart(
    "goals.activity",
    wireRecord({
      title: optionalText,
      settings: wireRecord({ excitability: z.string() }),
      threshold: z.optional(z.number()),
      attention: wireRecord({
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
