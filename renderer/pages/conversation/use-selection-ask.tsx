import type { SendEnd } from "@/renderer/chat/conversation/composing";
import { EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import { assistantAnswersEveryMessage } from "@/renderer/chat/model/thread";
import { findMainAgentThread } from "@/renderer/chat/model/thread-order";
import type { ComposerModel } from "@/renderer/composer/composer-model";
import { VeskMark } from "@/renderer/design/foundation/brand/product-marks";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { useWorkspaceScope, workspaceIdOf } from "@/renderer/pages/window-context/scope/workspace-scope";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { AskMode } from "@/renderer/transcript/selection/selection-ask";
import type { ConversationParts } from "./conversation-parts";
import type { ConversationAccess } from "./membership/conversation-access";

/** A question about a selected text is asked here where the assistant answers everything, else in its own chat. */
export function useSelectionAsk(
  { session, thread }: ConversationParts,
  { takesSends }: ConversationAccess,
  { actions }: ComposerModel,
): AskMode | undefined {
  const toasts = useToast();
  const { scopeOf } = useWorkspaceScope();
  if (!thread || thread.kind === "unknown" || !takesSends) return undefined;
  if (assistantAnswersEveryMessage(thread)) return { kind: "quote", quote: actions.quote };
  // A guest has no assistant in the thread's workspace.
  const workspaceId = workspaceIdOf(scopeOf(thread));
  return {
    kind: "send",
    async send(text) {
      const { threads, conversation } = session.chat;
      const assistant = findMainAgentThread(threads.getSnapshot().threads, workspaceId);
      if (!assistant) throw new Error("Vesk's chat is not listed");
      const tellOfArrival = ({ state }: SendEnd) => {
        if (state !== "delivered") return;
        toasts.show({
          message: rendererCopy["chat.message.selection.sent"],
          icon: <VeskMark height={14} />,
        });
      };
      await conversation(assistant.id).send(
        { ...EMPTY_DRAFT, text },
        { keepsDraft: true, onEnd: tellOfArrival },
      );
    },
  };
}
