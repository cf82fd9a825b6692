/*
 * Gathers what this computer lets the app read, such as files, notes and messages, and joins it
 * with the settings of one account. The work has two stages: the sources are adapted once from the
 * bridge, and the function that comes back then takes an account key and adds that account's
 * records. The accounts thus share the same adapted sources, while the records depend on the key.
 */
import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import {
  type AccountKey,
  archivedMessagesSetting,
  desktopContactsSetting,
  desktopMcpSetting,
  desktopSourcesSetting,
  deviceChangesSetting,
  lentSourcesSetting,
  messagesInboxSetting,
  messagesPreferencesSetting,
  suggestPeopleSetting,
} from "@/renderer/platform/settings/device-records";
import {
  adaptContacts,
  adaptFiles,
  adaptMcpServers,
  adaptMessages,
  adaptMessagesAffinity,
  adaptNotes,
  adaptReminders,
  adaptScreen,
} from "./source-adapters";

/** This computer's sources, with what one account has chosen about them. */
export type DesktopSources = Readonly<ReturnType<NonNullable<ReturnType<typeof adaptDesktopSources>>>>;

/** The service addresses its calls to a device, so without an id there are no sources. */
export function adaptDesktopSources(bridge: DesktopBridge, deviceId: string | undefined) {
  const sources = {
    screen: adaptScreen(bridge),
    files: adaptFiles(bridge),
    reminders: adaptReminders(bridge),
    notes: adaptNotes(bridge),
    messages: adaptMessages(bridge),
    contacts: adaptContacts(bridge),
  };
  // One of these six is enough, and the absent ones stay falsy in the result. A bridge that has
  // only MCP servers or the affinity source still gives undefined.
  if (deviceId === undefined || !Object.values(sources).some(Boolean)) return undefined;
  const mcp = adaptMcpServers(bridge);
  const affinity = adaptMessagesAffinity(bridge);

  // `mcp` and `suggestPeople` pair a source with its record, and are falsy as a whole where the
  // bridge lacks that source.
  return (account: AccountKey) => ({
    ...sources,
    deviceId,
    record: desktopSourcesSetting(account),
    changesRecord: deviceChangesSetting(account),
    lentRecords: {
      desktop: lentSourcesSetting(account, "desktop"),
      reminders: lentSourcesSetting(account, "reminders"),
    },
    inboxFlag: messagesInboxSetting(account),
    archivedMessages: archivedMessagesSetting(account),
    messagesPreferences: messagesPreferencesSetting(account),
    contactsRecord: desktopContactsSetting(account),
    mcp: mcp && { source: mcp, record: desktopMcpSetting(account) },
    suggestPeople: affinity && { source: affinity, record: suggestPeopleSetting(account) },
  });
}
