/*
 * Covers the lifetime hook under `StrictMode`, which in development runs effects, cleans them up
 * and runs them again.
 */
import { StrictMode } from "react";
import { expect, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import { isLifetimeAlive, useLifetimeController } from "./use-lifetime-controller";

test("a lifetime holds through React's trial mount, and ends with the component", async () => {
  const { result, unmount } = await renderHook(useLifetimeController, { wrapper: StrictMode });
  const lifetime = result.current;
  // Kept from before the unmount, to show that the very signal handed out earlier is aborted.
  const { signal } = lifetime.current;
  expect(isLifetimeAlive(lifetime)).toBe(true);
  await unmount();
  expect([isLifetimeAlive(lifetime), signal.aborted]).toEqual([false, true]);
});
