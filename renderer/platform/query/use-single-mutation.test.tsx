/*
 * Checks with a real button that presses during a run are dropped, and that the control is free
 * again after a failure as well as after a success.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { createQueryClient } from "./query-client";
import { useSingleMutation } from "./use-single-mutation";

function Send({ run, onSuccess }: Readonly<{ run(): Promise<void>; onSuccess(): Promise<void> }>) {
  const { mutate, isPending, isError } = useSingleMutation({ run, onSuccess });
  return (
    <button type="button" onClick={() => mutate()}>
      {isPending ? "Sending" : isError ? "Try again" : "Send"}
    </button>
  );
}

test("a double press starts one run, and the next press another once all of it is over", async () => {
  const followUp = Promise.withResolvers<void>();
  const run = vi.fn(async () => {}).mockRejectedValueOnce(new Error("Refused"));
  await render(
    <QueryClientProvider client={createQueryClient()}>
      <Send run={run} onSuccess={() => followUp.promise} />
    </QueryClientProvider>,
  );
  const button = page.getByRole("button");
  const pressTwice = () => {
    // Both clicks come in one task, before a render could show the button as busy.
    for (let press = 0; press < 2; press++) (button.element() as HTMLElement).click();
  };
  pressTwice();
  await expect.element(button).toHaveTextContent("Try again");
  expect(run).toHaveBeenCalledOnce();

  pressTwice();
  await expect.element(button).toHaveTextContent("Sending");
  // The run itself is done by now, but its follow-up is still open, so these presses count as
  // during it. That leaves two runs: one for each of the first two pairs.
  pressTwice();
  followUp.resolve();
  await expect.element(button).toHaveTextContent(/^Send$/);
  expect(run).toHaveBeenCalledTimes(2);
});
