import { type ReactNode, useCallback, useState } from "react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import type { Thread } from "@/renderer/chat/model/thread";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import { onDemand } from "@/renderer/platform/on-demand";
import {
  DocumentOpenerContext,
  DocumentRequestContext,
} from "@/renderer/transcript/documents/document-contexts";
import {
  MessagePinsProvider,
  PinnedThreadContext,
  useMessagePins,
} from "@/renderer/transcript/pins/message-pins";
import { useRequestedFile } from "./use-requested-file";

const filePage = onDemand(() => import("./file-page"));

type Props = Readonly<{
  conversation: Conversation;
  thread: Thread | undefined;
  composes: boolean;
  children: ReactNode;
}>;

/** Whatever shows a file of this conversation opens it here, as a page beside the chat, and can pin it. */
export function DocumentsProvider({ conversation, thread, composes, children }: Props) {
  const pins = useMessagePins();
  const [file, setFile] = useState<MessageAttachment>();
  const [isOpen, setOpen] = useState(false);
  const open = useCallback((opened: MessageAttachment) => {
    setFile(opened);
    setOpen(true);
  }, []);
  const close = () => setOpen(false);
  useRequestedFile(pins, conversation, open);
  const loaded = useOpenedOnDemand(filePage, isOpen, close);
  return (
    <MessagePinsProvider value={composes ? pins : undefined}>
      <PinnedThreadContext value={conversation.threadId}>
        <DocumentOpenerContext value={open}>
          <DocumentRequestContext value={conversation.document}>
            {/*
             * It stays when it closes, so that it can leave in its own time. It stands before the side panel, so that it can
             * put a filled form aside before that leaves the document.
             */}
            {loaded && file && (
              <loaded.FilePage
                key={file.id}
                {...{ file, conversation }}
                pins={thread?.pinnedMessages}
                open={isOpen}
                onBack={close}
              />
            )}
            {children}
          </DocumentRequestContext>
        </DocumentOpenerContext>
      </PinnedThreadContext>
    </MessagePinsProvider>
  );
}
