/*
 * Tests in a real browser whether call buttons can be pressed, because `canPress` depends on
 * layout, scrolling and what lies on top. `List` puts a marked button into a scrolling box and
 * writes what `useOutOfReach` returns into a status line. The second test sets a menu against a
 * dialog.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import "@/renderer/design/foundation/tokens/tokens.css";
import { Menu } from "@/renderer/design/composites/menus/menu";
import { MenuItem } from "@/renderer/design/composites/menus/menu-items";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { answerOf, type CallButton, callButton, canPress, useOutOfReach } from "./buttons-in-reach";

const THEO = answerOf("theo");
const MAYA = answerOf("maya");

test("a button is in reach only where the person finds it with nothing over it", async () => {
  const { rerender } = await render(<List />);
  // The button stands below 500 pixels of empty space in a box 100 high, so another element, or
  // none, is hit at its middle.
  expect(canPress(THEO)).toBe(false);
  page.getByText("Answer").element().scrollIntoView();
  expect(canPress(THEO)).toBe(true);
  // No button has this name, which counts as out of reach, too.
  expect(canPress(MAYA)).toBe(false);
  await expect.element(page.getByRole("status")).toHaveTextContent("Out of reach: answer maya");

  await rerender(<List wanted={[THEO]} />);
  // The pattern is anchored, since plain text would also match while a name still follows.
  await expect.element(page.getByRole("status")).toHaveTextContent(/^Out of reach:$/);
  await rerender(<List wanted={[THEO]} isCovered />);
  const status = page.getByRole("status");
  await expect.element(status).toHaveTextContent("Out of reach: answer theo");

  // What shows a call instead doesn't blink as another one rings.
  const said: (string | null)[] = [];
  // Records each text that the status takes. Had the hook gone through undefined between the two
  // names, an entry without a name would stand here as well.
  const watch = new MutationObserver(() => said.push(status.element().textContent));
  watch.observe(status.element(), { childList: true, characterData: true, subtree: true });
  await rerender(<List wanted={[MAYA, THEO]} isCovered />);
  await expect.element(status).toHaveTextContent("Out of reach: answer maya");
  expect(said).toEqual(["Out of reach: answer maya"]);
});

type Props = Readonly<{ wanted?: readonly CallButton[]; isCovered?: boolean }>;

function List({ wanted = [THEO, MAYA], isCovered = false }: Props) {
  return (
    <>
      <div style={{ height: 100, overflow: "auto" }}>
        <div style={{ height: 500 }} />
        <button type="button" {...callButton(THEO)}>
          <span>Answer</span>
        </button>
      </div>
      <p role="status">Out of reach: {useOutOfReach(wanted)}</p>
      {isCovered && <div style={{ position: "fixed", inset: 0 }} />}
    </>
  );
}

test("a dialog takes the buttons below out of reach, and a menu doesn't, since it goes with the next press", async () => {
  const shown = (isAsking: boolean) => (
    <>
      <Menu menu={<MenuItem>Archive</MenuItem>}>
        <button type="button">Menu</button>
      </Menu>
      <br />
      <button type="button" {...callButton("mute")}>
        Mute
      </button>
      <ConfirmDialog
        open={isAsking}
        onOpenChange={() => {}}
        title="Sign out?"
        confirmLabel="Sign out"
        onConfirm={() => {}}
      />
    </>
  );
  const { rerender } = await render(shown(false));
  await page.getByRole("button", { name: "Menu" }).click();
  await expect.element(page.getByRole("menuitem")).toBeVisible();
  // `canPress` passes over whatever belongs to the open menu, including the layer right before it.
  expect(canPress("mute")).toBe(true);
  await rerender(shown(true));
  await expect.element(page.getByRole("alertdialog")).toBeVisible();
  // The dialog isn't among those popups, so what it lays over the page counts as a cover.
  expect(canPress("mute")).toBe(false);
});
