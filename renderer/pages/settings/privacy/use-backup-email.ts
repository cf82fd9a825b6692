/*
 * Connects the backup email block to the account's security service and to the query cache. The
 * cached hint has three states: undefined before a read has succeeded, null for no address, and a
 * string for an address. Changes go to the service first and are written to the cache only once it
 * has accepted them, so a rejected call leaves the shown hint alone and reaches the caller.
 */
import { queryOptions, type UseQueryResult, useQuery } from "@tanstack/react-query";
import { accountAuth } from "@/renderer/account/account-auth";
import type { AccountSession } from "@/renderer/account/account-session";
import { accountQueryKeys } from "@/renderer/platform/query/query-keys";
import type { AccountSecurity } from "@/renderer/platform/security/account-security";
import { AccountSecurityError } from "@/renderer/platform/security/account-security-errors";
import type { BackupEmailManagement, BackupEmailStatus } from "./backup-email-block";

/** A hint at the address, or null where there is none. Another device may have changed it. */
const backupEmailQuery = (security: AccountSecurity) =>
  queryOptions({
    queryKey: accountQueryKeys.backupEmail(),
    // A query function may not resolve to undefined, so a missing address becomes null.
    queryFn: async ({ signal }) => (await security.backupEmail(signal)) ?? null,
    staleTime: 0,
  });

export function useBackupEmail(session: AccountSession): BackupEmailManagement {
  const { queryClient, signal } = session;
  const { security } = accountAuth(session);
  const query = backupEmailQuery(security);
  const { queryKey } = query;
  const reading = useQuery(query);

  async function take(hint: string | null): Promise<void> {
    // A read from before the change would put the old hint back.
    await queryClient.cancelQueries({ queryKey });
    // Here too null has to stand for no address, since setting undefined would leave the cache as
    // it was.
    queryClient.setQueryData(queryKey, hint);
  }

  return {
    status: statusOf(reading),
    retry: () => void reading.refetch(),
    sendCode: (email) => security.sendBackupEmailCode(email, signal),
    add: async (email, code) => take(await security.setBackupEmail(email, code, signal)),
    async remove() {
      await security.removeBackupEmail(signal);
      await take(null);
    },
  };
}

function statusOf({ data, error, isFetching }: UseQueryResult<string | null>): BackupEmailStatus {
  // Comes before the look at the data, because a failed refetch keeps the old data and would
  // otherwise still show a hint.
  if (error instanceof AccountSecurityError && error.failure === "not-offered")
    return { kind: "not-offered" };
  // After any other error a hint that was read earlier stays known.
  if (data !== undefined) return { kind: "known", hint: data ?? undefined };
  return { kind: isFetching ? "checking" : "unavailable" };
}
