/*
 * These tests render the two service switches against fake services and drive them through the
 * single switch on the page. They cover a read that hasn't answered, a refused save, a save that
 * fails on the network and then goes through, and a refusal that arrives after the switch has been
 * taken off the page. Promises that the test settles by hand hold the states in between long
 * enough to be checked.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { ApiTransportError } from "@/renderer/platform/api/api-errors";
import { EmailSuggestionsToggle } from "./email-suggestions-toggle";
import { LastSeenToggle } from "./last-seen-toggle";

/**
 * A locator looks the element up anew at each use, so one constant serves all tests as long as
 * each renders a single switch.
 */
const toggle = page.getByRole("switch");

test("being seen reads as on, held until the service has answered, and a saved choice stands", async () => {
  const read = Promise.withResolvers<boolean>();
  const presence = {
    visibility: () => read.promise,
    setVisibility: vi.fn(async (enabled: boolean) => enabled),
  };
  await renderScreen(<LastSeenToggle presence={presence} />);
  await expect.element(toggle).toBeChecked();
  await expect.element(toggle).toBeDisabled();
  read.resolve(true);
  await expect.element(toggle).toBeEnabled();
  // The click asks for false and is refused once, so the switch has to go back to checked and an
  // alert has to appear.
  presence.setVisibility.mockRejectedValueOnce(new Error("Refused"));
  await toggle.click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("couldn’t be saved");
  await expect.element(toggle).toBeChecked();
  // Only the first attempt fails on the network. The fake's next answer echoes false, so one click
  // ends unchecked and without an alert.
  presence.setVisibility.mockRejectedValueOnce(new ApiTransportError("network"));
  await toggle.click();
  await expect.element(page.getByText("Nobody sees when you’re online")).toBeVisible();
  await expect.element(page.getByRole("alert")).not.toBeInTheDocument();
  await expect.element(toggle).not.toBeChecked();
});

test("a choice that wasn’t saved says so and shows what the service holds, until the next one is", async () => {
  const save = vi.fn(async (enabled: boolean) => enabled);
  save.mockRejectedValueOnce(new Error("Refused"));
  // The first read gives false and later ones give true.
  const read = vi.fn(async () => true).mockResolvedValueOnce(false);
  await renderScreen(<EmailSuggestionsToggle emailSuggestions={{ read, save }} />);
  await expect.element(toggle).toBeEnabled();
  await toggle.click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("can’t be reached");
  await expect.element(toggle).toBeChecked();
  await toggle.click();
  await expect.element(page.getByRole("alert")).not.toBeInTheDocument();
  await expect.element(toggle).not.toBeChecked();
});

test("whoever closes the settings first still hears that they can be seen all the same", async () => {
  const saved = Promise.withResolvers<boolean>();
  const presence = { visibility: async () => true, setVisibility: () => saved.promise };
  const { rerender } = await renderScreen(<LastSeenToggle presence={presence} />);
  await expect.element(toggle).toBeEnabled();
  await toggle.click();
  // The switch is gone while its save is still open, so the text expected below can't come from
  // the switch itself.
  await rerender(null);
  saved.reject(new Error("Refused"));
  await expect.element(page.getByText("Show when I’m online")).toBeVisible();
});
