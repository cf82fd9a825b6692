/*
 * Removes toasts through a shell that each test fakes with a small script in a temporary
 * SystemRoot. The request travels on standard input and the script as an argument, so the fakes
 * capture both, fail, or ignore their input. The last cases check how a failed process and its
 * error output become one message.
 */
import { chmod, mkdir, mkdtemp, readFile, rm, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { historyFailure, removeWindowsNotifications } from "./toast-history";

let windows: string;
beforeEach(async () => {
  windows = await mkdtemp(join(tmpdir(), "vesk-windows-"));
  vi.stubEnv("SystemRoot", windows);
});
afterEach(async () => {
  vi.unstubAllEnvs();
  await rm(windows, { recursive: true });
});

/** Puts a script where Windows has its shell. */
async function installShell(script: string): Promise<void> {
  const folder = join(windows, "System32", "WindowsPowerShell", "v1.0");
  await mkdir(folder, { recursive: true });
  await writeFile(join(folder, "powershell.exe"), `#!/bin/sh\n${script}`);
  await chmod(join(folder, "powershell.exe"), 0o755);
}

test("the shell is told what to remove, apart from the script that does it", async () => {
  // Standard input holds the JSON request; the fifth argument is the script, in Base64 over
  // UTF-16LE.
  await installShell(`cat > ${windows}/request; printf %s "$5" > ${windows}/script`);
  // Ids that would run a command if they were ever pasted into the script.
  const removals = [{ kind: "messages", ids: ["$(calc)", "'; calc"] }] as const;
  await removeWindowsNotifications("vesk", removals);
  expect(JSON.parse(await readFile(join(windows, "request"), "utf8"))).toEqual({
    appId: "vesk",
    operations: removals,
  });
  const script = Buffer.from(await readFile(join(windows, "script"), "utf8"), "base64").toString("utf16le");
  expect(script).toContain("ToastNotificationManager");
  expect(script).not.toContain("calc");
});

test("a removal fails with what the shell says, also when that never read its input", async () => {
  // Two million characters are more than a pipe buffers, so the write is still under way when a
  // shell exits without reading.
  const removeMany = () =>
    removeWindowsNotifications("vesk", [{ kind: "messages", ids: ["m".repeat(2_000_000)] }]);
  // No shell is installed yet, so starting it fails.
  await expect(removeMany()).rejects.toThrow("ENOENT");
  await installShell(
    `printf '%s' '#< CLIXML <Objs><S S="Error">Access denied._x000D_</S></Objs>' >&2; exit 1`,
  );
  await expect(removeMany()).rejects.toThrow(/^Windows PowerShell exited with 1: Access denied\.$/);
  // Whoever reads nothing removed nothing.
  await installShell("exit 0");
  await expect(removeMany()).rejects.toThrow(/EPIPE|did not read/);
});

// A killed process counts as a timeout, a numeric code as an exit, and a code such as EACCES keeps
// the error's own message. Of the output, only error entries count: entities are decoded, the
// unknown &copy; is dropped, and the encoded line break with the spaces after it shrinks to one
// space.
test.each<[string, failure: object, errors: string, message: string]>([
  ["one that took too long", { killed: true }, "", "Windows PowerShell did not finish in 30 s"],
  ["one that didn't start", { code: "EACCES" }, "", "Command failed"],
  ["a silent one", { code: 1 }, '<S S="Progress">Loading</S>', "Windows PowerShell exited with 1"],
  [
    "a talkative one",
    { code: 2 },
    `<S S="Error">Can't find &lt;a&gt; &amp;_x000D__x000A_</S><S S="Error">  + &quot;b&quot;&copy;</S>`,
    `Windows PowerShell exited with 2: Can't find <a> & + "b"`,
  ],
])("the error of %s", (_case, failure, errors, message) => {
  expect(historyFailure(Object.assign(new Error("Command failed"), failure), errors).message).toBe(message);
});
