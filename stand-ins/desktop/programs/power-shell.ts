import { text } from "node:stream/consumers";
import { setTimeout as wait } from "node:timers/promises";
import { appUserModelId } from "@/stand-ins/desktop/app";
import { unlistNotifications } from "@/stand-ins/desktop/notification-center";
import { type Program, ProgramFailure } from "./play-programs";

type Removal = Readonly<{ kind: string; id?: string; ids?: readonly string[] }>;

/** The real one takes about as long to start, and what the client does meanwhile must not go wrong. */
let startMs = 300;

/** As on a computer that is busy. It counts for whoever waits already, too. */
export function slowShell(milliseconds: number): void {
  startMs = milliseconds;
}

/** Runs the client's scripts for Windows's own shell, which this machine lacks. */
export const powerShell: Program = async ({ parameters, input }) => {
  const script = Buffer.from(parameters.at(-1) ?? "", "base64").toString("utf16le");
  const wishes = await text(input);
  const askedAt = Date.now();
  while (Date.now() < askedAt + startMs) await wait(10);
  if (!script.includes("ToastNotificationManager")) throw failure("The stand-in doesn't know this script");
  const { appId, operations }: { appId: string; operations: readonly Removal[] } = JSON.parse(wishes);
  if (appId !== appUserModelId()) throw failure("Element not found.");
  for (const { kind, id, ids = [] } of operations) {
    unlistNotifications((listed) => kind === "all" || listed.groupId === id || ids.includes(listed.id));
  }
  return "";
};

const failure = (message: string) => new ProgramFailure(`<S S="Error">${message}</S>`);
