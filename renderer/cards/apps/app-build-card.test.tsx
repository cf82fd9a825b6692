/*
 * Renders the card of a build in a browser page and checks the line it shows and what a press on
 * it opens. A specimen chosen by name becomes tool states for the card and app records for its
 * host, whose two hooks are replaced by plain functions, so a test decides whether the app is
 * there, gone or yet to come. Presses end in one mock that the tests share, which is cleared at
 * each rendering.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import type { AppRecord } from "@/renderer/apps/records/app-record";
import { cardOf, SAMPLE_SCENE, specimenStates } from "@/renderer/cards/testing/specimen-cards";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { COLORS } from "@/renderer/design/foundation/tokens/tokens";
import { createMediaLoader } from "@/renderer/platform/media/media-loader";
import { MediaLoaderContext } from "@/renderer/transcript/media/media-contexts";
import { app, SPECIMEN_APPS } from "@/stand-ins/service/cards/specimens/app";
import type { ToolSpecimen } from "@/stand-ins/service/cards/specimens/specimen";
import { appBuildCards } from "./app-build-cards";

const openApp = vi.fn();
const media = createMediaLoader({ apiOrigin: "https://service.invalid", getToken: async () => "" });

/** The card of a specimen with the app that it tells of, unless that is gone. */
async function showBuild(name: string, { change = {}, isGone = false, isArriving = false } = {}) {
  openApp.mockClear();
  const specimen = app(SAMPLE_SCENE)[name] as ToolSpecimen | ToolSpecimen[];
  // The spread is shallow, so a changed content replaces the whole of it. That is why the content
  // made by steps has an id and a title of its own.
  const tools = [specimen].flat().map((tool) => ({ ...tool, ...change }));
  // Records are made from the changed content, so that the card finds its app by the same id.
  const records = tools.map(({ content }) => recordOf(content as { app_id: string; title: string }));
  const entries = appBuildCards({ useApps: () => (isGone ? [] : records), useIsArriving: () => isArriving });
  await renderScreen(
    <MediaLoaderContext value={media}>
      <main style={{ background: COLORS.canvas }}>{cardOf(entries, specimenStates(tools), { openApp })}</main>
    </MediaLoaderContext>,
  );
  return records;
}

/**
 * A title without an entry gets a ready app at version 1. Version 0 leaves the manifest out, and
 * without one the card has no app to open.
 */
function recordOf({ app_id: id, title }: Readonly<{ app_id: string; title: string }>): AppRecord {
  const { status = "ready", operation, version = 1 } = SPECIMEN_APPS[title] ?? {};
  const at = new Date(SAMPLE_SCENE.now);
  return {
    id,
    threadId: SAMPLE_SCENE.threadId,
    title,
    description: "",
    status,
    renderManifest: version ? {} : undefined,
    operation: operation && { status: operation.status, errorMessage: operation.error_message },
    createdAt: at,
    updatedAt: at,
  };
}

const steps = (...times: (number | undefined)[]) => ({
  content: { app_id: "a", title: "Shopping list", steps: times.map((elapsed_ms) => ({ elapsed_ms })) },
});

// Of 4400, nothing and -1 the longest time counts, hence 4 sec. With no time at all the line is
// just “Edited”.
test.for([
  ["built", "Built by Vesk", {}],
  ["edited", "Edited in 1 min", {}],
  ["edited", "Edited in 4 sec", { change: steps(4400, undefined, -1) }],
  ["edited", "Edited", { change: steps(undefined) }],
  ["edited", "Sorted by shop", { change: { summary: "Sorted by shop" } }],
  ["restored", "Back to Tuesday’s version", {}],
] as const)("work that is done and %s reads “%s”, and opens the app", async ([name, line, options]) => {
  const [record] = await showBuild(name, options);
  await expect.element(page.getByText(line, { exact: true })).toBeVisible();
  await page.getByRole("button").click();
  expect(openApp.mock.calls).toEqual([[record?.id]]);
});

test.for([
  ["building", "Building…", {}],
  ["failed build", "The photos couldn’t be read", {}],
  ["cancelled build", "Canceled", {}],
  ["failed", "The change couldn’t be made", {}],
  ["stopped", "Worked on Water tracker", {}],
  ["built", "Preparing the app", { isGone: true, isArriving: true }],
  ["built", "Built by Vesk", { isGone: true }],
] as const)("an app that can't be opened: %s, “%s”", async ([name, line, options]) => {
  await showBuild(name, options);
  await expect.element(page.getByText(line, { exact: true })).toBeVisible();
  // This looks only once, so the line has to be awaited first, or a card not yet drawn would pass.
  expect(page.getByRole("button").elements()).toEqual([]);
  expect(await accessibilityFaults()).toEqual([]);
});

// The second app is pressed first, so ids handed out by position would show up here.
test("what there is to read stands side by side, and each opens its own app", async () => {
  const records = await showBuild("articles");
  await page.getByRole("button", { name: "The best views" }).click();
  await page.getByRole("button", { name: "Where to eat in Alfama" }).click();
  expect(openApp.mock.calls).toEqual([[records[1]?.id], [records[0]?.id]]);
});
