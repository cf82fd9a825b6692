import { createContext, use } from "react";
import { windowEvents } from "@/renderer/platform/page-events";
import type { ServiceReach } from "./retries";

/** Without an event stream only a try can tell, since the system can be wrong about the network. */
export const reachByTrying: ServiceReach = { ...windowEvents("online"), getSnapshot: () => true };

/** For what screens read by themselves, such as pictures. */
export const ServiceReachContext = createContext<ServiceReach>(reachByTrying);

export const useServiceReach = (): ServiceReach => use(ServiceReachContext);
