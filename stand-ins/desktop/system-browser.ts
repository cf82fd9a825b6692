import { appEvents } from "./app-lifecycle";
import { browser } from "./browser";
import { hostEvent } from "./host-event";
import { openTarget } from "./targets";

const WINDOW = { x: 240, y: 120, width: 520, height: 620 };

/** Shows a page as the person's browser would, until it leads to a link for an application: the client gets that. */
export async function showInBrowser(url: string): Promise<void> {
  const connection = await browser;
  const { targetId, session, isEmpty } = await openTarget(WINDOW);
  session.on("Page.frameRequestedNavigation", ({ url: link }) => {
    if (/^https?:/.test(link)) return;
    connection.browser.tell("Target.closeTarget", { targetId });
    openLink(link);
  });
  session.tell("Page.enable");
  session.tell("Page.setLifecycleEventsEnabled", { enabled: true });
  await session.send("Runtime.runIfWaitingForDebugger");
  await isEmpty;
  await session.send("Page.navigate", { url });
}

/** Hands a link to the running client, as the system does with those of the client's own scheme. */
export function openLink(link: string): void {
  if (process.platform === "darwin") appEvents.emit("open-url", hostEvent({}), link);
  else appEvents.emit("second-instance", hostEvent({}), [process.execPath, link], process.cwd(), {});
}
