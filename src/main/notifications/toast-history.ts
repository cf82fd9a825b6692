import { type ExecFileException, execFile } from "node:child_process";
import { join } from "node:path";

/** Toasts that Windows is to take off its list. */
export type ToastRemoval =
  | Readonly<{ kind: "group"; id: string }>
  | Readonly<{ kind: "messages"; ids: readonly string[] }>
  | Readonly<{ kind: "all" }>;

const HISTORY_TIMEOUT_MS = 30_000;
const MAXIMUM_OUTPUT_BYTES = 64 * 1024;

// Names compare with case: two ids may differ in nothing else.
const historyScript = `
$ErrorActionPreference = 'Stop'
$ProgressPreference = 'SilentlyContinue'
$request = [Console]::In.ReadToEnd() | ConvertFrom-Json
$null = [Windows.UI.Notifications.ToastNotificationManager, Windows.UI.Notifications, ContentType = WindowsRuntime]
$history = [Windows.UI.Notifications.ToastNotificationManager]::History
foreach ($operation in $request.operations) {
  switch ($operation.kind) {
    'all' { $history.Clear($request.appId) }
    'group' { $history.RemoveGroup($operation.id, $request.appId) }
    'messages' {
      foreach ($toast in @($history.GetHistory($request.appId))) {
        if ($operation.ids -ccontains $toast.Tag) {
          $history.Remove($toast.Tag, $toast.Group, $request.appId)
        }
      }
    }
  }
}
`;

/** The runtime removes only toasts that it showed itself in this run, so Windows's own shell does it. */
export function removeWindowsNotifications(
  appId: string,
  operations: readonly ToastRemoval[],
): Promise<void> {
  const windows = process.env.SystemRoot ?? "C:\\Windows";
  const script = Buffer.from(historyScript, "utf16le").toString("base64");
  return new Promise((resolve, reject) => {
    let inputError: Error | undefined;
    const shell = execFile(
      join(windows, "System32", "WindowsPowerShell", "v1.0", "powershell.exe"),
      ["-NoLogo", "-NoProfile", "-NonInteractive", "-EncodedCommand", script],
      { windowsHide: true, timeout: HISTORY_TIMEOUT_MS, maxBuffer: MAXIMUM_OUTPUT_BYTES },
      (error, _output, errors) => {
        // A shell that ended early says itself why it didn't read. With its end the pipe goes, mostly without an error.
        const wasRead = shell.stdin?.writableFinished;
        if (error) reject(historyFailure(error, errors));
        else if (!wasRead) reject(inputError ?? new Error("Windows PowerShell did not read what to remove"));
        else resolve();
      },
    );
    shell.stdin?.on("error", (error) => {
      inputError = error;
    });
    shell.stdin?.end(JSON.stringify({ appId, operations }));
  });
}

/** Makes one error of what PowerShell wrote, which is XML with its own way to write control characters. */
export function historyFailure(error: ExecFileException, errors: string): Error {
  if (error.killed) return new Error(`Windows PowerShell did not finish in ${HISTORY_TIMEOUT_MS / 1000} s`);
  if (!Number.isInteger(error.code)) return error;
  const records = [...errors.matchAll(/<S S="Error">([^<]*)<\/S>/g)].map(([, text = ""]) => text);
  const reason = records
    .join("")
    .replace(/_x([\da-f]{4})_|&(\w+);/gi, (_reference, code?: string, entity = "") =>
      code ? String.fromCharCode(Number.parseInt(code, 16)) : (ENTITIES[entity] ?? ""),
    )
    .replace(/\s+/g, " ")
    .trim();
  return new Error(`Windows PowerShell exited with ${error.code}${reason && `: ${reason}`}`);
}

const ENTITIES: Readonly<Record<string, string>> = { lt: "<", gt: ">", amp: "&", quot: '"', apos: "'" };
