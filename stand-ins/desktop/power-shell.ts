/*
 * Replaces Node's `execFile` so that calls to powershell.exe are played in this process, while
 * other programs start as before. A call's script is decoded and its input read to the end as
 * JSON, whose removals are then applied to the listed notifications. The callback hears of success
 * or failure only after that.
 */
import childProcess from "node:child_process";
import { syncBuiltinESMExports } from "node:module";
import { win32 } from "node:path";
import { PassThrough } from "node:stream";
import { text } from "node:stream/consumers";
import { setTimeout as wait } from "node:timers/promises";
import { appUserModelId } from "./app";
import { unlistNotifications } from "./notification-center";

type Callback = (error: Error | null, output: string, errors: string) => void;
type Removal = Readonly<{ kind: string; id?: string; ids?: readonly string[] }>;

/** The real one takes about as long to start, and what the client does meanwhile must not go wrong. */
const START_MS = 300;

/** Runs the client's scripts for Windows's own shell, which this machine lacks. */
export function offerPowerShell(): void {
  const { execFile } = childProcess;
  const play = (file: string, parameters: readonly string[], _options: object, callback: Callback) => {
    const script = Buffer.from(parameters.at(-1) ?? "", "base64").toString("utf16le");
    const stdin = new PassThrough();
    run(script, stdin).then(
      () => callback(null, "", ""),
      (error: Error) => callback(Object.assign(error, { code: 1, cmd: file }), "", errorRecord(error)),
    );
    return { stdin };
  };
  // Slashes are turned first, so `C:/x/powershell.exe` is caught as well. The case of the name
  // counts.
  childProcess.execFile = ((file: string, ...rest: unknown[]) =>
    win32.basename(file.replaceAll("/", "\\")) === "powershell.exe"
      ? play(file, ...(rest as [readonly string[], object, Callback]))
      : Reflect.apply(execFile, childProcess, [file, ...rest])) as typeof execFile;
  // Without this, modules that import `execFile` by name would keep the real one.
  syncBuiltinESMExports();
}

async function run(script: string, stdin: PassThrough): Promise<void> {
  // Waits until the caller ends its input. If it never does, the callback never comes.
  const input = await text(stdin);
  await wait(START_MS);
  if (!script.includes("ToastNotificationManager")) throw new Error("The stand-in doesn't know this script");
  const { appId, operations }: { appId: string; operations: readonly Removal[] } = JSON.parse(input);
  if (appId !== appUserModelId()) throw new Error("Element not found.");
  for (const { kind, id, ids = [] } of operations) {
    // The kind "all" matches every notification; otherwise `id` is compared with the group and
    // `ids` with single ones.
    unlistNotifications((listed) => kind === "all" || listed.groupId === id || ids.includes(listed.id));
  }
}

const errorRecord = ({ message }: Error) => `<S S="Error">${message}</S>`;
