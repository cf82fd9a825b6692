import "@/renderer/design/foundation/tokens/tokens.css";
import { QueryClientProvider } from "@tanstack/react-query";
import axe from "axe-core";
import { type ReactNode, StrictMode } from "react";
import { onTestFinished } from "vitest";
import { cdp, page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { ToastProvider } from "@/renderer/design/foundation/notices/toast-provider";
import { createQueryClient } from "@/renderer/platform/query/query-client";

/** Shows a screen under what the root layout provides, in the smallest window, without motion or glass. */
export async function renderScreen(screen: ReactNode) {
  await reduceTransparency();
  await page.viewport(480, 500);
  forceReducedMotion(true);
  onTestFinished(() => forceReducedMotion(false));
  const client = createQueryClient();
  const wrapper = ({ children }: Readonly<{ children: ReactNode }>) => (
    <StrictMode>
      <QueryClientProvider client={client}>
        <ToastProvider>{children}</ToastProvider>
      </QueryClientProvider>
    </StrictMode>
  );
  return render(screen, { wrapper });
}

/** Glass takes a processor long to draw. */
export async function reduceTransparency(isReduced = true): Promise<void> {
  const value = isReduced ? "reduce" : "no-preference";
  await cdp().send("Emulation.setEmulatedMedia", {
    features: [{ name: "prefers-reduced-transparency", value }],
  });
}

/** In both colour schemes. */
export async function accessibilityFaults(): Promise<string[]> {
  const faults: string[] = [];
  for (const scheme of ["dark", "light"]) {
    document.documentElement.style.colorScheme = scheme;
    finishFades();
    // What follows from an element's size, such as a scroller's stop for the Tab key, comes with the next frame.
    await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
    const { violations } = await axe.run(document.body);
    faults.push(
      ...violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${scheme}, ${id}: ${html}`)),
    );
  }
  return faults;
}

/** What is half there has no contrast yet. What goes on for good, such as a spinner, stays as it is. */
function finishFades(): void {
  for (const animation of document.getAnimations()) {
    if (animation.effect?.getComputedTiming().endTime !== Number.POSITIVE_INFINITY) animation.finish();
  }
}
