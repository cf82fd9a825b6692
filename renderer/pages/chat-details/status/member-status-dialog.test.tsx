/*
 * Drives the status dialog in a real browser through keyboard and clicks, and checks what reaches
 * save and when the dialog asks to be closed. Most tests go through openEditor, where open is
 * fixed and onOpenChange only records, so the editor stays on screen even after a save that
 * succeeds. The test of reopening needs real open state and renders EditButton instead. The last
 * test calls the text limit directly.
 */
import { type ComponentProps, useState } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { MemberStatus, MemberStatusChange } from "@/renderer/chat/model/members";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { ApiTransportError } from "@/renderer/platform/api/api-errors";
import { settleChange } from "@/renderer/platform/api/settle-change";
import { limitStatusText } from "./limit-status-text";
import { MemberStatusDialog } from "./member-status-dialog";

const button = (name: string) => page.getByRole("button", { name, exact: true });
/**
 * A locator is resolved anew at each use, so this one also finds the field of a dialog that was
 * opened again.
 */
const field = page.getByRole("textbox", { name: "Status text" });

async function openEditor(current?: MemberStatus) {
  // The unused parameter gives the recorded calls their type, which the tests read the change
  // from.
  const save = vi.fn(async (_change: MemberStatusChange) => {});
  const onOpenChange = vi.fn();
  await renderScreen(
    <MemberStatusDialog
      open
      onOpenChange={onOpenChange}
      current={current}
      chatName={undefined}
      save={save}
    />,
  );
  // Tests type right after this, and keys pressed before the field has focus would go elsewhere.
  await expect.element(field).toHaveFocus();
  return { save, onOpenChange };
}

function EditButton({ save }: Pick<ComponentProps<typeof MemberStatusDialog>, "save">) {
  const [open, setOpen] = useState(false);
  return (
    <>
      <button type="button" onClick={() => setOpen(true)}>
        Edit
      </button>
      <MemberStatusDialog
        {...{ open, save }}
        onOpenChange={setOpen}
        current={undefined}
        chatName={undefined}
      />
    </>
  );
}

test("spaces alone are no status; an emoji is one, until it is pressed again", async () => {
  const { save } = await openEditor();
  await userEvent.keyboard("  {Enter}");
  await expect.element(button("Save")).toBeDisabled();
  await button("🌴").click();
  await expect.element(button("Save")).toBeEnabled();
  // The two spaces are still in the field, so taking the emoji away leaves nothing that counts.
  await button("🌴").click();
  await expect.element(button("Save")).toBeDisabled();
  expect(save).not.toHaveBeenCalled();
});

test("a status ends after the chosen time, counted from when it is saved", async () => {
  const { save, onOpenChange } = await openEditor({ emoji: "🎧", text: "Busy", label: "🎧 Busy" });
  await button("In a day").click();
  await page.getByRole("menuitemradio", { name: "In 1 hour" }).click();
  await expect.element(button("In 1 hour")).toBeVisible();
  // Taken after the choice and before the save: had the hour been counted from a choice made 200
  // ms earlier, the difference would be 3,599,800 and fail the lower bound. The upper bound leaves
  // a minute for a slow run.
  const before = Date.now();
  await button("Save").click();
  await expect.poll(() => onOpenChange.mock.calls).toEqual([[false]]);
  const [change] = save.mock.lastCall ?? [];
  expect(change).toMatchObject({ emoji: "🎧", text: "Busy" });
  const inMs = Number(change?.expiresAt) - before;
  expect(inMs).toBeGreaterThanOrEqual(3_600_000);
  expect(inMs).toBeLessThan(3_660_000);
});

test("a status that is only corrected doesn't stay for good", async () => {
  // This status ends right now, and only its text is changed below; the save must still carry an
  // end.
  const { save } = await openEditor({ text: "Lnch", label: "Lnch", expiresAt: new Date() });
  await field.fill("Lunch");
  await button("Save").click();
  await expect
    .poll(() => save.mock.lastCall)
    .toEqual([{ emoji: undefined, text: "Lunch", expiresAt: expect.any(Date) }]);
});

