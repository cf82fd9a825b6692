import { use, useState, useSyncExternalStore } from "react";
import { prefersReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { useOwnerWindow } from "@/renderer/design/foundation/overlays/portal-container";
import { DialogFrameContext } from "./dialog-frame-context";
import { currentOpener, keepPlace } from "./focus";
import { createNavStackModel, type NavStackModel } from "./nav-stack-model";
import { HoldPageContext } from "./page-hold";

type Options = Readonly<{ isColumn?: boolean; overlay?: boolean }>;

/** One model for the component's life: only the first options count. */
export function useNavStackModel({ isColumn = false, overlay = false }: Options = {}): NavStackModel {
  const { document } = useOwnerWindow();
  const dialog = use(DialogFrameContext);
  const page = use(HoldPageContext);
  // A dialog takes the stacks in its content away with it. Its own sends its pages back before it closes.
  const holdPage = dialog.isDialog && !overlay ? dialog.holdPage : page;
  const opener = () => keepPlace(currentOpener(document));
  return useState(() =>
    createNavStackModel({ isColumn, overlay, holdPage, opener, prefersReducedMotion }),
  )[0];
}

/** Follows how many pages a stack has, and renders again only when the selected value changes. */
export function useNavStackCounts<Selected extends boolean | number>(
  stack: NavStackModel,
  select: (counts: Readonly<{ open: number; all: number }>) => Selected,
): Selected {
  return useSyncExternalStore(stack.subscribe, () => {
    const { open, all } = stack.getView();
    return select({ open: open.length, all: all.length });
  });
}
