/*
 * Fills the place of missing rows with loading dots, a failure that can be retried, or a sentence
 * on why there is nothing. The load status picks the content, and the empty text counts only once
 * the list is neither loading nor failed. Both the state and the retry action come from the
 * contexts of the provider above.
 */
import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { LoadingDots } from "@/renderer/design/foundation/content/loading-dots";
import { useHasBeenTrue } from "@/renderer/design/foundation/hooks/use-has-been-true";
import { RetryIcon } from "@/renderer/design/foundation/icons/icons";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import {
  ChatListActionsContext,
  ChatListContext,
  type ChatListState,
  useChatListPart,
} from "./chat-list-context";
import styles from "./chat-list-status.module.css";
import { showsThreads } from "./model/chat-list-entries";
import type { ChatListDensity } from "./model/chat-list-row";

type Props = Readonly<{
  density: ChatListDensity;
  /** The workspace's public chats will fill the list. */
  hasOtherRows?: boolean;
}>;

/** Says why the list has no rows. The rail has no room for sentences. */
export function ChatListStatus({ density, hasOtherRows = false }: Props) {
  const state = useChatListPart(ChatListContext);
  const { status } = state.list;
  const isRail = density === "orb";
  const emptyText = isRail ? undefined : emptyTextOf(state, hasOtherRows);
  // Fades in only what follows a loading seen here; a list that was ready at the first render
  // shows its text at once. The hook stands left of `&&` so that it runs on every render.
  const fadesIn = useHasBeenTrue(status === "loading") && status !== "loading";
  const content = contentOf(status, isRail, emptyText);

  // Without content there is no wrapper either. The key makes a new element for each status, so
  // what replaces the dots doesn't reuse theirs.
  return (
    content && (
      <div key={status} className={styles.status} data-fades-in={fadesIn || undefined}>
        {content}
      </div>
    )
  );
}

function emptyTextOf(state: ChatListState, hasOtherRows: boolean): string | undefined {
  // `entries` also holds the rows of a message search, so a label or a failed search is enough to
  // leave the text out.
  if (state.entries.length > 0 || state.pendingMatches.length > 0) return undefined;
  // Other rows make up for an empty list only while nothing is searched and the layout shows
  // threads.
  if (hasOtherRows && state.needle === "" && showsThreads(state.layout)) return undefined;
  // Goes by whether there are chats at all, not by the needle: a search among none still says that
  // there are none yet.
  return rendererCopy[state.hasThreads ? "threads.home.search.empty" : "threads.home.empty.title"];
}

function contentOf(status: ThreadListSnapshot["status"], isRail: boolean, emptyText: string | undefined) {
  if (status === "error") return <LoadFailure isRail={isRail} />;
  if (status !== "loading") return emptyText && <output>{emptyText}</output>;
  return (
    <output aria-label={rendererCopy["threads.home.loading"]}>
      <LoadingDots />
    </output>
  );
}

/**
 * Both forms use the same two texts; the rail's button carries the failure as its description.
 */
function LoadFailure({ isRail }: Readonly<{ isRail: boolean }>) {
  const { actions } = useChatListPart(ChatListActionsContext);
  const retry = useTrackAction()("retry", actions.retry);
  const failure = rendererCopy["threads.home.error.title"];
  const label = rendererCopy["common.action.retry"];
  return isRail ? (
    <IconButton
      label={label}
      aria-description={failure}
      variant="tint"
      size="large"
      tooltipSide="inline-end"
      onClick={retry}
    >
      <RetryIcon />
    </IconButton>
  ) : (
    <>
      <ValidationMessage>{failure}</ValidationMessage>
      <Button size="large" onClick={retry}>
        {label}
      </Button>
    </>
  );
}
