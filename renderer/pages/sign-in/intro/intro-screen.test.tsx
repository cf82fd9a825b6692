/*
 * Drives the intro screen in a real browser with WebGL unavailable, once by mouse and once by
 * finger. The drag starts on the Google button, and the test then follows which controls are inert
 * as the lens goes down and comes back up. A real click at the end shows that the button still
 * signs in after all this.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { centreOf, pressFinger, pressMouse } from "@/renderer/design/foundation/overlays/testing/real-mouse";
import { createScriptedSignIn } from "@/renderer/platform/sign-in/testing/scripted-sign-in";
import { IntroScreen } from "./intro-screen";

const google = page.getByRole("button", { name: "Continue with Google" });
const reveal = page.getByText("Get started");

test.each([
  ["mouse", pressMouse],
  ["finger", pressFinger],
])("without WebGL a %s pulls the lens over the buttons, and presses none", async (_, press) => {
  // With `getContext` returning null for every canvas, no context of any kind can be had. The spy
  // sits on the prototype, so it has to be restored for the next run.
  const withoutWebGl = vi.spyOn(HTMLCanvasElement.prototype, "getContext").mockReturnValue(null);
  onTestFinished(() => withoutWebGl.mockRestore());
  const onSigningIn = vi.fn();
  const { services } = createScriptedSignIn();
  await renderScreen(
    <IntroScreen
      directSignIn={services.directSignIn}
      passkeySignIn={undefined}
      tester={services.testerSignIn}
      entering={false}
      onPhone={() => {}}
      onSigningIn={onSigningIn}
    />,
  );
  forceReducedMotion(false);
  await expect.poll(() => reveal.query()?.checkVisibility()).toBe(true);
  const isInert = (element: Element) => element.closest("[inert]") !== null;
  const lensY = () => Number.parseFloat(getComputedStyle(reveal.element()).getPropertyValue("--lens-y"));
  await expect.poll(lensY).toBeGreaterThan(0);
  // The orbs, which rest.
  await expect.poll(() => document.images.length).toBeGreaterThan(10);

  const pull = await press(centreOf(google.element()));
  // These 15 pixels pass the 10 that tell a drag from a tap; the next move brings the total to
  // 240.
  await pull.moveBy(0, 15);
  await pull.moveBy(0, 225);
  // Past the middle of its way it goes on down, however slowly it was pulled.
  await expect.poll(lensY).toBeGreaterThan(315);
  // Polled while the pointer is still down: the buttons go inert before the release.
  await expect.poll(() => isInert(google.element())).toBe(true);
  await pull.release();
  await expect.poll(() => isInert(reveal.element())).toBe(false);
  expect(await accessibilityFaults()).toEqual([]);

  reveal.element().closest("button")?.focus();
  await userEvent.keyboard("{Enter}");
  await expect.poll(() => isInert(google.element())).toBe(false);
  // Must come before the click below, which does start a sign-in.
  expect(onSigningIn).not.toHaveBeenCalled();
  await google.click();
  expect(onSigningIn).toHaveBeenCalledWith(true);
});
