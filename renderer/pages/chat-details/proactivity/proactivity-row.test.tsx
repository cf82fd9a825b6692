/*
 * Runs the proactivity setting in a browser against a fake source whose saves stay open until the
 * test answers them. That makes the order visible: which level is shown, which save is under way
 * and what is left after a refusal. The hook and the row are tested together, as the row only
 * draws what the hook returns.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import type { ProactivityLevel, ThreadSettings } from "@/renderer/chat/model/thread-settings";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { useThreadProactivity } from "@/renderer/threads/use-thread-proactivity";
import { ProactivityRow } from "./proactivity-row";

type Source = Parameters<typeof useThreadProactivity>[0];

/**
 * Stands in for the group around the row, with a text in place of the missing row so that its
 * absence can be awaited.
 */
function Setting({ source }: Readonly<{ source: Source }>) {
  const proactivity = useThreadProactivity(source, "trip");
  return proactivity ? <ProactivityRow {...proactivity} /> : "No setting";
}

const level = page.getByRole("combobox", { name: "Proactivity" });
const options = page.getByRole("option");

/**
 * Opens the list first, since the options are looked up only once it is asked for them.
 */
async function choose(name: string) {
  await level.click();
  await options.filter({ hasText: name }).click();
}

test("levels are saved in turn, a refused one gives way to the last saved, and off isn't offered again", async () => {
  let settings = { canEditProactivity: true, excitability: "off" } as ThreadSettings;
  // Saves that have been asked for and not yet answered, the oldest first.
  const waiting: { level: ProactivityLevel; resolve(isTaken: boolean): void }[] = [];
  const source: Source = {
    settings: async () => settings,
    // Held open until answered. Only a taken level reaches the settings, so a refused one leaves
    // them as they were.
    async saveProactivity(_, excitability) {
      const isTaken = await new Promise<boolean>((resolve) => waiting.push({ level: excitability, resolve }));
      if (!isTaken) throw new Error("Refused");
      settings = { ...settings, excitability };
      return settings;
    },
  };
  await renderScreen(<Setting source={source} />);
  const underWay = () => waiting.map(({ level }) => level);
  // Takes the oldest save off the list before answering it, so underWay then shows only what came
  // after.
  const answer = (isTaken: boolean) => waiting.shift()?.resolve(isTaken);

  await choose("Normal");
  await choose("High");
  await expect.element(level).toHaveTextContent("High");
  // High is on show already, but its save isn't sent until the one for Normal is answered.
  expect(underWay()).toEqual(["normal"]);
  answer(true);
  await expect.poll(underWay).toEqual(["high"]);
  await expect.element(level).toHaveTextContent("High");
  // High is refused after Normal was taken, so the row falls back to Normal and not to the off it
  // began with.
  answer(false);
  await expect.element(page.getByText("Something went wrong")).toBeVisible();
  await expect.element(level).toHaveTextContent("Normal");

  await level.click();
  await expect
    .poll(() => options.all().map((option) => option.element().textContent))
    .toEqual(["Low", "Normal", "High"]);
});

test("there is no setting where the viewer can't change it", async () => {
  const settings = { canEditProactivity: false, excitability: "low" } as ThreadSettings;
  const source = { settings: async () => settings, saveProactivity: async () => settings };
  await renderScreen(<Setting source={source} />);
  await expect.element(page.getByText("No setting")).toBeVisible();
});
