import { createContext, use } from "react";
import { networkStatus } from "@/renderer/platform/page-events";
import type { ServiceReach } from "./retries";

/** For what screens read by themselves, such as pictures. Without an account, the system's word has to do. */
export const ServiceReachContext = createContext<ServiceReach>(networkStatus);

export const useServiceReach = (): ServiceReach => use(ServiceReachContext);
