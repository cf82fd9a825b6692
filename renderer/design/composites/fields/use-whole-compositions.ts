import { type ChangeEvent, type CompositionEvent, type SyntheticEvent, useState } from "react";
import { isComposing } from "@/renderer/platform/localization/is-composing";

/**
 * For a field that rewrites what is typed. A Japanese keyboard composes digits, too, and would lose its place: they stand as
 * they are until the composition ends.
 */
export function useWholeCompositions(
  value: string,
  change: (event: SyntheticEvent<HTMLInputElement>) => void,
) {
  const [composed, setComposed] = useState<string>();
  return {
    value: composed ?? value,
    onChange(event: ChangeEvent<HTMLInputElement>) {
      if (isComposing(event.nativeEvent as InputEvent)) setComposed(event.currentTarget.value);
      else change(event);
    },
    onCompositionEnd(event: CompositionEvent<HTMLInputElement>) {
      setComposed(undefined);
      change(event);
    },
  };
}
