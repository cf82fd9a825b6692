import * as z from "zod/mini";
import type { Account } from "@/stand-ins/service/accounts";
import { readFields } from "@/stand-ins/service/read-fields";
import { refuse } from "@/stand-ins/service/routes";
import type { ChatRoutes, SignedInRequest } from "./chat-routes";
import type { ChatState } from "./chat-state";
import { type NewMessage, postMessage, reviseMessage } from "./message-actions";
import type { Block, MessageRecord, ThreadRecord } from "./records";

export type Polls = Readonly<{
  /** The assistant puts up a poll with one choice for each person. */
  open(
    thread: ThreadRecord,
    creator: Account,
    question: string,
    options: readonly string[],
    fields?: NewMessage,
  ): PollRecord;
  vote(poll: PollRecord, voter: Account, optionIds: readonly string[]): void;
}>;

type PollRecord = {
  readonly id: string;
  readonly thread: ThreadRecord;
  readonly creator: Account;
  readonly question: string;
  readonly options: readonly { id: string; text: string }[];
  /** By the voter's id. */
  readonly ballots: Map<string, readonly string[]>;
  /** The tool result that shows it, in its message. */
  readonly result: Block;
  message?: MessageRecord;
  revision: number;
  is_closed: boolean;
};

export function addPolls({ signedIn }: ChatRoutes, state: ChatState): Polls {
  const polls = new Map<string, PollRecord>();

  onPoll("GET", () => {});
  onPoll("PUT /ballot", (poll, request) =>
    vote(poll, request.account, readFields(request, { option_ids: z.array(z.string()) }).option_ids),
  );
  onPoll("DELETE /ballot", (poll, { account }) => vote(poll, account, []));
  onPoll("POST /close", (poll, { account }) => {
    if (poll.creator !== account) refuse(409, "not_the_creator");
    poll.is_closed = true;
    announce(poll);
  });

  return {
    open(thread, creator, question, texts, fields) {
      const id = state.newId();
      const options = texts.map((text, index) => ({ id: `option-${index + 1}`, text }));
      const result: Block = { type: "tool_result", tool_use_id: id, phase: "succeeded" };
      const poll: PollRecord = {
        id,
        thread,
        creator,
        question,
        options,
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
      poll.message = postMessage(state, thread, { ...fields, blocks: [use, result] });
      polls.set(id, poll);
      return poll;
    },
    vote,
  };

  function onPoll(route: string, act: (poll: PollRecord, request: SignedInRequest) => void): void {
    const [method, path = ""] = route.split(" ");
    signedIn(`${method} api/v1/polls/:poll${path}`, (request) => {
      const { account, parameters } = request;
      const poll = polls.get(parameters.poll ?? "") ?? refuse(404, "poll_not_found");
      if (!poll.thread.members.has(account.id)) refuse(403, "not_a_member");
      act(poll, request);
      return {
        revision: poll.revision,
        poll: pollView(poll),
        ballot: poll.ballots.get(account.id) ?? null,
        can_vote: !poll.is_closed,
        can_close: !poll.is_closed && poll.creator === account,
      };
    });
  }

  function vote(poll: PollRecord, voter: Account, optionIds: readonly string[]): void {
    if (poll.is_closed) refuse(409, "poll_closed");
    const isOption = (id: string) => poll.options.some((option) => option.id === id);
    if (optionIds.length > 1 || !optionIds.every(isOption)) refuse(422, "invalid_ballot");
    if (optionIds.length > 0) poll.ballots.set(voter.id, optionIds);
    else poll.ballots.delete(voter.id);
    announce(poll);
  }

  function announce(poll: PollRecord): void {
    poll.revision += 1;
    poll.result.content = { poll: pollView(poll) };
    if (poll.message) reviseMessage(state, poll.thread, poll.message);
  }

  function pollView({ id, revision, question, options, ballots, is_closed, creator }: PollRecord) {
    const results = options.map((option) => {
      const voter_ids = [...ballots]
        .filter(([, chosen]) => chosen.includes(option.id))
        .map(([voterId]) => voterId);
      return { option_id: option.id, count: voter_ids.length, voter_ids };
    });
    const manner = { is_anonymous: false, is_multiple_choice: false, is_restricted: false };
    return {
      id,
      revision,
      question,
      options,
      results,
      voter_count: ballots.size,
      is_closed,
      ...manner,
      creator: state.person(creator.id),
    };
  }
}
