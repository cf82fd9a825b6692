/*
 * Checks that a mouse press on the notice bar does nothing while its buttons are still arriving,
 * and that the same button works afterwards.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { centreOf, clickMouse } from "@/renderer/design/foundation/overlays/testing/real-mouse";
import { ComposerNoticeBar } from "./composer-notice-bar";

test("no request is accepted by a press that was meant for what its button has replaced", async () => {
  const accept = vi.fn(async () => {});
  const standing = { kind: "pending", accept, archive: async () => {} } as const;
  // Pausing all animations holds the bar at the start of its arrival, so the first press falls
  // into that time however slowly the test runs.
  const standstill = document.createElement("style");
  standstill.textContent = "* { animation-play-state: paused !important; }";
  document.head.append(standstill);
  await renderScreen(<ComposerNoticeBar standing={standing} rowId="chat" />);
  const button = page.getByRole("button", { name: "Accept" });
  await clickMouse(centreOf(button.element()), "left");
  expect(accept).not.toHaveBeenCalled();
  standstill.remove();
  await button.click();
  expect(accept).toHaveBeenCalledOnce();
});
