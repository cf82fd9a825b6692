/*
 * Passes the results of posted cards to the polls, and gives a poll's question a public address.
 * Sharing needs a signed-in account that can reach the poll, while opening the link looks up the
 * share id alone in a map that both routes use.
 */
import * as z from "zod/mini";
import { readFields } from "@/stand-ins/service/read-fields";
import { refuse, ServiceFile } from "@/stand-ins/service/routes";
import type { CardNeeds, CardSide } from "./card-side";

/** People vote on a poll's card like on any other, and give others a public link to it. */
export function addPollSide({ polls, routes, chatRoutes, state, address }: CardNeeds): CardSide {
  const sharedQuestions = new Map<string, string>();

  chatRoutes.signedIn("POST api/v1/content-shares", (request) => {
    const { id } = readFields(request, { kind: z.literal("poll"), id: z.string() });
    const question = polls.questionFor(request.account, id) ?? refuse(404, "poll_not_found");
    const shareId = state.newId();
    // Keeps the text as it is at this moment, so the link goes on showing it if the poll's
    // question changes later.
    sharedQuestions.set(shareId, question);
    return { url: `${address}shared/${shareId}` };
  });
  routes.on("GET shared/:share", ({ parameters }) => {
    const question = sharedQuestions.get(parameters.share ?? "") ?? refuse(404, "share_not_found");
    return new ServiceFile("text/plain; charset=utf-8", question);
  });

  return {
    onPost({ thread, result }) {
      if (result) polls.take(thread, result);
    },
  };
}
