import { createRootRoute, createRouter, RouterContextProvider } from "@tanstack/react-router";
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { type TellLate, useLateFailure } from "./use-late-failure";

const toast = page.getByText("That change couldn’t be saved.").first();

function Panel({ hold }: Readonly<{ hold(tellLate: TellLate): void }>) {
  hold(useLateFailure("t1"));
  return null;
}

test("a failure is told of only once its place is gone, with what was typed", async () => {
  const router = createRouter({ routeTree: createRootRoute() });
  let tellLate: TellLate | undefined;
  const hold = (given: TellLate) => {
    tellLate = given;
  };
  const inWindow = (isOpen: boolean) => (
    <RouterContextProvider router={router}>{isOpen && <Panel hold={hold} />}</RouterContextProvider>
  );
  const { rerender } = await renderScreen(inWindow(true));
  await expect(tellLate?.(Promise.reject(new Error("Refused")), "Lisbon")).rejects.toThrow("Refused");
  await expect.element(toast).not.toBeInTheDocument();

  const save = Promise.withResolvers<void>();
  const told = tellLate?.(save.promise, "Lisbon, at last");
  await rerender(inWindow(false));
  save.reject(new Error("Refused"));
  await expect(told).rejects.toThrow("Refused");
  await expect.element(toast).toBeVisible();
  await expect.element(page.getByText("Lisbon, at last").first()).toBeVisible();
});
