import { cardOnDemand } from "@/renderer/cards/kit/card-on-demand";
import type { PollView } from "@/renderer/chat/model/poll";
import { readPoll } from "@/renderer/chat/wire/poll-schemas";
import type { ToolCardEntry } from "@/renderer/transcript/tools/tool-card";

/** The account's polls. Each call answers the poll as the viewer now sees it, or fails with a `PollError`. */
export type PollHost = Readonly<{
  /** The service's address, from which it names pictures. */
  baseUrl: string;
  view(pollId: string, signal: AbortSignal): Promise<PollView>;
  vote(pollId: string, optionIds: readonly string[]): Promise<PollView>;
  retract(pollId: string): Promise<PollView>;
  close(pollId: string): Promise<PollView>;
}>;

/** By poll, what somebody has picked and not sent yet. It outlives the cards, which go with their chat. */
export type PollSelections = Map<string, readonly string[]>;

/** Questions that the assistant puts to a group. */
export function pollCards(host: PollHost): ToolCardEntry {
  return {
    toolNames: ["create_poll"],
    Card: cardOnDemand(() => import("./poll-card"), "PollCard", { host, selections: new Map() }),
    showsContent: ({ phase, result }) =>
      phase === "succeeded" && readPoll(result?.content, host.baseUrl) !== undefined,
  };
}
