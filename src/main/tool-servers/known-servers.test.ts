/*
 * Has signInCode run a small script in a temporary home directory, and checks that the failure
 * tells of the wrong form but not of the code.
 */
import { mkdir, mkdtemp, rm, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, onTestFinished, test, vi } from "vitest";
import { KNOWN_SERVERS } from "./known-servers";

test("a sign-in code that comes in another form isn't quoted by the failure, which is logged", async () => {
  const home = await mkdtemp(join(tmpdir(), "vesk-home-"));
  onTestFinished(async () => {
    vi.unstubAllEnvs();
    await rm(home, { recursive: true });
  });
  // The program's path starts from homedir(), which follows HOME on POSIX systems.
  vi.stubEnv("HOME", home);
  const tools = join(home, ".t3/bin");
  await mkdir(tools, { recursive: true });
  await writeFile(join(tools, "t3"), "#!/bin/sh\necho ABCD-1234\n", { mode: 0o700 });

  const app = KNOWN_SERVERS.find(({ id }) => id === "t3");
  // String keeps the error's message for both checks.
  const failure = await app?.signInCode?.().catch(String);
  expect(failure).toContain("Invalid input");
  expect(failure).not.toContain("ABCD");
});
