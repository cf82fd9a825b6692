import { type ApiClient, NO_ANSWER } from "@/renderer/platform/api/api-client";
import { type Credentials, withToken } from "@/renderer/platform/api/credentials";
import type { DeviceLocation } from "@/renderer/platform/host/location";
import { serviceTimeOf } from "@/renderer/platform/service-clock";

export type LocationReport = Readonly<
  | { status: "sharing_off" }
  | {
      status: "granted_while_in_use";
      reducedAccuracy: boolean;
      fix: DeviceLocation;
      /** The person came back to the client, or has just allowed it. */
      source: "foreground" | "permission_grant";
      /** The assistant's request that it answers. */
      card?: Readonly<{ threadId: string; toolCallId: string }>;
    }
>;

export type LocationReports = Readonly<{
  /** Answers whether it went out. `isWanted` is asked last, when nothing is left to wait for. */
  send(report: LocationReport, signal: AbortSignal, isWanted?: () => boolean): Promise<boolean>;
}>;

const WORST_ACCURACY_M = 1_000_000;

/** Tells the service where this computer is. */
export function createLocationReports(api: ApiClient, credentials: Credentials): LocationReports {
  return {
    async send(report, signal, isWanted) {
      return withToken(credentials, signal, async (token) => {
        if (isWanted && !isWanted()) return false;
        const path = "api/v1/me/location";
        await api.send({ method: "PUT", path, body: toWire(report), token, signal, ...NO_ANSWER });
        return true;
      });
    },
  };
}

function toWire(report: LocationReport) {
  if (report.status === "sharing_off") return { status: report.status, reduced_accuracy: false };
  const { status, reducedAccuracy, fix, source, card } = report;
  return {
    status,
    reduced_accuracy: reducedAccuracy,
    thread_id: card?.threadId,
    tool_call_id: card?.toolCallId,
    location: {
      latitude: coarse(fix.latitude),
      longitude: coarse(fix.longitude),
      horizontal_accuracy_m: Math.round(Math.min(Math.max(fix.accuracy, 0), WORST_ACCURACY_M)),
      captured_at: new Date(serviceTimeOf(fix.capturedAt.getTime())).toISOString(),
      thoroughfare: fix.thoroughfare,
      sub_locality: fix.subLocality,
      locality: fix.locality,
      subdivision: fix.subdivision,
      country_code: fix.countryCode,
      source,
    },
  };
}

/** To about a hundred metres. */
function coarse(degrees: number): number {
  return Math.round(degrees * 1000) / 1000;
}
