/*
 * Checks the production build of the host in two ways: by searching its bundled text, and by
 * starting it with a fresh data folder to see what it refuses or leaves on disk. The started
 * clients are told apart by their log, their exit code and the files they write.
 */
import { spawn } from "node:child_process";
import { once } from "node:events";
import { access, mkdtemp, readFile, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, inject, onTestFinished, test } from "vitest";
import { IDENTITY_TOKEN_ORIGIN } from "@/packages/app-config/service-addresses";

test("the host that people install has no other place for a credential than its issuer", async () => {
  const [development, production] = await Promise.all(
    [inject("clientFolder"), inject("productionFolder")].map((client) =>
      readFile(join(client, "host/main.js"), "utf8"),
    ),
  );
  // The development build serves as the control: as the name can be found there, its absence below
  // means something.
  expect(production).toContain(IDENTITY_TOKEN_ORIGIN);
  // What leads a development build to the service stand-in.
  expect(development).toContain("VESK_SERVICE_STAND_IN");
  expect(production).not.toContain("VESK_SERVICE_STAND_IN");
});

/**
 * Each client gets its own data folder, removed after the test. SSLKEYLOGFILE is the usual
 * variable by which TLS libraries are told to write down session keys.
 */
async function startInstalled(...parameters: string[]) {
  const userData = await mkdtemp(join(tmpdir(), "vesk-client-"));
  const host = join(inject("productionFolder"), "host/main.js");
  const keys = join(userData, "keys");
  const client = spawn(process.execPath, [host, "--headless", `--user-data-dir=${userData}`, ...parameters], {
    env: { ...process.env, SSLKEYLOGFILE: keys },
  });
  onTestFinished(async () => {
    client.kill("SIGKILL");
    await rm(userData, { recursive: true, maxRetries: 10, retryDelay: 50 });
  });
  return { client, keys, log: () => readFile(join(userData, "logs/vesk.log"), "utf8") };
}

test.each([
  "--remote-debugging-port=0",
  "--remote-debugging-pipe",
  "--log-net-log=net.json",
  "--ssl-key-log-file=keys",
])("no other program can read an installed client by starting it with %s", async (parameter) => {
  const { client, log } = await startInstalled(parameter);
  // Code 1 with no signal means that the client ended by itself and wasn't killed.
  expect(await once(client, "exit")).toEqual([1, null]);
  expect(await log()).toContain("Others could read it");
});

test("an installed client writes down for nobody how to read what it sends and receives", async () => {
  const { log, keys } = await startInstalled();
  // Until the log file exists, reading it fails and counts as empty.
  await expect.poll(() => log().catch(() => ""), { timeout: 30_000 }).toContain("Screen View");
  await expect(access(keys)).rejects.toThrow("ENOENT");
});
