/*
 * Keeps the state of a picker of things to share: the last answer, the kind on view, the picked id
 * and a count of attempts. Opening clears the answer, which reads as the phase `listing`, and the
 * effect asks `list` and sets kind and pick from the reply. What is chosen is derived from the
 * sources on view, so a change of kind can leave nothing chosen while the pick stays.
 */
import { useEffect, useState } from "react";
import type { DisplaySource, DisplaySources } from "@/packages/desktop-contract/display-capture";

export type ShareKind = DisplaySource["kind"];

type Options = Readonly<{
  open: boolean;
  /**
   * Must keep its identity between renders, since a new function asks again while the picker is
   * open.
   */
  list(): Promise<DisplaySources>;
  /** What is shared now. */
  current: string | undefined;
}>;

/** What the person can share, asked for anew whenever the picker opens. */
export function useShareSources({ open, list, current }: Options) {
  const [answer, setAnswer] = useState<DisplaySources>();
  const [kind, setKind] = useState<ShareKind>("screen");
  const [pickedId, setPicked] = useState(current);
  const [attempt, setAttempt] = useState(0);
  const [wasOpen, setWasOpen] = useState(open);
  // Set while rendering, so React renders again before the last opening's answer can be painted.
  if (open !== wasOpen) {
    setWasOpen(open);
    if (open) {
      setAnswer(undefined);
      setPicked(current);
    }
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: another attempt asks again
  useEffect(() => {
    if (!open) return;
    // A reply that comes after closing or a retry is dropped.
    let isAwaited = true;
    const take = (next: DisplaySources) => {
      if (!isAwaited) return;
      const sources = sourcesOf(next);
      const firstKind = sources.find(({ id }) => id === current)?.kind ?? "screen";
      setAnswer(next);
      setKind(firstKind);
      // An earlier pick is kept even if its source is gone.
      setPicked((picked) => picked ?? sources.find((source) => source.kind === firstKind)?.id);
    };
    list().then(take, () => take({ access: "unavailable" }));
    return () => {
      isAwaited = false;
    };
  }, [open, list, current, attempt]);

  const shown = sourcesOf(answer).filter((source) => source.kind === kind);
  return {
    phase: answer?.access ?? "listing",
    kind,
    setKind,
    shown,
    /** Only what shows can be chosen. */
    chosen: shown.find(({ id }) => id === pickedId),
    setPicked,
    retry() {
      setAnswer(undefined);
      setAttempt(attempt + 1);
    },
  } as const;
}

export type ShareSources = ReturnType<typeof useShareSources>;

function sourcesOf(answer: DisplaySources | undefined): readonly DisplaySource[] {
  return answer?.access === "allowed" ? answer.sources : [];
}
