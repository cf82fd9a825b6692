/*
 * Mounts the real route in a router with a memory history and counts the requests for passkey
 * methods. The two cases differ only in the session's forGood, which has to travel from the
 * snapshot through the page to the services.
 */
import { createMemoryHistory, createRouter, RouterProvider } from "@tanstack/react-router";
import { afterEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { rootRoute } from "@/renderer/pages/routes/root-route";
import { createScriptedSignIn } from "@/renderer/platform/sign-in/testing/scripted-sign-in";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { signInRoute } from "./sign-in-route";
// The screen would ask for it once it rests, and a request that outlives the last test ends the whole run.
import "./intro/hero/intro-hero";

// Vitest hoists this call, so the import above already receives the stub.
vi.mock("./intro/hero/intro-hero", () => ({ IntroHero: () => null }));

afterEach(() => vi.useRealTimers());

// Each row fills the title's placeholders in order: the words, forGood, and the expected number of
// requests.
test.each([
  ["comes to the page", undefined, 1],
  ["has just signed out", true, 0],
])(
  "whoever %s, with `forGood` %s, is asked %i times for this device's passkey",
  async (_, forGood, asked) => {
    const { services, sent } = createScriptedSignIn({ hasPasskeys: true });
    const snapshot = { kind: "signed-out", forGood } as const;
    // The store and resolve give the same snapshot. The route's guard lets a signed-out person
    // stay, and the page then reads forGood from it.
    const sessions = { ...createObservableValue(snapshot), resolve: async () => snapshot };
    const context = { sessions, signIn: services, host: { system: {} } } as never;
    const history = createMemoryHistory({ initialEntries: ["/sign-in"] });
    const router = createRouter({ routeTree: rootRoute.addChildren([signInRoute]), context, history });
    // Set before rendering, so that the screen's timeouts are fake from the start.
    vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
    await renderScreen(<RouterProvider router={router as never} />);
    // The page has to stand before time moves; otherwise zero requests would also be the result of
    // an empty page.
    await expect.element(page.getByRole("button", { name: "Continue with phone number" })).toBeVisible();
    await vi.advanceTimersByTimeAsync(1_000);
    expect(sent("methods")).toHaveLength(asked);
  },
);
