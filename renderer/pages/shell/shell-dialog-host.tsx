/*
 * Mounts the shell's dialogs and ties each to the open state kept in `dialogs`; it holds no state
 * of its own, and changes go back through the setters there. Most dialogs live in modules loaded
 * on demand: `useOpenedDialog` takes the module, the open flag and its setter, and the dialog is
 * rendered once the hook returns something. The QR sheet and the sign-out question are imported
 * directly and rendered at all times, open or closed.
 */
import { useRouteContext } from "@tanstack/react-router";
import { ProfileQrSheet } from "@/renderer/pages/new-chat/qr/profile-qr-sheet";
import { SignOutDialog } from "@/renderer/pages/session/sign-out-dialog";
import { useOpenedDialog } from "@/renderer/pages/window-context/use-opened-dialog";
import { useOpenThreadId } from "@/renderer/pages/window-context/use-workspace-navigation";
import { onDemand } from "@/renderer/platform/on-demand";
import { useStore } from "@/renderer/platform/state/use-store";

import type { ShellDialogs } from "./use-shell-dialogs";

/**
 * One module for each dialog, so that opening one doesn't fetch the code of the others.
 */
const agentConsentHost = onDemand(() => import("@/renderer/pages/coding-agents/consent/agent-consent-host"));
const invitesSheet = onDemand(() => import("@/renderer/pages/own-profile/account-invites-sheet"));
const personaDialog = onDemand(() => import("@/renderer/pages/own-profile/public-persona-dialog"));
const profileDialog = onDemand(() => import("@/renderer/pages/own-profile/profile-dialog"));
const settingsDialog = onDemand(() => import("@/renderer/pages/settings/workspace-settings-dialog"));
const vaultDialog = onDemand(() => import("@/renderer/pages/vault/vault-dialog"));

type Props = Readonly<{ dialogs: ShellDialogs; onOpenThread(threadId: string): void }>;

/** Renders the dialogs that any part of the window may open. */
export function ShellDialogHost({ dialogs, onOpenThread }: Props) {
  const { session, sessionActions, preferences, host } = useRouteContext({ from: "/_account" });
  const { settings, setSettings, vault, setVault, profileOpen, publicProfileOpen, invitesOpen } = dialogs;
  const { setProfileOpen, setPublicProfileOpen, setInvitesOpen } = dialogs;
  const { agentConsent, openAgentConsent, closeAgentConsent } = dialogs;
  const person = useStore(session.users);
  const openThreadId = useOpenThreadId();
  const share = host.sharing.shareText;
  // What closes keeps its place until it has faded out.
  const setVaultOpen = (open: boolean) => setVault((last) => ({ ...last, open }));
  // The updater form builds on the latest settings, so a section picked in the same batch isn't
  // overwritten by the copy from this render.
  const setSettingsOpen = (open: boolean) => setSettings((last) => ({ ...last, open }));

  const persona = useOpenedDialog(personaDialog, publicProfileOpen, setPublicProfileOpen);
  const profile = useOpenedDialog(profileDialog, profileOpen, setProfileOpen);
  const invites = useOpenedDialog(invitesSheet, invitesOpen, setInvitesOpen);
  const allSettings = useOpenedDialog(settingsDialog, settings.open, setSettingsOpen);
  const vaultScreens = useOpenedDialog(vaultDialog, vault.open, setVaultOpen);
  // The wallet comes from the session, not from an import above. It follows the same flag as the
  // vault's screens, so one opening asks for both, and the dialog is rendered only when both are
  // there.
  const wallet = useOpenedDialog(session.wallet, vault.open, setVaultOpen);
  // This dialog has no boolean of its own: a pending request is what opens it. Told `false`, the
  // callback clears the request; told `true`, it only puts back the one that is already there.
  const consent = useOpenedDialog(agentConsentHost, agentConsent !== undefined, (open) =>
    openAgentConsent(open ? agentConsent : undefined),
  );

  // Swaps one dialog for the other. React applies both updates in one render, so the two are never
  // requested open together.
  function editProfile() {
    setPublicProfileOpen(false);
    setProfileOpen(true);
  }

  // For the dialogs on demand, the guard tells that the code is there and `open` tells whether the
  // dialog shows. Both are needed: a dialog that is closing must still be rendered with `open` at
  // false to fade out.
  return (
    <>
      {persona && (
        <persona.PublicPersonaDialog
          session={session}
          open={publicProfileOpen}
          onOpenChange={setPublicProfileOpen}
          onEdit={editProfile}
        />
      )}
      {profile && (
        <profile.ProfileDialog
          session={session}
          open={profileOpen}
          onOpenChange={setProfileOpen}
          showInvites
          share={share}
        />
      )}
      <ProfileQrSheet
        open={dialogs.profileQrOpen}
        onOpenChange={dialogs.setProfileQrOpen}
        person={person}
        share={share}
      />
      {invites && (
        <invites.AccountInvitesSheet
          open={invitesOpen}
          onOpenChange={setInvitesOpen}
          person={person}
          share={share}
        />
      )}
      {allSettings && (
        <allSettings.WorkspaceSettingsDialog
          {...{ session, sessionActions, preferences, host, onOpenThread }}
          open={settings.open}
          section={settings.section}
          openThreadId={openThreadId}
          onSectionChange={(section) => setSettings((last) => ({ ...last, section }))}
          onOpenChange={setSettingsOpen}
          onSignOut={dialogs.askSignOut}
        />
      )}
      {vaultScreens && wallet && (
        <vaultScreens.VaultDialog
          wallet={wallet}
          open={vault.open}
          onOpenChange={setVaultOpen}
          initialHandle={vault.handle}
        />
      )}
      {consent && (
        <consent.AgentConsentHost
          session={session}
          reservePage={host.sharing.reservePage}
          request={agentConsent}
          onClose={closeAgentConsent}
        />
      )}
      <SignOutDialog {...dialogs.signOutQuestion} />
    </>
  );
}
