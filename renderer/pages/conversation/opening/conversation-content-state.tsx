import { use, useEffect, useEffectEvent } from "react";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import type { ConversationSnapshot } from "@/renderer/chat/conversation/conversation-snapshot";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { Text } from "@/renderer/design/foundation/typography/text";
import { showsInSnapshot } from "@/renderer/pages/conversation/shows-in-snapshot";
import { useWorkspaceNavigation } from "@/renderer/pages/window-context/use-workspace-navigation";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { CompactMessagesContext } from "@/renderer/platform/settings/compact-messages-context";
import { rowSide } from "@/renderer/transcript/rows/transcript-row";
import styles from "./conversation-content-state.module.css";
import type { ConversationOpening } from "./use-conversation-opening";

export type ConversationContent =
  "transcript" | "loading" | "creation-failed" | "load-failed" | "history-failed";

export function contentOf(snapshot: ConversationSnapshot): ConversationContent {
  const { creation, history, status, messages, sends } = snapshot;
  const isWritten = sends.some(({ isHidden }) => !isHidden);
  if (creation) return creation === "failed" && !isWritten ? "creation-failed" : "transcript";
  if (history?.status === "failed") return "history-failed";
  if (history) return history.status === "open" ? "transcript" : "loading";
  // What is written meanwhile shows at once and stays, also in a chat whose past can't be read just now.
  if (messages.length > 0 || sends.some(({ isHidden }) => !isHidden)) return "transcript";
  if (status === "error") return "load-failed";
  return status === "loading" ? "loading" : "transcript";
}

type Props = Readonly<{
  content: Exclude<ConversationContent, "transcript">;
  conversation: Conversation;
  chat: Pick<ChatEngine, "threads" | "follow">;
  opening: ConversationOpening;
}>;

/** Stands in the transcript's place while there is none. */
export function ConversationContentState({ content, conversation, chat, opening }: Props) {
  const { threadId } = conversation;
  const { goBackIfOpen } = useWorkspaceNavigation();
  // Once the connection is back the engine reads the newest messages by itself, but no place that didn't open.
  const readHistoryAgain = useEffectEvent(() => content === "history-failed" && opening.retryHistory());
  useEffect(() => chat.follow([], readHistoryAgain), [chat]);

  switch (content) {
    case "loading":
      return <TranscriptSkeleton />;
    case "creation-failed":
      return (
        <Failure
          text={rendererCopy["threads.home.create_failed.title"]}
          onRetry={() => chat.threads.retryCreation(threadId)}
          wayOut={{ label: rendererCopy["common.action.cancel"], run: () => goBackIfOpen(threadId) }}
        />
      );
    case "load-failed":
      return (
        <Failure
          text={rendererCopy["common.error.generic.desc"]}
          onRetry={() => conversation.refresh().catch(showsInSnapshot)}
        />
      );
    case "history-failed":
      return (
        <Failure
          text={rendererCopy["chat.history.failed"]}
          onRetry={opening.retryHistory}
          wayOut={{ label: rendererCopy["chat.target_message.open_latest"], run: opening.openLatest }}
        />
      );
  }
}

type FailureProps = Readonly<{
  text: string;
  onRetry(): void;
  wayOut?: Readonly<{ label: string; run(): void }>;
}>;

function Failure({ text, onRetry, wayOut }: FailureProps) {
  return (
    <div className={styles.failure}>
      <Text role="alert">{text}</Text>
      <Button size="large" onClick={onRetry}>
        {rendererCopy["common.action.retry"]}
      </Button>
      {wayOut && (
        <Button size="large" variant="tertiary" onClick={wayOut.run}>
          {wayOut.label}
        </Button>
      )}
    </div>
  );
}

/** Widths are in twelfths of the transcript's. */
const SKELETON_BUBBLES = [
  { id: "a", sender: "other", width: 7, lines: 2 },
  { id: "b", sender: "own", width: 4, lines: 1 },
  { id: "c", sender: "other", width: 8, lines: 3 },
  { id: "d", sender: "other", width: 5, lines: 1 },
  { id: "e", sender: "own", width: 6, lines: 2 },
  { id: "f", sender: "other", width: 6, lines: 1 },
] as const;

function TranscriptSkeleton() {
  const compact = use(CompactMessagesContext);
  return (
    <output className={styles.skeleton} aria-busy="true" aria-label={rendererCopy["chat.loading"]}>
      {SKELETON_BUBBLES.map(({ id, sender, width, lines }) => (
        <span
          key={id}
          className={styles.bubble}
          data-side={rowSide(sender, compact)}
          style={{ inlineSize: `${(100 * width) / 12}%`, blockSize: 24 + 20 * lines }}
        />
      ))}
    </output>
  );
}
