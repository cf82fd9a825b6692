import type { BrowserWindowConstructorOptions, HandlerDetails, WindowOpenHandlerResponse } from "electron";
import { toHostAddress } from "./page-addresses";
import type { OpenRequest } from "./page-watcher";
import { followOpenedTargets, type Target } from "./targets";

type Needs = Readonly<{
  opener: Target;
  decide(details: HandlerDetails): WindowOpenHandlerResponse;
  /** Without a page, a new one has to load the address. */
  open(details: HandlerDetails, options: BrowserWindowConstructorOptions, page?: Target): void;
}>;

/**
 * Asks the host about every page that a page opens, and refuses those that it doesn't want. Answers what opens a
 * page that its opener will have no way to.
 */
export function followOpenedPages({ opener, decide, open }: Needs): (request: OpenRequest) => void {
  // The browser tells what a page asks for right before it makes the new page.
  let asked: HandlerDetails | undefined;
  opener.session.on("Page.windowOpen", ({ url, windowName, windowFeatures }) => {
    asked = {
      url: toHostAddress(url),
      frameName: windowName === "_blank" ? "" : windowName,
      features: windowFeatures.join(),
      disposition: windowFeatures.some((feature) => feature.startsWith("width="))
        ? "new-window"
        : "foreground-tab",
      referrer: { url: "", policy: "default" },
    };
  });
  followOpenedTargets(opener.targetId, (page) => {
    const details = asked;
    asked = undefined;
    const decision = details && decide(details);
    if (!details || decision?.action !== "allow") {
      refuse(page);
      return;
    }
    open(details, { ...sizeOf(details.features), ...decision.overrideBrowserWindowOptions }, page);
  });
  return (request) => {
    const details = readDetails(request);
    const { action, overrideBrowserWindowOptions } = decide(details);
    if (action === "allow") open(details, { ...sizeOf(details.features), ...overrideBrowserWindowOptions });
  };
}

function readDetails({ address, name, features }: OpenRequest): HandlerDetails {
  return {
    url: address,
    frameName: name === "_blank" ? "" : name,
    features,
    disposition: /(?:^|,)(?:popup|width|height)\b/.test(features) ? "new-window" : "foreground-tab",
    referrer: { url: "", policy: "default" },
  };
}

/** The opener may share its process with the page and stands still until that runs, so it can't just be closed. */
function refuse({ connection, targetId, session }: Target): void {
  // Nothing of the refused address is asked for meanwhile.
  session.tell("Fetch.enable", {});
  session.tell("Runtime.runIfWaitingForDebugger");
  connection.browser.tell("Target.closeTarget", { targetId });
}

function sizeOf(features: string): BrowserWindowConstructorOptions {
  const names = { width: "width", height: "height", left: "x", top: "y" } as const;
  const sizes = Object.entries(names).flatMap(([feature, option]) => {
    const value = new RegExp(`(?:^|,)${feature}=(-?\\d+)`).exec(features)?.[1];
    return value === undefined ? [] : [[option, Number(value)]];
  });
  return Object.fromEntries(sizes);
}
