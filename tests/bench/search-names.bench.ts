import type { Page } from "playwright-core";
import type { ServiceStandIn } from "@/stand-ins/service/service";
import { chatRow } from "@/tests/harness/chat-list";
import { until } from "@/tests/harness/until";
import { compareInTurns } from "./compare-in-turns";
import type { Figure } from "./figure";
import { withSignedInClient } from "./with-signed-in-client";

const PEOPLE = 300;
const LEAST_ROW_PX = 60;

/**
 * The first search of a new client for somebody whom only the oldest of 1,000 chats without a title has, until its row
 * shows, beside the same with 20 chats. Such a chat goes by its people's names.
 */
export function measure(folder: string): Promise<Figure[]> {
  const run = async (count: number) => ({ "search-names": await timeSearch(folder, count) });
  return compareInTurns({ large: 1_000, small: 20, unit: "ms", warmUps: 0, runs: 3, run });
}

function timeSearch(folder: string, count: number): Promise<number> {
  return withSignedInClient(
    folder,
    (service) => addUntitledChats(service, count),
    async (page, _service, oldestId) => {
      // The list comes a page at a time.
      const list = page.locator("nav:has([data-thread-id])");
      await until(() =>
        list.evaluate(({ scrollHeight }, least) => scrollHeight > least, count * LEAST_ROW_PX),
      );
      await searchField(page).click();
      const startedAt = Date.now();
      await page.keyboard.insertText("Samir");
      await chatRow(page, oldestId).waitFor();
      return Date.now() - startedAt;
    },
  );
}

const searchField = (page: Page) => page.getByRole("searchbox");

function addUntitledChats({ accounts, chat }: ServiceStandIn, count: number): string {
  const people = Array.from({ length: PEOPLE }, (_, index) =>
    accounts.add({ display_name: `Person ${index}` }),
  );
  const samir = accounts.add({ display_name: "Samir Okafor" });
  const oldestId = chat.createThread({ kind: "group", people: [samir.id] });
  for (let index = 1; index < count; index++) {
    const ids = [0, 1, 2].map((step) => people[(index * 7 + step * 31) % PEOPLE]?.id ?? "");
    chat.createThread({ kind: "group", people: ids });
  }
  return oldestId;
}
