import { useState } from "react";
import { BrandLogo } from "@/renderer/brands/brand-logo";
import {
  accountDisplayName,
  type ConnectorAccount,
  connectorBrandKey,
  needsReconnect,
} from "@/renderer/connectors/connector-account";
import type { ConnectorProvider } from "@/renderer/connectors/connector-providers";
import { ChoiceRow } from "@/renderer/design/composites/fields/choice-row";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { AccessRequestDialog, type RequestDialogProps } from "./access-request-dialog";

type OfferedAccount = Readonly<{ provider: ConnectorProvider; account: ConnectorAccount }>;

type Props = RequestDialogProps & Readonly<{ accounts: readonly OfferedAccount[] }>;

/** Offers only accounts that work. */
export function AccountsRequestDialog({ accounts, ...dialog }: Props) {
  const [chosen, setChosen] = useState<ReadonlySet<string>>(new Set());
  const offered = accounts.filter(({ account }) => !needsReconnect(account));
  const listed = offered.map(({ account }) => account.handle);
  const handles = listed.filter((handle) => chosen.has(handle));
  const toggle = (handle: string) =>
    setChosen((last) => {
      const next = new Set(last);
      if (!next.delete(handle)) next.add(handle);
      return next;
    });

  const title = rendererCopy["chat.tool.access.choose_accounts"];
  return (
    <AccessRequestDialog
      {...dialog}
      title={title}
      description={rendererCopy["chat.tool.access.accounts_description"]}
      choice={handles.length > 0 ? { kind: "accounts", handles, listed } : undefined}
    >
      <OptionGroup isChoice="multiple" label={title}>
        {offered.map(({ provider, account }) => (
          <ChoiceRow
            key={`${provider} ${account.handle}`}
            multiple
            checked={chosen.has(account.handle)}
            onChange={() => toggle(account.handle)}
            leading={<BrandLogo brand={connectorBrandKey(provider, [account])} size={20} />}
            label={accountDisplayName(account)}
          />
        ))}
      </OptionGroup>
    </AccessRequestDialog>
  );
}
