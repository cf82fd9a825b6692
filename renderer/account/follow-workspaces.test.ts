import { QueryClient } from "@tanstack/react-query";
import { expect, test } from "vitest";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { followWorkspaces } from "./follow-workspaces";

test("reads once for many changes at once, and once more for those that came meanwhile", async () => {
  const hostEvents = createEmitter<{ type: string }>();
  const reads: (() => void)[] = [];
  const refresh = () => new Promise<void>((resolve) => reads.push(resolve));
  const chat = { hostEvents, follow: () => () => {}, threads: { refresh } };
  followWorkspaces(chat as unknown as ChatEngine, new QueryClient());
  for (let count = 0; count < 100; count++) hostEvents.emit({ type: "workspaces_updated" });
  expect(reads).toHaveLength(1);
  reads[0]?.();
  await expect.poll(() => reads).toHaveLength(2);
  reads[1]?.();
  hostEvents.emit({ type: "workspaces_updated" });
  await expect.poll(() => reads).toHaveLength(3);
});
