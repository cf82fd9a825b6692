import axe from "axe-core";
import { afterEach, beforeAll, describe, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { reduceTransparency } from "@/renderer/design/composites/testing/render-screen";
import { ToastProvider } from "@/renderer/design/foundation/notices/toast-provider";
import "@/renderer/design/foundation/tokens/tokens.css";
import { Gallery } from "./gallery";

// Loaded ahead, so that no test waits for its section's code.
const SECTIONS = Object.keys(import.meta.glob("./sections/*.tsx", { eager: true })).map((path) =>
  path.slice("./sections/".length, -".tsx".length),
);
const ADDRESS = location.href;
// Popups stand at the end of the body, outside every landmark.
const WITH_POPUPS = { region: { enabled: false } };
// Whole screens stand among the gallery's headings there, each with a page's own.
const WITH_SCREENS = { "heading-order": { enabled: false } };

beforeAll(async () => {
  await page.viewport(1200, 900);
  await reduceTransparency();
});
afterEach(() => history.replaceState(null, "", ADDRESS));

describe.each(SECTIONS)("%s", (section) => {
  test("has no fault that axe knows, and Tab leads through all its controls", async () => {
    const content = await showSection(section);
    expect(await findFaults(section === "calls-screen" ? WITH_SCREENS : {})).toEqual([]);

    const reached = await tabThrough(content);
    for (const control of reached) expect(control, control.outerHTML).toHaveAccessibleName();
    const missed = controlsIn(content).filter((control) => !isReachable(control, reached));
    expect(missed.map((control) => control.outerHTML)).toEqual([]);
  });
});

test.each([
  ["calls-controls", "Ways to leave", "menu"],
  ["calls-controls", "Screens and windows", "dialog"],
  ["menus", "Chat actions", "menu"],
  ["menus", "Notifications", "menu"],
  ["menus", "Add a reaction", "menu"],
  ["choices", "Kind", "listbox"],
  ["choices", "Recent photos", "menu"],
  ["popovers", "On press", "dialog"],
  ["search", "Open the command menu", "dialog"],
  ["dialogs", "Form", "dialog"],
  ["dialogs", "Large", "dialog"],
  ["rail", "Open settings", "dialog"],
  ["sheets", "Long text", "dialog"],
  ["sheets", "View picture", "dialog"],
  ["notices", "Destructive", "alertdialog"],
] as const)("%s: “%s” opens a faultless %s, and gets the focus back", async (section, name, role) => {
  await showSection(section);
  const main = page.getByRole("main");
  const opener = main
    .getByRole("button", { name, exact: true })
    .or(main.getByRole("combobox", { name, exact: true }))
    .element();
  opener.focus();
  await userEvent.keyboard("{Enter}");
  const popup = page.getByRole(role).last();
  await expect.poll(() => popup.query()?.contains(document.activeElement)).toBe(true);
  expect(await findFaults(WITH_POPUPS)).toEqual([]);

  await userEvent.keyboard("{Escape}");
  await expect.element(opener).toHaveFocus();
});

test.each([
  ["popovers", "With tabs", "gridcell"],
  ["notices", "With an action", "dialog"],
] as const)("%s: what “%s” brings up is faultless", async (section, name, shown) => {
  await showSection(section);
  await page.getByRole("button", { name }).click();
  await expect.element(page.getByRole(shown).first()).toBeVisible();
  expect(await findFaults(WITH_POPUPS)).toEqual([]);
});

test("an open combobox is faultless, and Tab leaves it for a page that isn’t hidden", async () => {
  const content = await showSection("text-fields");
  await page.getByRole("combobox", { name: "City" }).click();
  await expect.element(page.getByRole("listbox")).toBeVisible();
  // The library hides the rest of the page from screen readers for as long as the list is open.
  expect(await findFaults(WITH_POPUPS, "[role=combobox], [role=listbox]")).toEqual([]);
  await userEvent.tab({ shift: true });
  await expect.poll(() => document.activeElement?.closest("main, [aria-hidden]")).toBe(content);
});

test("the photo editor is faultless", async () => {
  const content = await showSection("photo-editor");
  const picture = await new OffscreenCanvas(8, 8).getContext("2d")?.canvas.convertToBlob();
  await userEvent.upload(content.querySelector("[type=file]") as Element, new File([picture ?? ""], "a.png"));
  await expect.element(page.getByRole("slider", { name: "Zoom" })).toBeVisible();
  expect(await findFaults(WITH_POPUPS)).toEqual([]);
});

test("the check finds a button without a name, and text that is faint in one scheme only", async () => {
  const content = await showSection("levels");
  content.insertAdjacentHTML("beforeend", '<button></button><p style="color: #333">Faint in the dark</p>');
  expect((await findFaults()).map(({ scheme, rule }) => `${scheme} ${rule}`)).toEqual([
    "light button-name",
    "dark button-name",
    "dark color-contrast",
  ]);
});

/** Without motion, since a colour on its way has no contrast to measure. */
async function showSection(section: string): Promise<HTMLElement> {
  history.replaceState(null, "", `${ADDRESS}&${new URLSearchParams({ section, motion: "reduced" })}`);
  await render(
    <ToastProvider>
      <Gallery />
    </ToastProvider>,
  );
  const main = page.getByRole("main");
  await expect.element(main.getByRole("heading", { level: 2 }).first()).toBeVisible();
  return main.element() as HTMLElement;
}

/** Beside a popup that leaves the page free. They hand the focus on at once, and nobody rests on them. */
const FOCUS_GUARDS = "[data-base-ui-focus-guard]";

async function findFaults(rules: axe.RuleObject = {}, within = "html") {
  const faults = [];
  for (const scheme of ["light", "dark"]) {
    document.documentElement.style.colorScheme = scheme;
    const { violations } = await axe.run(
      { include: within, exclude: FOCUS_GUARDS },
      { rules, resultTypes: ["violations"] },
    );
    for (const { id, nodes } of violations) {
      faults.push({ scheme, rule: id, at: nodes.map((node) => `${node.html}\n${node.failureSummary}`) });
    }
  }
  return faults;
}

/** The stops from the start of the content to its end. */
async function tabThrough(content: HTMLElement): Promise<Element[]> {
  // In the flow, they would take the content's place in the page's grid.
  const addMark = (where: InsertPosition) => {
    const mark = document.createElement("button");
    mark.style.position = "fixed";
    content.insertAdjacentElement(where, mark);
    return mark;
  };
  const end = addMark("afterend");
  addMark("beforebegin").focus();
  const stops: Element[] = [];
  for (;;) {
    await userEvent.tab();
    const stop = document.activeElement ?? document.body;
    if (stop === end) return stops;
    expect(content.contains(stop), `The focus is lost after ${stops.at(-1)?.outerHTML}`).toBe(true);
    expect(stops.includes(stop), `The focus comes round to ${stop.outerHTML}`).toBe(false);
    stops.push(stop);
  }
}

const CONTROL_ROLES = ["button", "link", "switch", "checkbox", "radio", "slider", "combobox", "tab"];
const CONTROLS = [
  "a[href], button, input, select, textarea, [role=separator][aria-valuenow]",
  ...CONTROL_ROLES.map((role) => `[role=${role}]`),
].join();

function controlsIn(content: HTMLElement): Element[] {
  return [...content.querySelectorAll(CONTROLS)].filter(
    (control) =>
      control.checkVisibility() &&
      !control.matches(":disabled, [aria-disabled=true]") &&
      !control.closest("[inert], [aria-hidden=true]"),
  );
}

/** Of a group that the arrow keys move through, one member is a stop. */
function isReachable(control: Element, stops: readonly Element[]): boolean {
  // The arrow keys in a combobox do what the button beside it does for the pointer.
  if (control.matches("button[aria-haspopup=listbox][tabindex='-1']"))
    return stops.some((stop) => stop.role === "combobox" && stop.parentElement?.contains(control));
  // Escape in a search does what the button beside it does.
  if (control.matches("input[type=search] + button[tabindex='-1']"))
    return stops.some((stop) => stop === control.previousElementSibling);
  // The caret moves over a link in a text.
  if (control.matches("[contenteditable=false]")) return stops.some((stop) => stop.contains(control));
  const group = control.matches("[type=radio], [aria-pressed][tabindex='-1']")
    ? control.closest("[role=radiogroup], [role=group], fieldset")
    : undefined;
  return stops.some((stop) => stop === control || group?.contains(stop));
}
