import { describe, expect, it } from "vitest";
import * as z from "zod/mini";
import { accountOperations } from "./account";
import { agentInstallOperations } from "./agent-install";
import { appsOperations } from "./apps";
import { callWindowOperations } from "./call-window";
import { captureOperations } from "./capture";
import { contactsOperations } from "./contacts";
import { desktopContract } from "./contract";
import { displayCaptureOperations } from "./display-capture";
import { filesOperations } from "./files";
import { localToolServersOperations } from "./local-tool-servers";
import { locationOperations } from "./location";
import { messagesOperations } from "./messages";
import { microphoneOperations } from "./microphone";
import { nativeOperations } from "./native";
import { notesOperations } from "./notes";
import { accessAllowsWindow, type DesktopOperation, type WindowKind } from "./operation";
import { photoLibraryOperations } from "./photo-library";
import { remindersOperations } from "./reminders";
import { runtimeOperations } from "./runtime";
import { screenOperations } from "./screen";
import { shareOperations } from "./share";
import { textDetectionOperations } from "./text-detection";
import { updatesOperations } from "./updates";
import { walletOperations } from "./wallet";
import { windowOperations } from "./window";

const AREAS: readonly [operations: Record<string, DesktopOperation>, count: number][] = [
  [accountOperations, 9],
  [agentInstallOperations, 1],
  [appsOperations, 14],
  [callWindowOperations, 11],
  [captureOperations, 7],
  [contactsOperations, 5],
  [displayCaptureOperations, 4],
  [filesOperations, 4],
  [locationOperations, 3],
  [localToolServersOperations, 7],
  [messagesOperations, 7],
  [microphoneOperations, 4],
  [nativeOperations, 14],
  [notesOperations, 3],
  [photoLibraryOperations, 4],
  [remindersOperations, 3],
  [runtimeOperations, 14],
  [screenOperations, 4],
  [shareOperations, 2],
  [textDetectionOperations, 1],
  [updatesOperations, 7],
  [walletOperations, 6],
  [windowOperations, 12],
];

const operations: [name: string, operation: DesktopOperation][] = Object.entries(desktopContract);

describe("desktopContract", () => {
  it("holds every area's operations, in order and under names of their own", () => {
    expect(AREAS.map(([area]) => Object.keys(area).length)).toEqual(AREAS.map(([, count]) => count));
    expect(operations.map(([name]) => name)).toEqual(AREAS.flatMap(([area]) => Object.keys(area)));
    expect(operations).toHaveLength(146);
  });

  it("has each kind and role as often as host and pages expect", () => {
    expect(countBy(({ kind }) => kind)).toEqual({
      invoke: 116,
      credential: 6,
      "fire-and-forget": 1,
      event: 16,
      signal: 7,
    });
    expect(countBy(({ access }) => access)).toEqual({
      session: 16,
      main: 112,
      capture: 4,
      mainOrCapture: 1,
      popout: 3,
      appHost: 10,
    });
  });

  it("gives every operation a channel of its own and a name that tells its direction", () => {
    expect(new Set(operations.map(([, { channel }]) => channel)).size).toBe(operations.length);
    for (const [name, { channel, kind }] of operations) {
      expect(channel).toMatch(/^duvo:[a-z]+(-[a-z]+)*$/);
      expect(/^on[A-Z]/.test(name), name).toBe(kind === "event" || kind === "signal");
    }
  });

  it("can make every schema, which otherwise shows with the first value", () => {
    for (const [name, operation] of operations) {
      for (const part of Object.values(operation)) {
        if (typeof part === "string") continue;
        expect(() => z.toJSONSchema(part, { unrepresentable: "any" }), name).not.toThrow();
        // Only a value makes a union look for its discriminators.
        for (const value of [{}, [{}], [{}, {}], [{}, {}, {}]]) {
          expect(() => part.safeParse(value), name).not.toThrow();
        }
      }
    }
  });

  it.each<[WindowKind, withoutCapabilities: number, withAll: number]>([
    ["main", 59, 139],
    ["capture", 21, 21],
    ["popout", 29, 29],
  ])("offers a %s page its operations", (windowKind, withoutCapabilities, withAll) => {
    const offered = operations.filter(([, { access }]) => accessAllowsWindow(access, windowKind));
    expect(offered).toHaveLength(withAll);
    expect(offered.filter(([, { capability }]) => !capability)).toHaveLength(withoutCapabilities);
  });
});

function countBy(trait: (operation: DesktopOperation) => string): Record<string, number> {
  const counts: Record<string, number> = {};
  for (const [, operation] of operations) {
    counts[trait(operation)] = (counts[trait(operation)] ?? 0) + 1;
  }
  return counts;
}
