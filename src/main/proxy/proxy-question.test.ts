import { expect, test, vi } from "vitest";
import { PlayedWindow } from "@/src/main/lifecycle/testing/play-window";
import { askForProxyLogin } from "./proxy-question";

vi.mock("electron", async (load) => {
  const { PlayedWindow } = await import("@/src/main/lifecycle/testing/play-window");
  return { ...(await load<object>()), BrowserWindow: PlayedWindow };
});

test("a client that was opened at login tells by a notification that it is offline without a password", async () => {
  const main = new PlayedWindow();
  const tellOfCutOff = vi.fn();
  void askForProxyLogin(
    { host: "proxy.example", refused: undefined },
    { mainWindow: { window: main.asHost, isShown: main.isVisible }, tellOfCutOff },
  );
  const body = "Sign in to the proxy proxy.example to go online";
  expect(tellOfCutOff.mock.calls).toEqual([[expect.objectContaining({ body })]]);
  expect(PlayedWindow.opened).toEqual([main]);
  main.show();
  await expect.poll(() => PlayedWindow.opened).toHaveLength(2);
});
