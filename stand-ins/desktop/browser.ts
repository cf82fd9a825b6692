import { type Chromium, launchChromium } from "./chromium";
import type { DevtoolsConnection } from "./devtools-connection";

let started: (connection: DevtoolsConnection) => void = () => {};
let chromium: Chromium | undefined;
const others: Chromium[] = [];

/** The running browser. Windows that are opened before it runs wait for it here. */
export const browser = new Promise<DevtoolsConnection>((resolve) => {
  started = resolve;
});

export function startBrowser(launch: Parameters<typeof launchChromium>[0]): Chromium {
  chromium = launchChromium(launch);
  started(chromium.connection);
  return chromium;
}

/** One beside it, which ends with the client too. */
export function startOtherBrowser(launch: Parameters<typeof launchChromium>[0]): Chromium {
  const other = launchChromium(launch);
  others.push(other);
  return other;
}

/** Only for a browser that runs on a display. */
export function openShownWindow(): void {
  chromium?.openShownWindow();
}

export async function endBrowser(): Promise<void> {
  await Promise.all([chromium, ...others].map((each) => each?.close()));
}
