// What this device alone remembers for one account. It outlasts a sign-out, so that the person finds it again.
// What they have on every computer is in `renderer/platform/account`.
import * as z from "zod/mini";
import type { ValueOf } from "@/packages/desktop-contract/value-schemas";
import { followedSetting, type LocalSetting, pageSetting } from "./local-setting";
import { storedIdSchema, wholeNumberSchema } from "./stored-values";
import { EMPTY_SUGGESTION_PROGRESS, type SuggestionProgress } from "./suggestion-progress";

/** Keeps one account's local records apart from every other's. */
export type AccountKey = Readonly<{
  /** The service's base URL and its identity project, with a space between them. */
  environment: string;
  authUid: string;
  profileId: string;
}>;

/** Which of this computer's sources the person switched on. */
export type DesktopSourcesRecord = ValueOf<typeof desktopSourcesSchema>;
const desktopSourcesSchema = z.lazy(() => {
  // Earlier versions knew only the first two.
  const added = z._default(z.boolean(), false);
  return z.object({
    screen: z.boolean(),
    files: z.boolean(),
    reminders: added,
    notes: added,
    messages: added,
    contacts: added,
  });
});

export function desktopSourcesSetting(account: AccountKey): LocalSetting<DesktopSourcesRecord> {
  return pageSetting(colonKey("duvo-desktop-sources", account), desktopSourcesSchema, {
    screen: false,
    files: false,
    reminders: false,
    notes: false,
    messages: false,
    contacts: false,
  });
}

/** Whether the service may still take something of this computer for allowed. */
export function lentSourcesSetting(
  account: AccountKey,
  report: "desktop" | "reminders",
): LocalSetting<boolean> {
  return pageSetting(colonKey(`duvo-${report}-lent`, account), z.boolean(), false);
}

export type ContactsSharingRecord = Readonly<{
  /** Of the address book as the service last got it. */
  fingerprint?: string;
  /** The person switched sharing off, and the service doesn't know yet. */
  pendingOff: boolean;
}>;

export function desktopContactsSetting(account: AccountKey): LocalSetting<ContactsSharingRecord> {
  const schema = z.object({ fingerprint: z.optional(z.string()), pendingOff: z.boolean() });
  return pageSetting(colonKey("duvo-desktop-contacts", account), schema, { pendingOff: false });
}

export function suggestPeopleSetting(account: AccountKey): LocalSetting<Readonly<{ pendingOff: boolean }>> {
  const schema = z.object({ pendingOff: z.boolean() });
  return pageSetting(colonKey("duvo-suggest-people", account), schema, { pendingOff: false });
}

/** The calls to local tool servers that the service still waits for. */
export type McpCallsRecord = Readonly<{ reported: boolean; calls: readonly StoredMcpCall[] }>;

export type StoredMcpCall = ValueOf<typeof storedMcpCallSchema>;
const storedMcpCallSchema = z.lazy(() =>
  z.object({
    callId: z.string(),
    threadId: z.string(),
    expiresAt: z.string(),
    readOnly: z.boolean(),
    request: z.optional(
      z.object({
        server: z.string(),
        tool: z.string(),
        arguments: z.record(z.string(), z.unknown()),
        catalog_hash: z.nullable(z.string()),
        read_only: z.boolean(),
        long_wait: z.boolean(),
      }),
    ),
    /** The body of an answer that hasn't reached the service. */
    reply: z.optional(z.record(z.string(), z.unknown())),
  }),
);

export function desktopMcpSetting(account: AccountKey): LocalSetting<McpCallsRecord> {
  const readableCalls = z.pipe(
    z.array(z.unknown()),
    z.transform((calls) => calls.flatMap((call) => storedMcpCallSchema.safeParse(call).data ?? [])),
  );
  const schema = z.object({ reported: z.boolean(), calls: readableCalls });
  return pageSetting<McpCallsRecord>(colonKey("duvo-desktop-mcp", account), schema, {
    reported: false,
    calls: [],
  });
}

export type DeviceChange = ValueOf<typeof deviceChangeSchema>;
const deviceChangeSchema = z.lazy(() =>
  z.object({
    callId: z.string(),
    threadId: z.string(),
    kind: z.string(),
    expiresAt: z.string(),
    answered: z.boolean(),
  }),
);

