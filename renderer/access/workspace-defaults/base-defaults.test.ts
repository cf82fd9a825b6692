/*
 * Checks which preset parsed permissions get, above all what doesn't count: a Gmail account listed
 * under `accounts` leaves them minimal, while one true switch or a public memory is enough for
 * personalized.
 */
import { expect, test } from "vitest";
import { accessPermissionsSchema } from "@/renderer/platform/people/access-permissions";
import { presetOfPermissions } from "./base-defaults";

test.each([
  [{}, "minimal"],
  [{ memory_mode: "none", accounts: { gmail: ["robin@example.com"] } }, "minimal"],
  [{ memory_mode: "none", location: true }, "personalized"],
  [{ memory_mode: "none", calendar: true }, "personalized"],
  [{ memory_mode: "public" }, "personalized"],
  // From before there were modes of memory.
  [{ memory: true }, "personalized"],
])("defaults with %j are %s", (permissions, preset) => {
  expect(presetOfPermissions(accessPermissionsSchema.parse(permissions))).toBe(preset);
});
