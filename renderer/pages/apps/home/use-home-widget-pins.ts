import { useMutation, useQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { homePinsMutation, homePinsQuery } from "@/renderer/apps/records/home-pins";
import type { Thread } from "@/renderer/chat/model/thread";
import type { PinnedApp } from "@/renderer/pages/apps/grid/widget-cells";
import { useThreadList } from "@/renderer/pages/chat-list/data/use-thread-list";
import { useStableRows } from "@/renderer/pages/chat-list/model/use-stable-rows";
import { useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import { type MessagePins, useMessagePins } from "@/renderer/transcript/pins/message-pins";

export type HomeWidgetPins = Readonly<{
  /** The scope's apps on Home. Nothing until Home has been read. */
  apps: readonly PinnedApp[] | undefined;
  /** The window's pins, of whose messages only the scope's are on Home. */
  messagePins: MessagePins | undefined;
  /** Rejects when the service refuses. */
  setOrder(order: readonly string[]): Promise<unknown>;
}>;

const NONE: readonly never[] = [];

/** What is on Home in the scope that the window shows. */
export function useHomeWidgetPins(session: AccountSession): HomeWidgetPins {
  const { homePins, queryClient, chat } = session;
  const { data: pins, isPending } = useQuery(homePinsQuery(homePins));
  const { mutateAsync } = useMutation(homePinsMutation(homePins, queryClient));
  const { threads } = useThreadList(chat.threads);
  const { shows, settled } = useWorkspaceScope();
  const messagePins = useMessagePins();

  // With the chats in it, the list changes with every message of any chat.
  const pinnedThreads = useStableRows(
    useMemo(() => {
      const ids = new Set(pins?.map((pin) => (pin.kind === "app" ? pin.app.threadId : pin.threadId)));
      return settled && ids.size > 0 ? threads.filter((thread) => ids.has(thread.id) && shows(thread)) : NONE;
    }, [pins, threads, settled, shows]),
  );

  return useMemo(() => {
    const threadById = new Map<string, Thread>(pinnedThreads.map((thread) => [thread.id, thread]));
    const apps = (pins ?? NONE).flatMap((pin) => {
      const thread = pin.kind === "app" && threadById.get(pin.app.threadId);
      return thread ? [{ thread, app: pin.app }] : [];
    });
    return {
      apps: isPending ? undefined : apps,
      messagePins: messagePins && {
        ...messagePins,
        remote: messagePins.remote.filter(({ threadId }) => threadById.has(threadId)),
      },
      setOrder: (order) => mutateAsync({ order }),
    };
  }, [pins, isPending, pinnedThreads, messagePins, mutateAsync]);
}