/** The service's calls that changed something on this computer, until they expire. */
export function deviceChangesSetting(account: AccountKey): LocalSetting<readonly DeviceChange[]> {
  return pageSetting<readonly DeviceChange[]>(
    colonKey("duvo-device-changes", account),
    z.array(deviceChangeSchema),
    [],
  );
}

export function messagesInboxSetting(account: AccountKey): LocalSetting<boolean> {
  return pageSetting(colonKey("duvo-messages-inbox", account), z.boolean(), false);
}

export type ArchivedMessagesChats = ValueOf<typeof archivedChatsSchema>;
const archivedChatsSchema = z.lazy(() =>
  z.array(
    z.object({
      chatId: z.string().check(z.regex(/^[1-9]\d{0,18}$/)),
      nativeId: storedIdSchema.check(z.maxLength(300)),
    }),
  ),
);

export function archivedMessagesSetting(account: AccountKey): LocalSetting<ArchivedMessagesChats> {
  return pageSetting<ArchivedMessagesChats>(
    colonKey("duvo-messages-archived", account),
    archivedChatsSchema,
    [],
  );
}

export type MessagesPreferences = ValueOf<typeof messagesPreferencesSchema>;
const messagesPreferencesSchema = z.lazy(() =>
  z.record(
    z.string(),
    z.object({
      chatId: z.string(),
      isPinned: z.boolean(),
      isMuted: z.boolean(),
      pinRank: z.number(),
      /** The newest message that the person has read here. */
      readMark: z.optional(z.string()),
    }),
  ),
);

export function messagesPreferencesSetting(account: AccountKey): LocalSetting<MessagesPreferences> {
  return pageSetting(colonKey("duvo-messages-preferences", account), messagesPreferencesSchema, {});
}

export type LocationSharingRecord = Readonly<{ connected: boolean; pendingOff: boolean }>;

export function locationSharingSetting(account: AccountKey): LocalSetting<LocationSharingRecord> {
  const schema = z.object({ connected: z.boolean(), pendingOff: z.boolean() });
  return pageSetting(colonKey("duvo-location-sharing", account), schema, {
    connected: false,
    pendingOff: false,
  });
}

export function walletSettings(account: AccountKey) {
  return {
    imported: walletImportedSetting(account),
    missingLogins: missingLoginsSetting(account),
    made: madePasskeySetting(account),
  };
}

/** Whether a login was ever imported into the vault on this device. */
function walletImportedSetting(account: AccountKey): LocalSetting<boolean> {
  return pageSetting(colonKey("duvo-wallet-imported", account), z.boolean(), false);
}

/** How many logins of the last import the vault still lacks. */
function missingLoginsSetting(account: AccountKey): LocalSetting<number> {
  return pageSetting(colonKey("duvo-wallet-missing-logins", account), wholeNumberSchema, 0);
}

/** The service's id of the passkey that was last made here. */
function madePasskeySetting(account: AccountKey): LocalSetting<string> {
  return pageSetting(colonKey("duvo-made-passkey", account), z.string(), "");
}

/** The onboarding's steps so far, done or not. */
export function onboardingStepsSetting(account: AccountKey): LocalSetting<readonly string[]> {
  return pageSetting<readonly string[]>(colonKey("duvo-onboarding-steps", account), z.array(z.string()), []);
}

/** The workspaces that wait for their tools step. */
export function pendingWorkspaceToolsSetting(
  account: AccountKey,
  signal: AbortSignal,
): LocalSetting<readonly string[]> {
  const key = jsonKey("duvo.pending-workspace-tools", account);
  return followedSetting<readonly string[]>(key, z.array(z.string()), [], signal);
}

export function suggestionProgressSetting(
  account: AccountKey,
  signal: AbortSignal,
): LocalSetting<SuggestionProgress> {
  const schema = z.object({
    pending: z.array(storedIdSchema),
    messaged: z.array(storedIdSchema),
    cooldownUntil: z.nullable(wholeNumberSchema),
  });
  const key = jsonKey("duvo.suggestion-progress", account);
  return followedSetting<SuggestionProgress>(key, schema, EMPTY_SUGGESTION_PROGRESS, signal);
}

function colonKey(name: string, { environment, authUid, profileId }: AccountKey): string {
  return `${name}:${environment}:${authUid}:${profileId}`;
}

/** The members are named one by one, since their order is part of the key. */
function jsonKey(name: string, { environment, authUid, profileId }: AccountKey): string {
  return `${name}:${JSON.stringify({ environment, authUid, profileId })}`;
}
