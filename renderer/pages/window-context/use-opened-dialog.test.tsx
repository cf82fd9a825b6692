import { useState } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { type OnDemand, onDemand } from "@/renderer/platform/on-demand";
import { useOpenedDialog } from "./use-opened-dialog";

function createHeldDialog() {
  const loading = Promise.withResolvers<{ title: string }>();
  return { dialog: onDemand(() => loading.promise), arrive: () => loading.resolve({ title: "Settings" }) };
}

type Props = Readonly<{ dialog: OnDemand<{ title: string }>; onKey?(): void }>;

function Window({ dialog, onKey }: Props) {
  const [open, setOpen] = useState(false);
  const loaded = useOpenedDialog(dialog, open, setOpen);
  return (
    <button
      type="button"
      onClick={() => setOpen(true)}
      onKeyDown={({ key }) => key === "Escape" && onKey?.()}
    >
      {open && loaded ? loaded.title : "Open"}
    </button>
  );
}

test("an Escape that comes before the dialog takes the opening back, and nothing else hears it", async () => {
  const onKey = vi.fn();
  const { dialog, arrive } = createHeldDialog();
  await renderScreen(<Window dialog={dialog} onKey={onKey} />);
  await page.getByRole("button", { name: "Open" }).click();
  await userEvent.keyboard("{Escape}");
  expect(onKey).not.toHaveBeenCalled();
  arrive();
  await expect.poll(dialog.getSnapshot).toBeDefined();
  await expect.element(page.getByRole("button")).toHaveTextContent("Open");
  await page.getByRole("button").click();
  await expect.element(page.getByRole("button")).toHaveTextContent("Settings");
  await userEvent.keyboard("{Escape}");
  expect(onKey).toHaveBeenCalledOnce();
});

test("a dialog that comes late leaves whoever writes by then, and opens from its toast", async () => {
  const { dialog, arrive } = createHeldDialog();
  await renderScreen(
    <>
      <textarea aria-label="Message" />
      <Window dialog={dialog} />
    </>,
  );
  const opener = page.getByRole("button", { name: "Open", exact: true });
  await opener.click();
  await page.getByRole("textbox").fill("Hi");
  arrive();
  const toast = page.getByRole("button", { name: "It’s ready now. Click to open it." });
  await expect.element(toast).toBeVisible();
  await expect.element(opener).toBeVisible();
  await toast.click();
  await expect.element(page.getByRole("button", { name: "Settings" })).toBeVisible();
});
