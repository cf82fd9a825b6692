/*
 * Goes through the connection state in a fixed order and renders the first case that fits: no
 * assistant thread, accounts to choose from, accounts loading, provider not configured, failed
 * load, and at last the offer to connect. The choice belongs to the caller: a click or the effect
 * calls `onChoose`, and the mark moves only when a new `chosen` comes in. Retrying goes to the
 * thread or to the accounts query, whichever failed.
 */
import { useEffect, useId } from "react";
import { BrandLogo } from "@/renderer/brands/brand-logo";
import { isProviderNotConfigured } from "@/renderer/connectors/connector-providers";
import { connectorServices } from "@/renderer/connectors/connector-services";
import { ChoiceRow } from "@/renderer/design/composites/fields/choice-row";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { SlackConnectRow } from "./slack-connect-row";
import type { SlackConnectionState, SlackConnectSource } from "./slack-connect-source";
import { SLACK_LOGO_PX, SlackRow } from "./slack-row";

type Props = Readonly<{
  source: SlackConnectSource;
  workspaceId: string;
  state: SlackConnectionState;
  /** The handle of an account. */
  chosen: string | undefined;
  onChoose(handle: string): void;
  disabled?: boolean;
  title: string;
  /** Why an account is wanted, while there is none. */
  description: string;
}>;

/** Chooses one of the person's Slack accounts in a workspace, by itself where there is only one. */
export function SlackAccountPicker(props: Props) {
  const { source, workspaceId, state, chosen, disabled, title, description } = props;
  const { main, accounts, connected } = state;
  // Groups the rows under one input name, unique to this instance so that two pickers on a page
  // don't share a group.
  const name = useId();
  const choose = useStableCallback(props.onChoose);
  // Set for exactly one connected account; none or two give undefined, and then the person has to
  // choose.
  const only = connected.length === 1 ? connected[0]?.handle : undefined;
  // Fills in a missing choice only. A handle that is already chosen stays, even when another
  // account is the only one connected.
  useEffect(() => {
    if (chosen === undefined && only !== undefined) choose(only);
  }, [chosen, only, choose]);

  // Has to come before the account checks: without a thread id the accounts query is disabled, and
  // it would count as pending for as long as that lasts.
  if (!main.threadId) {
    return main.loading ? (
      <SlackRow action={<Spinner size={18} label={rendererCopy["workspace.slack.loading_chat"]} />} />
    ) : (
      <SlackRow
        detail={rendererCopy["workspace.slack.main_failed"]}
        action={<RetryButton onClick={main.retry} />}
      />
    );
  }
  // Tested before pending and error, so accounts that were loaded once stay on screen when a later
  // refetch fails.
  if (connected.length > 0) {
    return (
      <OptionGroup isChoice title={title}>
        {connected.map(({ handle, label, email }) => (
          <ChoiceRow
            key={handle}
            name={name}
            leading={<BrandLogo brand="slack" size={SLACK_LOGO_PX} />}
            label={label}
            detail={email}
            checked={handle === chosen}
            disabled={disabled}
            onChange={() => choose(handle)}
          />
        ))}
      </OptionGroup>
    );
  }
  if (accounts.isPending)
    return (
      <SlackRow action={<Spinner size={18} label={rendererCopy["workspace.slack.loading_accounts"]} />} />
    );
  // Tested before the general error, which would offer a retry.
  if (isProviderNotConfigured(accounts.error, "slack"))
    return <SlackRow detail={rendererCopy["workspace.slack.unavailable"]} />;
  if (accounts.isError) {
    return (
      <SlackRow
        detail={rendererCopy["workspace.slack.load_failed"]}
        action={<RetryButton onClick={() => void accounts.refetch()} />}
      />
    );
  }
  // Reached once the accounts have loaded and none of them has the status "connected".
  if (connectorServices(source.session).attempts.providers.includes("slack"))
    return <SlackConnectRow {...{ source, workspaceId, description }} />;
  return <SlackRow detail={rendererCopy["workspace.slack.sign_in_unavailable"]} />;
}

function RetryButton({ onClick }: Readonly<{ onClick(): void }>) {
  return (
    <Button variant="secondary" size="small" onClick={onClick}>
      {rendererCopy["common.action.retry"]}
    </Button>
  );
}
