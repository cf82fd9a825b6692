import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import * as z from "zod/mini";
import { SAMPLE_SCENE } from "@/renderer/cards/testing/specimen-cards";
import { phoneCallSchema } from "@/renderer/chat/wire/call-schemas";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { pressAtOnce } from "@/renderer/design/foundation/overlays/testing/press-at-once";
import { SPECIMENS } from "@/stand-ins/service/cards/specimens";
import { PhoneCallCard } from "./phone-call-card";
import { PhoneCallSheet } from "./phone-call-sheet";

function callOf(name: string) {
  const specimen = SPECIMENS["phone-call"]?.(SAMPLE_SCENE)[name];
  return z.parse(phoneCallSchema, specimen && "phone_call" in specimen ? specimen.phone_call : undefined);
}

test("a call that goes on can be cancelled, and one that is over only opened", async () => {
  const onCancel = vi.fn(() => Promise.reject(new Error("Still on the phone")));
  const onOpen = vi.fn();
  const draw = (name: string) => (
    <main>
      <PhoneCallCard call={callOf(name)} onOpen={onOpen} onCancel={onCancel} />
    </main>
  );
  const { rerender } = await renderScreen(draw("ringing"));
  await page.getByRole("button", { name: "Cancel" }).click();
  await expect.element(page.getByText("The call couldn’t be canceled. Try again.")).toBeVisible();

  // By now somebody has answered, and would be hung up on.
  await rerender(draw("live"));
  const question = page.getByRole("alertdialog", { name: "End call" });
  await page.getByRole("button", { name: "Cancel" }).click();
  await question.getByRole("button", { name: "Not now" }).click();
  expect(onCancel).toHaveBeenCalledOnce();
  await page.getByRole("button", { name: "Cancel" }).click();
  await question.getByRole("button", { name: "End call" }).click();
  expect(onCancel).toHaveBeenCalledTimes(2);
  await page.getByRole("button", { name: "Cancel" }).click();
  await rerender(draw("ended"));
  await expect.element(question).not.toBeInTheDocument();
  expect(page.getByRole("button", { name: "Cancel" }).elements()).toEqual([]);
  await page.getByText("A table for four on Friday at nine").click();
  expect(onOpen).toHaveBeenCalledOnce();
  await rerender(draw("unknown"));
  await expect.element(page.getByText("Call ended")).toBeVisible();
  expect(await accessibilityFaults()).toEqual([]);
});

test("an answer that wasn't sent comes back, unless there is a new one", async () => {
  const answers: PromiseWithResolvers<boolean>[] = [];
  const onAnswer = vi.fn((_text: string) => {
    const each = Promise.withResolvers<boolean>();
    answers.push(each);
    return each.promise;
  });
  await renderScreen(
    <PhoneCallSheet
      call={callOf("question")}
      open
      onOpenChange={() => {}}
      onAnswer={(text) => onAnswer(text)}
    />,
  );
  await expect.element(page.getByRole("dialog")).toHaveTextContent("Needs your answer · 1 min");
  const field = page.getByRole("textbox", { name: "Your answer" });
  const send = page.getByRole("button", { name: "Send" });
  await field.fill(" Nine is fine,");
  await userEvent.keyboard("{Shift>}{Enter}{/Shift}for four {Enter}");
  await expect.element(field).toHaveValue("");
  await userEvent.keyboard("{Enter}");
  expect(onAnswer).toHaveBeenCalledExactlyOnceWith("Nine is fine,\nfor four");
  answers[0]?.resolve(false);
  await expect.element(field).toHaveValue("Nine is fine,\nfor four");
  await expect.element(page.getByRole("alert")).toHaveTextContent("Your answer didn’t get through");
  await send.click();
  await field.fill("Or eight");
  answers[1]?.resolve(false);
  await expect.element(field).toHaveValue("Or eight");
  expect(await accessibilityFaults()).toEqual([]);
});

test("an answer that was refused says so, and is for no later question, though an earlier one got through", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  const answers: PromiseWithResolvers<boolean>[] = [];
  const onAnswer = () => {
    const answer = Promise.withResolvers<boolean>();
    answers.push(answer);
    return answer.promise;
  };
  const draw = (call: ReturnType<typeof callOf>) => (
    <PhoneCallSheet call={call} open onOpenChange={() => {}} onAnswer={onAnswer} />
  );
  const call = callOf("question");
  const { rerender } = await renderScreen(draw(call));
  const field = page.getByRole("textbox", { name: "Your answer" });
  const alert = page.getByRole("alert");
  const answerSlowly = async (text: string) => {
    await field.fill(text);
    await userEvent.keyboard("{Enter}");
    vi.advanceTimersByTime(5000);
  };
  await answerSlowly("Yes");
  await answerSlowly("At nine");
  answers[1]?.resolve(false);
  await expect.element(alert).toHaveTextContent("Your answer didn’t get through");
  answers[0]?.resolve(true);
  await new Promise(requestAnimationFrame);
  await expect.element(alert).toHaveTextContent("Your answer didn’t get through");

  await answerSlowly("At nine");
  await answerSlowly("Yes, please");
  answers[2]?.resolve(true);
  const charge = { speaker: "business" as const, text: "Shall I charge you?", isFinal: true };
  const question = { id: "next", deadline: new Date() };
  await rerender(
    draw({ ...call, lines: [...call.lines, { id: "charge", attempt: 1, ...charge }], question }),
  );
  answers[3]?.resolve(false);
  await expect.element(field).toHaveValue("Yes, please");
  await userEvent.keyboard("{Enter}");
  await expect.element(alert).toHaveTextContent("Shall I charge you?");
  expect(answers).toHaveLength(4);
});

