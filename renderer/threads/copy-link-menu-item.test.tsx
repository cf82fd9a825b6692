/*
 * Presses the item in an open menu in a real browser, once with a clipboard that accepts the text
 * and once with one that refuses it. Each run expects its own toast.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { Menu } from "@base-ui/react/menu";
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { ToastProvider } from "@/renderer/design/foundation/notices/toast-provider";
import { pressAndSee } from "@/renderer/design/foundation/overlays/testing/press-and-see";
import { CopyLinkMenuItem } from "./copy-link-menu-item";

test.each([
  ["Link copied", () => Promise.resolve()],
  ["The link couldn’t be copied.", () => Promise.reject(new DOMException("Denied", "NotAllowedError"))],
])("says what the clipboard did: %s", async (toast, write) => {
  // Stands in for the real clipboard, whose answer would depend on the browser's permissions.
  const writeText = vi.spyOn(navigator.clipboard, "writeText").mockImplementation(write);
  // Registered before the rendering, so the clipboard is restored even if the test fails.
  onTestFinished(() => writeText.mockRestore());
  await render(
    <ToastProvider>
      <Menu.Root defaultOpen>
        <Menu.Trigger>Chat</Menu.Trigger>
        <Menu.Portal>
          <Menu.Positioner>
            <Menu.Popup>
              <CopyLinkMenuItem link="https://example.com/chat" elementId="copy_thread_link">
                Copy link
              </CopyLinkMenuItem>
            </Menu.Popup>
          </Menu.Positioner>
        </Menu.Portal>
      </Menu.Root>
    </ToastProvider>,
  );
  await pressAndSee(page.getByRole("menuitem", { name: "Copy link" }), page.getByText(toast));
  // Holds in both runs, since a refused write has been given the link too.
  expect(writeText).toHaveBeenCalledWith("https://example.com/chat");
});
