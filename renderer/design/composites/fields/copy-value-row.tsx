import { createLogger } from "@/packages/log/logger";
import { Row } from "@/renderer/design/composites/fields/row";
import { DoneMark } from "@/renderer/design/composites/status/done-mark";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { usePassingState } from "@/renderer/design/foundation/hooks/use-passing-state";
import { CopyActionIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

const COPIED_MARK_MS = 1500;

const log = createLogger("clipboard");

type Props = Readonly<{
  title: string;
  value: string;
  /** The accessible name of the button, where the title alone wouldn't say what is copied. */
  copyLabel?: string;
  /** The name of a press in analytics. */
  elementId?: string;
  /** The value is on the clipboard. */
  onCopy?(): void;
}>;

/** A value to read or to take along. */
export function CopyValueRow({
  title,
  value,
  copyLabel = rendererCopy["settings.copy_row.copy"]({ title }),
  elementId,
  onCopy,
}: Props) {
  const track = useTrackAction();
  const [isCopied, setCopied] = usePassingState<true>(COPIED_MARK_MS);

  async function copy(): Promise<void> {
    try {
      await navigator.clipboard.writeText(value);
    } catch (error) {
      log.warning("Could not copy a value", { error, metadata: { title } });
      return;
    }
    setCopied(true);
    onCopy?.();
  }

  return (
    <Row
      title={title}
      // Addresses, commands and ids read from the left in every language.
      detail={<bdi dir="ltr">{value}</bdi>}
      multiline
      action={
        <IconButton label={copyLabel} size="compact" onClick={elementId ? track(elementId, copy) : copy}>
          {isCopied ? <DoneMark size={16} /> : <CopyActionIcon size={16} />}
        </IconButton>
      }
    />
  );
}
