import { QueryClientProvider, useMutation } from "@tanstack/react-query";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { createQueryClient } from "./query-client";

function Create({ run }: Readonly<{ run(): Promise<void> }>) {
  const { mutate, isPending } = useMutation({ mutationFn: run });
  return (
    <button type="button" disabled={isPending} onClick={() => mutate()}>
      Create
    </button>
  );
}

test("a button shows that its mutation runs before it can be pressed again", async () => {
  const run = vi.fn(() => new Promise<void>(() => {}));
  await render(
    <QueryClientProvider client={createQueryClient()}>
      <Create run={run} />
    </QueryClientProvider>,
  );
  await page.getByRole("button").dblClick();
  expect(run).toHaveBeenCalledOnce();
});
