import type { ReactNode } from "react";
import { expect, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import type { Message } from "@/renderer/chat/model/message";
import type { ComposerModel } from "@/renderer/composer/composer-model";
import {
  createResourceVisits,
  ResourceVisitsContext,
} from "@/renderer/pages/window-context/panes/resource-visits";
import { createObservableValue } from "@/renderer/platform/state/observable";
import {
  sampleMessage,
  sampleToolResult,
  sampleToolUse,
} from "@/renderer/transcript/rows/testing/sample-messages";
import { useHandedResources } from "./use-handed-resources";

test("a document that would cover a half-written message opens later, also after the person has left", async () => {
  const messages = createObservableValue<Message[]>([]);
  const conversation = {
    threadId: "chat",
    subscribe: messages.subscribe,
    getSnapshot: () => ({ status: "live", messages: messages.getSnapshot() }),
  } as unknown as Conversation;
  const state = createObservableValue({ text: "Half a mess" });
  const field = document.body.appendChild(document.createElement("textarea"));
  const composer = { state, meta: { field: { current: field } } } as unknown as ComposerModel;
  field.focus();

  const open = vi.fn();
  const visits = createResourceVisits();
  const area = { current: document.createElement("div") };
  const wrapper = ({ children }: Readonly<{ children: ReactNode }>) => (
    <ResourceVisitsContext value={visits}>{children}</ResourceVisitsContext>
  );
  const visit = () =>
    renderHook(() => useHandedResources({ conversation, viewerId: "me", composer, area, open }), { wrapper });

  const { unmount } = await visit();
  const resource = { viewer_id: "me", provider: "docs", account: "a", resource_id: "plan" };
  const result = sampleToolResult("t", { phase: "succeeded", content: { resource } });
  messages.set([sampleMessage(1, { blocks: [sampleToolUse("t"), result] })]);
  expect(open).not.toHaveBeenCalled();
  await unmount();

  await visit();
  expect(open).not.toHaveBeenCalled();
  state.set({ text: "" });
  expect(open.mock.calls).toEqual([[expect.objectContaining({ resourceId: "plan" }), undefined]]);
  field.remove();
});