test("an answer that is being written outlasts an Escape, and the question, which another device has answered", async () => {
  const onAnswer = vi.fn(async (_text: string) => true);
  const draw = (name: string, canAnswer = true) => (
    <PhoneCallSheet
      call={callOf(name)}
      open
      onOpenChange={() => {}}
      onAnswer={canAnswer ? (text) => onAnswer(text) : undefined}
    />
  );
  const { rerender } = await renderScreen(draw("question"));
  const field = page.getByRole("textbox", { name: "Your answer" });
  await field.fill("By the window");
  await userEvent.keyboard("{Escape}");
  await page.getByRole("button", { name: "Keep editing" }).click();
  // As while the chat is read again.
  await rerender(draw("question", false));
  await expect.element(page.getByRole("button", { name: "Send" })).toBeDisabled();
  await rerender(draw("live"));
  await expect.element(page.getByRole("dialog")).toHaveTextContent("On the phone");
  await expect.element(field).toHaveValue("By the window");
  const send = page.getByRole("button", { name: "Send" });
  await send.click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("Only at nine. Would that do?");
  expect(onAnswer).not.toHaveBeenCalled();
  const pressAgain = () => send.click().then(() => onAnswer.mock.calls);
  await expect.poll(pressAgain, { interval: 600 }).toEqual([["By the window"]]);
  await expect.element(field).not.toBeInTheDocument();
});

test("an answer counts for the question that was there when it was begun, whatever is said meanwhile", async () => {
  const onAnswer = vi.fn(async (_text: string, _questionId?: string) => true);
  const call = callOf("question");
  const hear = (text: string, question = call.question) => {
    const lines = [
      ...call.lines,
      { id: text, attempt: 1, speaker: "business" as const, text, isFinal: true },
    ];
    return (
      <PhoneCallSheet
        call={{ ...call, lines, question }}
        open
        onOpenChange={() => {}}
        onAnswer={(text, questionId) => onAnswer(text, questionId)}
      />
    );
  };
  const { rerender } = await renderScreen(hear("Would nine do?"));
  const field = page.getByRole("textbox", { name: "Your answer" });
  await field.fill("Yes");
  await rerender(hear("Are you still there?"));
  await userEvent.keyboard("{Enter}");
  await expect.poll(() => onAnswer.mock.calls).toEqual([["Yes", call.question?.id]]);
  await field.fill("Yes");
  const charge = "Shall I charge you for it?";
  await rerender(hear(charge, { id: "next", deadline: new Date() }));
  await pressAtOnce("{Enter}{Enter}");
  await expect
    .element(page.getByRole("alert"))
    .toHaveTextContent("Are you still there?Shall I charge you for it?");
  expect(onAnswer).toHaveBeenCalledOnce();
  // The words of this one are still to come.
  await rerender(hear(charge, { id: "third", deadline: new Date() }));
  const pressAgain = () => userEvent.keyboard("{Enter}").then(() => onAnswer.mock.lastCall);
  await expect.poll(pressAgain, { interval: 600 }).toEqual(["Yes", "next"]);
});

test.each([
  [
    "whose words came after its id",
    ["first", "Hello"],
    ["first", "Would nine do?"],
    ["second", "Would nine do?"],
    "first",
  ],
  [
    "that says the same as the last one",
    ["first", "Hello"],
    ["first", "Hello?"],
    ["second", "Hello?", "again"],
    "second",
  ],
])(
  "an answer reaches the question %s, and its failure stands at no other",
  async (...[, one, two, three, expected]) => {
    const onAnswer = vi.fn(async (_text: string, _questionId?: string) => false);
    const call = callOf("question");
    const hear = ([id = "", text = "", lineId = text]: readonly string[]) => (
      <PhoneCallSheet
        call={{
          ...call,
          lines: [{ id: lineId, attempt: 1, speaker: "business", text, isFinal: true }],
          question: { id, deadline: new Date() },
        }}
        open
        onOpenChange={() => {}}
        onAnswer={(text, questionId) => onAnswer(text, questionId)}
      />
    );
    const { rerender } = await renderScreen(hear(one));
    await rerender(hear(two));
    await rerender(hear(three));
    await page.getByRole("textbox", { name: "Your answer" }).fill("Yes");
    await userEvent.keyboard("{Enter}");
    const alert = page.getByRole("alert");
    await expect.element(alert).toHaveTextContent("Your answer didn’t get through");
    expect(onAnswer.mock.calls).toEqual([["Yes", expected]]);
    await rerender(hear(["third", "Shall I charge you for it?"]));
    await expect.element(alert).not.toBeInTheDocument();
  },
);

test("attempts stand in their order", async () => {
  const { lines, ...call } = callOf("ended");
  await renderScreen(
    <PhoneCallSheet call={{ ...call, lines: lines.toReversed() }} open onOpenChange={() => {}} />,
  );
  await expect.element(page.getByRole("heading", { level: 3 }).first()).toHaveTextContent("Attempt 1");
  await expect.element(page.getByRole("heading", { level: 3 }).last()).toHaveTextContent("Attempt 2");
});
