import { Notice } from "@/renderer/design/composites/fields/notice";
import { type ConnectorActivity, failureText } from "@/renderer/pages/connectors/connector-activity";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Props = Readonly<{
  /** The connector's name. */
  provider: string;
  activity: ConnectorActivity;
  onCancel(): void;
}>;

/** What a connector's page says of a connect that waits for the person, or of what went wrong last. */
export function ConnectNotice({ provider, activity, onCancel }: Props) {
  if (activity.kind === "connecting") {
    const action = { label: rendererCopy["common.action.cancel"], onClick: onCancel };
    return (
      <Notice tone="waiting" action={action}>
        {rendererCopy["connectors.connect.waiting"]({ provider })}
      </Notice>
    );
  }
  if (activity.kind !== "idle" || !activity.failure) return null;
  return <Notice>{failureText(activity.failure, provider)}</Notice>;
}
