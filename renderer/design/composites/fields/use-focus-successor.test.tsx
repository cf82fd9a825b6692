/*
 * Mounts a list whose rows remove themselves when pressed, and checks in a real browser where
 * `useFocusSuccessor` sends the focus.
 */
import { useRef, useState } from "react";
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { useFocusSuccessor } from "./use-focus-successor";

/**
 * Connect stands after the list, so there is a tab stop left when the rows are gone.
 */
function Accounts() {
  const [names, setNames] = useState(["Studio", "Home"]);
  const list = useRef<HTMLUListElement>(null);
  useFocusSuccessor(list);
  return (
    <>
      <ul ref={list} style={{ margin: 0 }}>
        {names.map((name) => (
          <li key={name}>
            <button type="button" onClick={() => setNames(names.filter((each) => each !== name))}>
              {name}
            </button>
          </li>
        ))}
      </ul>
      <button type="button">Connect</button>
    </>
  );
}

test("the focus goes on from row to row, and after the last one to what follows the list", async () => {
  await render(<Accounts />);
  // Home moves up from row 1 to row 0, the place remembered for Studio.
  await page.getByRole("button", { name: "Studio" }).click();
  await expect.element(page.getByRole("button", { name: "Home" })).toHaveFocus();
  // The empty list has no height, so the hook looks for the next tab stop behind it.
  await page.getByRole("button", { name: "Home" }).click();
  await expect.element(page.getByRole("button", { name: "Connect" })).toHaveFocus();
});
