/*
 * Puts a phone sign-in between what `withClient` lends and the caller's `use`. `use` starts once
 * the signed-in window's button is there, so a caller can press it at once; service, seeded value
 * and system pass through as they came.
 */
import type { Page } from "playwright-core";
import type { ServiceStandIn } from "@/stand-ins/service/service";
import { signedInWindow, signInByPhone } from "@/tests/harness/signed-in";
import type { System } from "@/tests/harness/system";
import { withClient } from "./with-client";

/** Lends a client as `withClient` does, after its person has signed in. */
export function withSignedInClient<Seeded, Result>(
  folder: string,
  seed: (service: ServiceStandIn) => Seeded,
  use: (page: Page, service: ServiceStandIn, seeded: Seeded, system: System) => Promise<Result>,
): Promise<Result> {
  return withClient({ folder, seed }, async (page, ...client) => {
    await signInByPhone(page);
    await signedInWindow(page).waitFor();
    return use(page, ...client);
  });
}
