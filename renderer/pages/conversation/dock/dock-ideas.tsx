/*
 * Offers ideas in a strip and fetches the conversation's own set behind the general ones.
 * DockIdeas builds a loader, starts it in an effect and reads it as a store, so the strip changes
 * over once the loader holds a set. The loader judges by the conversation, the composer and the
 * page's attention whether it may work. A finished set goes into the query cache, where the next
 * mount finds it.
 */
import { useEffect, useState } from "react";
import type { IdeaSet } from "@/renderer/chat/model/ideas";
import { assistantAnswersEveryMessage, type Thread } from "@/renderer/chat/model/thread";
import { useComposer } from "@/renderer/composer/composer-context";
import { useHiddenToast } from "@/renderer/design/foundation/notices/use-hidden-toast";
import { DEFAULT_IDEAS, DEFAULT_IDEAS_AMONG_PEOPLE } from "@/renderer/ideas/default-ideas";
import { createIdeaSetLoader, type IdeaSetLoader } from "@/renderer/ideas/idea-set-loader";
import { IdeasStrip } from "@/renderer/ideas/ideas-strip";
import type { ConversationParts } from "@/renderer/pages/conversation/conversation-parts";
import { readUntilAnswered } from "@/renderer/platform/api/retries";
import { delay, NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { isPageAttended, subscribePageAttention } from "@/renderer/platform/page-attention";
import { chatQueryKeys } from "@/renderer/platform/query/query-keys";
import { anyOf } from "@/renderer/platform/state/emitter";
import { useStore } from "@/renderer/platform/state/use-store";

type Props = Pick<ConversationParts, "session" | "preferences" | "conversation"> &
  Readonly<{ thread: Thread }>;

/** The conversation's own ideas, or the general ones until it has some. */
export function DockIdeas({ session, preferences, conversation, thread }: Props) {
  const composer = useComposer();
  // Built once from the first props, so showing another conversation takes a new mount.
  const [loader] = useState(() => loaderFor({ session, conversation }, composer.state));
  useEffect(() => loader.start(), [loader]);
  const { dismissedIdeas } = preferences;
  const tellHidden = useHiddenToast();
  const { threadId } = conversation;
  // Read afresh at each call, so an undo takes out this chat alone. With "a" dismissed, dismissing
  // "b" stores a, b. If "c" follows before the undo, a, c is left. It also keeps an id from being
  // stored twice.
  const others = () => dismissedIdeas.getSnapshot().filter((id) => id !== threadId);
  const general = assistantAnswersEveryMessage(thread) ? DEFAULT_IDEAS : DEFAULT_IDEAS_AMONG_PEOPLE;
  return (
    <IdeasStrip
      ideas={useStore(loader) ?? general}
      onReach={loader.onReach}
      onDismiss={() => {
        dismissedIdeas.set([...others(), threadId]);
        tellHidden(rendererCopy["ideas.dismiss"], "undo_ideas_dismiss", () => dismissedIdeas.set(others()));
      }}
    />
  );
}

function loaderFor(
  { session, conversation }: Pick<Props, "session" | "conversation">,
  composer: ReturnType<typeof useComposer>["state"],
): IdeaSetLoader {
  const { queryClient, chat, reach } = session;
  const { threadId } = conversation;
  const queryKey = chatQueryKeys.ideas(threadId);
  return createIdeaSetLoader({
    conversation,
    // All five conditions must hold. The text isn't trimmed, so a single space already counts as
    // writing.
    isActive() {
      const { status, history, turnState } = conversation.getSnapshot();
      const isAnswering = turnState?.activeTurn !== undefined;
      const isWriting = composer.getSnapshot().text !== "";
      return isPageAttended() && status === "live" && !history && !isAnswering && !isWriting;
    },
    activity: anyOf(composer, { subscribe: subscribePageAttention }),
    knownIdeas: queryClient.getQueryData<IdeaSet>(queryKey),
    // The read is passed as a function so that it can be repeated. Partial results go only to
    // onPartial, and a read that fails throws before the cache is written.
    async load(onPartial, signal) {
      const read = () => chat.threads.ideas(threadId, "existing_thread", onPartial, signal);
      const ideas = await readUntilAnswered(read, { reach, signal });
      queryClient.setQueryData(queryKey, ideas);
      return ideas;
    },
    prepare: loadPictures,
  });
}

const SHOWN_PICTURES = 3;
const PICTURES_WAIT_MS = 1_000;

/** So that the first tags come with their pictures. A slow one comes later. */
async function loadPictures({ ideas }: IdeaSet): Promise<void> {
  // Art of another kind counts as ready at once, and decode() waits until a picture can be drawn
  // without delay.
  const pictures = ideas.slice(0, SHOWN_PICTURES).map(async ({ art }) => {
    if (art.kind === "picture") await Object.assign(new Image(), { src: art.url }).decode();
  });
  // allSettled keeps a broken picture from failing the whole set, and the race caps the wait. With
  // pictures ready after 200 ms, 400 ms and 3 s, the set goes on after 1 s.
  await Promise.race([Promise.allSettled(pictures), delay(PICTURES_WAIT_MS, NEVER_ABORTED)]);
}
