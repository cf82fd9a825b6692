import type { DetectedText } from "@/packages/desktop-contract/text-detection";
import type { TextDetection } from "@/renderer/platform/host/system";
import { dropOldest } from "@/renderer/platform/state/drop-oldest";

export type DetectedRun = DetectedText[number];

export type DetectedRunsCache = Readonly<{
  peek(text: string): DetectedText | undefined;
  /** Asks `detector` only about a text that is neither known nor being read. A failure isn't kept. */
  detect(text: string, detector: TextDetection): Promise<DetectedText>;
  clear(): void;
}>;

/** In texts. */
export const DETECTED_CACHE_LIMIT = 500;

type Entry = { readonly answer: Promise<DetectedText>; runs?: DetectedText };

export function createDetectedRunsCache(): DetectedRunsCache {
  const entries = new Map<string, Entry>();

  function begin(text: string, detector: TextDetection): Entry {
    const entry: Entry = { answer: detector(text) };
    entry.answer.then(
      (runs) => {
        entry.runs = runs;
      },
      // The caller hears of the failure through the answer.
      () => entries.get(text) === entry && entries.delete(text),
    );
    entries.set(text, entry);
    dropOldest(entries, DETECTED_CACHE_LIMIT);
    return entry;
  }

  return {
    peek: (text) => entries.get(text)?.runs,
    detect: async (text, detector) => (entries.get(text) ?? begin(text, detector)).answer,
    clear: () => entries.clear(),
  };
}
