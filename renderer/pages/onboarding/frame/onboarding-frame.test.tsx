/*
 * Browser tests for the frame round the onboarding steps: its progress bar, its page landmark, and
 * how it treats clicks, selection, scrolling and focus. Steps are rendered both alone and inside a
 * page frame, since a step brings its own page only when there is none round it. Several tests
 * depend on real layout and real input, such as where the second click of a double click lands.
 */
import { useState } from "react";
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { Heading } from "@/renderer/design/foundation/typography/heading";
import { OnboardingFooter, OnboardingPageFrame, OnboardingStepLayout } from "./onboarding-frame";

const bar = page.getByRole("progressbar");

// Progress is a share of 1, held between 0 and 1 and rounded to whole percents: 2 / 3 reads 67,
// while -0.2 and 1.7 end at 0 and 100.
test.for([
  { progress: -0.2, percent: 0 },
  { progress: 2 / 3, percent: 67 },
  { progress: 1.7, percent: 100 },
])("a progress of $progress reads $percent percent", async ({ progress, percent }) => {
  await renderScreen(<OnboardingPageFrame progress={progress}>Step</OnboardingPageFrame>);
  await expect.element(bar).toHaveProperty("value", percent);
});

test("a step draws its own page and bar only outside a frame", async () => {
  const step = (
    <OnboardingStepLayout step="name" progress={0.5}>
      <Heading>Your name</Heading>
      <OptionGroup title="Suggestions" />
    </OnboardingStepLayout>
  );
  const { rerender } = await renderScreen(step);
  await expect.element(bar).toHaveProperty("value", 50);
  expect(await accessibilityFaults()).toEqual([]);
  // The outer frame gets no progress here, so a bar that remained could only be the step's own.
  // One main landmark shows that the pages aren't nested.
  await rerender(<OnboardingPageFrame>{step}</OnboardingPageFrame>);
  expect(page.getByRole("main").elements()).toHaveLength(1);
  await expect.element(bar).not.toBeInTheDocument();
});

/**
 * Both steps centre their content on the same spot of the window. The first click swaps the button
 * for the word "Names", so the second click of a double click falls on that word.
 */
function Steps() {
  const [step, setStep] = useState("avatar");
  return (
    <OnboardingPageFrame>
      <OnboardingStepLayout step={step}>
        <div style={{ position: "fixed", inset: 0, display: "grid", placeItems: "center" }}>
          {step === "avatar" ? (
            <button type="button" onClick={() => setStep("name")}>
              Skip
            </button>
          ) : (
            <span>Names</span>
          )}
        </div>
      </OnboardingStepLayout>
    </OnboardingPageFrame>
  );
}

test("the second click of the one that skips a step selects nothing in the next", async () => {
  await renderScreen(<Steps />);
  await page.getByRole("button").dblClick();
  // Without protection, the browser would take the second click as a double click on "Names" and
  // select the word.
  expect(String(getSelection())).toBe("");
  // Words of the step that the person sees can be selected.
  await page.getByText("Names").dblClick();
  expect(String(getSelection())).toBe("Names");
});

test("a long step scrolls under its footer, which keeps its room to the window's edge", async () => {
  // The 900 pixel block can't shrink, so the step is taller than the short test window and has to
  // scroll within this container.
  await renderScreen(
    <div data-testid="window" style={{ containerType: "size", blockSize: "100dvh", overflow: "auto" }}>
      <OnboardingPageFrame>
        <OnboardingStepLayout step="connectors">
          <div style={{ blockSize: 900, flex: "none" }}>Connections</div>
          <OnboardingFooter>
            <button type="submit">Continue</button>
          </OnboardingFooter>
        </OnboardingStepLayout>
      </OnboardingPageFrame>
    </div>,
  );
  const pageWindow = page.getByTestId("window").element();
  const button = page.getByRole("button").element();
  // The window of the test is a short one.
  const bottom = () => pageWindow.getBoundingClientRect().bottom - button.getBoundingClientRect().bottom;
  expect(bottom()).toBe(12);
  expect(page.getByText("Connections").element().getBoundingClientRect().top).toBeGreaterThan(48);
  // Scrolling to the end checks the other extreme: the button keeps its 12 pixels to the window's
  // edge both while content runs under the footer and when none is left.
  pageWindow.scrollTop = pageWindow.scrollHeight;
  expect(bottom()).toBe(12);
});

test("a press beside a step's field leaves it the keys, unless it selects something", async () => {
  await renderScreen(
    <OnboardingPageFrame>
      <OnboardingStepLayout step="name">
        <Heading>Name</Heading>
        <input aria-label="Yours" />
      </OnboardingStepLayout>
    </OnboardingPageFrame>,
  );
  const field = page.getByRole("textbox");
  const heading = page.getByRole("heading");
  await field.click();
  // A single click on the heading would normally take the focus from the field. The letters typed
  // next show that it didn't.
  await heading.click();
  await userEvent.keyboard("An");
  // This presses the empty corner of the page, away from the step's content. "An" and then "n"
  // must both reach the field to make "Ann".
  await page.getByRole("main").click({ position: { x: 5, y: 5 } });
  await userEvent.keyboard("n");
  await expect.element(field).toHaveValue("Ann");
  // A double click is meant to select, so here the word has to end up selected despite the rule
  // for single presses.
  await heading.dblClick();
  expect(String(getSelection())).toBe("Name");
});
