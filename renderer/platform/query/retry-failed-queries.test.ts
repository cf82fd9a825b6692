/*
 * Checks which queries one call after an outage reads again, with a service that a flag turns off
 * and on.
 */
import { QueryObserver, type QueryObserverOptions } from "@tanstack/react-query";
import { expect, onTestFinished, test } from "vitest";
import { createQueryClient } from "./query-client";
import { retryFailedQueries } from "./retry-failed-queries";

test("after an outage, only what failed and may run again by itself is asked for", async () => {
  const client = createQueryClient();
  onTestFinished(() => client.clear());
  const asked: string[] = [];
  let isOut = true;
  const watch = (name: string, options: Partial<QueryObserverOptions> = {}) => {
    const queryFn = async () => {
      asked.push(name);
      if (isOut) throw new Error("Down");
      return name;
    };
    onTestFinished(new QueryObserver(client, { queryKey: [name], queryFn, ...options }).subscribe(() => {}));
  };
  watch("list");
  watch("held", { initialData: "held" });
  watch("creation", { refetchOnReconnect: false });
  // The call picks queries by their error status, so the first reads must have failed before it.
  await expect.poll(() => client.isFetching()).toBe(0);

  isOut = false;
  await retryFailedQueries(client);
  // "held" is never read: its initial data is still fresh, and it didn't fail. "creation" shows up
  // just for its first read.
  expect(asked).toEqual(["list", "creation", "list"]);
  expect(client.getQueryData(["list"])).toBe("list");
});
