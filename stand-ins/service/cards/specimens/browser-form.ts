/*
 * Builds sample tool results for a card that asks someone to fill in a form in the browser. The
 * specimens go through `askForForm`, which finds the title by the form's name and fills the
 * content with the owner's id and newly made ids. The standing travels in `input`, apart from the
 * content that describes the card.
 */
import { BROWSER_FORM_PAGES } from "./browser-form-pages";
import type { SpecimenFamily, ToolSpecimen } from "./specimen";

export type BrowserFormName = keyof typeof BROWSER_FORM_PAGES | "hostile";

/** How the service has the form, which it learns as the card is posted. */
export type BrowserFormStanding = "open" | "unconfirmed" | "expired" | "lost" | "gone";

type Ask = Readonly<{ ownerId: string; newId(): string; standing?: BrowserFormStanding }>;

export const browserForm: SpecimenFamily = ({ viewer, other, newId }) => {
  // Takes a whole person but keeps the id alone: without a second argument the form belongs to the
  // viewer, and `signIn("open", other)` gives it to the other one.
  const signIn = (standing: BrowserFormStanding, { id: ownerId } = viewer) =>
    askForForm("sign-in", { ownerId, newId, standing });
  const open = { ownerId: viewer.id, newId };
  // The last entry keeps the input of a form that is gone and empties the content, so a reader of
  // it finds no `browser_form` at all.
  return {
    "sign-in": signIn("open"),
    choice: askForForm("choice", open),
    code: askForForm("code", open),
    hostile: askForForm("hostile", open),
    unconfirmed: signIn("unconfirmed"),
    expired: signIn("expired"),
    "connection lost": signIn("lost"),
    gone: signIn("gone"),
    "for another": signIn("open", other),
    "without a form": { ...signIn("gone"), content: {} },
  };
};

export function askForForm(form: BrowserFormName, { ownerId, newId, standing = "open" }: Ask): ToolSpecimen {
  // `hostile` is ruled out first because the type adds it beside the keys of `BROWSER_FORM_PAGES`;
  // the lookup is left with names that the table has.
  const title = form === "hostile" ? "Claim your prize" : BROWSER_FORM_PAGES[form].title;
  return {
    tool: "open_browser_form",
    label: "Opened a form",
    loading_label: "Opening a form",
    summary: title,
    input: { form, standing },
    content: {
      browser_form: {
        interaction_id: newId(),
        run_id: newId(),
        session_id: newId(),
        owner_id: ownerId,
        title,
        page_host: "rail.harbour.example",
      },
    },
  };
}
