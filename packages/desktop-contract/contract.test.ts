/*
 * Holds the merged contract against the area objects it is built from, and checks rules that types
 * alone don't enforce: unique channels, names that tell a direction, schemas that can be built,
 * and how much the smaller windows are offered. The contract is flattened once into pairs of name
 * and operation, which the tests only read, so they can run in any order.
 */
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

/**
 * Follows the order in which the contract spreads its areas, because the first test compares names
 * by position. An area added to only one of the two places makes that test fail.
 */
const AREAS: readonly Record<string, DesktopOperation>[] = [
  accountOperations,
  agentInstallOperations,
  appsOperations,
  callWindowOperations,
  captureOperations,
  contactsOperations,
  displayCaptureOperations,
  filesOperations,
  locationOperations,
  localToolServersOperations,
  messagesOperations,
  microphoneOperations,
  nativeOperations,
  notesOperations,
  photoLibraryOperations,
  remindersOperations,
  runtimeOperations,
  screenOperations,
  shareOperations,
  textDetectionOperations,
  updatesOperations,
  walletOperations,
  windowOperations,
];

const operations: [name: string, operation: DesktopOperation][] = Object.entries(desktopContract);

describe("desktopContract", () => {
  it("holds every area's operations, in order and under names of their own", () => {
    // A spread keeps a repeated name once, with the later operation, while this list holds it
    // twice. Two areas that share a name therefore differ from the contract in length.
    expect(operations.map(([name]) => name)).toEqual(AREAS.flatMap((area) => Object.keys(area)));
  });

  it("gives every operation a channel of its own and a name that tells its direction", () => {
    // A set drops duplicates, so two operations on one channel make it smaller than the list.
    expect(new Set(operations.map(([, { channel }]) => channel)).size).toBe(operations.length);
    for (const [name, { channel, kind }] of operations) {
      expect(channel).toMatch(/^duvo:[a-z]+(-[a-z]+)*$/);
      // Equality checks both directions: onCaptureShown is a signal, true on both sides, and
      // fitCapture is an invoke, false on both.
      expect(/^on[A-Z]/.test(name), name).toBe(kind === "event" || kind === "signal");
    }
  });

  it("can make every schema, which otherwise shows with the first value", () => {
    for (const [name, operation] of operations) {
      for (const part of Object.values(operation)) {
        // Strings such as the channel and the access are no schemas. Whatever else an operation
        // holds is taken for one.
        if (typeof part === "string") continue;
        expect(() => z.toJSONSchema(part, { unrepresentable: "any" }), name).not.toThrow();
        // Only a value makes a union look for its discriminators.
        for (const value of [{}, [{}], [{}, {}], [{}, {}, {}]]) {
          // A value that doesn't fit is reported in the result, so only a broken schema throws.
          // The arrays match tuples of one to three arguments: [{}, {}] reaches both of
          // callMessages.
          expect(() => part.safeParse(value), name).not.toThrow();
        }
      }
    }
  });

  // One more than here needs a reason: these pages can do less, and so can whatever gets into them.
  it.each<[WindowKind, withoutCapabilities: number, withAll: number]>([
    ["capture", 21, 21],
    ["popout", 29, 29],
  ])("offers a %s page few operations", (windowKind, withoutCapabilities, withAll) => {
    const offered = operations.filter(([, { access }]) => accessAllowsWindow(access, windowKind));
    expect(offered).toHaveLength(withAll);
    // Equal numbers in a row, such as 21 and 21, mean that nothing offered there depends on a
    // capability.
    expect(offered.filter(([, { capability }]) => !capability)).toHaveLength(withoutCapabilities);
  });
});
