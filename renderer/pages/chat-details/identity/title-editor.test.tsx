/*
 * Takes the title editor through its whole course: a click turns the title into a field, Enter or
 * the button saves, and Escape gives up. The tests hold the promise of each save open, so that
 * they can act while it is pending and then decide how it ends. They also cover a title changed by
 * somebody else, focus that has moved on, and input methods.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { TitleEditor } from "./title-editor";

/**
 * Outside of editing the title is the only button, so it needs no name here.
 */
const title = page.getByRole("button");
const field = page.getByRole("textbox", { name: "Chat title" });
/**
 * Dispatches straight to the field, so several keys can follow each other without a wait, and an
 * event can carry `isComposing` or a key code.
 */
const press = (init: KeyboardEventInit) =>
  field.element().dispatchEvent(new KeyboardEvent("keydown", { bubbles: true, ...init }));

async function startEditing() {
  // One entry for each call of `rename`, pending until the test settles it.
  const saves: PromiseWithResolvers<void>[] = [];
  const rename = vi.fn((_title: string) => {
    const save = Promise.withResolvers<void>();
    saves.push(save);
    return save.promise;
  });
  const onEscape = vi.fn();
  await renderScreen(
    // biome-ignore lint/a11y/noStaticElementInteractions: stands for the panel, which closes with Escape
    <div onKeyDown={({ key }) => key === "Escape" && onEscape()}>
      <textarea aria-label="Message" />
      <TitleEditor title="Maya, Theo" savedTitle="Trip" rename={rename} />
    </div>,
  );
  await title.click();
  // Typing goes to whatever has the focus, so the tests must wait for the field.
  await expect.element(field).toHaveFocus();
  // `last` is a function because it has to find the newest save at the time it is called.
  return { rename, onEscape, last: () => saves.at(-1) };
}

test("the saved title is selected, and only another one that isn't blank is saved, once", async () => {
  const { rename, last } = await startEditing();
  // The first key replaces the selected "Trip". Enter on blanks neither saves nor closes.
  await userEvent.keyboard("   {Enter}");
  await expect.element(field).toHaveValue("   ");
  // The field now holds "   Trip ", which equals the saved title once trimmed, so it closes
  // without a save.
  await userEvent.keyboard("Trip {Enter}");
  await expect.element(title).toHaveFocus();
  expect(rename).not.toHaveBeenCalled();

  await title.click();
  await userEvent.keyboard("Porto");
  await page.getByRole("button", { name: "Save" }).click();
  last()?.resolve();
  await expect.element(title).toHaveFocus();
  expect(rename.mock.calls).toEqual([["Porto"]]);
  rename.mockClear();

  await title.click();
  await userEvent.keyboard(" Lisbon ");
  // Quicker than the page draws that it is saving.
  for (const key of ["Enter", "Enter", "Escape"]) press({ key });
  await expect.element(field).toHaveAttribute("readonly");
  // Two presses of Enter made one save, with the spaces trimmed, and Escape didn't close the field
  // while that save was pending.
  expect(rename.mock.calls).toEqual([["Lisbon"]]);
  last()?.resolve();
  await expect.element(title).toHaveFocus();
});

test("a failure keeps the text, and Escape leaves the field but not the panel", async () => {
  const { rename, onEscape, last } = await startEditing();
  await userEvent.keyboard("Lisbon{Enter}");
  last()?.reject(new Error("Refused"));
  await expect.element(page.getByRole("alert")).toBeVisible();
  await expect.element(field).toHaveValue("Lisbon");
  // Tries again with the text that was kept; the alert goes away while this attempt is pending.
  await userEvent.keyboard("{Enter}");
  expect(rename).toHaveBeenCalledTimes(2);
  await expect.element(page.getByRole("alert")).not.toBeInTheDocument();
  last()?.reject(new Error("Refused"));
  await expect.element(field).not.toHaveAttribute("readonly");
  await page.getByRole("button", { name: "Save" }).click();
  last()?.reject(new Error("Refused"));
  await expect.element(field).not.toHaveAttribute("readonly");
  await userEvent.keyboard("{Escape}");
  await expect.element(title).toHaveFocus();
  // The handler sits on the element around the editor, so this shows that Escape in the field
  // doesn't reach it.
  expect(onEscape).not.toHaveBeenCalled();
});

test("a title that somebody else has set meanwhile is replaced only after a word", async () => {
  // Belongs to the render before the title changed, and `rename` to the one after it.
  const refuse = vi.fn(async () => Promise.reject(new Error("Conflict")));
  // Fails the first time and then works, so that an ordinary failure can follow the warning.
  const rename = vi.fn(async () => {}).mockRejectedValueOnce(new Error("Offline"));
  const { rerender } = await renderScreen(<TitleEditor title="Trip" savedTitle="Trip" rename={refuse} />);
  await title.click();
  await rerender(<TitleEditor title="Porto" savedTitle="Porto" rename={rename} />);
  // Nothing was typed, so the field closes and the newer "Porto" stays, although the field was
  // opened with "Trip".
  await userEvent.keyboard("{Enter}");
  await expect.element(title).toHaveTextContent("Porto");
  expect([refuse.mock.calls, rename.mock.calls]).toEqual([[], []]);

  await rerender(<TitleEditor title="Trip" savedTitle="Trip" rename={refuse} />);
  await title.click();
  await rerender(<TitleEditor title="Porto" savedTitle="Porto" rename={rename} />);
  // The first Enter only warns and shows the newer title. The second one saves over it and fails
  // as offline, and the third one succeeds, which makes two calls with "Lisbon".
  await userEvent.keyboard("Lisbon{Enter}");
  await expect.element(page.getByRole("alert")).toHaveTextContent("This has changed since you read it.");
  await expect.element(page.getByText("Porto")).toBeVisible();
  expect(rename).not.toHaveBeenCalled();
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByRole("alert")).toHaveTextContent("That couldn’t be saved.");
  await userEvent.keyboard("{Enter}");
  await expect.poll(() => rename.mock.calls).toEqual([["Lisbon"], ["Lisbon"]]);
});

test("a title that is saved late leaves the focus to whoever writes by then", async () => {
  const { last } = await startEditing();
  await userEvent.keyboard("Lisbon{Enter}");
  const message = page.getByRole("textbox", { name: "Message" });
  // Moves the focus while the save is pending. Closing the field afterwards must not pull it back
  // to the title.
  await message.click();
  last()?.resolve();
  await expect.element(field).not.toBeInTheDocument();
  await expect.element(message).toHaveFocus();
});

test("the Enter that ends an input method's composition saves nothing", async () => {
  const { rename } = await startEditing();
  await userEvent.keyboard("東京");
  // Browsers mark a key that belongs to a composition by `isComposing` or by the key code 229, so
  // each mark is tried alone. Only the plain Enter afterwards saves, with the whole text.
  press({ key: "Enter", isComposing: true });
  press({ key: "Enter", keyCode: 229 });
  await userEvent.keyboard("へ{Enter}");
  await expect.poll(() => rename.mock.calls).toEqual([["東京へ"]]);
});
