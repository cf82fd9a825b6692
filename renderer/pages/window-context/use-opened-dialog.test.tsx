import { useState } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { onDemand } from "@/renderer/platform/on-demand";
import { useOpenedDialog } from "./use-opened-dialog";

const loading = Promise.withResolvers<{ title: string }>();
const dialog = onDemand(() => loading.promise);

function Window({ onKey }: Readonly<{ onKey(): void }>) {
  const [open, setOpen] = useState(false);
  const loaded = useOpenedDialog(dialog, open, () => setOpen(false));
  return (
    <button type="button" onClick={() => setOpen(true)} onKeyDown={({ key }) => key === "Escape" && onKey()}>
      {open && loaded ? loaded.title : "Open"}
    </button>
  );
}

test("an Escape that comes before the dialog takes the opening back, and nothing else hears it", async () => {
  const onKey = vi.fn();
  await renderScreen(<Window onKey={onKey} />);
  await page.getByRole("button", { name: "Open" }).click();
  await userEvent.keyboard("{Escape}");
  expect(onKey).not.toHaveBeenCalled();
  loading.resolve({ title: "Settings" });
  await expect.poll(dialog.getSnapshot).toBeDefined();
  await expect.element(page.getByRole("button")).toHaveTextContent("Open");
  await page.getByRole("button").click();
  await expect.element(page.getByRole("button")).toHaveTextContent("Settings");
  await userEvent.keyboard("{Escape}");
  expect(onKey).toHaveBeenCalledOnce();
});
