import type { AccountSession } from "@/renderer/account/account-session";
import type { PollHost } from "@/renderer/cards/polls/poll-cards";
import { createPollsApi } from "@/renderer/chat/api/polls-api";
import { clientFor } from "@/renderer/platform/api/client-for";

/** The account's polls, for as long as it is signed in. */
export function createPollHost({ api, signal }: AccountSession): PollHost {
  const polls = clientFor(api, createPollsApi);
  return {
    baseUrl: api.baseUrl,
    view: (id, viewing) => polls.view(id, AbortSignal.any([viewing, signal])),
    vote: (id, optionIds) => polls.vote(id, optionIds, signal),
    retract: (id) => polls.retract(id, signal),
    close: (id) => polls.close(id, signal),
  };
}
