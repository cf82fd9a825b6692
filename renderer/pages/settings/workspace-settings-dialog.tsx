/*
 * Puts together the settings dialog of a signed-in window: it gives the dialog one ready pane for
 * each section and leaves the choice of section, the closing and the signing out to the callbacks
 * it was given. The panes are built in a memoized hook from the session, the preferences and what
 * the host offers, so a section that the host or the options don't support has no entry at all.
 * Beside them goes a live count of archived chats, handed over as an observable and not as a
 * number. The two panes that can open a chat share one callback, which uncovers the page first.
 */
import { useMemo } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { CallsSettingsSection } from "@/renderer/calls/settings/calls-settings-section";
import { archivedThreads } from "@/renderer/chat/model/thread-order";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { uncoverPage } from "@/renderer/design/foundation/overlays/page-covers";
import { WorkspaceAgentsSection } from "@/renderer/pages/coding-agents/settings/workspace-agents-section";
import { WorkspaceConnectorsPage } from "@/renderer/pages/connectors/workspace-connectors-page";
import { useCommandChords } from "@/renderer/pages/window-context/commands/keymap";
import type { SettingsSection } from "@/renderer/pages/window-context/settings-sections";
import { useMessagesInbox } from "@/renderer/pages/window-context/use-messages-inbox";
import { useSettingsSectionOptions } from "@/renderer/pages/window-context/use-settings-section-options";
import type { HostContext } from "@/renderer/platform/host/host";
import type { SessionActions } from "@/renderer/platform/session/session-manager";
import type { Preferences } from "@/renderer/platform/settings/preferences";
import { anyOf } from "@/renderer/platform/state/emitter";
import { deriveFrom } from "@/renderer/platform/state/observable";
import { AppearanceSettings } from "./appearance/appearance-settings";
import { WorkspaceArchivedChats } from "./archived/workspace-archived-chats";
import { WorkspaceDeveloperSettings } from "./developer/workspace-developer-settings";
import { SettingsDialog } from "./dialog/settings-dialog";
import type { SettingsPanes } from "./dialog/settings-section-router";
import { DefaultSenderSettings } from "./general/default-sender-settings";
import { GeneralSettings } from "./general/general-settings";
import { PlatformsSettings } from "./general/platforms-settings";
import { WorkspaceNotificationSettings } from "./notifications/workspace-notification-settings";
import { WorkspacePrivacySettings } from "./privacy/workspace-privacy-settings";
import { WorkspaceShortcutSettings } from "./shortcuts/workspace-shortcut-settings";

type Props = Readonly<{
  /**
   * Every read of chats and archives starts here, so another session makes both the count and the
   * panes anew.
   */
  session: AccountSession;
  sessionActions: SessionActions;
  preferences: Preferences;
  /**
   * What the computer can do. Panes receive single abilities from it, and some of those may be
   * missing.
   */
  host: HostContext;
  open: boolean;
  /**
   * The parent holds the chosen section. A choice made in the dialog only reports back through
   * onSectionChange.
   */
  section: SettingsSection;
  /** The chat behind the dialog. */
  openThreadId: string | undefined;
  onSectionChange(section: SettingsSection): void;
  onOpenChange(open: boolean): void;
  onSignOut(): void;
  /**
   * Called with the chat's id from the platforms pane and the archive, by way of uncoverPage.
   */
  onOpenThread(threadId: string): void;
}>;

