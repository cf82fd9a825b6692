/*
 * Joins the API's base URL and the members of the polls client in one flat object for the poll
 * cards.
 */
import type { AccountSession } from "@/renderer/account/account-session";
import type { PollHost } from "@/renderer/cards/polls/poll-cards";
import { createPollsApi } from "@/renderer/chat/api/polls-api";
import { clientFor } from "@/renderer/platform/api/client-for";

export function createPollHost({ api }: AccountSession): PollHost {
  return { baseUrl: api.baseUrl, ...clientFor(api, createPollsApi) };
}
