/*
 * Shows one Messages chat, chosen by the route's chat id and, when the search names one, a message
 * within it. The session's device is asked to load, and the inbox comes from the services that the
 * device's store then holds. What renders follows that progress: a loading mark, a title about
 * enabling or connecting, or the conversation itself.
 */
import { getRouteApi, useRouteContext } from "@tanstack/react-router";
import { useEffect } from "react";
import { createLogger } from "@/packages/log/logger";
import { TitleBlock } from "@/renderer/design/composites/dialogs/title-block";
import { CenterBox } from "@/renderer/design/composites/fields/center-box";
import { LoadingMark } from "@/renderer/design/foundation/brand/product-marks";
import { ChatIcon } from "@/renderer/design/foundation/icons/icons";
import { ChatHostCapabilities } from "@/renderer/pages/conversation/chat-host-capabilities";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useOptionalStore, useStorePart } from "@/renderer/platform/state/use-store";
import { MessagesConversation } from "./messages-conversation";

const log = createLogger("messages-inbox");

const route = getRouteApi("/_account/_application/_workspace/messages/$chatId");

export function MessagesRouteComponent() {
  const { session, preferences, host } = useRouteContext({ from: "/_account" });
  const { chatId } = route.useParams();
  const { message } = route.useSearch();
  const navigate = route.useNavigate();
  const { device } = session;
  const services = useOptionalStore(device);
  const inbox = services?.messagesInbox;
  // A missing inbox counts as off, so one title covers both cases.
  const status = useOptionalStore(inbox)?.status ?? "off";
  const sendKey = useStorePart(preferences.shortcuts, (shortcuts) => shortcuts.sendKey);
  useEffect(() => {
    // A start leaves them for later, but the person is here now.
    device?.load().catch((error: unknown) => log.warning("Could not load the Messages inbox", { error }));
  }, [device]);

  // Without a device there is nothing to wait for, so that case falls through to the title instead
  // of an endless loading mark.
  if (device && !services) {
    return (
      <CenterBox>
        <LoadingMark height={32} label={rendererCopy["chat.loading"]} delayed />
      </CenterBox>
    );
  }
  if (!inbox || status === "off" || status === "blocked") {
    return (
      <CenterBox>
        <TitleBlock icon={ChatIcon}>
          {rendererCopy[status === "blocked" ? "messages_inbox.connect" : "messages_inbox.enable"]}
        </TitleBlock>
      </CenterBox>
    );
  }
  // The key remounts the conversation for another chat id, so that local state doesn't carry over.
  // Both callbacks replace the history entry. Resolving an id keeps the search, while opening the
  // latest empties it and so drops the message.
  return (
    <ChatHostCapabilities staysHere>
      <MessagesConversation
        key={chatId}
        {...{ inbox, chatId, sendKey }}
        messageId={message}
        photos={host.media.photoLibrary}
        onResolved={(id) => navigate({ params: { chatId: id }, search: true, replace: true })}
        onOpenLatest={() => navigate({ search: {}, replace: true })}
      />
    </ChatHostCapabilities>
  );
}
