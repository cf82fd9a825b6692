import type { Root } from "mdast";
import { use, useEffect, useMemo, useState } from "react";
import type { DetectedText } from "@/packages/desktop-contract/text-detection";
import { createLogger } from "@/packages/log/logger";
import { useHostCapabilities } from "@/renderer/transcript/host-capabilities";
import { markdownNodeText } from "@/renderer/transcript/rich-text/markdown-node-text";
import { TextParseCacheContext } from "@/renderer/transcript/rich-text/text-parse-cache";

const log = createLogger("text-detection");

const NO_RUNS: DetectedText = [];

/** The addresses and flights that the host finds in a finished text. None until it has answered. */
export function useDetectedRuns(root: Root | undefined): DetectedText {
  const { textDetector } = useHostCapabilities();
  const { detected } = use(TextParseCacheContext);
  const text = useMemo(() => textDetector && root && markdownNodeText(root), [textDetector, root]);
  // Held, so that a text on the screen keeps its links when the cache drops it.
  const known = useMemo(() => (text ? detected.peek(text) : undefined), [detected, text]);
  const [found, setFound] = useState<Readonly<{ text: string; runs: DetectedText }>>();

  useEffect(() => {
    if (!textDetector || !text || known) return;
    let isWanted = true;
    detected.detect(text, textDetector).then(
      (runs) => {
        // Most texts hold nothing, and aren't drawn again for that.
        if (isWanted && runs.length > 0) setFound({ text, runs });
      },
      (error: unknown) => log.warning("Could not look for addresses and flights", { error }),
    );
    return () => {
      isWanted = false;
    };
  }, [textDetector, detected, text, known]);

  return known ?? (found && found.text === text ? found.runs : NO_RUNS);
}
