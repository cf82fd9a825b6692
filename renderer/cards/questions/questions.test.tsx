/*
 * Renders the question card in a browser and presses its options, with `send` replaced by a mock.
 * The tests cover a refused answer, input that arrives in stages, and the cases where a press must
 * send nothing. Redrawing goes through `rerender`, which keeps the card's state, and that is what
 * lets a test change a question after it was read.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { cardOf, specimenCard, specimenStates } from "@/renderer/cards/testing/specimen-cards";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import type { CardSpecimen } from "@/stand-ins/service/cards/specimens/specimen";
import { questionCards } from "./question-cards";

const option = (name: string) => page.getByRole("button", { name });

test("a press answers a question once, and a refused answer brings the options back", async () => {
  // Each call leaves its promise here, so the test decides when an answer settles and can look at
  // the card in between.
  const sends: PromiseWithResolvers<boolean>[] = [];
  const send = vi.fn(() => {
    const each = Promise.withResolvers<boolean>();
    sends.push(each);
    return each.promise;
  });
  await renderScreen(<main>{specimenCard([questionCards], "question", "open", { send })}</main>);
  await option("2 Friday").click();
  // The promise is still open at this point, so the options vanish because of the running answer
  // and not because of its result.
  await expect.element(option("2 Friday")).not.toBeInTheDocument();
  expect(send).toHaveBeenCalledExactlyOnceWith("Friday", {
    messageId: "message",
    cardId: expect.any(String),
    preview: "Which evening suits you for dinner?",
  });
  // False means that the message was refused, and the question must then be open for another try.
  sends[0]?.resolve(false);
  await expect.element(option("2 Friday")).toBeVisible();
  expect(await accessibilityFaults()).toEqual([]);
});

/**
 * The number 7 doesn't read as an option and drops out. The blank one stays and keeps number 1,
 * which makes the blue one number 2.
 */
const QUESTION = {
  tool: "ask_question",
  input: { question: "Which one?", options: ["  ", 7, "The blue one"] },
};

test("a question that comes in stages needs one press", async () => {
  const send = vi.fn(async () => true);
  const draw = (input: Readonly<Record<string, unknown>>) =>
    cardOf([questionCards], specimenStates({ ...QUESTION, input }, true), { send });
  const { question } = QUESTION.input;
  // The card first has no question, then a question without options, then both. A single option
  // isn't numbered, so its button reads just "The blue one".
  const { rerender } = await renderScreen(draw({}));
  await rerender(draw({ question }));
  await rerender(draw({ question, options: ["The blue one"] }));
  await option("The blue one").click();
  expect(send).toHaveBeenCalledOnce();
});

test("only the latest question can be answered, and never with nothing", async () => {
  const send = vi.fn(async () => true);
  const draw = (isLatest: boolean, question: CardSpecimen = QUESTION) =>
    cardOf([questionCards], specimenStates(question, isLatest), { send });
  // Outside the latest message the question still shows, but without a button.
  const { rerender } = await renderScreen(draw(false));
  await expect.element(page.getByText("Which one?")).toBeVisible();
  expect(page.getByRole("button").elements()).toEqual([]);
  await rerender(draw(true));
  await expect.element(option("2 The blue one")).toBeVisible();
  // This presses the blank option, which has only its number for a name.
  await option("1").click();
  expect(send).not.toHaveBeenCalled();
  // The options stay the same and only the question changes, which is enough to stop the next
  // press and show the notice.
  await rerender(
    draw(true, {
      ...QUESTION,
      input: { ...QUESTION.input, question: "Which one do you want to give away?" },
    }),
  );
  await option("2 The blue one").click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("This has changed since you read it.");
  expect(send).not.toHaveBeenCalled();
});
