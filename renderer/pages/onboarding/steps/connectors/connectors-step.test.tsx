import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import type { OnboardingHost } from "@/renderer/pages/onboarding/onboarding-host";
import { playApi } from "@/renderer/platform/api/testing/play-api";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { ConnectorsStep } from "./connectors-step";

const button = (name: string) => page.getByRole("button", { name, exact: true });

test("a connect goes on when accounts that couldn't be read are read again on the person's return", async () => {
  let isOffline = true;
  const { api } = playApi(async () => {
    if (isOffline) return new TypeError("Failed to fetch");
    // Long enough for the screen to show that it is on its way.
    await new Promise(requestAnimationFrame);
    return { accounts: [{ handle: "n", label: "Nora", email: "", permissions: [] }] };
  });
  const sources = { ...createObservableValue({}), refresh: async () => {} };
  // Never settles, so the row is still connecting when the checks run.
  const connectAccount = vi.fn<OnboardingHost["connectAccount"]>(() => new Promise(() => {}));
  const host = {
    session: {
      ...{ api, signal: NEVER_ABORTED, callbackTargets: [{ provider: "calendar" }] },
      device: createObservableValue({ sources }),
      wallet: createObservableValue({ available: false }),
    },
    connectAccount,
    reservePresenter: () => ({ present: vi.fn(), close: vi.fn() }),
  } as unknown as OnboardingHost;
  await renderScreen(<ConnectorsStep host={host} complete={vi.fn()} />);

  await button("Connect Google Calendar").click();
  isOffline = false;
  // Plays the person's return, on which the accounts are read again. Continue can become enabled
  // only through that reading, because the connect never finishes and no device source is
  // connected.
  window.dispatchEvent(new Event("visibilitychange"));
  await expect.element(button("Continue")).toBeEnabled();
  await expect.element(button("Cancel")).toBeVisible();
  // The third argument is the signal of the connect. Had the row been unmounted on the way, its
  // cleanup would have aborted it.
  expect(connectAccount.mock.lastCall?.[2].aborted).toBe(false);
});
