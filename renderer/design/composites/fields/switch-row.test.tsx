/*
 * Checks the switch row in a browser: how the Space key and presses on the line reach the
 * callback, and how sub-options change with the row. The callbacks are mocks that feed nothing
 * back, so `checked` changes only when a test renders the row again.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { SwitchRow } from "./switch-row";

const mail = page.getByRole("switch", { name: "Mail", exact: true });

test("Space and a press on the line flip the switch once, but not while it is busy", async () => {
  const onCheckedChange = vi.fn();
  const row = (busy: boolean) => (
    <SwitchRow
      title="Mail"
      detail="Read and draft"
      checked={false}
      onCheckedChange={onCheckedChange}
      busy={busy}
    />
  );
  const screen = await render(row(false));
  await expect.element(mail).toHaveAccessibleDescription("Read and draft");
  // Tab focuses the switch and Space flips it, which is the one call expected until the row stops
  // being busy.
  await userEvent.keyboard("{Tab} ");
  await screen.rerender(row(true));
  await userEvent.keyboard(" ");
  await expect.element(mail).toHaveFocus();
  await page.getByText("Read and draft").click();
  // Had the busy switch taken the second Space or the press, there would be another `[true]`, as
  // `checked` is still false.
  expect(onCheckedChange.mock.calls).toEqual([[true]]);

  await screen.rerender(row(false));
  await page.getByText("Read and draft").click();
  // One more call, not two: the press on the label's text must reach the switch a single time.
  expect(onCheckedChange).toHaveBeenCalledTimes(2);
});

test("sub-options stay listed, with switches only while the row is on", async () => {
  const onSend = vi.fn();
  const options = [
    { key: "send", title: "Send", checked: true, onCheckedChange: onSend },
    { key: "account", title: "Account", action: <button type="button">Change</button> },
  ];
  const row = (checked: boolean, disabled = false) => (
    <SwitchRow title="Mail" {...{ checked, disabled, options }} onCheckedChange={vi.fn()} />
  );
  const send = page.getByRole("switch", { name: "Send" });
  const screen = await render(row(true));
  // The first Tab stops at the row's own switch, the second at "Send", which is on, so Space asks
  // for false.
  await userEvent.keyboard("{Tab}{Tab} ");
  expect(onSend.mock.calls).toEqual([[false]]);

  await screen.rerender(row(true, true));
  await expect.element(send).toHaveAttribute("aria-disabled", "true");

  await screen.rerender(row(false));
  await expect.element(send).not.toBeInTheDocument();
  // With the row off, the title stays as plain text and the other option keeps its button.
  await expect.element(page.getByText("Send")).toBeVisible();
  await expect.element(page.getByRole("button", { name: "Change" })).toBeVisible();
});
