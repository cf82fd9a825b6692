import { readFile } from "node:fs/promises";
import { join } from "node:path";
import { expect, inject, onTestFinished, test, vi } from "vitest";
import { IDENTITY_TOKEN_ORIGIN } from "@/packages/app-config/service-addresses";
import { buildScript } from "@/scripts/build.mjs";

test("the host that people install has no other place for a credential than its issuer", async () => {
  // The tests' own value would win over the build's.
  vi.stubEnv("VESK_ENVIRONMENT", undefined);
  onTestFinished(() => void vi.unstubAllEnvs());
  const client = inject("clientFolder");
  const file = join(client, "production/main.js");
  await buildScript("src/main/main.ts", file, "production");

  const [development, production] = await Promise.all(
    [join(client, "host/main.js"), file].map((path) => readFile(path, "utf8")),
  );
  expect(production).toContain(IDENTITY_TOKEN_ORIGIN);
  // What leads a development build to the service stand-in.
  expect(development).toContain("VESK_SERVICE_STAND_IN");
  expect(production).not.toContain("VESK_SERVICE_STAND_IN");
});
