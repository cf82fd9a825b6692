/*
 * Times how long a workspace's member list takes to appear, in a large and a small client that are
 * open at the same time and compared by turns. Seeding makes the workspace and its members, and
 * each client is left in that workspace's settings. A run goes to General, puts a click listener
 * into the page, presses People and waits until the listener has written a time into an object
 * that page and test share through a handle.
 */
import type { Page } from "playwright-core";
import type { ServiceStandIn } from "@/stand-ins/service/service";
import { button, signedInWindow } from "@/tests/harness/signed-in";
import { compareInTurns } from "./compare-in-turns";
import type { Figure } from "./figure";
import { withSignedInClient } from "./with-signed-in-client";

const WORKSPACE = "Fern Studio";

/** From the press on “People” in a workspace's settings to the painted list, with 3,000 members beside 30. */
export function measure(folder: string): Promise<Figure[]> {
  return withMembers(folder, 3_000, (large) =>
    withMembers(folder, 30, (small) =>
      compareInTurns({ large, small, unit: "ms", warmUps: 2, runs: 15, run: openPeople }),
    ),
  );
}

function withMembers<Result>(folder: string, count: number, use: (page: Page) => Promise<Result>) {
  const seed = ({ accounts, chat }: ServiceStandIn) => {
    const { id: workspace } = chat.createWorkspace({ name: WORKSPACE });
    for (let number = 1; number <= count; number++) {
      const { id: person } = accounts.add({ display_name: `Member Number${number}` });
      chat.letIntoWorkspace({ person, workspace });
    }
  };
  return withSignedInClient(folder, seed, async (page) => {
    await signedInWindow(page).click();
    await page.getByRole("menuitemradio").getByText(WORKSPACE, { exact: true }).click();
    await page.getByRole("menu").waitFor({ state: "detached" });
    await button(page, "Invite").click();
    await section(page, "People").waitFor();
    return use(page);
  });
}

async function openPeople(page: Page) {
  await section(page, "General").click();
  await page.getByRole("heading", { name: "General", exact: true }).waitFor();
  // Comes after the press on General, since the listener takes the first click it gets. The handle
  // keeps the object itself in the page, so the time written later can be read through it.
  const watch = await page.evaluateHandle(watchPress);
  await section(page, "People").click();
  await page.waitForFunction(({ ms }) => ms > 0, watch);
  const { ms } = await watch.jsonValue();
  return { "workspace-people": ms };
}

const section = (page: Page, name: string) =>
  page
    .getByRole("dialog", { name: WORKSPACE })
    .getByRole("navigation")
    .getByRole("button", { name, exact: true });

/** Runs in the page. */
function watchPress() {
  const watch = { ms: 0 };
  function onClick({ timeStamp }: Event) {
    requestAnimationFrame(function look() {
      // "Number1" is also part of "Number10" or "Number1234", so the first of these rows that is
      // visible ends the wait.
      const rows = [...document.querySelectorAll("[role=dialog] li")];
      if (!rows.some((row) => row.textContent.includes("Number1") && row.checkVisibility()))
        return requestAnimationFrame(look);
      // A message from a frame's callback is taken up as soon as that frame is painted.
      const { port1, port2 } = new MessageChannel();
      port1.onmessage = () => {
        watch.ms = performance.now() - timeStamp;
      };
      port2.postMessage(null);
    });
  }
  // Capturing at the window comes before the handlers of the elements below it, and `once` leaves
  // nothing behind for the next run.
  addEventListener("click", onClick, { capture: true, once: true });
  return watch;
}
