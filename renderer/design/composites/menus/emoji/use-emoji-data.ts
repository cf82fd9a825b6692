import { use, useEffect, useEffectEvent, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { type EmojiCategory, loadPickerEmojiData } from "./emoji-data";
import { EmojiUsageContext } from "./emoji-usage-context";
import { newestEmojiVersion } from "./newest-emoji-version";

export type EmojiData = "loading" | "failed" | readonly EmojiCategory[];

const log = createLogger("emoji");

/** Loaded once a mount, so that the favourites don't move under the pointer while one picks. */
export function useEmojiData(): EmojiData {
  const usage = use(EmojiUsageContext);
  const [data, setData] = useState<EmojiData>("loading");
  const load = useEffectEvent(async () => {
    // Trying out the font makes the system load it, which mustn't hold up the frame in which the picker opens.
    await new Promise((resolve) => setTimeout(resolve));
    return loadPickerEmojiData(usage?.getSnapshot() ?? {}, newestEmojiVersion());
  });

  useEffect(() => {
    load().then(setData, (error: unknown) => {
      log.warning("Could not load the emoji", { error });
      setData("failed");
    });
  }, []);

  return data;
}
