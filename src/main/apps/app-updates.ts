import { type HostedAppView, isCurrent } from "./hosted-app-view";
import { holdsText } from "./page-scripts";

type Needs = Readonly<{
  isOpen(record: HostedAppView): boolean;
  /** Loads the view's address. */
  load(record: HostedAppView): void;
  setState(record: HostedAppView, state: "failed"): void;
  report(record: HostedAppView): void;
}>;

/** After so long without a key or a click, nobody is in the middle of anything, and no key goes to a page that loads. */
const REST_MS = 2000;

/**
 * Leads an open view to its app's new version. Somebody who uses the app finishes first, and a text that they wrote
 * there stays until they say otherwise, with which the same address comes again.
 */
export function createAppUpdates({ isOpen, load, setState, report }: Needs) {
  async function follow(record: HostedAppView, isWanted: boolean): Promise<void> {
    clearTimeout(record.update);
    const { newUrl, document } = record;
    if (!newUrl) return;
    const isDue = () => isOpen(record) && record.newUrl === newUrl && isCurrent(record, document);
    if (!isDue()) return;
    if (!isWanted && isInUse(record)) {
      record.update = setTimeout(follow, REST_MS, record, false);
      return;
    }
    const isHeld = !isWanted && record.state === "ready" && (await holdsText(record.contents));
    if (!isDue()) return;
    if (isHeld) {
      report(record);
      return;
    }
    record.url = newUrl;
    record.newUrl = undefined;
    load(record);
  }

  return (record: HostedAppView, url: string): void => {
    // Its page then opens another view: this one is confined to where it began.
    if (new URL(url).origin !== record.origin) {
      setState(record, "failed");
      return;
    }
    const isWanted = record.newUrl === url;
    record.newUrl = url === record.url ? undefined : url;
    if (record.newUrl) void follow(record, isWanted);
    // The change was taken back, and nothing is newer any more.
    else report(record);
  };
}

function isInUse({ review, activatedAt }: HostedAppView): boolean {
  const restedMs = Date.now() - activatedAt;
  // The computer's clock may have been set back.
  return review !== undefined || (restedMs >= 0 && restedMs < REST_MS);
}
