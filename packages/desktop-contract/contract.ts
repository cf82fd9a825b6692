import type * as z from "zod/mini";
import { accountOperations } from "./account";
import { agentInstallOperations } from "./agent-install";
import { appsOperations } from "./apps";
import { callWindowOperations } from "./call-window";
import { captureOperations } from "./capture";
import { contactsOperations } from "./contacts";
import { displayCaptureOperations } from "./display-capture";
import { filesOperations } from "./files";
import { localToolServersOperations } from "./local-tool-servers";
import { locationOperations } from "./location";
import { messagesOperations } from "./messages";
import { microphoneOperations } from "./microphone";
import { nativeOperations } from "./native";
import { notesOperations } from "./notes";
import type { DesktopOperation } from "./operation";
import { photoLibraryOperations } from "./photo-library";
import { remindersOperations } from "./reminders";
import { runtimeOperations } from "./runtime";
import { screenOperations } from "./screen";
import { shareOperations } from "./share";
import { textDetectionOperations } from "./text-detection";
import { updatesOperations } from "./updates";
import type { Immutable } from "./value-schemas";
import { walletOperations } from "./wallet";
import { windowOperations } from "./window";

/** Every operation that crosses between the host and the client's own pages. */
export const desktopContract = {
  ...accountOperations,
  ...agentInstallOperations,
  ...appsOperations,
  ...callWindowOperations,
  ...captureOperations,
  ...contactsOperations,
  ...displayCaptureOperations,
  ...filesOperations,
  ...locationOperations,
  ...localToolServersOperations,
  ...messagesOperations,
  ...microphoneOperations,
  ...nativeOperations,
  ...notesOperations,
  ...photoLibraryOperations,
  ...remindersOperations,
  ...runtimeOperations,
  ...screenOperations,
  ...shareOperations,
  ...textDetectionOperations,
  ...updatesOperations,
  ...walletOperations,
  ...windowOperations,
} satisfies Record<string, DesktopOperation>;

type Contract = typeof desktopContract;
export type OperationName = keyof Contract;

type NameOf<Trait> = {
  [Name in OperationName]: Contract[Name] extends Trait ? Name : never;
}[OperationName];

export type InvokeName = NameOf<{ kind: "invoke" }>;
export type CredentialName = NameOf<{ kind: "credential" }>;
type FireAndForgetName = NameOf<{ kind: "fire-and-forget" }>;
/** What a page asks of the host. */
export type RequestName = InvokeName | CredentialName | FireAndForgetName;
export type EventName = NameOf<{ kind: "event" }>;
export type SignalName = NameOf<{ kind: "signal" }>;

/** The arguments as a page writes them. */
type OperationInput<Name extends RequestName> = Immutable<z.input<Contract[Name]["input"]>>;
/** The arguments as the host's handler gets them, with defaults filled in. */
export type OperationArguments<Name extends RequestName> = Immutable<z.output<Contract[Name]["input"]>>;
/** The answer as the host's handler gives it. */
export type OperationAnswer<Name extends InvokeName | CredentialName> = Immutable<
  z.input<Contract[Name]["output"]>
>;
/** The answer as a page gets it. */
type OperationOutput<Name extends InvokeName | CredentialName> = Immutable<
  z.output<Contract[Name]["output"]>
>;
export type EventPayload<Name extends EventName> = Immutable<z.output<Contract[Name]["payload"]>>;

type Unsubscribe = () => void;

export type BridgeFunction<Name extends OperationName> = Name extends InvokeName | CredentialName
  ? (...input: OperationInput<Name>) => Promise<OperationOutput<Name>>
  : Name extends FireAndForgetName
    ? (...input: OperationInput<Name>) => void
    : Name extends EventName
      ? (listener: (payload: EventPayload<Name>) => void) => Unsubscribe
      : (listener: () => void) => Unsubscribe;

type SessionName = NameOf<{ access: "session" }>;

/**
 * The object through which a page reaches the host. Which operations it has depends on the page's window and on
 * the run, except for those that every page has.
 */
export type DesktopBridge = Readonly<
  { [Name in SessionName]: BridgeFunction<Name> } & {
    [Name in Exclude<OperationName, SessionName>]?: BridgeFunction<Name>;
  }
>;
