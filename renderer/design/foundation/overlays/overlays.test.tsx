import { useState } from "react";
import { expect, onTestFinished, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import "@/renderer/design/foundation/tokens/tokens.css";
import { ChildWindowPortal } from "./child-window-portal";
import { ConfirmDialog, type ConfirmDialogProps } from "./confirm-dialog";
import { useChildWindow } from "./use-child-window";

type QuestionProps = Readonly<{ calls?: string[]; startsOpen?: boolean }> &
  Pick<ConfirmDialogProps, "finalFocus">;

function Question({ calls = [], startsOpen = false, finalFocus }: QuestionProps) {
  const [open, setOpen] = useState(startsOpen);
  return (
    <>
      <button type="button" onClick={() => setOpen(true)}>
        Ask
      </button>
      <ConfirmDialog
        open={open}
        onOpenChange={(opens) => {
          calls.push(`open: ${opens}`);
          setOpen(opens);
        }}
        title="Delete this chat?"
        confirmLabel="Delete"
        onConfirm={() => calls.push("confirm")}
        onCancel={() => calls.push("cancel")}
        colorScheme="dark"
        finalFocus={finalFocus}
      />
    </>
  );
}

test.each([
  ["{Enter}", "cancel"],
  ["{Escape}", "cancel"],
  ["{Tab}{Enter}", "confirm"],
])("%s answers a question with %s, and the focus goes back", async (keys, answer) => {
  const calls: string[] = [];
  await render(<Question calls={calls} />);
  await page.getByRole("button", { name: "Ask" }).click();
  await expect.element(page.getByRole("button", { name: "Cancel" })).toHaveFocus();
  await userEvent.keyboard(keys);
  await expect.element(page.getByRole("button", { name: "Ask" })).toHaveFocus();
  expect(calls).toEqual([answer, "open: false"]);
});

test("a dark question stays dark on a light page, and a double click confirms once", async () => {
  const calls: string[] = [];
  await render(<Question calls={calls} startsOpen />);
  const dialog = page.getByRole("alertdialog", { name: "Delete this chat?" });
  await expect.element(dialog).toHaveStyle({ color: "#FBFAF8", backgroundColor: "#1C1B18" });
  await page.getByRole("button", { name: "Delete" }).dblClick();
  expect(calls).toEqual(["confirm", "open: false"]);
});

test("a press beside an answered question that still fades reaches the page, and keeps the focus", async () => {
  const { style } = document.documentElement;
  style.setProperty("--duration-fast", "60s");
  onTestFinished(() => void style.removeProperty("--duration-fast"));
  await render(
    <>
      <input aria-label="Message" />
      <Question startsOpen finalFocus={() => document.querySelector("button")} />
    </>,
  );
  await page.getByRole("button", { name: "Delete" }).click();
  const field = page.getByRole("textbox", { name: "Message" });
  await field.click({ timeout: 20_000 });
  for (const animation of document.getAnimations()) animation.finish();
  await expect.element(page.getByRole("alertdialog")).not.toBeInTheDocument();
  await expect.element(field).toHaveFocus();
});

test("a child window gets the page’s styles and its own popups, and closes when no longer wanted", async () => {
  const child = window.open("", "", "width=500,height=400");
  if (!child) throw new Error("The browser refused the window");
  onTestFinished(() => child.close());
  const screen = await render(<Floating child={child} isWanted />);
  const dialogStyle = () => {
    const dialog = child.document.querySelector("[role=alertdialog]");
    return dialog && child.getComputedStyle(dialog);
  };
  await expect.poll(() => dialogStyle()?.backgroundColor).toBe("rgb(28, 27, 24)");
  expect(document.querySelector("[role=alertdialog]")).toBeNull();

  const lateSheet = document.head.appendChild(document.createElement("style"));
  onTestFinished(() => lateSheet.remove());
  lateSheet.textContent = "[role=alertdialog] { order: 7 }";
  await expect.poll(() => dialogStyle()?.order).toBe("7");

  await screen.rerender(<Floating child={child} isWanted={false} />);
  await expect.poll(() => child.closed).toBe(true);
});

function Floating({ child, isWanted }: Readonly<{ child: Window; isWanted: boolean }>) {
  const held = useChildWindow(isWanted, () => child);
  return (
    held && (
      <ChildWindowPortal window={held}>
        <Question startsOpen />
      </ChildWindowPortal>
    )
  );
}
