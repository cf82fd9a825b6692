import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { ImportTally } from "./unsaved-import";

/** What has become of the logins so far. */
export function tallyText(counts: ImportTally): string {
  return (["imported", "existing", "skipped"] as const)
    .flatMap((outcome) =>
      counts[outcome] > 0 ? rendererCopy[`wallet.import.${outcome}`]({ count: counts[outcome] }) : [],
    )
    .join(" · ");
}
