import { PreviewCard } from "@base-ui/react/preview-card";
import type { ReactNode } from "react";

type Payload = Readonly<{ id: string; card: ReactNode }>;

/** The one card that many triggers share. */
export type HoverCardGroup = Readonly<{
  handle: PreviewCard.Handle<Payload>;
  /** Keeps the card away from a trigger. Returns the end of it. */
  hold(id: string): () => void;
  /** Closes the card if it is this trigger's. */
  dismiss(id: string): void;
  onOpenChange(open: boolean, details: PreviewCard.Root.ChangeEventDetails): void;
}>;

export function createHoverCardGroup(setMoving: (moving: boolean) => void): HoverCardGroup {
  const handle = PreviewCard.createHandle<Payload>();
  const held = new Set<string>();
  let openFor: string | undefined;
  const dismiss = (id: string) => {
    if (openFor === id) handle.close();
  };
  return {
    handle,
    dismiss,
    hold(id) {
      held.add(id);
      dismiss(id);
      return () => void held.delete(id);
    },
    onOpenChange(open, details) {
      const id = details.trigger?.id;
      if (open && id !== undefined && held.has(id)) return details.cancel();
      setMoving(open && handle.isOpen && details.reason === "trigger-hover");
      openFor = open ? id : undefined;
    },
  };
}
