import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import type { ApiClient } from "./api-client";
import { readUntilAnswered, type ServiceReach } from "./retries";

/** The same client for what is read behind the screens, where nobody could try again: it reads until it is answered. */
export function createSteadyClient(api: ApiClient, reach: ServiceReach): ApiClient {
  return {
    baseUrl: api.baseUrl,
    send(request) {
      if (request.method !== "GET") return api.send(request);
      return readUntilAnswered(() => api.send(request), { reach, signal: request.signal ?? NEVER_ABORTED });
    },
  };
}
