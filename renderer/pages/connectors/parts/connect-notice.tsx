import { useState } from "react";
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
  if (activity.kind === "connecting") return <WaitingNotice provider={provider} onCancel={onCancel} />;
  if (activity.kind !== "idle" || !activity.failure) return null;
  return <Notice>{failureText(activity.failure, provider)}</Notice>;
}

const DOUBLE_CLICK_MS = 400;

function WaitingNotice({ provider, onCancel }: Omit<Props, "activity">) {
  const [shownAt] = useState(Date.now);
  // The notice may come up under the pointer, where the second click of a double click on "Connect" then lands.
  const cancel = () => Date.now() - shownAt > DOUBLE_CLICK_MS && onCancel();
  return (
    <Notice tone="waiting" action={{ label: rendererCopy["common.action.cancel"], onClick: cancel }}>
      {rendererCopy["connectors.connect.waiting"]({ provider })}
    </Notice>
  );
}
