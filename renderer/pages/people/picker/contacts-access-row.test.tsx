/*
 * Drives the contacts row in a browser through a sources object whose snapshot the test sets by
 * hand. It follows one person from the question that comes by itself, through a refusal, to access
 * being granted. The steps depend on their order, because the calls to `connect` are counted
 * across them.
 */
import { useRef } from "react";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import type {
  DeviceSourceState,
  DeviceSources,
  DeviceSourcesSnapshot,
} from "@/renderer/device/device-sources";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { ContactsAccessRow } from "./contacts-access-row";

/**
 * Undetermined and not on, which is what the row needs to ask by itself.
 */
const ASKABLE: DeviceSourceState = {
  connected: false,
  access: "undetermined",
  on: false,
  blocked: false,
  connecting: false,
  answered: new Set(),
  codeReview: null,
};

function Picker({ sources }: Readonly<{ sources: DeviceSources }>) {
  const search = useRef<HTMLInputElement>(null);
  return (
    <>
      <input ref={search} aria-label="Search" />
      <ContactsAccessRow sources={sources} asksByItself search={search} />
    </>
  );
}

test("the system is asked once somebody hasn’t begun to type and it is free, and a refusal leads to its settings", async () => {
  const snapshot = createObservableValue<DeviceSourcesSnapshot>({ contacts: ASKABLE });
  // Each call starts again from ASKABLE, so `become({})` also ends an earlier `connecting: true`.
  const become = (state: Partial<DeviceSourceState>) => snapshot.set({ contacts: { ...ASKABLE, ...state } });
  const openSettings = vi.fn();
  // At first another source is asking, and then this one's wish is ignored.
  const connect = vi.fn(async () => {}).mockResolvedValueOnce();
  // The queued first call still wins and changes nothing. Calls after it set `connecting` at once,
  // before `connect` returns, and the row reads that to know its question was taken.
  connect.mockImplementation(async () => become({ connecting: true }));
  const sources = { ...snapshot, connect, openSettings } as Partial<DeviceSources> as DeviceSources;
  // Faked before the render, because the row starts its timer when it mounts.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  await renderScreen(<Picker sources={sources} />);
  vi.advanceTimersByTime(1900);
  expect(connect).not.toHaveBeenCalled();
  // 1900 and 100 make the 2000 milliseconds the row waits.
  vi.advanceTimersByTime(100);
  vi.useRealTimers();
  await expect.poll(() => connect).toHaveBeenCalledTimes(1);
  // Equal in content but a new snapshot, which gives the row its second turn after the ignored
  // wish.
  become({});
  await expect.poll(() => connect).toHaveBeenCalledTimes(2);
  // The question has ended without an answer. The row may offer its button, but must not ask a
  // third time.
  become({});
  await expect.element(page.getByRole("button", { name: "Add contacts" })).toBeEnabled();
  expect(connect).toHaveBeenCalledTimes(2);

  become({ connected: true, access: "denied", blocked: true });
  await page.getByRole("button", { name: "Open settings" }).click();
  expect(openSettings).toHaveBeenCalledWith("contacts");
  // The row disappears together with the button just pressed, so the focus has to land in the
  // search field.
  become({ connected: true, access: "allowed", on: true });
  await expect.element(page.getByRole("textbox", { name: "Search" })).toHaveFocus();
  expect(page.getByRole("button").elements()).toEqual([]);
});
