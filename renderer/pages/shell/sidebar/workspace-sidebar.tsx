/*
 * Puts the sidebar together: hooks gather data and behaviour, and the tree hands them to the
 * header, the chat list and the bottom. Their order follows the data. The search yields the list,
 * the list feeds the folders, the folders shape the layout, and the shortcuts are worked out from
 * list, layout and held places together. The search field's ref is shared by the header, the
 * search keys, the suggestions and the list, which all meet at that one input.
 */
import { type ReactNode, useMemo, useRef } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { isListSettled } from "@/renderer/chat/threads/list-reader";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { Sidebar } from "@/renderer/design/composites/layout/sidebar";
import { useSidebarMode } from "@/renderer/design/composites/layout/use-sidebar";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { useOnDemand } from "@/renderer/design/foundation/on-demand/use-on-demand";
import { HomeWidgets } from "@/renderer/pages/apps/home/home-widgets";
import { ChatList } from "@/renderer/pages/chat-list/chat-list";
import { useMessagesSection } from "@/renderer/pages/chat-list/data/use-messages-section";
import { useWorkspacePublicChats } from "@/renderer/pages/chat-list/data/use-workspace-public-chats";
import { useHeldPlaces } from "@/renderer/pages/chat-list/model/use-held-places";
import { PublicThreadLink, ThreadLink } from "@/renderer/pages/chat-list/thread-links";
import type { NewChatOpening } from "@/renderer/pages/new-chat/dialog/new-chat-dialog";
import { useShellCalls } from "@/renderer/pages/shell/calls/shell-calls";
import { useChatFolders } from "@/renderer/pages/shell/folders/use-chat-folders";
import { usePresenceWatch } from "@/renderer/pages/shell/use-presence-watch";
import { putDroppedFiles } from "@/renderer/pages/window-context/panes/dropped-files";
import { useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import {
  useOpenRowId,
  useWorkspaceNavigation,
} from "@/renderer/pages/window-context/use-workspace-navigation";
import { arrangeByIds } from "@/renderer/platform/account/arrange-by-ids";
import type { HostContext } from "@/renderer/platform/host/host";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { onDemand } from "@/renderer/platform/on-demand";
import { toggleCollapsedSection } from "@/renderer/platform/settings/chat-list-layout";
import type { Preferences } from "@/renderer/platform/settings/preferences";
import { useStore } from "@/renderer/platform/state/use-store";
import { FocusKeeper } from "./focus-keeper";
import { NewCallMenu } from "./new-call-menu";
import { PageToggles } from "./page-toggles";
import { SidebarHeader } from "./sidebar-header";
import { SidebarSuggestions } from "./sidebar-suggestions";
import { useChatListLayout } from "./use-chat-list-layout";
import { useChatNavigationCommands } from "./use-chat-navigation-commands";
import { useSearchKeys } from "./use-search-keys";
import { useSidebarSearch } from "./use-sidebar-search";
import { useThreadSafetyActions } from "./use-thread-safety-actions";
import styles from "./workspace-sidebar.module.css";

/**
 * Asked for once a call is joined, so the bar may still be missing for a moment after that.
 */
const callBar = onDemand(() => import("@/renderer/pages/shell/calls/call-bar-slot"));

type Props = Readonly<{
  session: AccountSession;
  preferences: Preferences;
  host: HostContext;
  /**
   * Shown in the footer in both modes, unlike the page toggles and the call menu beside it, which
   * need the expanded sidebar.
   */
  account: ReactNode;
  /** The same function for the window's life. */
  onNewChat(start: NewChatOpening["start"]): void;
}>;

/** Renders again with every event of the chat list, at most once a frame. */
export function WorkspaceSidebar({ session, preferences, host, account, onNewChat }: Props) {
  const { threads, prepare } = session.chat;
  const isExpanded = useSidebarMode() === "expanded";
  const isCompact = useStore(preferences.compactThreadList);
  const expandedDensity = isCompact ? "compact" : "full";
  // The compact preference matters only while the sidebar is expanded; collapsed, the rows are
  // orbs whatever it says.
  const density = isExpanded ? expandedDensity : "orb";

  // The header attaches this button, and FocusKeeper gets it as its fallback.
  const toggle = useRef<HTMLButtonElement>(null);
  // Null until the header has mounted its input, so those who use it must allow for that.
  const searchField = useRef<HTMLInputElement>(null);
  const openThreadId = useOpenRowId();
  const { openThread, leaveIfOpen } = useWorkspaceNavigation();
  const toasts = useToast();
  // Gives two texts: query is what the field holds, and activeQuery is what is searched for, which
  // is empty while the sidebar is collapsed. With "theo" typed and the sidebar then collapsed,
  // query stays "theo" and the list is unfiltered by it.
  const search = useSidebarSearch(session, host.system.focusFilter, isExpanded);
  const { list } = search;
  const { isPersonal } = useWorkspaceScope();
  // Messages has a section only in the personal scope and while no focus filter applies. The
  // result may be undefined, which the code below allows for.
  const messages = useMessagesSection(session, search.activeQuery, isPersonal && !search.isFocused);
  // An Enter without a result is kept only while isSearching is true. That covers the list and
  // both message searches: with the list settled and one message search still loading, more may be
  // found, so Enter waits.
  const searchKeys = useSearchKeys({
    field: searchField,
    query: search.query,
    isSearching:
      !isListSettled(list) || [search.messageSearch?.status, messages?.search?.status].includes("loading"),
    openThreadId,
  });
  const folders = useChatFolders(session, list.threads);
  // Needs the folders from the line above, which may be undefined. The layout it returns is the
  // one to draw, and changeLayout expects a whole layout, not a part of one.
  const { layout, changeLayout } = useChatListLayout(
    preferences.chatListLayout,
    !isPersonal,
    folders.folders,
  );
  // One value for both the commands and the list. If they held different places, the next chat by
  // key would not be the next one on the screen.
  const heldPlaces = useHeldPlaces(list.threads, messages?.chats);
  // Threads, messages, layout and held places are the very ones that ChatList.Provider gets, so
  // that a step or a digit lands on the row as drawn. The chords are passed on to be shown only
  // where the window owns the digits and nothing is searched for.
  const digitChords = useChatNavigationCommands({
    threads: list.threads,
    messages: messages?.chats,
    layout,
    heldPlaces,
    openThreadId,
    openThread,
    prepare,
    onNewChat,
  });
  // leaveIfOpen runs after a group is left here and after a chat is archived in the list, so that
  // the window doesn't stay on a chat that has gone.
  const safety = useThreadSafetyActions(session, leaveIfOpen);
  usePresenceWatch(session, list, openThreadId);

  // The calls' list holds props for ChatList.Provider and is spread into it; it is renamed because
  // list already means the chats.
  const { groupCalls, joinedThreadId, list: listedCalls } = useShellCalls();
  const loadedBar = useOnDemand(callBar, joinedThreadId !== undefined);
  const chats = useWorkspacePublicChats(session);
  // Keeps one object for as long as chats is the same, since this component renders so often that
  // a fresh one would be a changed prop each time.
  const publicChats = useMemo(() => ({ chats, Link: PublicThreadLink }), [chats]);

  // The provider wraps the body alone, so the header and the bottom get what they need as props.
  // The home widgets are hidden, not unmounted, while the field has text, and unmounted when the
  // sidebar collapses. The dialogs of folders and safety stand outside the list, so a row that
  // vanishes doesn't take an open dialog with it.
  return (
    <Sidebar.Frame>
      <FocusKeeper fallback={toggle} />
      <SidebarHeader
        query={search.query}
        onQueryChange={search.setQuery}
        onSearchFocus={searchKeys.onFocus}
        onSearchKey={searchKeys.onKeyDown}
        layout={layout}
        onLayoutChange={changeLayout}
        onManageFolders={folders.manage}
        popUpMenu={host.windows.menuBar?.popUp}
        onNewChat={onNewChat}
        toggleRef={toggle}
        searchRef={searchField}
      />
      {isExpanded && (
        <HomeWidgets
          session={session}
          appViews={host.windows.appViews}
          isHidden={search.query.trim() !== ""}
        />
      )}
      <ChatList.Provider
        list={list}
        store={threads}
        query={search.activeQuery}
        messageSearch={search.messageSearch}
        messages={messages}
        participants={search.participants}
        invitations={search.invitations}
        currentUserId={session.account.profileId}
        openThreadId={openThreadId}
        {...listedCalls}
        shortcuts={host.windows.ownsDigitChords && search.activeQuery === "" ? digitChords : undefined}
        layout={layout}
        heldPlaces={heldPlaces}
        Link={ThreadLink}
        threadFolderMenu={folders.threadMenu}
        onRowVisible={search.onRowVisible}
        onRetry={threads.refreshQuietly}
        onPrepare={prepare}
        onOpenInvitation={openThread}
        onDropFiles={(threadId, files) => {
          // The files are put under the thread's id before the chat opens. If they are refused, a
          // notice says so and the chat opens all the same.
          if (!putDroppedFiles(session.chat.unfinished, threadId, files))
            toasts.show({ message: rendererCopy["chat.attach.too_large"], failed: true });
          openThread(threadId);
        }}
        onMarkRead={threads.markRead}
        onMarkUnread={threads.markUnread}
        onChangePreferences={threads.setPreferences}
        onArchived={leaveIfOpen}
        onBlock={safety.block}
        onReportGroup={safety.reportGroup}
        onReorderPins={(ids) => {
          // A scope or a filter may hide some of them.
          const pinned = threads.getSnapshot().threads.filter(({ isPinned }) => isPinned);
          // The ids are those of the pins in view. The order is therefore worked out over all
          // pinned threads in the store's snapshot, as saving the ids alone would leave the hidden
          // pins out of it.
          return threads.setPinOrder(arrangeByIds(pinned, ids).map(({ id }) => id));
        }}
        onReorderFolders={folders.reorder}
        onToggleSection={(section) => changeLayout(toggleCollapsedSection(layout, section))}
      >
        <Sidebar.Body>
          <Reveal open={search.isFocused && isExpanded}>
            <p className={styles.focusNotice}>{rendererCopy["threads.home.focus_filter"]}</p>
          </Reveal>
          <ChatList.Status density={density} hasOtherRows={chats.length > 0} />
          <ChatList.MessagesStatus density={density} />
          <ChatList.Pending density={density} />
          <SidebarSuggestions
            session={session}
            preferences={preferences}
            density={density}
            search={searchField}
          />
          <ChatList.Items
            density={density}
            // Enter opens the first chat, and that may be one of the person's own whose name is yet to come.
            publicChats={search.lacksNames ? undefined : publicChats}
            onLeaveUp={() => searchField.current?.focus()}
          />
        </Sidebar.Body>
      </ChatList.Provider>
      <Sidebar.Bottom>
        {loadedBar && groupCalls && (
          <div className={styles.call}>
            <loadedBar.CallBarSlot session={session} groupCalls={groupCalls} compact={!isExpanded} />
          </div>
        )}
        <div className={styles.footer}>
          {account}
          {isExpanded && (
            <>
              <PageToggles hasMenuBar={host.windows.menuBar !== undefined} />
              <NewCallMenu />
            </>
          )}
        </div>
      </Sidebar.Bottom>
      <Sidebar.Handle />
      {folders.dialogs}
      {safety.dialogs}
    </Sidebar.Frame>
  );
}
