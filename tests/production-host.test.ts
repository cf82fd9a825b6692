import { readFile } from "node:fs/promises";
import { join } from "node:path";
import { expect, inject, test } from "vitest";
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
