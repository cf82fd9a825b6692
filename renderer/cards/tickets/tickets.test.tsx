/*
 * Checks ticket options in a real browser, where layout, focus and inertness can be measured. The
 * first test follows a choice and its undoing through rerenders, the second an option that is
 * disabled from the start.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { TicketCard } from "./ticket-card";
import { TicketOptionList, TicketOptionRow } from "./ticket-options";

test("the options that lost give up their room and come back with it, and the chosen one keeps the focus", async () => {
  // Stands in for the owner of the choice, as onChoose does nothing here. With "09:40" chosen,
  // that row is pressed, "13:05" is gone and both are disabled; with nothing chosen both are open.
  const draw = (chosen?: string) => (
    <TicketCard tone="accent" stub="2 adults">
      <TicketOptionList>
        {["09:40", "13:05"].map((time) => (
          <TicketOptionRow
            key={time}
            isChosen={time === chosen}
            isGone={chosen !== undefined && time !== chosen}
            disabled={chosen !== undefined}
            onChoose={() => {}}
            detailsLabel={`Details of ${time}`}
            onDetails={() => {}}
          >
            {time}
          </TicketOptionRow>
        ))}
      </TicketOptionList>
    </TicketCard>
  );
  const { container, rerender } = await renderScreen(draw());
  const height = container.getBoundingClientRect().height;
  // The name must match exactly, because "Details of 13:05" contains the time too.
  const lost = page.getByRole("button", { name: "13:05", exact: true });
  await expect.element(lost).toBeVisible();
  const chosen = page.getByRole("button", { name: "09:40", exact: true });
  await userEvent.click(chosen);
  await rerender(draw("09:40"));
  await expect.element(chosen).toHaveAttribute("aria-pressed", "true");
  // The click gave it the focus, which stays because the chosen row is only aria-disabled and not
  // natively disabled.
  await expect.element(chosen).toHaveFocus();
  // The row is still mounted, but inert takes it out of the accessibility tree, so the query by
  // role no longer finds it.
  await expect.element(lost).not.toBeInTheDocument();
  expect(container.getBoundingClientRect().height).toBeLessThan(height - 30);
  await rerender(draw());
  await expect.element(lost).toBeVisible();
  // Equality shows that undoing the choice restores the whole room of the lost row.
  expect(container.getBoundingClientRect().height).toBe(height);
});

test("an option that can't be chosen can still be looked at", async () => {
  const [onChoose, onDetails] = [vi.fn(), vi.fn()];
  await renderScreen(
    <TicketOptionRow
      {...{ onChoose, onDetails }}
      isChosen={false}
      disabled
      detailsLabel="Details of the flight"
    >
      09:40
    </TicketOptionRow>,
  );
  // Not chosen and disabled, so the button is natively disabled, while the details button beside
  // it takes no part in that.
  await expect.element(page.getByRole("button", { name: "09:40" })).toBeDisabled();
  await page.getByRole("button", { name: "Details of the flight" }).click();
  expect(onDetails).toHaveBeenCalledOnce();
});
