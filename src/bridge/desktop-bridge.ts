import type { IpcRenderer } from "electron";
import { type DesktopBridge, desktopContract } from "@/packages/desktop-contract/contract";
import {
  accessAllowsWindow,
  type CredentialOperation,
  type DesktopOperation,
  type EventOperation,
} from "@/packages/desktop-contract/operation";
import { readCapabilities, readWindowKind } from "@/packages/desktop-contract/page-arguments";
import { credentialEnvelopeSchema } from "@/packages/desktop-contract/shared-records";
import type { RedactedLogEntry } from "@/packages/log/redaction";

/** The channels to the host. */
type Host = Pick<IpcRenderer, "invoke" | "on" | "off">;
type BridgeFunction = (...values: never[]) => unknown;

/** Makes a page's one way to the host: a function for each operation that its window and this run have. */
export function buildDesktopBridge(pageArguments: readonly string[], host: Host): Partial<DesktopBridge> {
  const windowKind = readWindowKind(pageArguments);
  if (!windowKind) return {};
  const granted = readCapabilities(pageArguments);
  const bridge: Record<string, BridgeFunction> = {};
  for (const [name, operation] of operations()) {
    const isGranted = !operation.capability || granted.has(operation.capability);
    if (isGranted && accessAllowsWindow(operation.access, windowKind)) {
      bridge[name] = bridgeFunctionFor(operation, host);
    }
  }
  checkBridgeComplete(bridge);
  return bridge;
}

/** What every page of the client relies on must be there, before any of it runs. */
function checkBridgeComplete(bridge: Record<string, BridgeFunction>): asserts bridge is DesktopBridge {
  for (const [name, { access, capability }] of operations()) {
    if (access === "session" && !capability && !bridge[name]) throw new Error("Desktop bridge is incomplete");
  }
}

function operations(): [string, DesktopOperation][] {
  return Object.entries(desktopContract);
}

function bridgeFunctionFor(operation: DesktopOperation, host: Host): BridgeFunction {
  const { channel } = operation;
  switch (operation.kind) {
    case "invoke":
      return (...values) => host.invoke(channel, ...values);
    case "credential":
      return async (...values) => readCredential(operation, await host.invoke(channel, ...values));
    case "fire-and-forget":
      return (...values) => tell(host, channel, ...values);
    case "event":
      return (listener: (value: unknown) => void) =>
        subscribe(host, channel, (value) => deliver(operation, host, value, listener));
    case "signal":
      return (listener: () => void) => subscribe(host, channel, () => listener());
  }
}

/** The host answers with the failure's code, since errors lose all but their message on their way. */
function readCredential(operation: CredentialOperation, answer: unknown): unknown {
  const envelope = credentialEnvelopeSchema.parse(answer);
  if (!envelope.ok) throw new Error(envelope.failure);
  return operation.output.parse(envelope.value);
}

/** Sends without waiting. The page never learns of a failure. */
function tell(host: Host, channel: string, ...values: unknown[]): void {
  host.invoke(channel, ...values).catch(() => {});
}

function subscribe(host: Host, channel: string, receive: (value: unknown) => void): () => void {
  const listener = (_event: unknown, value: unknown) => receive(value);
  host.on(channel, listener);
  return () => {
    host.off(channel, listener);
  };
}

function deliver(
  { channel, payload }: EventOperation,
  host: Host,
  value: unknown,
  listener: (value: unknown) => void,
): void {
  const parsed = payload.safeParse(value);
  if (parsed.success) listener(parsed.data);
  else reportSchemaFailure(host, channel, parsed.error.issues);
}

/** The longest text that a log value may hold. */
const MAX_PATHS_TEXT = 2000;

function reportSchemaFailure(
  host: Host,
  channel: string,
  issues: readonly Readonly<{ path: readonly PropertyKey[] }>[],
): void {
  const paths = issues.map(({ path }) => path.map(String).join(".")).join(", ");
  const entry: RedactedLogEntry = {
    level: "error",
    category: "desktop",
    message: "A message from main failed its schema",
    metadata: { channel, paths: paths.slice(0, MAX_PATHS_TEXT) },
    time: Date.now(),
  };
  tell(host, desktopContract.writeLog.channel, entry);
}
