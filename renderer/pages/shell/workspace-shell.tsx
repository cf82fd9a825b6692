import { Outlet, useRouteContext } from "@tanstack/react-router";
import { type ComponentProps, useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { TooltipGroup } from "@/renderer/design/foundation/overlays/tooltip";
import { createCommandRegistry } from "@/renderer/design/foundation/shortcuts/command-registry";
import { CommandRegistryContext } from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import { CommandChordsContext } from "@/renderer/pages/window/commands/keymap";
import { MenuBarBridge } from "@/renderer/pages/window/commands/menu-bar-bridge";
import { useShellCommandHandlers } from "@/renderer/pages/window/commands/use-shell-command-handlers";
import { useWorkspaceKeymap } from "@/renderer/pages/window/commands/use-workspace-keymap";
import { WorkspaceScopeProvider } from "@/renderer/pages/window/scope/workspace-scope";
import { useOpenThreadId, useWorkspaceNavigation } from "@/renderer/pages/window/use-workspace-navigation";
import { AccountMenu } from "@/renderer/pages/workspaces/account-menu";
import { WorkspaceBanners } from "./banners/workspace-banners";
import { ShellDialogHost } from "./shell-dialog-host";
import { WorkspaceSidebar } from "./sidebar/workspace-sidebar";
import { useShellDialogs } from "./use-shell-dialogs";
import { useThreadSummary } from "./use-thread-summary";
import { WorkspaceFrame } from "./workspace-frame";
import { WorkspaceServices } from "./workspace-services";

export function WorkspaceRouteComponent() {
  const { session, preferences } = useRouteContext({ from: "/_account" });
  return (
    <WorkspaceScopeProvider session={session} view={preferences.workspaceView}>
      <WorkspaceShell />
    </WorkspaceScopeProvider>
  );
}

/** Puts the signed-in window together. It follows no chat itself, so a message renders none of this again. */
function WorkspaceShell() {
  const { session, sessionActions, preferences, host } = useRouteContext({ from: "/_account" });
  const { openThread } = useWorkspaceNavigation();
  const dialogs = useShellDialogs(sessionActions);
  const [commands] = useState(createCommandRegistry);
  const keymap = useWorkspaceKeymap({ session, shortcuts: preferences.shortcuts, commands });
  useShellCommandHandlers({ dialogs, keymap, commands });

  const account = (
    <AccountMenu
      session={session}
      onOpenThread={openThread}
      onOpenArchived={() => dialogs.openSettings("archived")}
      onSignOut={dialogs.askSignOut}
    />
  );
  return (
    <TooltipGroup>
      <TitledMenuBar session={session} menuBar={host.windows.menuBar} commands={commands} keymap={keymap} />
      <CommandChordsContext value={keymap}>
        <CommandRegistryContext value={commands}>
          <WorkspaceServices session={session} preferences={preferences} host={host}>
            <WorkspaceFrame
              preference={preferences.sidebar}
              sidebar={
                <WorkspaceSidebar session={session} preferences={preferences} host={host} account={account} />
              }
              banner={<WorkspaceBanners chat={session.chat} system={host.system} />}
              content={<Outlet />}
              overlays={<ShellDialogHost dialogs={dialogs} session={session} onOpenThread={openThread} />}
            />
          </WorkspaceServices>
        </CommandRegistryContext>
      </CommandChordsContext>
    </TooltipGroup>
  );
}

type TitledMenuBarProps = Omit<ComponentProps<typeof MenuBarBridge>, "title"> &
  Readonly<{ session: AccountSession }>;

/** The window takes the open thread's title. */
function TitledMenuBar({ session, ...bridge }: TitledMenuBarProps) {
  const title = useThreadSummary(session, useOpenThreadId())?.title ?? null;
  return <MenuBarBridge {...bridge} title={title} />;
}
