/*
 * Checks that the Slack card shows its summary without accessibility faults, and that a blank
 * summary counts as no content.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { specimenCard, specimenStates } from "@/renderer/cards/testing/specimen-cards";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { providerSummaryCards } from "./provider-summary-cards";

test("a card says what was done with another service, if there is anything to say", async () => {
  await renderScreen(<main>{specimenCard(providerSummaryCards, "provider", "slack")}</main>);
  await expect.element(page.getByText("Looked through #harbour-press")).toBeVisible();
  const [silent] = specimenStates({ tool: "use_slack", summary: "  " });
  const slack = providerSummaryCards.find(({ toolNames }) => toolNames[0] === "use_slack");
  // With no specimen or no entry this would be undefined rather than false, so the test can't pass
  // by finding nothing.
  expect(silent && slack?.showsContent?.(silent.invocation, new Date())).toBe(false);
  expect(await accessibilityFaults()).toEqual([]);
});
