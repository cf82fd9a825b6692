import type { Page } from "playwright-core";
import type { ServiceStandIn } from "@/stand-ins/service/service";
import { signedInWindow } from "@/tests/harness/signed-in";
import type { System } from "@/tests/harness/system";
import { withSignedInClient } from "./with-signed-in-client";

export type LockedVault = Readonly<{ page: Page; system: System }>;

/** Lends a client whose vault waits to be unlocked. At least `count` items are in it. */
export function withLockedVault<Result>(
  folder: string,
  count: number,
  use: (vault: LockedVault) => Promise<Result>,
): Promise<Result> {
  const seed = ({ accounts, vault }: ServiceStandIn) => {
    for (let item = vault.itemsOf(accounts.ready).length; item < count; item++) {
      const login = { site: `site-${item}.example`, username: "robin", password: "hunter2" };
      vault.add(accounts.ready, `Site ${item}`, "login", login);
    }
  };
  return withSignedInClient(folder, seed, async (page, _service, _seeded, system) => {
    // Whoever has a passkey isn't asked to make one.
    await page.route("**/api/v1/auth/passkeys", (route) =>
      route.fulfill({ json: { passkeys: [{ id: "any" }] }, headers: { "access-control-allow-origin": "*" } }),
    );
    await signedInWindow(page).click();
    await page.getByRole("menuitem", { name: "Vault" }).click();
    return use({ page, system });
  });
}
