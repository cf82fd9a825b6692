/*
 * Runs useSearchKeys in a real browser with two small screens. Screen checks where Escape puts the
 * focus, with two message fields to choose from. SlowSearch checks an Enter pressed before there
 * is a result, which the hook keeps and carries out once the chat is rendered.
 */
import { useRef } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { SearchField } from "@/renderer/design/composites/menus/search-field";
import { DOUBLE_PRESS_MS, guardPresses } from "@/renderer/design/foundation/overlays/guard-presses";
import { atOnce } from "@/renderer/design/foundation/overlays/testing/press-at-once";
import { takeTypingAhead } from "@/renderer/platform/typing-ahead";
import { useSearchKeys } from "./use-search-keys";

test("Escape leads from the search to the reply in which somebody wrote just before, and to no earlier one", async () => {
  await render(<Screen />);
  const chat = page.getByLabelText("Chat");
  const reply = page.getByLabelText("Reply");
  const search = page.getByLabelText("Search");
  // Stands for the open chat's own field: the hook leads here when it remembers no field.
  onTestFinished(takeTypingAhead("t1", () => (chat.element() as HTMLElement).focus()));
  await reply.click();
  await search.click();
  await userEvent.keyboard("{Escape}");
  await expect.element(reply).toHaveFocus();

  await search.click();
  await chat.click();
  // The click on plain text takes the focus off the chat's field, so the search gets it next with
  // no message field before it. The reply remembered from the earlier visit was dropped when the
  // search lost the focus.
  await page.getByText("Nothing to press").click();
  await search.click();
  await userEvent.keyboard("{Escape}");
  await expect.element(chat).toHaveFocus();
});

test("an Enter that comes again just as a slow search opens its chat sends nothing there", async () => {
  // The one that all tests have is of another copy of its module.
  guardPresses(document);
  const onSend = vi.fn();
  const screen = (found: boolean) => <SlowSearch found={found} onSend={onSend} />;
  const { rerender } = await render(screen(false));
  await page.getByLabelText("Search").click();
  await userEvent.keyboard("{Enter}");
  // By now the first Enter is too old to count as half of a double press. The second is held back
  // because the hook counts an Enter anew as it opens the result.
  await new Promise((resolve) => setTimeout(resolve, DOUBLE_PRESS_MS));
  await atOnce(async () => {
    await rerender(screen(true));
    await expect.element(page.getByLabelText("Chat")).toHaveFocus();
    await userEvent.keyboard("{Enter}");
  });
  expect(onSend).not.toHaveBeenCalled();
});

function SlowSearch({ found, onSend }: Readonly<{ found: boolean; onSend(): void }>) {
  const field = useRef<HTMLInputElement>(null);
  const chat = useRef<HTMLTextAreaElement>(null);
  // With found false the hook is still searching, so it keeps Enter for "theo"; the render with
  // found true lets its effect click the button.
  const keys = useSearchKeys({ field, query: "theo", isSearching: !found, openThreadId: undefined });
  // The hook goes from the field up to the closest aside and down to data-sidebar-body, so the
  // field and the results must share an aside. The textarea lies outside, as a chat does.
  return (
    <>
      <aside>
        <SearchField label="Search" value="theo" onValueChange={() => {}} inputRef={field} {...keys} />
        <nav data-sidebar-body>
          {found && (
            <button type="button" data-thread-id="t1" onClick={() => chat.current?.focus()}>
              Theo
            </button>
          )}
        </nav>
      </aside>
      <textarea ref={chat} aria-label="Chat" onKeyDown={({ key }) => key === "Enter" && onSend()} />
    </>
  );
}

function Screen() {
  const field = useRef<HTMLInputElement>(null);
  // Escape does nothing in the hook without an open thread, and "t1" is the id under which the
  // test registers the chat's field.
  const keys = useSearchKeys({ field, query: "", isSearching: false, openThreadId: "t1" });
  return (
    <>
      <SearchField label="Search" value="" onValueChange={() => {}} inputRef={field} {...keys} />
      <p>Nothing to press</p>
      <textarea data-message-field aria-label="Chat" />
      <textarea data-message-field aria-label="Reply" />
    </>
  );
}
