/*
 * Draws a titled row with a select of the connected accounts and reports the handle of the one
 * that is picked.
 */
import { accountDisplayName, type ConnectorAccount } from "@/renderer/connectors/connector-account";
import { Row } from "@/renderer/design/composites/fields/row";
import { Select } from "@/renderer/design/composites/fields/select";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Props = Readonly<{
  accounts: readonly ConnectorAccount[];
  /**
   * Its handle is the value of the select, so it should be one of the accounts for the choice to
   * show.
   */
  account: ConnectorAccount;
  /**
   * Gets the handle alone, so handles have to differ within accounts.
   */
  onChoose(handle: string): void;
}>;

/** Which of the connected accounts a picker shows. */
export function AccountRow({ accounts, account, onChoose }: Props) {
  const title = rendererCopy["connectors.picker.account"];
  return (
    <Row
      title={title}
      action={
        <Select
          label={title}
          options={accounts.map((each) => ({ value: each.handle, label: accountDisplayName(each) }))}
          value={account.handle}
          onValueChange={onChoose}
        />
      }
    />
  );
}
