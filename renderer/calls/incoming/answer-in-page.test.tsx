import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { answersCallOf, canAnswerInPage } from "./answer-in-page";

test("a call can be answered only where the person finds the button", async () => {
  const { rerender } = await render(<List />);
  expect(canAnswerInPage("theo")).toBe(false);
  page.getByText("Answer").element().scrollIntoView();
  expect(canAnswerInPage("theo")).toBe(true);
  expect(canAnswerInPage("maya")).toBe(false);

  await rerender(<List isCovered />);
  expect(canAnswerInPage("theo")).toBe(false);
});

function List({ isCovered = false }) {
  return (
    <>
      <div style={{ height: 100, overflow: "auto" }}>
        <div style={{ height: 500 }} />
        <button type="button" {...answersCallOf("theo")}>
          <span>Answer</span>
        </button>
      </div>
      {isCovered && <div style={{ position: "fixed", inset: 0 }} />}
    </>
  );
}
