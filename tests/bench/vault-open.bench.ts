import type { Page } from "playwright-core";
import type { ServiceStandIn } from "@/stand-ins/service/service";
import { button, signedInWindow } from "@/tests/harness/signed-in";
import type { System } from "@/tests/harness/system";
import { until } from "@/tests/harness/until";
import { compareInTurns } from "./compare-in-turns";
import type { Figure } from "./figure";
import { withSignedInClient } from "./with-signed-in-client";

type OpenVault = Readonly<{ page: Page; system: System }>;

/** From the person's answer to the system's question to the painted list, with 2,000 items in the vault beside 20. */
export function measure(folder: string): Promise<Figure[]> {
  return withVault(folder, 2_000, (large) =>
    withVault(folder, 20, (small) =>
      compareInTurns({ large, small, unit: "ms", warmUps: 2, runs: 9, run: unlock }),
    ),
  );
}

function withVault<Result>(folder: string, count: number, use: (vault: OpenVault) => Promise<Result>) {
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

async function unlock({ page, system }: OpenVault) {
  await button(page, "Unlock").click();
  await until(system.sheet);
  const shown = page.evaluate(timeOfList);
  const answeredAt = Date.now();
  await system.answerSheet("confirm");
  const ms = (await shown) - answeredAt;
  await system.lockScreen();
  await button(page, "Unlock").waitFor();
  return { "vault-open": ms };
}

/** Runs in the page. */
function timeOfList(): Promise<number> {
  return new Promise((resolve) => {
    requestAnimationFrame(function look() {
      if (!document.querySelector("[role=dialog] li button")) return requestAnimationFrame(look);
      // A message from a frame's callback is taken up as soon as that frame is painted.
      const { port1, port2 } = new MessageChannel();
      port1.onmessage = () => resolve(Date.now());
      port2.postMessage(null);
    });
  });
}
