import type { MessageCodeReview } from "@/packages/desktop-contract/messages";
import type { ConnectorAccess } from "@/packages/desktop-contract/shared-records";
import type { DesktopSourcesRecord } from "@/renderer/platform/settings/account-settings";
import type { Observable } from "@/renderer/platform/state/observable";
import type { McpBridge } from "./mcp-bridge";

export type SourceName = keyof DesktopSourcesRecord;

export type DeviceSourceState = Readonly<{
  /** The person's switch. */
  connected: boolean;
  /** What the system last said. */
  access?: ConnectorAccess;
  /** The assistant can use it. */
  on: boolean;
  /** Switched on by the person, and refused by the system. */
  blocked: boolean;
  connecting: boolean;
  /** Of contacts: the tool calls that got the address book. */
  answered: ReadonlySet<string>;
  /** Of Messages: the verification code that waits for the person. */
  codeReview: MessageCodeReview | null;
}>;

/** Without an entry for a source that this computer lacks, or that the service doesn't take. */
export type DeviceSourcesSnapshot = Readonly<Partial<Record<SourceName, DeviceSourceState>>>;

export type ContactPhoto = Readonly<{ phones: readonly string[]; url: string }>;

/** What the assistant may use of this computer. */
export type DeviceSources = Observable<DeviceSourcesSnapshot> &
  Readonly<{
    start(): void;
    /** Reads what the system allows, and tells the service of changes. */
    refresh(): Promise<void>;
    connect(source: SourceName): Promise<void>;
    disconnect(source: SourceName): Promise<void>;
    /** Answers the assistant's request for the address book, and fails with a reason for the log. */
    shareContacts(threadId: string, toolCallId: string): Promise<void>;
    openSettings(source: SourceName): Promise<void>;
    messagesAvailable?(): Promise<boolean>;
    answerMessageCode?(id: string, approved: boolean): Promise<void>;
    getContactPhotos(): readonly ContactPhoto[];
    mcp?: McpBridge;
    /** Resolves when everything that waits to be told to the service has been. */
    drain(): Promise<void>;
  }>;
