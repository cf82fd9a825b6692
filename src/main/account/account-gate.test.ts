/*
 * Takes one gate from restoring through signed in to signed out, and checks after each step
 * whether it is settled, whom it owns and which key it gives.
 */
import { createHash, randomUUID } from "node:crypto";
import { expect, test } from "vitest";
import type { AuthSnapshot } from "@/packages/desktop-contract/shared-records";
import { createAccountGate } from "./account-gate";

const ada: AuthSnapshot = {
  kind: "authenticated",
  binding: { identity: { uid: "ada", projectId: "vesk", tenantId: null }, generation: randomUUID() },
};

test("the gate owns only who is signed in now, under the key that extensions know", () => {
  const gate = createAccountGate("https://API.vesk.example");
  const state = () => [gate.settled, gate.owns("ada"), gate.owns("grace"), gate.key];
  expect(state()).toEqual([false, false, false, undefined]);

  gate.follow(ada);
  // URL lowercases the host and adds the slash; the key is the first 22 of the digest's 43
  // characters.
  const digest = createHash("sha256")
    .update('["https://api.vesk.example/","vesk",null,"ada"]')
    .digest("base64url");
  expect(state()).toEqual([true, true, false, digest.slice(0, 22)]);

  gate.follow({ kind: "signed-out" });
  expect(state()).toEqual([true, false, false, undefined]);
});