test("nothing changes while a status is being saved, which would be lost with the dialog", async () => {
  const { save, onOpenChange } = await openEditor({ text: "Bsy", label: "Bsy" });
  const saving = Promise.withResolvers<void>();
  // Only the first save hangs on this promise; the second falls back to the mock's own function,
  // which resolves.
  save.mockReturnValueOnce(saving.promise);
  await userEvent.keyboard("{Enter}");
  await expect.element(field).toHaveAttribute("readonly");
  for (const name of ["Choose a status emoji", "🌴", "In a day"])
    await expect.element(button(name)).toBeDisabled();
  saving.reject(new Error("Refused"));
  await expect.element(page.getByRole("alert")).toBeVisible();
  // The field was read-only and not disabled during the save, so it can keep the focus and the
  // text be corrected at once.
  await expect.element(field).toHaveFocus();
  await field.fill("Busy");
  await userEvent.keyboard("{Enter}");
  await expect.poll(() => onOpenChange.mock.calls).toEqual([[false]]);
  // The first save went out with the text untouched: Save asks for a status that isn't empty, not
  // for a changed one.
  expect(save.mock.calls.map(([{ text }]) => text)).toEqual(["Bsy", "Busy"]);
});

test("a save that ends late doesn't close the editor that was opened again", async () => {
  // The change itself fails as a network error, and this promise, given to settleChange as its
  // second source, is held back until the editor has been opened again.
  const found = Promise.withResolvers<string>();
  const save = vi.fn(async () => {
    await settleChange(
      () => Promise.reject(new ApiTransportError("network")),
      () => found.promise,
    );
  });
  await renderScreen(<EditButton save={save} />);
  await button("Edit").click();
  await field.fill("Busy");
  await userEvent.keyboard("{Enter}");
  await userEvent.keyboard("{Escape}");
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  await button("Edit").click();
  await field.fill("Away");
  found.resolve("done");
  // Waits for the first save to end, and the typing after it gives a wrong close time to happen.
  // Checked any earlier, the dialog would be visible in either case.
  await save.mock.results[0]?.value;
  await userEvent.keyboard(" today");
  await expect.element(page.getByRole("dialog")).toBeVisible();
  await expect.element(field).toHaveValue("Away today");
});

test("a status that was cleared in vain is still there", async () => {
  const { save, onOpenChange } = await openEditor({ text: "Busy", label: "Busy" });
  save.mockRejectedValueOnce(new Error("Refused"));
  await button("Clear status").click();
  await expect.element(page.getByRole("alert")).toBeVisible();
  await expect.element(field).toHaveValue("Busy");
  await button("Clear status").click();
  await expect.poll(() => onOpenChange.mock.calls).toEqual([[false]]);
  // Clearing sends an empty change, both times, and leaves the fields as they were, which is why
  // the text survives the refusal.
  expect(save.mock.calls).toEqual([[{}], [{}]]);
});

test("what is put into a full text takes nothing from its end", async () => {
  // This text is exactly 30 code points long, so each letter of the first "Not " is refused. Two
  // backspaces leave 28: "N" and "o" fit, and "t" would be the 31st.
  await openEditor({ text: "Working from home all Thursday", label: "" });
  await userEvent.keyboard("{Home}Not ");
  await expect.element(field).toHaveValue("Working from home all Thursday");
  await userEvent.keyboard("{End}{Backspace}{Backspace}{Home}Not");
  await expect.element(field).toHaveValue("NoWorking from home all Thursd");
});

test("a text is cut at 30 code points, but never within an emoji", () => {
  // One visible character made of five code points: three people and two joiners. After 25 letters
  // it ends at exactly 30 and stays; after 26 it would reach 31 and goes as a whole.
  const family = "👨‍👩‍👧";
  expect(limitStatusText("x".repeat(40))).toBe("x".repeat(30));
  expect(limitStatusText(`${"x".repeat(25)}${family}`)).toBe(`${"x".repeat(25)}${family}`);
  expect(limitStatusText(`${"x".repeat(26)}${family}`)).toBe("x".repeat(26));
});
