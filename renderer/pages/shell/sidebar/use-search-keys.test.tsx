import { useRef } from "react";
import { expect, onTestFinished, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { SearchField } from "@/renderer/design/composites/menus/search-field";
import { takeTypingAhead } from "@/renderer/platform/typing-ahead";
import { useSearchKeys } from "./use-search-keys";

test("Escape leads from the search to the reply in which somebody wrote just before, and to no earlier one", async () => {
  await render(<Screen />);
  const chat = page.getByLabelText("Chat");
  const reply = page.getByLabelText("Reply");
  const search = page.getByLabelText("Search");
  onTestFinished(takeTypingAhead("t1", () => (chat.element() as HTMLElement).focus()));
  await reply.click();
  await search.click();
  await userEvent.keyboard("{Escape}");
  await expect.element(reply).toHaveFocus();

  await search.click();
  await chat.click();
  await page.getByText("Nothing to press").click();
  await search.click();
  await userEvent.keyboard("{Escape}");
  await expect.element(chat).toHaveFocus();
});

function Screen() {
  const field = useRef<HTMLInputElement>(null);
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
