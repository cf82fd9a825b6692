import type { AccountSession } from "@/renderer/account/account-session";
import { archivedThreads } from "@/renderer/chat/model/thread-order";
import type { SettingsSection } from "@/renderer/pages/window/settings-sections";
import type { HostContext } from "@/renderer/platform/host/host";
import type { Preferences } from "@/renderer/platform/settings/preferences";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { WorkspaceArchivedChats } from "./archived/workspace-archived-chats";
import { SettingsDialog } from "./dialog/settings-dialog";
import { GeneralSettings } from "./general/general-settings";

type Props = Readonly<{
  session: AccountSession;
  preferences: Preferences;
  host: HostContext;
  open: boolean;
  section: SettingsSection;
  onSectionChange(section: SettingsSection): void;
  onOpenChange(open: boolean): void;
  onSignOut(): void;
  onOpenThread(threadId: string): void;
}>;

/** Gives each section of the settings what it shows and changes. */
export function WorkspaceSettingsDialog(props: Props) {
  const { session, preferences, host, open, section } = props;
  const { onSectionChange, onOpenChange, onSignOut, onOpenThread } = props;
  const archivedCount = useStorePart(session.chat.threads, ({ threads }) => archivedThreads(threads).length);

  function leaveToThread(threadId: string) {
    onOpenChange(false);
    onOpenThread(threadId);
  }

  return (
    <SettingsDialog
      {...{ open, onOpenChange, onSectionChange, onSignOut, archivedCount }}
      initialSection={section}
      panes={{
        general: (
          <GeneralSettings
            background={host.system.background}
            messageSounds={preferences.messageSounds}
            mapsApp={preferences.mapsApp}
          />
        ),
        archived: <WorkspaceArchivedChats session={session} onOpen={leaveToThread} />,
      }}
    />
  );
}
