/*
 * Checks that a request without the page's random path gets 404 and that one with it performs the
 * action.
 */
import { expect, test, vi } from "vitest";
import { globalShortcut } from "./global-shortcut";
import { offerSystemPage } from "./system-page";

test("the page lets nobody act who doesn't know its path", async () => {
  const press = vi.fn();
  globalShortcut.register("Alt+W", press);
  const address = await offerSystemPage("http://127.0.0.1/");
  // The base must end in a slash, since the action's name is resolved relative to it.
  const pressAt = async (base: string) => {
    const { status } = await fetch(new URL("pressGlobalShortcut", base), {
      method: "POST",
      body: '["Alt+W"]',
    });
    return [status, press.mock.calls.length];
  };
  expect(await pressAt(new URL("/", address).href)).toEqual([404, 0]);
  expect(await pressAt(address)).toEqual([200, 1]);
});
