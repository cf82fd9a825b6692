import type { JSHandle, Page } from "playwright-core";
import type { ChatEngine } from "@/renderer/chat/chat-engine";

type RoutedWindow = {
  __TSR_ROUTER__: {
    options: { context: { sessions: { getSnapshot(): { session?: { chat: ChatEngine } } } } };
  };
};

/** The signed-in account's chat engine, for what no screen can do. The router's library puts itself on the window. */
export function chatOf(page: Page): Promise<JSHandle<ChatEngine>> {
  return page.evaluateHandle(() => {
    const { session } = (
      window as unknown as RoutedWindow
    ).__TSR_ROUTER__.options.context.sessions.getSnapshot();
    if (!session) throw new Error("Nobody is signed in");
    return session.chat;
  });
}
