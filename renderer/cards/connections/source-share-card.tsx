/*
 * Offers accounts for use in a chat. If at least one listed account needs no reconnecting, the
 * step opens a dialog to choose and approve, otherwise it starts a connection. The lists come from
 * the services in the order of the shared providers and are flattened into pairs, which the icon,
 * the step and the dialog draw on. The id of the tool use ties together the attempt, the noted
 * request and the connect call.
 */
import { useEffect, useState } from "react";
import { accessRequestOf } from "@/renderer/access/access-requests";
import { BrandLogo } from "@/renderer/brands/brand-logo";
import { AccessRequestCard, type AccessRequestStep } from "@/renderer/cards/access/access-request-card";
import { AccountsRequestDialog } from "@/renderer/cards/access/accounts-request-dialog";
import { connectorBrandKey, needsReconnect } from "@/renderer/connectors/connector-account";
import type { ConnectorProvider } from "@/renderer/connectors/connector-providers";
import { providerTitle } from "@/renderer/connectors/provider-title";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { useOpeningNumber } from "@/renderer/design/foundation/hooks/use-opening-number";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import { connectFailureText } from "./connection-view";
import type { ConnectorCardServices } from "./connector-card-services";
import { FinanceAccountTiles } from "./finance-account-tiles";

export type SourceShareProps = ToolCardProps &
  Readonly<{
    services: ConnectorCardServices;
    provider: ConnectorProvider;
    /** Whose accounts can answer a request for the provider's. */
    shared: readonly ConnectorProvider[];
  }>;

/** The assistant asks to use accounts in this chat that the person has connected, or could connect. */
export function SourceShareCard({ state, context, services, provider, shared }: SourceShareProps) {
  const { sourceAccess } = services;
  const { use } = state.invocation;
  const request = accessRequestOf({ state, context }, provider);
  // A request names its own thread. Without one, the chat that shows the card stands in.
  const threadId = request?.threadId ?? context.threadId;
  const lists = services.useAccountLists(shared, threadId);
  // A list that is still loading counts as empty here, so the card can start on the connect step
  // and move to choosing once accounts arrive.
  const accounts = shared.flatMap((each, index) =>
    (lists[index] ?? []).map((account) => ({ provider: each, account })),
  );
  // Accounts that need reconnecting don't count towards the step, but they stay in the full list
  // that the dialog gets.
  const usable = accounts.filter(({ account }) => !needsReconnect(account));
  const attempt = services.useAttempt(use.id).kind;
  const [open, setOpen] = useState(false);
  // It serves as the dialog's key, so a new number makes React mount the dialog afresh, without
  // state from before.
  const opening = useOpeningNumber(open);

  const isAsked = request?.recipientIds.includes(context.viewerId) === true;
  useEffect(() => {
    // The effect depends on the identity of the array, so a caller that builds a new one on each
    // render would note the request each time.
    if (isAsked) for (const each of shared) services.noteConnectionRequested(each, use.id);
  }, [isAsked, services, shared, use.id]);

  const isFinance = provider === "finance";
  return (
    <>
      <AccessRequestCard
        {...{ sourceAccess, request, context }}
        title={providerTitle(provider)}
        icon={
          isFinance ? (
            <FinanceAccountTiles accounts={usable.map(({ account }) => account)} />
          ) : (
            <BrandLogo brand={connectorBrandKey(provider)} size={20} />
          )
        }
        source={provider}
        glyph={<BrandLogo brand={connectorBrandKey(provider)} size={16} />}
        step={usable.length > 0 ? chooseStep() : connectStep()}
        note={attempt === "failed" && <Notice variant="line">{connectFailureText(provider)}</Notice>}
      />
      {request && (
        <AccountsRequestDialog
          key={opening}
          open={open}
          onOpenChange={setOpen}
          accounts={accounts}
          share={(choice) => sourceAccess.approve(request, choice)}
        />
      )}
    </>
  );

  function chooseStep(): AccessRequestStep {
    return {
      label: rendererCopy[isFinance ? "common.action.share" : "chat.tool.connect"],
      run: () => setOpen(true),
    };
  }

  function connectStep(): AccessRequestStep {
    // This runs only when no account is usable, so a first list that isn't empty holds nothing but
    // accounts that need reconnecting.
    const hasNone = !lists[0]?.length;
    return {
      label: rendererCopy[hasNone ? "chat.tool.connect" : "connectors.action.reconnect"],
      // Until they are known, a press would connect an account that may be there.
      loading: attempt === "connecting" || lists.includes(undefined),
      run: () => services.connect({ provider, threadId, toolCallId: use.id, setupOnly: true }),
    };
  }
}
