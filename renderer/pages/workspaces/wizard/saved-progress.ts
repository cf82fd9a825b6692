import type { AccountSession } from "@/renderer/account/account-session";
import type { NewWorkspaceProgress } from "@/renderer/platform/settings/preferences";
import type { Observable } from "@/renderer/platform/state/observable";

type Owner = Pick<AccountSession, "account">;

/** Names the account to which saved progress belongs. */
export function progressAccountId({ account: { environment, auth, profileId } }: Owner): string {
  return JSON.stringify([environment, auth.uid, profileId]);
}

/** Where this account left the set-up of a workspace. The device may hold that of another one. */
export function savedProgressOfAccount(
  session: Owner,
  progress: Pick<Observable<NewWorkspaceProgress | null>, "getSnapshot">,
): NewWorkspaceProgress | undefined {
  const saved = progress.getSnapshot();
  return saved?.accountId === progressAccountId(session) ? saved : undefined;
}
