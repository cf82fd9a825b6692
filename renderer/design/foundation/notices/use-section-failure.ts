import { type RefObject, useState } from "react";
import { useToast } from "./toast-provider";

export type SectionFailure = Readonly<{
  message: string | undefined;
  clear(): void;
  tell(message: string): void;
}>;

/** A failure to show in the section. Someone who isn't looking at that any more hears of it in a toast. */
export function useSectionFailure(section: RefObject<HTMLElement | null>): SectionFailure {
  const toasts = useToast();
  const [message, setMessage] = useState<string>();
  return {
    message,
    clear: () => setMessage(undefined),
    tell(text) {
      setMessage(text);
      if (!section.current?.checkVisibility()) toasts.show({ message: text, failed: true });
    },
  };
}
