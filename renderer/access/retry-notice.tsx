import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { SPACING } from "@/renderer/design/foundation/tokens/tokens";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Props = Readonly<{ open: boolean; message?: string; retry(): void }>;

/** A failure that makes room for itself, and offers to try again. */
export function RetryNotice({ open, message = rendererCopy["common.error.generic.desc"], retry }: Props) {
  return (
    <Reveal open={open} gap={SPACING.md}>
      <Notice action={{ label: rendererCopy["common.action.retry"], onClick: retry }}>{message}</Notice>
    </Reveal>
  );
}
