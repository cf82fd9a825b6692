/*
 * Runs polls that live in chat messages: it creates or adopts them, takes ballots and keeps the
 * card in the message up to date. `open` posts a new poll, while `take` builds a record from a
 * card that the caller is about to post. Both keep the very `result` block that goes into the
 * message, and `announce` later changes that object and finds its message by it. The routes go
 * through `onPoll`, which checks membership and builds the answer, and successful votes and
 * closings end in `announce`.
 */
import * as z from "zod/mini";
import type { Account } from "@/stand-ins/service/accounts";
import { readFields } from "@/stand-ins/service/read-fields";
import { refuse } from "@/stand-ins/service/routes";
import type { ChatRoutes, SignedInRequest } from "./chat-routes";
import type { ChatState } from "./chat-state";
import { type NewMessage, postMessage, reviseMessage } from "./message-actions";
import type { Block, ThreadRecord } from "./records";

export type Polls = Readonly<{
  /** The assistant puts up a poll with one choice for each person. */
  open(
    thread: ThreadRecord,
    creator: Account,
    question: string,
    options: readonly string[],
    fields?: NewMessage,
  ): PollRecord;
  /** Runs a poll whose card is about to be posted, from what its result says. */
  take(thread: ThreadRecord, result: Block): void;
  /** The question, where there is such a poll and the person may share it. */
  questionFor(account: Account, pollId: string): string | undefined;
  vote(poll: PollRecord, voter: Account, optionIds: readonly string[]): void;
}>;

/**
 * The record is the source of truth, and the content of `result` is a view made from it. After a
 * change to the ballots or to `is_closed`, `announce` has to run or the card shows the old state.
 */
type PollRecord = {
  readonly id: string;
  readonly thread: ThreadRecord;
  readonly creatorId: string;
  readonly question: string;
  readonly options: readonly { id: string; text: string; member_id?: string }[];
  readonly manner: Readonly<Record<"is_anonymous" | "is_multiple_choice" | "is_restricted", boolean>>;
  /** By the voter's id. */
  readonly ballots: Map<string, readonly string[]>;
  /** The tool result that shows it, in its message. */
  readonly result: Block;
  /**
   * Grows by one with each announced change, starting from 1 or from the number on an adopted
   * card.
   */
  revision: number;
  is_closed: boolean;
};

const PLAIN = { is_anonymous: false, is_multiple_choice: false, is_restricted: false };

/**
 * The four flags may be missing and then count as false. Any other missing field makes `parse`
 * throw, except an option's `member_id`.
 */
const takenSchema = z.object({
  poll: z.object({
    id: z.string(),
    revision: z.number(),
    question: z.string(),
    options: z.array(z.object({ id: z.string(), text: z.string(), member_id: z.optional(z.string()) })),
    results: z.array(z.object({ option_id: z.string(), voter_ids: z.array(z.string()) })),
    is_closed: z._default(z.boolean(), false),
    is_anonymous: z._default(z.boolean(), false),
    is_multiple_choice: z._default(z.boolean(), false),
    is_restricted: z._default(z.boolean(), false),
    creator: z.object({ id: z.string() }),
  }),
});

