import type { ReactNode } from "react";

export type ToastRequest = Readonly<{
  message: string;
  detail?: ReactNode;
  /** What the person had written, where nothing else has it any more. Such a toast stays until they have copied it. */
  typed?: string;
  /** Where a press on the toast itself leads. What covers the page leaves first. */
  onSelect?(): void;
  action?: ToastAction;
  /** Stands before the action. */
  refusal?: ToastAction;
  /** Ends the toast before its time. */
  signal?: AbortSignal;
  /** Only `signal` ends it. */
  stays?: boolean;
  /** Later toasts wait behind it, so that none lies on its buttons. */
  keepsFront?: boolean;
  /** It has gone, however that came. */
  onEnd?(): void;
}> &
  Readonly<ToastLead>;

type ToastAction = Readonly<{ label: string; onClick(): void }>;

/** At most one thing stands before the text. */
type ToastLead =
  | { failed?: boolean; picture?: never; icon?: never }
  | { picture: ReactNode; failed?: never; icon?: never }
  | { icon: ReactNode; failed?: never; picture?: never };

/** A toast that asks something of the person stays longer. */
export function toastDurationMs({ action, onSelect, failed, typed, stays }: ToastRequest): number {
  if (stays || typed !== undefined) return Infinity;
  if (action) return 5000;
  return onSelect || failed ? 4000 : 3000;
}
