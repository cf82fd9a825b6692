/*
 * Drives the setup dialog in a real browser page through a small opener component and an API made
 * of spies. The tests follow focus, notices and API calls from opening to closing: a refused code
 * and a retry, a disconnect that works, one that fails before or after the dialog is closed, and a
 * double click on the sign-in button. Promises the tests settle themselves decide when an answer
 * arrives.
 */
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { SetupProgress } from "@/renderer/connectors/connector-setup";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { useConnectorSetupDialog } from "./use-connector-setup-dialog";

const button = (name: string) => page.getByRole("button", { name, exact: true });

const WAITING: SetupProgress = {
  state: "one",
  status: "waiting",
  connectUrl: "https://quill.example/",
  acceptsCode: true,
};

/**
 * Made anew for each test, so calls don't add up between them. Setup waits for a code by default,
 * and a submitted code comes back as expired, which the dialog shows as a failure with another
 * try.
 */
function createApi() {
  return {
    list: vi.fn(async () => []),
    begin: vi.fn(async () => WAITING),
    status: vi.fn(async () => WAITING),
    submit: vi.fn(
      async (): Promise<SetupProgress> => ({ state: "one", status: "expired", acceptsCode: false }),
    ),
    cancel: vi.fn(async () => {}),
    disconnect: vi.fn(async () => {}),
  };
}

type Props = Readonly<{
  api: ReturnType<typeof createApi>;
  refresh(): void;
  connected?: boolean;
  present?(): Promise<null>;
}>;

function Opener({ api, refresh, connected = false, present = async () => null }: Props) {
  // Held in state so the connector stays the same object across renders; a later change of
  // `connected` would not reach it.
  const [connector] = useState({ id: "quill", title: "Quill", summary: "Writes", connected });
  const setups = { connectors: [connector], api, threadId: "main", refresh };
  const { dialog, open } = useConnectorSetupDialog(setups, () => ({ present, close() {} }));
  return (
    <>
      <button type="button" onClick={() => open(connector)}>
        Open
      </button>
      {dialog}
    </>
  );
}

test("by keyboard alone: a code that is refused, another try, and a way out that cancels it", async () => {
  const api = createApi();
  const refresh = vi.fn();
  // Replaced on each `begin`, so `answer` settles the promise of the latest attempt. A single
  // promise would already be settled when the retry starts, and the connecting step would pass
  // unobserved.
  let begun = Promise.withResolvers<SetupProgress>();
  api.begin.mockImplementation(() => {
    begun = Promise.withResolvers();
    return begun.promise;
  });
  /** Later than the dialog has found its focus, as an answer of the service would come. */
  const answer = async () => {
    await expect.element(page.getByRole("dialog")).toHaveFocus();
    // Once more in the next frame, where a button that had the focus has gone.
    await new Promise(requestAnimationFrame);
    begun.resolve(WAITING);
  };
  await renderScreen(<Opener api={api} refresh={refresh} />);
  await button("Open").click();
  await expect.element(page.getByRole("status")).toHaveTextContent("Connecting…");
  await answer();
  await expect.element(page.getByRole("textbox", { name: "Code" })).toHaveFocus();
  // The focused code field must lie inside an element that is marked as hidden from session
  // recording.
  expect(document.activeElement?.closest("[data-dd-privacy=hidden]")).not.toBeNull();
  expect(await accessibilityFaults()).toEqual([]);
  expect(api.begin.mock.calls).toEqual([["quill", "main"]]);

  // The spaces around the code are typed on purpose: the API must receive "12-34" without them,
  // though the dialog hands on the text as typed.
  await userEvent.keyboard(" 12-34 {Enter}");
  await expect.element(page.getByRole("alert")).toHaveTextContent("This didn’t connect");
  expect(api.submit).toHaveBeenCalledWith("quill", "one", "12-34");
  await expect.element(button("Try again")).toHaveFocus();
  await userEvent.keyboard("{Enter}");
  await answer();
  await expect.element(page.getByRole("textbox", { name: "Code" })).toHaveFocus();

  // Forgets cancels from the earlier steps, so the check below counts only the one that Escape
  // causes.
  api.cancel.mockClear();
  await userEvent.keyboard("{Escape}");
  await expect.element(button("Open")).toHaveFocus();
  expect(refresh).toHaveBeenCalledOnce();
  // Polled, because the cancel may follow later than the return of focus to the opener.
  await expect.poll(() => api.cancel.mock.calls).toEqual([["quill", "one"]]);
});

test("a connector that is connected starts no setup, and its disconnect closes the dialog", async () => {
  const api = createApi();
  await renderScreen(<Opener api={api} refresh={() => {}} connected />);
  await button("Open").click();
  await button("Disconnect").click();
  await page.getByRole("alertdialog").getByRole("button", { name: "Disconnect" }).click();
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  expect(api.disconnect).toHaveBeenCalledWith("quill", "main");
  expect(api.begin).not.toHaveBeenCalled();
});

test("a connector that stays connected says so, also to whoever has closed the dialog by then", async () => {
  const api = createApi();
  const stillThere = page.getByRole("alert").getByText("Quill couldn’t be disconnected. Try again.");
  await renderScreen(<Opener api={api} refresh={() => {}} connected />);
  await button("Open").click();
  // Confirms a disconnect but keeps its request pending, and returns a function that refuses it.
  // The caller thereby chooses whether the failure comes with the dialog open or closed.
  const disconnect = async () => {
    const answer = Promise.withResolvers<void>();
    api.disconnect.mockReturnValueOnce(answer.promise);
    await button("Disconnect").click();
    await page.getByRole("alertdialog").getByRole("button", { name: "Disconnect" }).click();
    await expect.element(page.getByRole("alertdialog")).not.toBeInTheDocument();
    return () => answer.reject(new Error("Refused"));
  };
  // Refused at once, so the dialog is still open to show the alert.
  (await disconnect())();
  await expect.element(stillThere).toBeVisible();
  const refuse = await disconnect();
  await button("Done").click();
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  // Refused only after Done has closed the dialog, so the same words must now appear outside it.
  refuse();
  await expect.element(stillThere).toBeVisible();
});

test("a double click opens the provider's page once", async () => {
  const present = vi.fn(async () => null);
  await renderScreen(<Opener api={createApi()} refresh={() => {}} present={present} />);
  await button("Open").click();
  // One double click gives one call. The single click after it gives a second, which shows that
  // the button isn't simply used up.
  await button("Sign in").dblClick();
  expect(present).toHaveBeenCalledTimes(1);
  await button("Sign in").click();
  expect(present).toHaveBeenCalledTimes(2);
});
