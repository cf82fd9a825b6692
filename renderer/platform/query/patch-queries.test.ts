/*
 * Patches cached answers while requests are open, with the tests resolving those requests by hand
 * in the order they need. They check that a patch reaches an answer which lands later, that a
 * cancelled answer can't undo it, and that it leaves the age of the data alone.
 */
import { InfiniteQueryObserver, QueryObserver } from "@tanstack/react-query";
import { expect, onTestFinished, test } from "vitest";
import { patchQueries } from "./patch-queries";
import { createQueryClient } from "./query-client";

const queryKey = ["people", "list"];
const rename = (text: string) => text.replace("Ann", "Anna");

// Neither case has anything to patch yet: there is no data, or "Ben", which `rename` leaves equal.
// So the fetch goes on and its answer is patched after landing.
test.each([undefined, "Ben"])("an answer under way is patched when it lands on %s", async (held) => {
  const { client, answers, queryFn } = setUp();
  onTestFinished(
    new QueryObserver(client, { queryKey, queryFn, initialData: held, staleTime: 0 }).subscribe(() => {}),
  );
  await patchQueries(client, ["people"], rename);
  answers[0]?.("Ann, Ben");
  await expect.poll(() => client.getQueryData(queryKey)).toBe("Anna, Ben");
  // One request in all: the fetch was neither cancelled nor repeated.
  expect(answers).toHaveLength(1);
});

test("an older answer can’t undo the patch, and what it was to bring is asked for again", async () => {
  const { client, answers, queryFn } = setUp();
  const observer = new InfiniteQueryObserver(client, {
    queryKey,
    queryFn,
    initialPageParam: 0,
    getNextPageParam: (_, pages) => pages.length,
    initialData: { pages: ["Ann"], pageParams: [0] },
  });
  const pages = () => observer.getCurrentResult().data?.pages;
  onTestFinished(observer.subscribe(() => {}));
  // Leaves the request for page 1 open, so the patch below finds both data to change and a fetch
  // to cancel.
  void observer.fetchNextPage();

  await patchQueries<{ pages: string[] }>(client, ["people"], (data) => ({
    ...data,
    pages: data.pages.map(rename),
  }));
  expect(pages()).toEqual(["Anna"]);
  // The first resolver belongs to the cancelled fetch, so its text must not show up. The second
  // belongs to the repeated one, which asks for the next page again.
  answers[0]?.("Ann again");
  answers[1]?.("Ben");
  await expect.poll(pages).toEqual(["Anna", "Ben"]);
});

test("a patch doesn’t pass an outdated answer off as fresh", async () => {
  const { client } = setUp();
  // An old, recognisable time. Setting data normally stamps it with the present and clears the
  // invalidation, and the patch has to do neither.
  client.setQueryData(queryKey, "Ann", { updatedAt: 5 });
  await client.invalidateQueries({ queryKey });
  await patchQueries(client, ["people"], rename);
  expect(client.getQueryState(queryKey)).toMatchObject({
    data: "Anna",
    dataUpdatedAt: 5,
    isInvalidated: true,
  });
});

function setUp() {
  const client = createQueryClient();
  onTestFinished(() => client.clear());
  const answers: ((answer: string) => void)[] = [];
  return { client, answers, queryFn: () => new Promise<string>((resolve) => answers.push(resolve)) };
}
