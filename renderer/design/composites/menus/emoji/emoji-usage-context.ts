import { createContext, use, useCallback } from "react";
import type { EmojiUsage } from "@/renderer/platform/settings/emoji-usage";
import { stripVariationSelectors } from "./strip-variation-selectors";

/** Where pickers find the person's favourites. Without it they offer the default ones and count nothing. */
export const EmojiUsageContext = createContext<EmojiUsage | undefined>(undefined);

export function useRecordRecentEmoji(): (emoji: string | undefined) => void {
  const usage = use(EmojiUsageContext);
  return useCallback(
    (emoji) => {
      if (emoji) void usage?.record(stripVariationSelectors(emoji));
    },
    [usage],
  );
}
