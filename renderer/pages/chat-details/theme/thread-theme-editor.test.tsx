/*
 * Tests the theme editor in a browser, with the outcome of each save in the hands of the test.
 * openEditor renders it over an observable of settings and leaves every save as an open promise,
 * which the test resolves with take or rejects with refuse. Changes by others come in through the
 * same observable. The tests then follow what is sent, what is shown as checked and whether the
 * page can be left.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { ThreadAppearance } from "@/renderer/chat/model/thread";
import type { ThreadSettings } from "@/renderer/chat/model/thread-settings";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { DetailsPage } from "@/renderer/pages/chat-details/testing/details-page";
import { CompactMessagesContext } from "@/renderer/platform/settings/compact-messages-context";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";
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

type Props = Readonly<{ settings: Observable<ThreadSettings>; save: SaveAppearance }>;

function Editor({ settings, save }: Props) {
  return <ThreadThemeEditor thread={sampleThread("Trip")} settings={useStore(settings)} save={save} />;
}

async function openEditor() {
  const settings = createObservableValue(SETTINGS);
  const change = (fields: Partial<ThreadSettings>) => settings.set({ ...settings.getSnapshot(), ...fields });
  // The saves that have no answer yet, oldest first, so take and refuse answer them in the order
  // they were made.
  const answers: PromiseWithResolvers<void>[] = [];
  const save = vi.fn<SaveAppearance>(() => {
    const answer = Promise.withResolvers<void>();
    answers.push(answer);
    return answer.promise;
  });
  await renderScreen(
    <CompactMessagesContext value>
      <DetailsPage>
        <Editor {...{ settings, save }} />
      </DetailsPage>
    </CompactMessagesContext>,
  );
  return {
    change,
    take(appearance: ThreadAppearance) {
      // The settings change before the promise resolves, as SaveAppearance requires. The other way
      // round, the editor would drop the choice while the settings still had the old appearance.
      change({ appearance });
      answers.shift()?.resolve();
    },
    refuse: () => answers.shift()?.reject(new Error("Refused")),
    saved: () => save.mock.calls.map(([choice]) => choice),
  };
}

test("what is chosen during a save comes down to one more, and the page can't be left before", async () => {
  const { take, saved } = await openEditor();
  expect(await accessibilityFaults()).toEqual([]);
  // Compact messages would have no bubbles to show it on.
  expect(document.querySelectorAll("[data-look=bubble]").length).toBe(2);

  await choose("Pink");
  await choose("Coral");
  // Pink is still being saved, so Coral and Glossy only add up to one change that waits: the hue
  // coral with the finish glossy.
  await choose("Glossy");
  await userEvent.keyboard("{Escape}");
  // Still there after Escape, as the editor holds the dialog busy until its last save is answered.
  await expect.element(choice("Coral")).toBeChecked();
  expect(saved()).toEqual([{ hue: "pink" }]);
  take({ hue: "pink", finish: "flat" });
  await expect.poll(saved).toEqual([{ hue: "pink" }, { hue: "coral", finish: "glossy" }]);
  take({ hue: "coral", finish: "glossy" });
  await expect.element(button("Back")).toBeEnabled();
  await userEvent.keyboard("{Escape}");
  await expect.element(editor).not.toBeInTheDocument();
});

test("a refused choice stays over what others choose, is asked about before leaving, and can be tried again until editing ends", async () => {
  const { change, take, refuse, saved } = await openEditor();
  await choose("Teal");
  refuse();
  await expect.element(page.getByRole("alert")).toBeVisible();
  await userEvent.keyboard("{Escape}");
  await button("Keep editing").click();
  change({ appearance: { hue: "pink", finish: "glossy" } });
  // The refused change holds only a hue, so the finish follows the others to Glossy while Teal
  // stays.
  await expect.element(choice("Glossy")).toBeChecked();
  await expect.element(choice("Teal")).toBeChecked();

  await button("Try again").click();
  // The second try sends the same hue, without the finish that came from others.
  expect(saved()).toEqual([{ hue: "teal" }, { hue: "teal" }]);
  await expect.element(choice("Glossy")).toHaveFocus();
  take({ hue: "teal", finish: "glossy" });
  await expect.element(button("Back")).toBeEnabled();
  // The save went through and left nothing unsaved, so what others choose now shows in full.
  change({ appearance: { hue: "pink", finish: "flat" } });
  await expect.element(choice("Pink")).toBeChecked();

  await choose("Lime");
  // The right to edit ends while Lime is being saved. The refusal leaves Lime in view, but nothing
  // more can be sent: Teal twice and Lime once make 3 saves.
  change({ canEditAppearance: false });
  refuse();
  await expect.element(choice("Pink")).toBeDisabled();
  await expect.element(choice("Lime")).toBeChecked();
  await expect.element(button("Try again")).toBeDisabled();
  expect(saved().length).toBe(3);
});
