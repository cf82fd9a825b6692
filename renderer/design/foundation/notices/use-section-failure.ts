import { useState } from "react";
import { useUnseenFailure } from "./use-unseen-failure";

export type SectionFailure = Readonly<{
  message: string | undefined;
  clear(): void;
  tell(message: string): void;
}>;

/** A failure to show in the section. Someone who isn't looking at that any more hears of it in a toast. */
export function useSectionFailure(): SectionFailure {
  const tellUnseen = useUnseenFailure();
  const [message, setMessage] = useState<string>();
  return {
    message,
    clear: () => setMessage(undefined),
    tell(text) {
      setMessage(text);
      tellUnseen({ message: text });
    },
  };
}
