/*
 * Drives the profile dialog in a browser as a person would: open a row, fill the field, save. The
 * service is replaced by mocks whose promises a test can hold back or reject, which makes the
 * states in between visible. Each test calls setUp for a dialog and mocks of its own.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import type { ProfileStore, UsernameCheck } from "@/renderer/platform/account/profile-store";
import type { UserProfile } from "@/renderer/platform/account/user-profile";
import { ApiStatusError } from "@/renderer/platform/api/api-errors";
import { ProfileEditorDialog } from "./profile-dialog";

const robin: UserProfile = { id: "robin", username: "robin", displayName: "Robin Ellery" };

/**
 * By default a save succeeds and returns the profile with the changes, and "maya" is the only
 * username that is taken.
 */
async function setUp(profile = robin) {
  const save = vi.fn<ProfileStore["saveProfile"]>(async (changes) => ({ ...profile, ...changes }));
  const checkUsername = vi.fn<ProfileStore["checkUsername"]>(async (name) =>
    name === "maya" ? { kind: "taken" } : { kind: "available", username: name },
  );
  const onOpenChange = vi.fn();
  await renderScreen(
    <ProfileEditorDialog
      open
      onOpenChange={onOpenChange}
      profile={profile}
      save={save}
      checkUsername={checkUsername}
      uploadPhoto={async () => profile}
      showInvites
      share={undefined}
    />,
  );
  // The textbox needs no name, because an editor has just one.
  const edit = async (row: RegExp) => {
    await page.getByRole("button", { name: row }).click();
    return page.getByRole("textbox");
  };
  return { save, checkUsername, onOpenChange, edit, saveButton: page.getByRole("button", { name: "Save" }) };
}

test("a name is saved trimmed, can be too long, and isn't changed by spaces", async () => {
  const { save, edit, saveButton } = await setUp();
  const field = await edit(/^Name/);
  // Trimmed, this is the saved name again, so there is nothing to save.
  await field.fill(" Robin Ellery  ");
  await expect.element(saveButton).toBeDisabled();
  // One more than the limit of 50.
  await field.fill("R".repeat(51));
  await expect.element(page.getByRole("alert")).toHaveTextContent("too long");
  await expect.element(saveButton).toBeDisabled();
  // Fifty code points once trimmed, though a hundred code units: the limit must not count the
  // latter.
  await field.fill(`  ${"🙂".repeat(50)} `);
  // Enter submits the form without a click on the button.
  await userEvent.keyboard("{Enter}");
  await expect.element(field).not.toBeInTheDocument();
  expect(save).toHaveBeenCalledExactlyOnceWith({ displayName: "🙂".repeat(50) }, expect.any(AbortSignal));
});

test("a bio counts down below zero, and a failed save keeps the draft, which isn't left unasked", async () => {
  const { save, edit, saveButton } = await setUp();
  const field = await edit(/^Bio/);
  await field.fill("b".repeat(321));
  await expect.element(page.getByText("-1", { exact: true })).toBeVisible();
  await expect.element(saveButton).toBeDisabled();
  // Exactly at the limit, so saving is possible again and can be made to fail.
  await field.fill("b".repeat(320));
  save.mockRejectedValueOnce(new Error("No network"));
  await saveButton.click();
  await expect.element(page.getByRole("alert")).toBeVisible();
  await expect.element(field).toHaveValue("b".repeat(320));

  // The draft is still unsaved after the failure, so Escape has to bring up a question first.
  await userEvent.keyboard("{Escape}");
  await page.getByRole("alertdialog").getByRole("button", { name: "Discard" }).click();
  await expect.element(field).not.toBeInTheDocument();
});

test("a username is checked once it rests, and a taken one is named before and after saving", async () => {
  const { save, checkUsername, edit, saveButton } = await setUp();
  // Held back so that the time before the answer can be seen, in which saving is already enabled.
  const answer = Promise.withResolvers<UsernameCheck>();
  checkUsername.mockReturnValueOnce(answer.promise);
  const field = await edit(/^Username/);
  await field.fill("MAYA");
  await expect.element(field).toHaveValue("maya");
  await expect.element(saveButton).toBeEnabled();
  answer.resolve({ kind: "taken" });
  await expect.element(page.getByRole("alert")).toHaveTextContent("taken");
  await expect.element(saveButton).toBeDisabled();
  // Refused by the pattern alone, without a request; the list of calls at the end shows it.
  await field.fill("no spaces");
  await expect.element(page.getByRole("alert")).toHaveTextContent("letters");

  await field.fill("robin_e");
  await expect.element(page.getByText("Available")).toBeVisible();
  // The check found the name available, but the save has the last word, and its refusal is shown
  // like that of the check.
  save.mockRejectedValueOnce(new ApiStatusError(409, { error_code: "username_taken" }));
  await saveButton.click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("taken");
  // "maya" is asked once and in lower case.
  expect(checkUsername.mock.calls.map(([name]) => name)).toEqual(["maya", "robin_e"]);
});

test.each([/^Name/, /^Bio/, /^Username/])(
  "nothing is written into %s while it is being saved, which would be lost with its form",
  async (row) => {
    const { save, edit, saveButton } = await setUp();
    const saving = Promise.withResolvers<UserProfile>();
    save.mockReturnValueOnce(saving.promise);
    const field = await edit(row);
    // Differs from each saved value and is a valid username too, so one text serves all three
    // rows.
    await field.fill("robbin");
    await saveButton.click();
    await expect.element(field).toHaveAttribute("readonly");
    // The failure keeps the form open, which lets the field be seen to become writable again.
    saving.reject(new Error("No network"));
    await expect.element(field).not.toHaveAttribute("readonly");
  },
);

test("without a username there is nothing to share", async () => {
  await setUp({ ...robin, username: "" });
  // Waits until the page is drawn. The next line reads the elements at once and would also find
  // none on an empty screen.
  await expect.element(page.getByRole("button", { name: /^Name/ })).toBeVisible();
  expect(page.getByRole("button", { name: /code|Invite/ }).elements()).toEqual([]);
});
