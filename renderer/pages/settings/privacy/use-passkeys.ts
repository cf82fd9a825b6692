/*
 * Reads the account's passkeys and offers to add or remove them. Adding rereads both the list and
 * the profile, while a successful removal signs this device out. Where there is no passkey manager
 * the query is skipped and the hook returns undefined. The list shown comes from the query cache,
 * so changes reach the page through a new read.
 */
import { queryOptions, skipToken, type UseQueryResult, useQuery } from "@tanstack/react-query";
import { createLogger } from "@/packages/log/logger";
import { accountAuth } from "@/renderer/account/account-auth";
import type { AccountSession } from "@/renderer/account/account-session";
import { accountQueryKeys } from "@/renderer/platform/query/query-keys";
import type { PasskeyManager, PasskeyRecord } from "@/renderer/platform/security/passkey-manager";
import type { SessionActions } from "@/renderer/platform/session/session-manager";
import type { PasskeyInventory, PasskeyManagement } from "./passkey-settings";

const log = createLogger("settings");

/** Another device may have changed them. */
const passkeysQuery = (passkeys: PasskeyManager | undefined) =>
  queryOptions({
    queryKey: accountQueryKeys.passkeys(),
    queryFn: passkeys ? ({ signal }) => passkeys.list(signal) : skipToken,
    staleTime: 0,
  });

/** Nothing where the device can't hold passkeys. */
export function usePasskeys(
  session: AccountSession,
  { signOut }: Pick<SessionActions, "signOut">,
): PasskeyManagement | undefined {
  const { queryClient, users, signal } = session;
  const { passkeys } = accountAuth(session);
  const query = passkeysQuery(passkeys);
  const reading = useQuery(query);
  // Stands after the hooks, which have to run in the same order on each render.
  if (!passkeys) return undefined;

  /** The service ends the sign-in with the passkey. */
  async function endWith(removal: Promise<void>): Promise<void> {
    try {
      await removal;
    } catch (error) {
      // The list may no longer match the service after a failed removal, so it is read again while
      // the caller gets the error.
      void reading.refetch();
      throw error;
    }
    // Reached only once the removal has succeeded. The person agreed to lose a passkey, not their
    // drafts, so unsent work is kept.
    await signOut({ deleteUnsentWork: false });
  }

  async function readAgain(): Promise<void> {
    const { queryKey } = query;
    // Waits for the new read but doesn't throw when it fails, which is why the query's state is
    // looked at afterwards.
    await queryClient.invalidateQueries({ queryKey });
    // The list from before would look as if nothing had been added.
    if (queryClient.getQueryState(queryKey)?.status === "error") await queryClient.resetQueries({ queryKey });
  }

  async function refreshProfile(): Promise<void> {
    try {
      await users.refresh(signal);
    } catch (error) {
      // The passkey has been dealt with by now, so a failed profile read must not make adding look
      // failed.
      log.warning("Could not read the profile after adding a passkey", { error });
    }
  }

  return {
    inventory: inventoryOf(reading),
    retry: () => void reading.refetch(),
    async add() {
      const outcome = await passkeys.add(signal);
      // Runs before the outcome is judged, so the list is also fresh when the passkey turns out to
      // exist already.
      await Promise.all([readAgain(), refreshProfile()]);
      if (outcome === "existing") throw new Error(outcome);
    },
    remove: (id) => endWith(passkeys.remove(id, signal)),
    removeAll: () => endWith(passkeys.removeAll(signal)),
  };
}

function inventoryOf({ data, isFetching }: UseQueryResult<PasskeyRecord[]>): PasskeyInventory {
  // An empty list is truthy and counts as known, with no passkeys in it.
  if (data) return { kind: "known", passkeys: data };
  return { kind: isFetching ? "checking" : "unavailable" };
}
