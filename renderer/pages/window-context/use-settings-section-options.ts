import type { AccountSession } from "@/renderer/account/account-session";
import { useGroupCallsIfEnabled } from "@/renderer/calls/hooks/session-calls";
import type { HostContext } from "@/renderer/platform/host/host";
import { useStorePart } from "@/renderer/platform/state/use-store";

export type SettingsSectionOptions = Readonly<{
  isAdmin: boolean;
  /** Whether the section for developers exists. */
  developer: boolean;
  /** Whether there are calls, and devices to choose for them. */
  calls: boolean;
}>;

/** What of the settings depends on the person and on the host, for the dialog and its commands alike. */
export function useSettingsSectionOptions(
  session: Pick<AccountSession, "users" | "groupCalls">,
  host: HostContext,
): SettingsSectionOptions {
  const isAdmin = useStorePart(session.users, (person) => person.isAdmin === true);
  const offersCalls = useGroupCallsIfEnabled(session) !== undefined;
  const { microphone, audioDevices } = host.media;
  return {
    isAdmin,
    developer: isAdmin || host.system.developerServers?.openToEveryone === true,
    calls: offersCalls && microphone !== undefined && audioDevices !== undefined,
  };
}
