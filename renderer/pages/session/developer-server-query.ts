import { queryOptions } from "@tanstack/react-query";
import type { DeveloperServers } from "@/renderer/platform/host/system";

/** The build's service, the one of this run, and the one chosen for the next. */
export function developerServerQuery(servers: DeveloperServers) {
  return queryOptions({ queryKey: ["desktop", "developer-server"], queryFn: () => servers.read() });
}
