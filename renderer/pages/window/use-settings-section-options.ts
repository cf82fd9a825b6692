import type { AccountSession } from "@/renderer/account/account-session";
import type { HostContext } from "@/renderer/platform/host/host";
import { useStorePart } from "@/renderer/platform/state/use-store";

export type SettingsSectionOptions = Readonly<{
  isAdmin: boolean;
  /** Whether the section for developers exists. */
  developer: boolean;
}>;

/** What of the settings depends on the person and on the host, for the dialog and its commands alike. */
export function useSettingsSectionOptions(
  session: Pick<AccountSession, "users">,
  host: HostContext,
): SettingsSectionOptions {
  const isAdmin = useStorePart(session.users, (person) => person.isAdmin === true);
  return { isAdmin, developer: isAdmin || host.system.developerServers?.openToEveryone === true };
}