export function addPolls({ signedIn }: ChatRoutes, state: ChatState): Polls {
  const polls = new Map<string, PollRecord>();

  // Nothing to do here, since `onPoll` itself answers with the current poll.
  onPoll("GET", () => {});
  onPoll("PUT /ballot", (poll, request) =>
    vote(poll, request.account, readFields(request, { option_ids: z.array(z.string()) }).option_ids),
  );
  // An empty ballot withdraws the vote.
  onPoll("DELETE /ballot", (poll, { account }) => vote(poll, account, []));
  onPoll("POST /close", (poll, { account }) => {
    if (poll.creatorId !== account.id) refuse(409, "not_the_creator");
    poll.is_closed = true;
    announce(poll);
  });

  return {
    open(thread, creator, question, texts, fields) {
      // One id serves the poll and the tool use, and it ties the result block to the use block.
      const id = state.newId();
      // Counted from one: two texts become `option-1` and `option-2`. These ids are unique within
      // their poll only.
      const options = texts.map((text, index) => ({ id: `option-${index + 1}`, text }));
      // Begins without content, because the view needs the poll and the poll needs this block. The
      // content is filled in before the message is posted.
      const result: Block = { type: "tool_result", tool_use_id: id, phase: "succeeded" };
      const poll: PollRecord = {
        id,
        thread,
        creatorId: creator.id,
        question,
        options,
        manner: PLAIN,
        ballots: new Map(),
        result,
        revision: 1,
        is_closed: false,
      };
      const use = {
        type: "tool_use",
        id,
        name: "create_poll",
        kind: "question",
        label: "Poll",
        loading_label: "Making a poll",
        display: "card",
        input: { question },
      };
      result.content = { poll: pollView(poll) };
      // `blocks` comes after the spread, so it replaces any blocks among the given fields. The
      // poll is registered only once posting has succeeded.
      postMessage(state, thread, { ...fields, blocks: [use, result] });
      polls.set(id, poll);
      return poll;
    },
    take(thread, result) {
      // Throws on content of another shape, before anything is stored or changed.
      const { poll } = takenSchema.parse(result.content);
      const { id, revision, question, options, results, is_closed, creator } = poll;
      const { is_anonymous, is_multiple_choice, is_restricted } = poll;
      const record: PollRecord = {
        id,
        thread,
        creatorId: creator.id,
        question,
        options,
        manner: { is_anonymous, is_multiple_choice, is_restricted },
        ballots: new Map(),
        result,
        revision,
        is_closed,
      };
      // Turns lists of voters by option into lists of options by voter: if a has x and y, and b
      // has x, then x holds [a, b] and y holds [a].
      for (const { option_id, voter_ids } of results) {
        for (const voter of voter_ids)
          record.ballots.set(voter, [...(record.ballots.get(voter) ?? []), option_id]);
      }
      // Counts are now worked out from the ballots instead of being taken from the card. This
      // changes the caller's block in place, so the message has to be posted with that same
      // object.
      result.content = { poll: pollView(record) };
      polls.set(id, record);
    },
    questionFor(account, pollId) {
      const poll = polls.get(pollId);
      // An unknown poll and one in a chat that the account isn't in give the same undefined.
      return poll?.thread.members.has(account.id) ? poll.question : undefined;
    },
    vote,
  };

  function onPoll(route: string, act: (poll: PollRecord, request: SignedInRequest) => void): void {
    // "PUT /ballot" becomes `PUT api/v1/polls/:poll/ballot`; a bare "GET" has no second part and
    // gets an empty path.
    const [method, path = ""] = route.split(" ");
    signedIn(`${method} api/v1/polls/:poll${path}`, (request) => {
      const { account, parameters } = request;
      const poll = polls.get(parameters.poll ?? "") ?? refuse(404, "poll_not_found");
      if (!poll.thread.members.has(account.id)) refuse(403, "not_a_member");
      // Runs before the answer is built, so the reply to a vote has the new revision and the reply
      // to a closing says that voting is over.
      act(poll, request);
      const isOpen = !poll.is_closed && !poll.manner.is_restricted;
      // `ballot` is the asker's own choice, given even in an anonymous poll, and null when they
      // haven't voted.
      return {
        revision: poll.revision,
        poll: pollView(poll),
        ballot: poll.ballots.get(account.id) ?? null,
        can_vote: isOpen,
        can_close: isOpen && poll.creatorId === account.id,
      };
    });
  }

  // A ballot replaces the voter's earlier one as a whole; choices aren't added up. All checks come
  // before the change, so a refused ballot leaves the old one in place.
  function vote(poll: PollRecord, voter: Account, optionIds: readonly string[]): void {
    if (poll.is_closed) refuse(409, "poll_closed");
    if (poll.manner.is_restricted) refuse(403, "restricted");
    const isOption = (id: string) => poll.options.some((option) => option.id === id);
    const most = poll.manner.is_multiple_choice ? poll.options.length : 1;
    // `every` is true for an empty list, which lets a withdrawal through. Two ids in a
    // single-choice poll exceed `most`, which is 1, and get 422.
    if (optionIds.length > most || !optionIds.every(isOption)) refuse(422, "invalid_ballot");
    // A withdrawn voter is removed rather than kept with an empty list, because `voter_count` is
    // the size of this map.
    if (optionIds.length > 0) poll.ballots.set(voter.id, optionIds);
    else poll.ballots.delete(voter.id);
    announce(poll);
  }

  function announce(poll: PollRecord): void {
    // Raised before the view is made, so the card carries the new number.
    poll.revision += 1;
    poll.result.content = { poll: pollView(poll) };
    // Looks for the same object, not an equal one, from the newest message backwards. A copied
    // block would not be found, and the message would then not be revised.
    const message = poll.thread.messages.findLast(({ blocks }) => blocks.includes(poll.result));
    if (message) reviseMessage(state, poll.thread, message);
  }

  function pollView({ id, revision, question, options, ballots, is_closed, creatorId, manner }: PollRecord) {
    // Counts come from the full list of voters and the names are hidden afterwards: three votes in
    // an anonymous poll give a count of 3 and no ids.
    const results = options.map((option) => {
      const voter_ids = [...ballots]
        .filter(([, chosen]) => chosen.includes(option.id))
        .map(([voterId]) => voterId);
      const shown = manner.is_anonymous ? [] : voter_ids;
      return { option_id: option.id, count: voter_ids.length, voter_ids: shown };
    });
    // `voter_count` counts people and not choices: somebody who picks two options adds 1 here but
    // 2 to the sum of the counts.
    return {
      id,
      revision,
      question,
      options,
      results,
      voter_count: ballots.size,
      is_closed,
      ...manner,
      creator: state.person(creatorId),
    };
  }
}
