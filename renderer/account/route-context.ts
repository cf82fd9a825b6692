import type { QueryClient } from "@tanstack/react-query";
import type { HostContext } from "@/renderer/platform/host/host";
import type { SessionActions } from "@/renderer/platform/session/session-manager";
import type { Preferences } from "@/renderer/platform/settings/preferences";
import type { SignInServices } from "@/renderer/platform/sign-in/sign-in-services";
import type { Sessions } from "./account-session";
import type { WorkspaceLinks } from "./workspace-links";

/** What every route is given. Those of an account also get its `session` and `gate`. */
export type RouteContext = Readonly<{
  /** The page's own. An account has another, which goes with it. */
  queryClient: QueryClient;
  sessions: Sessions;
  sessionActions: SessionActions;
  signIn: SignInServices;
  preferences: Preferences;
  host: HostContext;
  workspaceLinks: WorkspaceLinks;
  /** Opens one of the service's own web links inside the client. Tells whether it was one. */
  openOwnLink(url: string): boolean;
}>;
