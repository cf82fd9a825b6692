import { expect, onTestFinished, test } from "vitest";
import type { NativeThreadSummary } from "@/packages/desktop-contract/native";
import type { AccountSession } from "@/renderer/account/account-session";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { screenIsWatched } from "@/renderer/platform/watched-screen";
import { sampleList, sampleThread } from "@/renderer/threads/testing/sample-threads";
import { publishThreadDirectory } from "./publish-thread-directory";

test("widgets have what was written last, but not while others see the screen", () => {
  onTestFinished(() => screenIsWatched.set(false));
  const trip = sampleThread("trip", { title: "Trip", lastMessageText: "See you" });
  const session = {
    account: { auth: { uid: "robin" }, profileId: "robin" },
    chat: { threads: createObservableValue(sampleList([trip])) },
    queryClient: createQueryClient(),
    signal: new AbortController().signal,
  } as unknown as AccountSession;
  const texts: unknown[] = [];
  const publish = async ([thread]: readonly NativeThreadSummary[]) =>
    void texts.push(thread?.lastMessageText);
  publishThreadDirectory({ publish }, session);
  for (const isWatched of [true, false]) screenIsWatched.set(isWatched);
  expect(texts).toEqual(["See you", undefined, "See you"]);
});
