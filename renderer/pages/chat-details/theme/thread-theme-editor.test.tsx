import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { ThreadSettings } from "@/renderer/chat/model/thread-settings";
import type { AppearanceOutcome } from "@/renderer/chat/threads/thread-edits";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { DetailsPage } from "@/renderer/pages/chat-details/testing/details-page";
import { CompactMessagesContext } from "@/renderer/platform/settings/compact-messages-context";
import { sampleThread } from "@/renderer/threads/testing/sample-threads";
import { ThreadThemeEditor } from "./thread-theme-editor";
import type { SaveAppearance } from "./use-appearance-edit";

const SETTINGS: ThreadSettings = {
  title: "",
  revision: 1,
  description: "",
  imagePrompt: "",
  appearance: { hue: "original", finish: "flat" },
  appearanceRevision: 1,
  excitability: "normal",
  canEdit: true,
  canEditAppearance: true,
  canEditProactivity: true,
  userGoals: [],
};

const choice = (name: string) => page.getByRole("radio", { name, exact: true });
const choose = (name: string) => choice(name).click({ force: true });
const button = (name: string) => page.getByRole("button", { name, exact: true });
const editor = page.getByRole("region", { name: "Appearance" });

async function openEditor() {
  const answers: ((outcome: AppearanceOutcome) => void)[] = [];
  const save = vi.fn<SaveAppearance>(() => new Promise((resolve) => answers.push(resolve)));
  await renderScreen(
    <CompactMessagesContext value>
      <DetailsPage>
        <ThreadThemeEditor thread={sampleThread("Trip")} settings={SETTINGS} save={save} />
      </DetailsPage>
    </CompactMessagesContext>,
  );
  return {
    answer: (outcome: AppearanceOutcome) => answers.shift()?.(outcome),
    saved: () =>
      save.mock.calls.map(([{ appearanceRevision }, { hue, finish }]) => [appearanceRevision, hue, finish]),
  };
}

const answerWith = (kind: AppearanceOutcome["kind"], fields: Partial<ThreadSettings> = {}) =>
  ({ kind, settings: { ...SETTINGS, ...fields } }) as const;

test("what is chosen during a save comes down to one more, and the page can't be left before", async () => {
  const { answer, saved } = await openEditor();
  expect(await accessibilityFaults()).toEqual([]);
  // Compact messages would have no bubbles to show it on.
  expect(document.querySelectorAll("[data-look=bubble]").length).toBe(2);

  await choose("Pink");
  await choose("Coral");
  await choose("Glossy");
  await userEvent.keyboard("{Escape}");
  await expect.element(choice("Coral")).toBeChecked();
  expect(saved()).toEqual([[1, "pink", "flat"]]);
  answer(answerWith("saved", { appearanceRevision: 2 }));
  await expect.poll(saved).toEqual([
    [1, "pink", "flat"],
    [2, "coral", "glossy"],
  ]);
  answer(answerWith("saved", { appearanceRevision: 3 }));
  await expect.element(button("Back")).toBeEnabled();
  await userEvent.keyboard("{Escape}");
  await expect.element(editor).not.toBeInTheDocument();
});

test("a refused choice stays, is asked about before leaving, and can be tried again until editing ends", async () => {
  const { answer, saved } = await openEditor();
  await choose("Teal");
  answer({ kind: "failed" });
  await expect.element(page.getByRole("alert")).toBeVisible();
  await userEvent.keyboard("{Escape}");
  await button("Keep editing").click();
  await expect.element(choice("Teal")).toBeChecked();

  await button("Try again").click();
  expect(saved()).toEqual([
    [1, "teal", "flat"],
    [1, "teal", "flat"],
  ]);
  await expect.element(choice("Flat")).toHaveFocus();
  await choose("Lime");
  answer(answerWith("failed", { canEditAppearance: false }));
  await expect.element(choice("Pink")).toBeDisabled();
  await expect.element(choice("Lime")).toBeChecked();
  await expect.element(button("Try again")).toBeDisabled();
  expect(saved().length).toBe(2);
});
