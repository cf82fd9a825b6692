/*
 * Draws the conversation of the chat named in the address, or a notice where the inbox can't be
 * used. The route component waits for the session's device piece and hands its inbox to the inner
 * page, which chooses between notice and conversation by the inbox's status. The chat id and the
 * message id come from the address and go down as props. The conversation's callbacks change that
 * address, and the new values come back through the same route hooks.
 */
import { getRouteApi, useRouteContext } from "@tanstack/react-router";
import { useMemo } from "react";
import { TitleBlock } from "@/renderer/design/composites/dialogs/title-block";
import { CenterBox } from "@/renderer/design/composites/fields/center-box";
import { LoadingMark } from "@/renderer/design/foundation/brand/product-marks";
import { ChatIcon } from "@/renderer/design/foundation/icons/icons";
import { FailurePlaceContext } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { PieceOnDemand } from "@/renderer/design/foundation/on-demand/piece-on-demand";
import type { MessagesInbox } from "@/renderer/messages-inbox/messages-inbox";
import { ChatHostCapabilities } from "@/renderer/pages/conversation/chat-host-capabilities";
import { useWorkspaceNavigation } from "@/renderer/pages/window-context/use-workspace-navigation";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useOptionalStore, useStorePart } from "@/renderer/platform/state/use-store";
import { messagesRowId } from "@/renderer/threads/messages-row-id";
import { MessagesConversation } from "./messages-conversation";
import { useMessagesCommands } from "./use-messages-commands";

const route = getRouteApi("/_account/_application/_workspace/messages/$chatId");

/** The inbox loads once the page rests, or for the person who is here before that. */
export function MessagesRouteComponent() {
  const { device } = useRouteContext({ from: "/_account" }).session;
  // Without a device there is no piece to wait for, so the page is drawn at once and ends at the
  // enable notice.
  if (!device) return <MessagesPage inbox={undefined} />;
  const loading = <LoadingMark height={32} label={rendererCopy["chat.loading"]} delayed />;
  return (
    <PieceOnDemand piece={device} fallback={<CenterBox>{loading}</CenterBox>}>
      {({ messagesInbox }) => <MessagesPage inbox={messagesInbox} />}
    </PieceOnDemand>
  );
}

function MessagesPage({ inbox }: Readonly<{ inbox: MessagesInbox | undefined }>) {
  const { preferences, host, session } = useRouteContext({ from: "/_account" });
  const { chatId } = route.useParams();
  const { message } = route.useSearch();
  const navigate = route.useNavigate();
  const status = useOptionalStore(inbox)?.status ?? "off";
  const { leaveIfOpen, openThread } = useWorkspaceNavigation();
  // This stands above the early return because hooks must run in the same order on each render, so
  // it has to take an undefined inbox too.
  useMessagesCommands(inbox, chatId, leaveIfOpen);
  // Memoized so that the context value stays the same object between renders. A new one each time
  // would render again whatever reads the context.
  const place = useMemo(() => ({ open: () => openThread(messagesRowId(chatId)) }), [openThread, chatId]);
  const sendKey = useStorePart(preferences.shortcuts, (shortcuts) => shortcuts.sendKey);

  if (!inbox || status === "off" || status === "blocked") {
    return (
      <CenterBox>
        <TitleBlock icon={ChatIcon}>
          {rendererCopy[status === "blocked" ? "messages_inbox.connect" : "messages_inbox.enable"]}
        </TitleBlock>
      </CenterBox>
    );
  }
  // The key mounts a new conversation for another chat id, so local state doesn't carry over.
  // Resolving an id keeps the search and with it the message; opening the latest clears it. Both
  // replace the history entry, so Back doesn't lead to the former address.
  return (
    <ChatHostCapabilities staysHere>
      <FailurePlaceContext value={place}>
        <MessagesConversation
          key={chatId}
          {...{ inbox, chatId, sendKey }}
          messageId={message}
          photos={host.media.photoLibrary}
          draftParts={session.chat.unfinished}
          onResolved={(id) => navigate({ params: { chatId: id }, search: true, replace: true })}
          onOpenLatest={() => navigate({ search: {}, replace: true })}
        />
      </FailurePlaceContext>
    </ChatHostCapabilities>
  );
}
