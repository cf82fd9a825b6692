/*
 * Checks that a notice changing from a wait to a failure brings a new element for screen readers.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Notice } from "./notice";

test("a wait is said politely, and the failure that ends it appears as a new alert", async () => {
  const screen = await render(<Notice tone="waiting">Sending</Notice>);
  const status = page.getByRole("status").element();
  expect(status).toHaveTextContent("Sending");
  // Without a tone it is a failure. The message is keyed by tone, so React replaces the element
  // instead of changing its role.
  await screen.rerender(<Notice>Not sent</Notice>);
  await expect.element(page.getByRole("alert")).toHaveTextContent("Not sent");
  expect(status).not.toBeInTheDocument();
});
