import { app, net, powerMonitor } from "electron";
import type { PageAccess } from "@/src/main/bridge/page-access";
import { createUpdateRequirement, type UpdateRequirement } from "./update-requirement";

type Needs = Readonly<{
  apiBaseUrl: string;
  /** Where new versions come from. Only a published package has one. */
  feed?: Readonly<{ check(): void }>;
  sendToSessionPages: PageAccess["sendToSessionPages"];
}>;

export function startUpdates({ apiBaseUrl, feed, sendToSessionPages }: Needs): {
  updateRequirement: UpdateRequirement;
} {
  const updateRequirement = createUpdateRequirement({
    apiBaseUrl,
    version: app.getVersion(),
    fetch: (url, init) => net.fetch(url, init),
    onChange(isRequired) {
      if (isRequired) feed?.check();
      sendToSessionPages("onUpdateRequiredChanged", isRequired);
    },
  });
  // A client that can't update itself never asks whether it must.
  if (feed) {
    updateRequirement.start();
    app.on("browser-window-focus", updateRequirement.refreshSoon);
    powerMonitor.on("resume", updateRequirement.refreshSoon);
  }
  return { updateRequirement };
}
