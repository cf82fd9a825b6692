import { spawn } from "node:child_process";
import { once } from "node:events";
import { mkdtemp, readFile, rm } from "node:fs/promises";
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
  expect(production).toContain(IDENTITY_TOKEN_ORIGIN);
  // What leads a development build to the service stand-in.
  expect(development).toContain("VESK_SERVICE_STAND_IN");
  expect(production).not.toContain("VESK_SERVICE_STAND_IN");
});

test.each([
  "--remote-debugging-port=0",
  "--remote-debugging-pipe",
  "--log-net-log=net.json",
  "--ssl-key-log-file=keys",
])("no other program can read an installed client by starting it with %s", async (parameter) => {
  const userData = await mkdtemp(join(tmpdir(), "vesk-client-"));
  const host = join(inject("productionFolder"), "host/main.js");
  const client = spawn(process.execPath, [host, "--headless", `--user-data-dir=${userData}`, parameter]);
  onTestFinished(async () => {
    client.kill("SIGKILL");
    await rm(userData, { recursive: true, maxRetries: 10, retryDelay: 50 });
  });
  expect(await once(client, "exit")).toEqual([1, null]);
  expect(await readFile(join(userData, "logs/vesk.log"), "utf8")).toContain("Others could read it");
});
