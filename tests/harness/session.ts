import type { JSHandle, Page } from "playwright-core";
import type { AuthSnapshot } from "@/packages/desktop-contract/shared-records";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import type { ServiceStandIn } from "@/stand-ins/service/service";

/** The router's library puts itself on the window. */
export type RoutedWindow = {
  __TSR_ROUTER__: {
    state: { status: "pending" | "idle"; location: { pathname: string } };
    options: { context: { sessions: { getSnapshot(): { session?: { chat: ChatEngine } } } } };
  };
};

/** The signed-in account's chat engine, for what no screen can do. */
export function chatOf(page: Page): Promise<JSHandle<ChatEngine>> {
  return page.evaluateHandle(() => {
    const { session } = (
      window as unknown as RoutedWindow
    ).__TSR_ROUTER__.options.context.sessions.getSnapshot();
    if (!session) throw new Error("Nobody is signed in");
    return session.chat;
  });
}

/** Whether two pages that ask at once get one answer. Every token of the service must be about to expire. */
export async function shareToken(service: ServiceStandIn, pages: readonly [Page, Page]): Promise<boolean> {
  service.faults.next("POST identity/v1/token", { answerDelayMs: 1_000 });
  const [token, other] = await Promise.all(pages.map(tokenOf));
  return token === other;
}

/** What the host gives the page for its requests. */
async function tokenOf(page: Page): Promise<string> {
  const snapshot = await page.evaluate<AuthSnapshot>("desktopBridge.getAuthSnapshot()");
  if (snapshot.kind !== "authenticated") throw new Error(`The page is ${snapshot.kind}`);
  return page.evaluate<string>(`desktopBridge.getAuthToken(${JSON.stringify(snapshot.binding)})`);
}
