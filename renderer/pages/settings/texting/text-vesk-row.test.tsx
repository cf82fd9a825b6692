/*
 * Makes sure that a late answer changes nothing for somebody who has moved on: no chat opens and
 * no question for a number appears. The row is clicked, its section is hidden while the request is
 * pending, and only then does the request settle.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import type { AccountSession } from "@/renderer/account/account-session";
import { NavPane } from "@/renderer/design/composites/layout/nav-pane";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { ApiStatusError } from "@/renderer/platform/api/api-errors";
import { TextVeskRow } from "./text-vesk-row";

const withoutNumber = new ApiStatusError(409, { error_code: "phone_number_required" });

test.each<[string, () => Promise<string>]>([
  ["the chat is there", async () => "texting"],
  ["it turns out that they need a number first", () => Promise.reject(withoutNumber)],
])("whoever looks at another section when %s stays there", async (_, answer) => {
  // Keeps the request pending until the test has hidden the section.
  const opened = Promise.withResolvers<string>();
  const threads = { imessageAvailable: async () => true, openImessage: () => opened.promise };
  const session = { chat: { threads } } as unknown as AccountSession;
  const onOpen = vi.fn();
  const sectionIn = (hidden: boolean) => (
    <NavPane hidden={hidden}>
      <TextVeskRow {...{ session, onOpen }} region="US" />
    </NavPane>
  );
  const { rerender } = await renderScreen(sectionIn(false));
  // The same button is looked up again after its pane is hidden, hence `includeHidden`.
  const row = page.getByRole("button", { includeHidden: true });
  await row.click();
  await expect.element(row).toHaveAttribute("aria-busy");

  await rerender(sectionIn(true));
  // Resolving with a promise takes over its outcome, so the second case ends in a rejection.
  opened.resolve(answer());
  await expect.element(row).not.toHaveAttribute("aria-busy");
  expect(onOpen).not.toHaveBeenCalled();
  expect(page.getByText("What’s your number?").query()).toBeNull();
});
