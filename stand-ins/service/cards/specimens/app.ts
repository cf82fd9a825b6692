/*
 * Builds the tool calls that create, edit or restore an app, next to a table of apps that are not
 * ready. The title ties the two together: a call carries only a new app id and the title, and the
 * table says how the app of that title stands.
 */
import type { SpecimenFamily, ToolSpecimen } from "./specimen";

/** The state of the apps that the specimens tell of, by title. Another one is ready. */
export const SPECIMEN_APPS: Readonly<
  Record<
    string,
    Readonly<{
      /**
       * This alone doesn't tell whether work goes on: the meal plan is still "building" although
       * its operation is cancelled.
       */
      status: "building" | "failed";
      operation: Readonly<{ status: "running" | "failed" | "cancelled"; error_message?: string }>;
      version: number | null;
    }>
  >
> = {
  "Tide table": { status: "building", operation: { status: "running" }, version: null },
  "Photo wall": {
    status: "failed",
    operation: { status: "failed", error_message: "The photos couldn’t be read" },
    version: null,
  },
  "Meal plan": { status: "building", operation: { status: "cancelled" }, version: null },
};

export const app: SpecimenFamily = ({ newId, picture }) => {
  // Each call takes a new app id, so the two articles of one specimen belong to different apps.
  const work = (tool: string, title: string, content: object = {}): ToolSpecimen => ({
    tool,
    input: { title },
    label: `Worked on ${title}`,
    loading_label: `Working on ${title}`,
    content: { app_id: newId(), title, ...content },
  });
  const article = (title: string, subtitle: string, subject: "landscape" | "dish") =>
    work("create_app", title, {
      article: { title, subtitle, tag: "Lisbon", image: { src: picture(subject), alt: subtitle } },
    });

  // The titles of the building, failed and cancelled builds must stay equal to the keys of the
  // table above. Those calls set no phase of their own, whereas "failed" and "stopped" mark the
  // tool call itself.
  return {
    built: work("create_app", "Packing list"),
    building: work("create_app", "Tide table"),
    "failed build": work("create_app", "Photo wall"),
    "cancelled build": work("create_app", "Meal plan"),
    edited: work("edit_app", "Shopping list", { steps: [{ elapsed_ms: 59_600 }, { elapsed_ms: 3000 }, {}] }),
    restored: { ...work("restore_app", "Reading list"), summary: "Back to Tuesday’s version" },
    article: article("A day by the river", "From the tower to the market", "landscape"),
    articles: [
      article("Where to eat in Alfama", "Six small places", "dish"),
      article("The best views", "And when to be there", "landscape"),
    ],
    gone: work("create_app", "An app that isn’t there"),
    failed: { ...work("edit_app", "Budget"), phase: "failed", summary: "The change couldn’t be made" },
    stopped: { ...work("create_app", "Water tracker"), phase: "cancelled" },
  };
};
