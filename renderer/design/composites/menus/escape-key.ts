import type { KeyboardEvent } from "react";

/** During a composition, Escape belongs to the input method. */
export function isEscape(event: KeyboardEvent): boolean {
  return event.key === "Escape" && !event.nativeEvent.isComposing;
}

type OpenChange = Readonly<{ reason: string; event: Event; cancel(): void }>;

/** An open-change handler that leaves the popup open when something in it has already used the Escape. */
export function unlessEscapeWasUsed<Details extends OpenChange>(
  onOpenChange: (open: boolean, details: Details) => void,
) {
  return (open: boolean, details: Details) => {
    if (details.reason === "escape-key" && details.event.defaultPrevented) details.cancel();
    else onOpenChange(open, details);
  };
}
