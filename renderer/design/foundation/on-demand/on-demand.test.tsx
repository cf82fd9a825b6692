/*
 * Holds each load open until the test resolves or rejects it, so that a press, a departure or
 * typed keys can come before the answer. createHeldPiece wraps the loader, and Screen, Search or
 * PieceOnDemand renders the piece it gives. The length of its `loads` array tells a fresh load
 * from one that was shared or kept.
 */
import { useState } from "react";
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { ToastProvider } from "@/renderer/design/foundation/notices/toast-provider";
import { type OnDemand, onDemand } from "@/renderer/platform/on-demand";
import "@/renderer/design/foundation/tokens/tokens.css";
import { PieceOnDemand } from "./piece-on-demand";
import { useOpenedOnDemand } from "./use-opened-on-demand";

type Dialog = Readonly<{ title: string }>;

/** Each of its loads waits until the test settles it. */
function createHeldPiece() {
  const loads: PromiseWithResolvers<Dialog>[] = [];
  const piece = onDemand(() => {
    const load = Promise.withResolvers<Dialog>();
    loads.push(load);
    return load.promise;
  });
  // Settles the newest load only: an Error rejects it, anything else resolves it. Before the first
  // load it does nothing, so a test has to wait for the load it means.
  const settle = (result: Dialog | Error) =>
    result instanceof Error ? loads.at(-1)?.reject(result) : loads.at(-1)?.resolve(result);
  return { piece, loads, settle };
}

const button = (name: string) => page.getByRole("button", { name });
const alert = page.getByRole("alert");
const dialog = page.getByText("Archived chats");

test("a dialog that doesn't load says so, and the next press loads it; only a waiting one opens", async () => {
  const { piece, loads, settle } = createHeldPiece();
  await render(
    <ToastProvider>
      <Screen piece={piece} />
    </ToastProvider>,
  );
  // Left before it failed: nobody waits for it any more.
  await button("Open").click();
  // The load goes on, but the effect's cleanup in useOnDemand has marked its caller as gone, so
  // the rejection below reaches no toast.
  await button("Leave").click();
  settle(new TypeError("Failed to fetch"));
  await button("Open").click();
  await expect.poll(() => loads).toHaveLength(2);
  await expect.element(alert).not.toBeInTheDocument();

  // This time the screen still waits. The failure shows the toast and sets `open` back to false;
  // without that, the next press would change no state and start no load.
  settle(new TypeError("Failed to fetch"));
  await expect.element(alert).toHaveTextContent("Something went wrong");
  await button("Open").click();
  // The second press finds `open` true already, so the count goes from 2 to 3, not to 4.
  await button("Open").click();
  await expect.poll(() => loads).toHaveLength(3);
  await button("Leave").click();
  settle({ title: "Archived chats" });
  // The module has to be there before the dialog's absence proves anything.
  await expect.poll(piece.getSnapshot).toBeDefined();
  await expect.element(dialog).not.toBeVisible();
  await button("Open").click();
  await expect.element(dialog).toBeVisible();
  expect(loads).toHaveLength(3);
});

test("a piece of a page fails in its place, keeps its button while it tries again, and comes", async () => {
  const { piece, settle } = createHeldPiece();
  await render(
    <PieceOnDemand piece={piece} fallback="Loading">
      {({ title }) => <h2>{title}</h2>}
    </PieceOnDemand>,
  );
  await expect.element(page.getByText("Loading")).toBeVisible();
  // The second round starts with the failure already on show, so it proves that a retry can itself
  // fail and be offered again.
  for (let tries = 0; tries < 2; tries++) {
    settle(new TypeError("Failed to fetch"));
    await expect.element(alert).toHaveTextContent("Something went wrong");
    await expect.element(button("Try again")).not.toHaveAttribute("aria-busy", "true");
    await button("Try again").click();
    // Busy means that the press has taken effect; settling earlier would meet the load that was
    // already rejected.
    await expect.element(button("Try again")).toHaveAttribute("aria-busy", "true");
  }
  settle({ title: "Archived chats" });
  await expect.element(dialog).toBeVisible();
});

test("what was fetched ahead opens at once, and a fetch that failed is made again", async () => {
  const { piece, loads, settle } = createHeldPiece();
  await render(<Screen piece={piece} />);
  await button("Open").hover();
  await expect.poll(() => loads).toHaveLength(1);
  settle(new TypeError("Failed to fetch"));
  // The pointer has to leave the button, or the next hover wouldn't enter it anew.
  await button("Leave").hover();
  await button("Open").hover();
  await expect.poll(() => loads).toHaveLength(2);
  settle({ title: "Archived chats" });
  await button("Open").click();
  await expect.element(dialog).toBeVisible();
  expect(loads).toHaveLength(2);
});

test("what is typed while a search loads goes into its field, and a failure gives the focus back", async () => {
  const { piece, settle } = createHeldPiece();
  await render(<Search piece={piece} />);
  await button("Emoji").click();
  await userEvent.keyboard("fire");
  // Closing on failure calls the typing ahead off, and “fire” is dropped with it: the field ends
  // up with “water”, not “firewater”.
  settle(new TypeError("Failed to fetch"));
  await expect.element(button("Emoji")).toHaveFocus();

  await button("Emoji").click();
  await userEvent.keyboard("wate");
  settle({ title: "Search emoji" });
  await expect.element(page.getByRole("textbox", { name: "Search emoji" })).toHaveFocus();
  await userEvent.keyboard("r");
  await expect.element(page.getByRole("textbox", { name: "Search emoji" })).toHaveValue("water");
});

function Search({ piece }: Readonly<{ piece: OnDemand<Dialog> }>) {
  const [open, setOpen] = useState(false);
  const loaded = useOpenedOnDemand(piece, open, () => setOpen(false), { startsAtField: true });
  return (
    <>
      <button type="button" onClick={() => setOpen(true)}>
        Emoji
      </button>
      {loaded && <input ref={(field) => field?.focus()} aria-label={loaded.title} />}
    </>
  );
}

/**
 * The paragraph stays mounted once loaded and is only hidden, since the hook goes on returning the
 * module after `open` turns false.
 */
function Screen({ piece }: Readonly<{ piece: OnDemand<Dialog> }>) {
  const [open, setOpen] = useState(false);
  const loaded = useOpenedOnDemand(piece, open, () => setOpen(false));
  return (
    // Below the toasts, which would catch the clicks.
    <div style={{ marginBlockStart: 200 }}>
      <button type="button" {...piece.aheadProps} onClick={() => setOpen(true)}>
        Open
      </button>
      <button type="button" onClick={() => setOpen(false)}>
        Leave
      </button>
      {loaded && <p hidden={!open}>{loaded.title}</p>}
    </div>
  );
}
