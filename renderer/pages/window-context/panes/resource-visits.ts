import { createContext, use } from "react";
import { dropOldest } from "@/renderer/platform/state/drop-oldest";

/** Which documents the tools had handed over when a chat was last looked through. */
export type ResourceVisit = Readonly<{
  /** The tool uses that had succeeded. */
  seen: ReadonlySet<string>;
  /** The messages that were still at work. */
  pending: ReadonlySet<string>;
  /** When the newest message was written. */
  since: number;
}>;

/** By thread, for as long as the window is signed in. */
export type ResourceVisits = Pick<Map<string, ResourceVisit>, "get"> &
  Readonly<{ set(threadId: string, visit: ResourceVisit): void }>;

const MOST_THREADS = 100;

export function createResourceVisits(): ResourceVisits {
  const visits = new Map<string, ResourceVisit>();
  return {
    get: (threadId) => visits.get(threadId),
    set(threadId, visit) {
      visits.delete(threadId);
      visits.set(threadId, visit);
      dropOldest(visits, MOST_THREADS);
    },
  };
}

export const ResourceVisitsContext = createContext<ResourceVisits | undefined>(undefined);

export function useResourceVisits(): ResourceVisits {
  const visits = use(ResourceVisitsContext);
  if (!visits) throw new Error("The resource visits are provided by the workspace.");
  return visits;
}
