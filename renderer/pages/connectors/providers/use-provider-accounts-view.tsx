/*
 * Puts together what the connectors screen needs for outside accounts: the rows, the connects and
 * the page of the open provider. The split rows serve both the list and the page, and the open
 * provider picks the row whose page is built. Rows go by provider key, while retry and sharing ask
 * by family, so the key is mapped on the way out. Failures of connects and of primary changes both
 * end in tellUnseen, which learns whether the provider's page is open to show them.
 */
import { useMutation } from "@tanstack/react-query";
import { type ReactNode, useMemo } from "react";
import { createLogger } from "@/packages/log/logger";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { failureText } from "@/renderer/pages/connectors/connector-activity";
import {
  type ProviderKey,
  providerFamily,
  providerName,
} from "@/renderer/pages/connectors/connector-catalogue";
import { useOpenProvider } from "@/renderer/pages/connectors/connector-page-context";
import { type ProviderRow, splitMailRows } from "@/renderer/pages/connectors/provider-rows";
import { isAbortError } from "@/renderer/platform/async/abort";
import type { AccountFamilies, PrimaryEmailChoice } from "./account-families";
import { ProviderAccountsPage } from "./provider-accounts-page";
import { primaryEmailErrorText } from "./sign-in-email";
import { type ProviderConnects, useProviderConnects } from "./use-provider-connects";

const log = createLogger("connectors");

type Choice = Readonly<{ provider: ProviderKey; handle: string; revision: number }>;

type ProviderAccountsView = Readonly<{
  rows: readonly ProviderRow[];
  connects: ProviderConnects;
  /** The open provider's page. */
  page: ReactNode;
  open(provider: ProviderKey | undefined): void;
}>;

export function useProviderAccountsView(
  accounts: AccountFamilies,
  primaryEmail: PrimaryEmailChoice | undefined,
): ProviderAccountsView {
  const tellUnseen = useUnseenFailure();
  const rows = useMemo(() => splitMailRows(accounts.providers), [accounts.providers]);
  const openProvider = useOpenProvider();
  const [provider, open] = openProvider;
  // A failure for gmail while the outlook page is open has no place on screen; with the gmail page
  // open it has one.
  const connects = useProviderConnects(accounts, openProvider, (of, failure) =>
    tellUnseen({ message: failureText(failure, providerName(of)), hasNoPlace: of !== provider }),
  );
  // One mutation serves all providers. A pending change therefore holds up whichever page is open,
  // while its error is passed just to the page of the provider it was started for.
  const choosing = useMutation({
    async mutationFn({ handle, revision }: Choice) {
      // Throwing sends this case through onError, so the person is told instead of seeing nothing
      // happen.
      if (!primaryEmail) throw new Error("Primary email unavailable");
      await primaryEmail.choose(handle, revision);
    },
    onError(error, { provider: of }) {
      // An abort isn't worth an error in the log.
      if (!isAbortError(error)) log.error("Could not change the sign-in email", { error });
      tellUnseen({ message: primaryEmailErrorText(error), hasNoPlace: of !== provider, error });
    },
  });
  // Undefined if no provider is open or if its row has gone, as "mail" goes once none of its
  // accounts is without a mailbox. There is no page then.
  const row = rows.find((each) => each.provider === provider);

  return {
    rows,
    connects,
    open,
    page: row && (
      <ProviderAccountsPage
        provider={row.provider}
        inventory={row.inventory}
        sharedWith={({ handle }) => accounts.sharedWith(providerFamily(row.provider), handle)}
        activity={connects.activity(row.provider)}
        primaryEmail={primaryEmail?.state}
        changingPrimary={choosing.isPending}
        primaryError={choosing.variables?.provider === row.provider ? choosing.error : undefined}
        onChoosePrimary={(handle, revision) => choosing.mutate({ provider: row.provider, handle, revision })}
        onBack={() => open(undefined)}
        onConnect={row.canConnect ? () => connects.start(row.provider) : undefined}
        onCancel={connects.cancel}
        onDisconnect={(account) => connects.disconnect(row.provider, account)}
        onRetry={() => accounts.onRetry(providerFamily(row.provider))}
      />
    ),
  };
}
