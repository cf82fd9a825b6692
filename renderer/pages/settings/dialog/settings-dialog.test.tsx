import { useQuery } from "@tanstack/react-query";
import { type ComponentProps, useState } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import type { SettingsSection } from "@/renderer/pages/window-context/settings-sections";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { SettingsDialog } from "./settings-dialog";

/**
 * The exact match matters for the archive, whose entry takes the count into its name once there is
 * one.
 */
const entry = (name: string) =>
  page.getByRole("navigation", { name: "Settings sections" }).getByRole("button", { name, exact: true });

/** As another device has changed it by now. */
let held = "on";
/**
 * Reads the variable at each fetch, so a test plays the other device by assigning to it. The value
 * isn't reset between tests.
 */
function HeldByService() {
  const { data } = useQuery({ queryKey: ["held"], queryFn: async () => held, staleTime: 0 });
  return <p>Suggestions are {data}</p>;
}

/**
 * Privacy is an uncontrolled input, so its text lasts just as long as it stays mounted. There is
 * deliberately no developer pane; the last test needs it to be absent.
 */
const PANES = {
  notifications: <HeldByService />,
  general: <p>Sounds</p>,
  privacy: <input aria-label="Address" />,
  archived: <p>Moving day</p>,
};

async function openSettings(section: SettingsSection) {
  const archivedCount = createObservableValue(0);
  const onSectionChange = vi.fn();
  await renderScreen(<Window {...{ section, archivedCount, onSectionChange }} />);
  await page.getByRole("button", { name: "Open" }).click();
  return { archivedCount, onSectionChange };
}

type Opening = Pick<ComponentProps<typeof SettingsDialog>, "section" | "archivedCount" | "onSectionChange">;

/**
 * Keeps the section outside the dialog, so the choice outlives closing, and passes each change on
 * to the spy.
 */
function Window({ archivedCount, onSectionChange, ...opening }: Opening) {
  const [open, setOpen] = useState(false);
  const [section, setSection] = useState(opening.section);
  function change(to: SettingsSection) {
    setSection(to);
    onSectionChange(to);
  }
  return (
    <>
      <button type="button" onClick={() => setOpen(true)}>
        Open
      </button>
      <SettingsDialog
        {...{ open, section, archivedCount }}
        panes={PANES}
        onOpenChange={setOpen}
        onSectionChange={change}
        onSignOut={() => {}}
      />
    </>
  );
}

test("by keyboard: it opens on its section, keeps what was begun in one, and gives the focus back", async () => {
  const { onSectionChange } = await openSettings("privacy");
  await expect.element(entry("Privacy")).toHaveFocus();
  await page.getByRole("textbox", { name: "Address" }).fill("robin@");
  // Filling the field moved the focus into it, so it has to return to the navigation before the
  // next keys.
  entry("Privacy").element().focus();
  // One step back from Privacy is General, because the platforms entry between them has no pane
  // here and isn't drawn.
  await userEvent.keyboard("{Shift>}{Tab}{/Shift}{Enter}");
  await expect.element(page.getByText("Sounds")).toBeVisible();
  await expect.element(page.getByText("Address")).not.toBeInTheDocument();
  expect(onSectionChange.mock.calls).toEqual([["general"]]);
  await userEvent.keyboard("{Tab}{Enter}");
  // The text is still there because the pane was only hidden while General was shown.
  await expect.element(page.getByRole("textbox", { name: "Address" })).toHaveValue("robin@");

  await userEvent.keyboard("{Escape}");
  await expect.element(page.getByRole("button", { name: "Open" })).toHaveFocus();
  // The focused button opens the dialog again, still on Privacy. The field is now empty, since
  // closing unmounted the panes.
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByRole("textbox", { name: "Address" })).toHaveValue("");
});

test("a section shows what another device has changed, whenever somebody comes to it or back to the window", async () => {
  await openSettings("general");
  // Only presence is checked, because this pane is mounted but hidden behind the general one.
  await expect.element(page.getByText("Suggestions are on")).toBeInTheDocument();
  held = "off";
  await entry("Notifications").click();
  await expect.element(page.getByText("Suggestions are off")).toBeVisible();
  held = "paused";
  // The section is already shown, so this event alone has to cause the next read.
  window.dispatchEvent(new Event("focus"));
  await expect.element(page.getByText("Suggestions are paused")).toBeVisible();
});

test("a section that this run lacks has no entry, and the general one shows in its place", async () => {
  const { archivedCount } = await openSettings("developer");
  await expect.element(entry("General")).toHaveFocus();
  await expect.element(page.getByText("Sounds")).toBeVisible();
  await expect.element(entry("Developer")).not.toBeInTheDocument();
  await expect.element(entry("Archived chats")).toBeVisible();
  // A count of 0 left the name bare; 1200 adds "1,200" to it.
  archivedCount.set(1200);
  await expect.element(entry("Archived chats 1,200")).toBeVisible();
});
