import type { NativeLink } from "@/packages/desktop-contract/native";
import type { SessionSnapshot } from "@/renderer/platform/session/session-snapshot";
import type { Observable } from "@/renderer/platform/state/observable";

/** The others have a page of their own. */
export type WorkspaceLink = Exclude<
  NativeLink,
  { kind: "workspace" | "workspace-invitation" | "workspace-link" }
>;

/** Holds a link that only the signed-in window can open, until that window is there. */
export type WorkspaceLinks = Readonly<{
  open(link: WorkspaceLink): void;
  /** Gets a waiting link at once. Returns the end of it. */
  attach(handler: (link: WorkspaceLink) => void): () => void;
}>;

export function createWorkspaceLinks(sessions: Observable<SessionSnapshot<unknown>>): WorkspaceLinks {
  let attached: ((link: WorkspaceLink) => void) | undefined;
  let waiting: WorkspaceLink | undefined;
  // A link that one person clicked must not open for the next.
  const isNobodyThere = () => ["signed-out", "stopping"].includes(sessions.getSnapshot().kind);
  sessions.subscribe(() => {
    if (isNobodyThere()) waiting = undefined;
  });

  return {
    open(link) {
      if (attached) attached(link);
      else if (!isNobodyThere()) waiting = link;
    },
    attach(handler) {
      attached = handler;
      const link = waiting;
      waiting = undefined;
      if (link) handler(link);
      return () => {
        if (attached === handler) attached = undefined;
      };
    },
  };
}
