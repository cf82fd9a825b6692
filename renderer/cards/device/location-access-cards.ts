/*
 * Ties the `request_location_access` tool to a card that loads its component through a dynamic
 * import and gets the host's source access, location sharing and API client.
 */
import { hasAccessRequest } from "@/renderer/access/access-requests";
import type { SourceAccess } from "@/renderer/cards/access/source-access";
import { cardOnDemand } from "@/renderer/cards/kit/card-on-demand";
import type { LocationSharing } from "@/renderer/device/location-sharing";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import type { ToolCardEntry } from "@/renderer/transcript/tools/tool-card";

export type LocationAccessHost = Readonly<{
  sourceAccess: SourceAccess;
  /** Absent where this computer doesn't know where it is. */
  location: LocationSharing | undefined;
  api: ApiClient;
}>;

/** The assistant asks where somebody is. */
export function locationAccessCards(host: LocationAccessHost): ToolCardEntry {
  return {
    toolNames: ["request_location_access"],
    // A call that hasn't succeeded shows no content. Where `location` is undefined, the result
    // must hold an access request as well.
    showsContent: ({ phase, result }) =>
      phase === "succeeded" && (host.location !== undefined || hasAccessRequest(result?.content)),
    Card: cardOnDemand(() => import("./location-access-card"), "LocationAccessCard", host),
  };
}