/** All settings of the signed-in window. */
export function WorkspaceSettingsDialog(props: Props) {
  const { session, open, section, onSectionChange, onOpenChange, onSignOut } = props;
  const { threads } = session.chat;
  const inbox = useMessagesInbox(session);
  // Memoized so that the dialog keeps the same observable from render to render. Its value isn't
  // read here, so this component doesn't subscribe to it.
  const archivedCount = useMemo(() => {
    // Without an inbox, or while its status is "off", its archives count as none, whatever they
    // still hold. With 3 archived threads and 2 archives the badge value is 5, and with the inbox
    // off it is 3.
    const ofMessages = () =>
      inbox && inbox.getSnapshot().status !== "off" ? inbox.archives.getSnapshot().length : 0;
    const count = () => archivedThreads(threads.getSnapshot().threads).length + ofMessages();
    // The inbox is a source of its own beside its archives, because a change of its status alone
    // changes the count. Both are undefined when there is no inbox.
    return deriveFrom(anyOf(threads, inbox, inbox?.archives), count);
  }, [threads, inbox]);
  return (
    <SettingsDialog
      {...{ open, onOpenChange, section, onSectionChange, onSignOut, archivedCount }}
      panes={useSettingsPanes(props)}
    />
  );
}

/** Gives each section what it shows and changes. They stay the same when another one is chosen, which draws none. */
function useSettingsPanes(props: Props): SettingsPanes {
  // Taken out of the props one by one, since the props object is new in each render and would make
  // a useless dependency below.
  const { session, sessionActions, preferences, host, openThreadId } = props;
  const keymap = useCommandChords();
  // Calls decides on two things: whether the general pane gets the call sounds, and whether there
  // can be a calls pane. The latter also needs a microphone and audio devices from the host.
  const { isAdmin, developer, calls } = useSettingsSectionOptions(session, host);
  // Kept stable because it is a dependency of the panes: a new onOpenThread from the parent
  // shouldn't rebuild them all.
  const leaveToThread = useStableCallback((threadId: string) =>
    uncoverPage(() => props.onOpenThread(threadId)),
  );

  // The section is left out of the dependencies on purpose of the rule above: the same elements
  // come back, and React skips them. Anything new that a pane reads must be added to the list, or
  // the pane keeps the old value. Spreading a false or undefined condition adds no key, so the
  // calls and developer sections are absent rather than empty.
  return useMemo(
    () => ({
      general: (
        <GeneralSettings
          background={host.system.background}
          messageSounds={preferences.messageSounds}
          callSounds={calls ? preferences.callSounds : undefined}
          mapsApp={preferences.mapsApp}
        >
          <DefaultSenderSettings session={session} />
        </GeneralSettings>
      ),
      platforms: (
        <PlatformsSettings
          session={session}
          region={host.system.region}
          offersTexting={host.system.offersImessageSetup}
          onOpen={leaveToThread}
        />
      ),
      privacy: <WorkspacePrivacySettings session={session} sessionActions={sessionActions} />,
      connectors: <WorkspaceConnectorsPage session={session} sharing={host.sharing} />,
      agents: <WorkspaceAgentsSection session={session} install={host.system.installAgent} />,
      notifications: (
        <WorkspaceNotificationSettings
          session={session}
          notificationSettings={host.system.notificationSettings}
          notificationPermission={host.system.notificationPermission}
        />
      ),
      archived: <WorkspaceArchivedChats session={session} onOpen={leaveToThread} />,
      shortcuts: (
        <WorkspaceShortcutSettings
          keymap={keymap}
          shortcuts={preferences.shortcuts}
          captureShortcut={host.windows.captureShortcut}
        />
      ),
      appearance: <AppearanceSettings {...preferences} appIcon={host.system.appIcon} />,
      ...(calls &&
        host.media.microphone &&
        host.media.audioDevices && {
          calls: (
            <CallsSettingsSection
              devices={host.media.audioDevices}
              microphone={host.media.microphone}
              hiddenFromCaptures={host.windows.callWindow?.hiddenFromCaptures}
            />
          ),
        }),
      ...(developer && {
        developer: (
          <WorkspaceDeveloperSettings
            {...{ session, isAdmin, openThreadId }}
            servers={host.system.developerServers}
            appVersion={host.system.appVersion}
          />
        ),
      }),
    }),
    [
      session,
      sessionActions,
      preferences,
      host,
      openThreadId,
      keymap,
      isAdmin,
      developer,
      calls,
      leaveToThread,
    ],
  );
}
