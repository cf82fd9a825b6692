import { createObservableValue } from "@/renderer/platform/state/observable";
import type { NavStackHost } from "./nav-stack-model";

const RANKS = { small: -1, compact: 0, tall: 1, large: 2, window: 3 } as const;

export type DialogSize = keyof typeof RANKS;

/** A dialog that shows as a modal of its own. */
export type ModalEntry = Readonly<{
  size: DialogSize;
  host: NavStackHost;
  /** Shows the modal at least this large, until the returned function is called. */
  grow(size: DialogSize): () => void;
}>;

/** The open modals of the page and its child windows, the top one last. */
export const openModals = /* @__PURE__ */ createObservableValue<readonly ModalEntry[]>([]);

/** Nowhere, a modal of its own, or a page of a stack, which may be a modal's. */
export type DialogPlacement = undefined | "modal" | Readonly<{ host: NavStackHost; modal?: ModalEntry }>;

type Surroundings = Readonly<{
  /** The stack that the dialog is declared in. */
  stack: NavStackHost | undefined;
  modals: readonly ModalEntry[];
  placed: DialogPlacement;
}>;

/** Decides where a dialog shows. It returns `placed` itself for as long as that holds. */
export function placeDialog(
  { open, size = "large", panel = false }: Readonly<{ open: boolean; size?: DialogSize; panel?: boolean }>,
  { stack, modals, placed }: Surroundings,
): DialogPlacement {
  // A modal stays one until it has faded out.
  if (placed === "modal") return placed;
  if (!open) return undefined;
  if (placed && (placed.modal ? modals.includes(placed.modal) : placed.host === stack)) return placed;

  const top = modals.at(-1);
  const target = stack ?? top?.host;
  if (panel && target) {
    if (target !== top?.host) return { host: target };
    if (top.size !== "window") return { host: target, modal: top };
  }
  if (top && size !== "window" && RANKS[size] >= RANKS[top.size]) return { host: top.host, modal: top };
  return "modal";
}

export function largerSize(one: DialogSize, other: DialogSize): DialogSize {
  return RANKS[other] > RANKS[one] ? other : one;
}
