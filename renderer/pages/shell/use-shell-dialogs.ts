/*
 * Keeps the state of the window's dialogs in one place and hands it out in two forms. `forScreens`
 * has nothing but openers and keeps its identity from render to render, so it suits a context,
 * while the values and setters around it serve whoever draws the dialogs. Signing out goes through
 * a question, whose dialog is returned to be drawn with the others.
 */
import { useCallback, useMemo, useState } from "react";
import type { AgentConnectRequest } from "@/renderer/pages/coding-agents/agent-records";
import type { NewChatOpening } from "@/renderer/pages/new-chat/dialog/new-chat-dialog";
import { useSignOutConfirmation } from "@/renderer/pages/session/use-sign-out-confirmation";
import type { SettingsSection } from "@/renderer/pages/window-context/settings-sections";
import type { WindowDialogs } from "@/renderer/pages/window-context/window-dialogs";
import type { SessionActions } from "@/renderer/platform/session/session-manager";

/**
 * Taken from what the hook returns, so a field added there reaches whoever gets the dialogs as a
 * prop.
 */
export type ShellDialogs = Readonly<ReturnType<typeof useShellDialogs>>;

/** What is open of the dialogs that any part of the window may open. */
export function useShellDialogs({ unsentWork, signOut }: SessionActions) {
  const [settings, setSettings] = useState<Readonly<{ open: boolean; section: SettingsSection }>>({
    open: false,
    section: "general",
  });
  const [vault, setVault] = useState<Readonly<{ open: boolean; handle?: string }>>({ open: false });
  const [profileOpen, setProfileOpen] = useState(false);
  const [publicProfileOpen, setPublicProfileOpen] = useState(false);
  const [profileQrOpen, setProfileQrOpen] = useState(false);
  const [invitesOpen, setInvitesOpen] = useState(false);
  const [agentConsent, openAgentConsent] = useState<AgentConnectRequest>();
  // Closing { firstDm: true, start: "people" } through `setNewChatOpen` changes only `open`.
  // Opening it again the same way keeps "people" but sets `firstDm` to false.
  const [newChat, setNewChat] = useState<NewChatOpening & Readonly<{ open: boolean }>>({
    open: false,
    firstDm: false,
    start: "vesk",
  });
  const { ask, dialog } = useSignOutConfirmation(unsentWork, () => signOut({ deleteUnsentWork: true }));
  // Needs no dependencies, as it calls only state setters, which React keeps the same.
  const forScreens = useMemo<WindowDialogs>(
    () => ({
      openSettings: (section) => setSettings({ open: true, section }),
      openProfile: () => setProfileOpen(true),
      // Replaces the whole object, so the handle of a wallet item opened earlier is gone.
      openVault: () => setVault({ open: true }),
      openWalletItem: (handle) => setVault({ open: true, handle }),
      openPublicPersona: () => setPublicProfileOpen(true),
      openInvites: () => setInvitesOpen(true),
    }),
    [],
  );
  return {
    forScreens,
    settings,
    setSettings,
    openSettings: forScreens.openSettings,
    vault,
    setVault,
    profileOpen,
    setProfileOpen,
    publicProfileOpen,
    setPublicProfileOpen,
    profileQrOpen,
    setProfileQrOpen,
    invitesOpen,
    setInvitesOpen,
    /** The coding agent that asks to connect. */
    agentConsent,
    openAgentConsent,
    closeAgentConsent: () => openAgentConsent(undefined),
    newChat,
    setNewChat,
    /** What closes stays what it was until it opens again. */
    setNewChatOpen: useCallback(
      (open: boolean) => setNewChat((last) => ({ ...last, open, firstDm: last.firstDm && !open })),
      [],
    ),
    openNewChat: useCallback(
      (start: NewChatOpening["start"]) => setNewChat({ open: true, firstDm: false, start }),
      [],
    ),
    askSignOut: () => void ask(),
    signOutQuestion: dialog,
  };
}
