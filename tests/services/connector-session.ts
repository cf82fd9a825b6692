import { expect, onTestFinished } from "vitest";
import type { ConnectorSession } from "@/renderer/connectors/connector-services";
import { createFakeBridge } from "@/renderer/platform/host/fake-bridge";
import { adaptOAuthPresenter, DESKTOP_CALLBACK_TARGETS } from "@/renderer/platform/host/oauth-presenter";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { clientsOf, present, startChatService } from "@/tests/chat/api-clients";

/** The ready account's session on a desktop, with a browser in which the test presses what the person would. */
export function startConnectorSession() {
  const { service, ids } = startChatService();
  const ending = new AbortController();
  const session: ConnectorSession = {
    api: clientsOf(service).api,
    queryClient: createQueryClient(),
    signal: ending.signal,
    callbackTargets: DESKTOP_CALLBACK_TARGETS,
  };
  // Ending the signal stops what still runs for the session, and clearing the cache leaves nothing
  // to later tests.
  onTestFinished(() => {
    ending.abort();
    session.queryClient.clear();
  });
  const opened: string[] = [];
  const desktop = createFakeBridge({ answers: { openOAuth: async (url) => void opened.push(url) } });

  const load = async (url: string | URL) => (await service.fetch(url)).text();
  const addressOf = (url = "") => url.replace("https://accounts.google.com/", `${service.address}provider/`);

  return {
    service,
    ids,
    session,
    desktop,
    reservePresenter: () => adaptOAuthPresenter(desktop.bridge),
    browser: {
      /** For a page that opens without a presenter. */
      open: (url: string) => opened.push(url) > 0,
      // The page opens some time after the connect was called, so this polls until at least that
      // many have been opened.
      pageOpens: (count = 1) => expect.poll(() => opened.length).toBeGreaterThanOrEqual(count),
      read: () => load(addressOf(opened.at(-1))),
      /** The page asks for a code. */
      async enter(code: string) {
        await load(`${addressOf(opened.at(-1))}&code=${code}`);
      },
      async press(label: string) {
        const address = addressOf(opened.at(-1));
        const links = [...(await load(address)).matchAll(/<a href="([^"]+)">([^<]+)/g)];
        // The link is cut out of the HTML as text, so its escaped ampersands have to be turned
        // back before it is used.
        const link = present(links.find(([, , text]) => text === label)?.[1]).replaceAll("&#38;", "&");
        // A link that starts with a question mark stays on the provider's site and is loaded. Any
        // other is the way back into the app, and reaches it as a callback.
        if (link.startsWith("?")) await load(new URL(link, address));
        else desktop.emit("onOAuthCallback", link);
      },
    },
  };
}
