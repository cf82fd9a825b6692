import * as z from "zod/mini";
import type { Poll, PollView } from "@/renderer/chat/model/poll";
import { isJsonObject, lenientRecord, skipUnreadableEntries } from "@/renderer/platform/api/wire-schemas";
import { countOrZero, flag, id, optionalId, perBaseUrl, person, type Schema, texts } from "./fields";

/** What a pinned poll shares with a whole one. */
export const pollSummaryShape = {
  question: z.string(),
  options: skipUnreadableEntries(
    "poll.options",
    lenientRecord({ id, text: z.string(), memberId: optionalId }),
  ),
  results: z.optional(
    skipUnreadableEntries(
      "poll.results",
      lenientRecord({ optionId: id, count: countOrZero, voterIds: texts }),
    ),
  ),
  voterCount: countOrZero,
  isClosed: flag,
  isRestricted: flag,
};

const pollSchema = perBaseUrl(
  (baseUrl): Schema<Poll> =>
    lenientRecord({
      ...pollSummaryShape,
      id,
      revision: countOrZero,
      isAnonymous: flag,
      isMultipleChoice: flag,
      creator: z.optional(person(baseUrl)),
    }),
);

export const pollViewSchema = perBaseUrl(
  (baseUrl): Schema<PollView> =>
    lenientRecord({
      revision: countOrZero,
      poll: pollSchema(baseUrl),
      ballot: texts,
      canVote: flag,
      canClose: flag,
    }),
);

/** The poll in a tool result's `content`, or nothing when there is none that reads. */
export function readPoll(content: unknown, baseUrl: string): Poll | undefined {
  return isJsonObject(content) ? z.safeParse(pollSchema(baseUrl), content.poll).data : undefined;
}
