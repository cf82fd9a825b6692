import { type ReactNode, type RefObject, use, useLayoutEffect, useRef, useState } from "react";
import { useHasBeenTrue } from "@/renderer/design/foundation/hooks/use-has-been-true";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { stayCovered } from "@/renderer/design/foundation/overlays/page-covers";
import { DiscardDialog } from "./discard-dialog";
import { canTakeFocus } from "./focus";
import { countHeldSurface, type HoldPage, HoldPageContext } from "./page-hold";

export type LeaveRules = Readonly<{
  open: boolean;
  dismissible?: boolean;
  unsaved?: boolean;
  /** False where all of that is stored. */
  isLostWithPage?: boolean;
  onDiscard?(): void;
  /** The surface's, so that the question looks like it. */
  colorScheme?: "dark";
  /** Closes the surface. */
  leave(): void;
  /** Of what takes the surface away, unless that is the page that it is declared in. */
  holdPage?: HoldPage;
  /** Where the person wrote last, and goes on if they keep their edits. */
  lastField?: RefObject<HTMLElement | null>;
}>;

type DiscardConfirmation = Readonly<{
  /** Runs `leave` now, after the person agreed to lose their edits, or never. */
  request(leave: () => void): void;
  /** To be rendered inside the surface. */
  confirmation: ReactNode;
}>;

/** Asks before unsaved edits are lost, also to another page that would take the place of the surface's. */
export function useDiscardConfirmation(rules: LeaveRules): DiscardConfirmation {
  const {
    open,
    dismissible = true,
    unsaved = false,
    isLostWithPage = true,
    onDiscard,
    colorScheme,
    lastField,
  } = rules;
  const [pending, setPending] = useState<Readonly<{ leave(): void }>>();
  // Work that starts while the question shows must not be left either.
  if (pending && !(open && dismissible)) setPending(undefined);

  const request = useStableCallback((leave: () => void) => {
    if (!dismissible) return;
    if (unsaved) setPending({ leave });
    else leave();
  });

  const page = use(HoldPageContext);
  const { holdPage = page } = rules;
  const leaveFor = useStableCallback((next: () => void) =>
    request(() => {
      rules.leave();
      next();
    }),
  );
  // Work that is under way goes on without its surface.
  const holds = open && dismissible && unsaved;
  const hold = useRef<() => void>(undefined);
  useLayoutEffect(() => {
    if (!holds) return;
    const letPageGo = holdPage(leaveFor);
    const endCount = isLostWithPage ? countHeldSurface() : () => {};
    hold.current = () => {
      letPageGo();
      endCount();
    };
    return () => letGo(hold);
  }, [holds, isLostWithPage, holdPage, leaveFor]);

  const hasGone = useRef(false);
  useLayoutEffect(() => {
    hasGone.current = false;
    return () => {
      hasGone.current = true;
    };
  }, []);
  function finalFocus() {
    // Another page has taken the surface's place, and the focus.
    if (hasGone.current) return false;
    return hold.current && canTakeFocus(lastField?.current) ? lastField.current : true;
  }

  const confirmation = useHasBeenTrue(pending !== undefined) && (
    <DiscardDialog
      open={pending !== undefined}
      onOpenChange={() => setPending(undefined)}
      onCancel={stayCovered}
      colorScheme={colorScheme}
      onConfirm={() => {
        letGo(hold);
        onDiscard?.();
        pending?.leave();
      }}
      finalFocus={finalFocus}
    />
  );
  return { request, confirmation };
}

function letGo(hold: RefObject<(() => void) | undefined>): void {
  hold.current?.();
  hold.current = undefined;
}
