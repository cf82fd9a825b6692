import { button } from "@/tests/harness/signed-in";
import { until } from "@/tests/harness/until";
import { compareInTurns } from "./compare-in-turns";
import type { Figure } from "./figure";
import { type LockedVault, withLockedVault } from "./with-locked-vault";

/** From the person's answer to the system's question to the painted list, with 2,000 items in the vault beside 20. */
export function measure(folder: string): Promise<Figure[]> {
  return withLockedVault(folder, 2_000, (large) =>
    withLockedVault(folder, 20, (small) =>
      compareInTurns({ large, small, unit: "ms", warmUps: 2, runs: 9, run: unlock }),
    ),
  );
}

async function unlock({ page, system }: LockedVault) {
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
