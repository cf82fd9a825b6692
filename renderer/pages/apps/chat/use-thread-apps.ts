import { useEffect, useMemo, useRef, useState, useSyncExternalStore } from "react";
import { createLogger } from "@/packages/log/logger";
import type { AccountSession } from "@/renderer/account/account-session";
import { type LiveApps, liveAppsOf } from "@/renderer/apps/frame/live-apps";
import { type OpenApp, useOpenApp } from "@/renderer/apps/panel/use-open-app";
import { usePreparedApps } from "@/renderer/apps/panel/use-prepared-apps";
import type { AppCreation, AppTile } from "@/renderer/apps/records/app-record";
import { mergeOrder } from "@/renderer/apps/records/merge-order";
import { orderAppTiles } from "@/renderer/apps/records/order-app-tiles";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import type { PageContext } from "@/renderer/chat/model/draft";
import type { Thread } from "@/renderer/chat/model/thread";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import type { HostContext } from "@/renderer/platform/host/host";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Preferences } from "@/renderer/platform/settings/preferences";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { appCreationsIn } from "./app-creations";

const log = createLogger("widgets");

/** The open chat whose apps these are. */
export type AppsChat = Readonly<{
  session: AccountSession;
  preferences: Preferences;
  host: HostContext;
  conversation: Conversation;
  /** Absent until the list has it. */
  thread: Thread | undefined;
  /** The app that the address asks for. */
  requestedApp: Readonly<{ appId?: string; onTaken(): void }>;
  call: Readonly<{ onViewChange: ((view: Readonly<{ pageContext?: PageContext }>) => void) | undefined }>;
}>;

export type ThreadApps = Readonly<{
  tiles: readonly AppTile[];
  /** Whether anything stands beside the conversation all the time, be it a pinned message or an app. */
  showsRail: boolean;
  movingIds: ReadonlySet<string>;
  openApp: OpenApp;
  live: LiveApps | undefined;
  /** Takes the tiles in their new order. */
  reorder(ids: readonly string[]): void;
  onVisibleChange(ids: readonly string[]): void;
  /** What the person has in view, for the message that they send. */
  pageContext(): PageContext | undefined;
}>;

/** Runs a thread's apps for one visit to it. What draws them loads with the first tile. */
export function useThreadApps(chat: AppsChat, runsApps: boolean, onRequestedOpened: () => void): ThreadApps {
  const { session, host, conversation, thread, preferences, requestedApp, call } = chat;
  const { threadId } = conversation;
  const { apps } = session;
  const { appWindows, appViews } = host.windows;

  const snapshot = useSyncExternalStore(apps.subscribe, () => apps.getSnapshot(threadId));
  useEffect(() => (runsApps ? apps.follow(threadId) : undefined), [apps, threadId, runsApps]);

  // As text, since the messages change with every streamed word.
  const creations = useStorePart(conversation, ({ messages }) => JSON.stringify(appCreationsIn(messages)));
  const { order, reorder } = useTileOrder(chat);
  const tiles = useMemo(
    () =>
      runsApps
        ? orderAppTiles({
            apps: snapshot.apps,
            rowAppIds: thread?.appIds ?? [],
            departedIds: snapshot.departedIds,
            creations: JSON.parse(creations) as AppCreation[],
            appOrder: order,
          })
        : [],
    [runsApps, snapshot, thread?.appIds, creations, order],
  );

  const openApp = useOpenApp({
    items: tiles,
    apps: snapshot.apps,
    ...useLastOpenWidget(preferences.openWidgets, threadId),
    requestedId: requestedApp.appId,
    onRequestedTaken() {
      onRequestedOpened();
      requestedApp.onTaken();
    },
    onPopOut: appWindows && (({ id }) => appWindows.open({ threadId, appId: id })),
  });

  const visibleIds = useRef<readonly string[]>([]);
  const live = useMemo(() => liveAppsOf(appViews, apps), [appViews, apps]);
  const pageContext = useStableCallback((): PageContext | undefined =>
    tiles.length > 0
      ? {
          openAppId: openApp.openAppId,
          visibleAppIds: tiles.flatMap(({ kind, id }) =>
            kind !== "creating" && visibleIds.current.includes(id) ? id : [],
          ),
        }
      : undefined,
  );
  const tellView = useViewReport(call.onViewChange, pageContext);
  return {
    tiles,
    showsRail: runsApps && tiles.length + (thread?.pinnedMessages?.length ?? 0) > 0,
    movingIds: snapshot.movingIds,
    openApp,
    live: usePreparedApps(live, tiles.length > 0),
    reorder: useStableCallback((ids) => reorder(tiles, ids)),
    onVisibleChange: useStableCallback((ids) => {
      visibleIds.current = ids;
      tellView();
    }),
    pageContext,
  };
}

/** Keeps a call with the assistant told of the apps in view. Gives what tells it at once. */
function useViewReport(
  onViewChange: AppsChat["call"]["onViewChange"],
  pageContext: () => PageContext | undefined,
): () => void {
  const told = useRef<string>(undefined);
  const tell = useStableCallback(() => {
    const context = pageContext();
    const text = JSON.stringify(context);
    if (!onViewChange || text === told.current) return;
    told.current = text;
    onViewChange({ pageContext: context });
  });
  // Whoever listens only now knows nothing yet.
  // biome-ignore lint/correctness/useExhaustiveDependencies: for each listener
  useEffect(() => {
    told.current = undefined;
  }, [onViewChange]);
  useEffect(tell);
  return tell;
}

/** The app that was open when the person last left the thread. */
function useLastOpenWidget(openWidgets: Preferences["openWidgets"], threadId: string) {
  const lastOpenId = useStorePart(openWidgets, (open) => open[threadId]);
  return {
    lastOpenId,
    onOpenChange(appId: string | undefined) {
      const { [threadId]: _, ...others } = openWidgets.getSnapshot();
      openWidgets.set(appId === undefined ? others : { ...others, [threadId]: appId });
    },
  };
}

/** An order that the person has just made counts until it is saved. */
function useTileOrder({ session, conversation, thread }: AppsChat) {
  const toasts = useToast();
  const [pending, setPending] = useState<readonly string[]>();
  const latest = useRef<readonly string[]>(undefined);
  const order = pending ?? thread?.appOrder;

  async function reorder(tiles: readonly AppTile[], ids: readonly string[]): Promise<void> {
    const shown = tiles.filter(({ kind }) => kind !== "creating").map(({ id }) => id);
    const all = [...new Set([...(thread?.widgetIds ?? []), ...shown])];
    const next = mergeOrder(mergeOrder(all, order ?? []), ids);
    latest.current = next;
    setPending(next);
    try {
      await session.chat.threads.setAppOrder(conversation.threadId, next);
    } catch (error) {
      log.warning("Could not save the widget order", { error });
      if (latest.current === next)
        toasts.show({ message: rendererCopy["widget.reorder.failed"], failed: true });
    } finally {
      setPending((now) => (now === next ? undefined : now));
    }
  }
  return { order, reorder };
}
