import { onTestFinished } from "vitest";
import {
  type DesktopBridge,
  desktopContract,
  type EventName,
  type EventPayload,
  type SignalName,
} from "@/packages/desktop-contract/contract";
import {
  accessAllowsWindow,
  DESKTOP_CAPABILITIES,
  type DesktopCapability,
  type DesktopOperation,
  type WindowKind,
} from "@/packages/desktop-contract/operation";
import { configureLogging, consoleSink } from "@/packages/log/logger";
import { validateDesktopBridge } from "@/renderer/platform/desktop-bridge";

type Options = Readonly<{
  windowKind?: WindowKind;
  capabilities?: readonly DesktopCapability[];
  /** Any other request is answered with nothing. */
  answers?: Partial<DesktopBridge>;
}>;

/** For tests: the bridge that a window would get. Like the real one, it refuses what the contract doesn't allow. */
export function createFakeBridge({
  windowKind = "main",
  capabilities = DESKTOP_CAPABILITIES,
  answers = {},
}: Options = {}) {
  const requests: unknown[][] = [];
  const listeners = new Set<Readonly<{ name: string; listener(payload: unknown): void }>>();
  const bridge: unknown = Object.fromEntries(
    Object.entries<DesktopOperation>(desktopContract)
      .filter(([, { access }]) => accessAllowsWindow(access, windowKind))
      .filter(([, { capability }]) => !capability || capabilities.includes(capability))
      .map(([name, operation]) => [name, member(name, operation)]),
  );
  validateDesktopBridge(bridge);

  const logged: string[] = [];
  configureLogging({ sinks: [{ write: ({ message }) => logged.push(message) }], minimumLevel: "warning" });
  onTestFinished(() => configureLogging({ sinks: [consoleSink], minimumLevel: "debug" }));

  return {
    bridge,
    /** Each request's name and arguments. */
    requests,
    /** The warnings and errors of this test. */
    logged,
    listenerCount: () => listeners.size,
    emit: <Name extends EventName>(name: Name, payload: EventPayload<Name>) => tell(name, payload),
    signal: (name: SignalName) => tell(name),
  };

  function tell(name: string, payload?: unknown): void {
    for (const entry of [...listeners]) if (entry.name === name) entry.listener(payload);
  }

  function member(name: string, operation: DesktopOperation) {
    if (!("input" in operation)) {
      return (listener: (payload: unknown) => void) => {
        const entry = { name, listener };
        listeners.add(entry);
        return () => listeners.delete(entry);
      };
    }
    return async (...input: unknown[]) => {
      operation.input.parse(input);
      requests.push([name, ...input]);
      return Reflect.get(answers, name)?.(...input);
    };
  }
}

/** An answer that the host gives when the test says so. */
export function pendingAnswer<Answer>() {
  let give: (answer: Answer) => void = () => {};
  const promise = new Promise<Answer>((resolve) => (give = resolve));
  return { promise, give };
}

/** Lets every answer that is already given arrive. */
export const answersArrived = () => new Promise((resolve) => setTimeout(resolve));
