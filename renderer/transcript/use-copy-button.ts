import { useState } from "react";
import { useCopyText } from "@/renderer/design/foundation/notices/use-copy-text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** For a button that says itself that it has copied, until the pointer or the focus leaves it. */
export function useCopyButton(text: string) {
  // A text that is still being written is soon another one.
  const [copied, setCopied] = useState<string>();
  const isCopied = copied === text;
  const copyText = useCopyText(undefined, rendererCopy["common.copy_failed"]);
  const reset = () => setCopied(undefined);
  return {
    isCopied,
    label: rendererCopy[isCopied ? "common.copied" : "chat.message.menu.copy"],
    copy: async () => setCopied((await copyText(text)) ? text : undefined),
    resetProps: { onPointerLeave: reset, onBlur: reset },
  };
}
