import { useLocation } from "@tanstack/react-router";
import { useCallScreenReport } from "@/renderer/calls/hooks/use-call-screen";
import type { ShellDialogs } from "@/renderer/pages/shell/use-shell-dialogs";
import { useOpenThreadId } from "@/renderer/pages/window-context/use-workspace-navigation";
import { useShellCalls } from "./shell-calls";

/** Lets the assistant know, during a call with it, what the person has before them. */
export function CallScreenReport({ dialogs }: Readonly<{ dialogs: ShellDialogs }>) {
  const { settings, vault, profileOpen, publicProfileOpen, newChat } = dialogs;
  const pageScreen = useLocation({ select: ({ pathname }) => PAGE_SCREENS[pathname] });
  const screen = useOpenThreadId() === undefined ? pageScreen : "chat";
  useCallScreenReport(useShellCalls().calls, screen, {
    newChat: newChat.open,
    profile: profileOpen || publicProfileOpen,
    vault: vault.open,
    settings: settings.open ? settings.section : undefined,
  });
  return null;
}

/** Other pages have no name that the assistant knows. */
const PAGE_SCREENS: Readonly<Record<string, string>> = { "/": "home", "/widgets": "widgets" };
