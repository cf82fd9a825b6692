/*
 * Draws one account's line in the access settings: a switch, or a reconnect button when the
 * account needs it. The row keeps no state. Pressing the switch hands `onChange` a function from
 * grant to grant instead of a finished grant, so the edit applies to whatever the grant is when it
 * is saved. The reconnect button leaves the grant alone and passes just the provider to the
 * caller.
 */
import { BrandLogo } from "@/renderer/brands/brand-logo";
import {
  accountDisplayName,
  connectorBrandKey,
  needsReconnect,
} from "@/renderer/connectors/connector-account";
import type { ConnectorProvider } from "@/renderer/connectors/connector-providers";
import { providerTitle } from "@/renderer/connectors/provider-title";
import { Row } from "@/renderer/design/composites/fields/row";
import { SwitchRow } from "@/renderer/design/composites/fields/switch-row";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { type AccessGrant, type ListedHandles, withAccountHandle } from "./access-grant";
import type { AccountRow } from "./access-rows";
import type { GrantEdit } from "./use-grant-editor";

type Props = Readonly<{
  grant: AccessGrant;
  /**
   * A source missing here counts as not read yet, unlike one with an empty list: only the missing
   * one can hold the switch back.
   */
  listed: ListedHandles;
  row: AccountRow & Readonly<{ isEnabled: boolean }>;
  /**
   * Blocks the reconnect button as well as the switch.
   */
  disabled: boolean;
  onChange(change: GrantEdit): void;
  onReconnect(provider: ConnectorProvider): void;
}>;

/** One that has to be connected again can't be switched before. */
export function AccountSwitchRow({ grant, listed, row, disabled, onChange, onReconnect }: Props) {
  const { provider, source, account, isEnabled } = row;
  const name = accountDisplayName(account);
  const leading = <BrandLogo brand={connectorBrandKey(provider, [account])} size={20} />;
  const title = (
    <>
      {name}
      {/* The logo says it to everyone else. */}
      <span className={VISUALLY_HIDDEN_STYLE}> {providerTitle(provider)}</span>
    </>
  );
  // Returns before the switch is built, so such an account offers no edit of the grant, whatever
  // `isEnabled` says.
  if (needsReconnect(account)) {
    return (
      <Row
        {...{ leading, title }}
        action={
          <Button
            variant="secondary"
            size="small"
            disabled={disabled}
            aria-haspopup="dialog"
            aria-label={rendererCopy["connectors.action.reconnect_account"]({ account: name })}
            onClick={() => onReconnect(provider)}
          >
            {rendererCopy["connectors.action.reconnect"]}
          </Button>
        }
      />
    );
  }
  // What stands for every account can't leave one out before they are all known.
  const isWaiting = isEnabled && !listed.has(source) && !grant.permissions.accounts[source];
  // With the source in neither `listed` nor `accounts`, a switch that is on is locked, while one
  // that is off can still be turned on and then passes an empty list of handles.
  return (
    <SwitchRow
      {...{ leading, title }}
      disabled={disabled || isWaiting}
      checked={isEnabled}
      onCheckedChange={(on) =>
        onChange((now) => withAccountHandle(now, source, account.handle, on, listed.get(source) ?? []))
      }
    />
  );
}
