/*
 * Decides whether the composer of this conversation offers GIFs, and if so, hands it the catalog,
 * the suggestions and a way to send. The hooks run on every render, before the early return, so
 * the offer can come and go while the chat is open.
 */
import { useQuery } from "@tanstack/react-query";
import type { GifOffer } from "@/renderer/composer/emoji/gif-offer";
import type { ConversationParts } from "@/renderer/pages/conversation/conversation-parts";
import type { ConversationAccess } from "@/renderer/pages/conversation/membership/conversation-access";
import { createClientConfigApi, gifMessagesQuery } from "@/renderer/platform/account/client-config";
import { clientFor } from "@/renderer/platform/api/client-for";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { gifSuggestionsQueryOptions } from "@/renderer/threads/thread-queries";
import type { ConversationComposer } from "./use-conversation-composer";

/** GIFs are for other people. Where the service hasn't switched them on, only its administrators have them. */
export function useThreadGifs(
  { session, preferences, conversation }: ConversationParts,
  { takesSends, hasOthers }: ConversationAccess,
  { model, sendBeside }: ConversationComposer,
): GifOffer | undefined {
  const { api, chat, gifCatalog, queryClient, users } = session;
  // Counts as off until the answer is there, so only administrators can have the offer before
  // that. Without a catalog, nothing is asked.
  const { data: isOn = false } = useQuery({
    ...gifMessagesQuery(clientFor(api, createClientConfigApi)),
    enabled: gifCatalog !== undefined,
  });
  const isAdmin = useStorePart(users, (user) => user.isAdmin === true);
  if (!gifCatalog || !(isOn || isAdmin) || !takesSends || !hasOthers) return undefined;

  return {
    tab: preferences.expressionTab,
    catalog: gifCatalog,
    // The last message is read at the time of the call, so suggestions follow the chat as it is
    // then; an empty chat passes undefined.
    suggestions: () =>
      queryClient.fetchQuery(
        gifSuggestionsQueryOptions(
          chat.threads,
          conversation.threadId,
          conversation.getSnapshot().messages.at(-1)?.id,
        ),
      ),
    // The reply is taken out of the composer before sending, and put back if the GIF wasn't sent.
    async send(gif) {
      const reply = model.actions.takeReply();
      const isSent = await sendBeside({ gif, ...(reply && { replyTo: reply.replyTo }) });
      if (!isSent) reply?.restore();
    },
  };
}
