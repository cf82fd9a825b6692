/*
 * Assembles the signed-in window below the account route. The outer component provides the
 * workspace scope, and the shell inside it makes the dialogs' state, the command registry and the
 * keymap, then passes them to the menu bar, the contexts and the overlays. Sidebar, banner and
 * content are memoized elements, so a dialog's change of state, which renders the shell, leaves
 * them as they are. Whatever follows the open thread or waits for a frame is a component of its
 * own, which keeps its renders out of the shell.
 */
import { Outlet, useRouteContext, useRouter } from "@tanstack/react-router";
import { type ComponentProps, type ReactNode, useEffect, useMemo, useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { uncoverPage } from "@/renderer/design/foundation/overlays/page-covers";
import { TooltipGroup } from "@/renderer/design/foundation/overlays/tooltip";
import { createCommandRegistry } from "@/renderer/design/foundation/shortcuts/command-registry";
import { CommandRegistryContext } from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import type { NewChatOpening } from "@/renderer/pages/new-chat/dialog/new-chat-dialog";
import { NewConversationDialog } from "@/renderer/pages/new-chat/new-conversation-dialog";
import { CommandChordsContext } from "@/renderer/pages/window-context/commands/keymap";
import { MenuBarBridge } from "@/renderer/pages/window-context/commands/menu-bar-bridge";
import { useShellCommandHandlers } from "@/renderer/pages/window-context/commands/use-shell-command-handlers";
import { useWorkspaceKeymap } from "@/renderer/pages/window-context/commands/use-workspace-keymap";
import { HoldOpenPage } from "@/renderer/pages/window-context/hold-open-page";
import { WorkspaceScopeProvider } from "@/renderer/pages/window-context/scope/workspace-scope";
import type { SettingsSection } from "@/renderer/pages/window-context/settings-sections";
import {
  useOpenThreadId,
  useWorkspaceNavigation,
} from "@/renderer/pages/window-context/use-workspace-navigation";
import { WindowDialogsContext } from "@/renderer/pages/window-context/window-dialogs";
import { AccountMenu } from "@/renderer/pages/workspaces/account-menu";
import { nextPaint } from "@/renderer/platform/next-paint";
import { useThreadSummary } from "@/renderer/threads/use-thread-summary";
import { WorkspaceBanners } from "./banners/workspace-banners";
import { CallOverlays } from "./calls/call-overlays";
import { CallScreenLayout } from "./calls/call-screen-layout";
import { CallScreenReport } from "./calls/call-screen-report";
import { ShellCallsProvider } from "./calls/shell-calls";
import { CommandMenu } from "./command-menu/command-menu";
import { ShellDialogHost } from "./shell-dialog-host";
import { WorkspaceSidebar } from "./sidebar/workspace-sidebar";
import { useBackUncovers } from "./use-back-uncovers";
import { type ShellDialogs, useShellDialogs } from "./use-shell-dialogs";
import { WorkspaceFrame } from "./workspace-frame";
import { WorkspaceServices } from "./workspace-services";

/**
 * Stands apart from the shell because a hook finds a context only from below its provider.
 */
export function WorkspaceRouteComponent() {
  const { session, preferences, host } = useRouteContext({ from: "/_account" });
  const { notifyWorkspaceInvitation, clearWorkspaceInvitations } = host.system;
  return (
    <WorkspaceScopeProvider
      session={session}
      view={preferences.workspaceView}
      notify={notifyWorkspaceInvitation}
      clear={clearWorkspaceInvitations}
    >
      <WorkspaceShell />
    </WorkspaceScopeProvider>
  );
}

/** Puts the signed-in window together. It follows no chat itself, so a message renders none of this again. */
function WorkspaceShell() {
  const { session, sessionActions, preferences, host } = useRouteContext({ from: "/_account" });
  const { openThread, openWorkspace } = useWorkspaceNavigation();
  const router = useRouter();
  const dialogs = useShellDialogs(sessionActions);
  // One registry for as long as the shell is mounted. The menu bar, the command handlers, the
  // command menu and all that reads the context share it, so a second one would split the
  // commands.
  const [commands] = useState(createCommandRegistry);
  // With the settings open at "connectors", asking for "general" or "connectors" changes nothing.
  // With them open at "general", asking for "connectors" goes on and switches the section.
  const openSettings = useStableCallback((section: SettingsSection) => {
    const { open, section: shown } = dialogs.settings;
    // Any section is the settings to whoever asks for no special one.
    if (open && (section === "general" || section === shown)) return;
    // The opening is passed as a callback, which leaves it to `uncoverPage` when it runs.
    uncoverPage(() => dialogs.openSettings(section));
  });
  const keymap = useWorkspaceKeymap({
    ...{ session, commands, openSettings },
    focus: host.system.focusFilter,
    shortcuts: preferences.shortcuts,
  });
  useShellCommandHandlers({ dialogs, keymap, commands });
  useBackUncovers();

  // Does nothing if the dialog is already open with the same start. Another start replaces the one
  // shown.
  const openNewChat = useStableCallback((start: NewChatOpening["start"]) => {
    const { open, start: shown } = dialogs.newChat;
    if (open && start === shown) return;
    // Read at the moment of asking and not subscribed to, so the shell does not render when the
    // list changes. Asking for "people" with a ready list that has neither a direct chat nor a
    // group opens the dialog with `firstDm` set; any other start leaves it false.
    const isFirstChat = start === "people" && !hasChatWithPeople(session.chat.threads.getSnapshot());
    uncoverPage(() => {
      if (isFirstChat) dialogs.setNewChat({ open: true, firstDm: true, start });
      else dialogs.openNewChat(start);
    });
  });

  // Taken out because `dialogs` is a new object at each render. As a dependency it would undo the
  // memo below, while these two stay the same.
  const { forScreens, setProfileQrOpen } = dialogs;
  // A dialog that opens renders none of this again.
  const sidebar = useMemo(() => {
    const account = (
      <AccountMenu
        session={session}
        focus={host.system.focusFilter}
        sharing={host.sharing}
        newWorkspaceProgress={preferences.newWorkspaceProgress}
        onInvite={() => setProfileQrOpen(true)}
        onOpenProfile={forScreens.openProfile}
        onOpenVault={forScreens.openVault}
        onOpenConnectors={() => forScreens.openSettings("connectors")}
        onOpenSettings={() => forScreens.openSettings("general")}
        onOpenThread={openThread}
        onReviewWorkspace={openWorkspace}
        onLeaveWorkspace={() => router.navigate({ to: "/", replace: true })}
      />
    );
    return <WorkspaceSidebar {...{ session, preferences, host, account }} onNewChat={openNewChat} />;
  }, [
    session,
    preferences,
    host,
    forScreens,
    setProfileQrOpen,
    openThread,
    openWorkspace,
    openNewChat,
    router,
  ]);
  const banner = useMemo(
    () => (
      <WorkspaceBanners
        chat={session.chat}
        system={host.system}
        calls={session}
        unsavedForms={session.unsavedForms}
      />
    ),
    [session, host.system],
  );
  // The element stays the same when the route changes, yet the new page shows, as `Outlet` follows
  // the router by itself.
  const content = useMemo(
    () => (
      <HoldOpenPage>
        <CallScreenLayout session={session} media={host.media}>
          <AfterFirstFrame>
            <Outlet />
          </AfterFirstFrame>
        </CallScreenLayout>
      </HoldOpenPage>
    ),
    [session, host.media],
  );

  // The order of nesting counts: `WorkspaceServices` asks for the window's dialogs, so it stands
  // below their context, and the frame with its overlays stands below everything they may read.
  // The menu bar is outside these contexts and gets the commands and the keymap as props.
  return (
    <TooltipGroup>
      <TitledMenuBar session={session} menuBar={host.windows.menuBar} commands={commands} keymap={keymap} />
      <WindowDialogsContext value={forScreens}>
        <CommandChordsContext value={keymap}>
          <CommandRegistryContext value={commands}>
            <WorkspaceServices
              {...{ session, preferences, host }}
              openAgentConsent={dialogs.openAgentConsent}
            >
              <ShellCallsProvider session={session}>
                <NewConversations dialogs={dialogs}>
                  <WorkspaceFrame
                    preference={preferences.sidebar}
                    sidebar={sidebar}
                    banner={banner}
                    content={content}
                    overlays={
                      <>
                        <ShellDialogHost dialogs={dialogs} onOpenThread={openThread} />
                        <CommandMenu commands={commands} />
                        <CallOverlays session={session} host={host} />
                        <CallScreenReport dialogs={dialogs} />
                      </>
                    }
                  />
                </NewConversations>
              </ShellCallsProvider>
            </WorkspaceServices>
          </CommandRegistryContext>
        </CommandChordsContext>
      </WindowDialogsContext>
    </TooltipGroup>
  );
}

/** Lets the chats show first. A hidden window draws no frames. */
function AfterFirstFrame({ children }: Readonly<{ children: ReactNode }>) {
  // Only the first render looks at this. Once due, the children stay, even if the window is hidden
  // later.
  const [isDue, setDue] = useState(() => document.visibilityState === "hidden");
  // `void` makes the effect return undefined. A returned promise would be taken by React for a
  // cleanup function.
  useEffect(() => void nextPaint().then(() => setDue(true)), []);
  return isDue && children;
}

/** Whoever has none yet is led to their first one. Until the list is there nobody counts as new. */
function hasChatWithPeople({ status, threads }: ThreadListSnapshot): boolean {
  // While the list is still loading the answer is true, even with no threads in it. Once it is
  // ready, a single direct or group chat is enough, and an archived one counts too, as only the
  // kind is compared.
  return status !== "ready" || threads.some(({ kind }) => kind === "direct" || kind === "group");
}

/**
 * `open` and `opening` come from one state object, so the dialog still has the start it was opened
 * with while it closes.
 */
function NewConversations({ dialogs, children }: Readonly<{ dialogs: ShellDialogs; children: ReactNode }>) {
  const { session, host } = useRouteContext({ from: "/_account" });
  return (
    <NewConversationDialog
      session={session}
      region={host.system.region}
      sharing={host.sharing}
      open={dialogs.newChat.open}
      opening={dialogs.newChat}
      onOpenChange={dialogs.setNewChatOpen}
      threadOpener={useWorkspaceNavigation().threadOpener}
      settingsOpen={dialogs.settings.open}
    >
      {children}
    </NewConversationDialog>
  );
}

/**
 * Title and unsaved forms are left out because the component fills them in from the session.
 */
type TitledMenuBarProps = Omit<ComponentProps<typeof MenuBarBridge>, "title" | "unsavedForms"> &
  Readonly<{ session: AccountSession }>;

/** The window takes the open thread's title, and in a browser its tab. */
function TitledMenuBar({ session, ...bridge }: TitledMenuBarProps) {
  // Without a summary the menu bar gets null, and the document keeps the title it has.
  const title = useThreadSummary(session, useOpenThreadId())?.title ?? null;
  useEffect(() => {
    if (!title) return undefined;
    // React runs the cleanup before the next effect, so the title from before any thread is what
    // gets saved each time. From "Start", opening "Ann" and then "Bob" goes back to "Start" in
    // between, and leaving "Bob" ends at "Start" and not at "Ann".
    const before = document.title;
    document.title = title;
    return () => {
      document.title = before;
    };
  }, [title]);
  return <MenuBarBridge {...bridge} unsavedForms={session.unsavedForms} title={title} />;
}
