import type { ReactNode } from "react";

export type ToastRequest = Readonly<{
  message: string;
  detail?: string;
  /** A press on the toast itself. */
  onSelect?(): void;
  action?: Readonly<{ label: string; onClick(): void }>;
  /** Ends the toast before its time. */
  signal?: AbortSignal;
}> &
  Readonly<ToastLead>;

/** At most one thing stands before the text. */
type ToastLead =
  | { failed?: boolean; picture?: never; icon?: never }
  | { picture: ReactNode; failed?: never; icon?: never }
  | { icon: ReactNode; failed?: never; picture?: never };

/** A toast that asks something of the person stays longer. */
export function toastDurationMs({ action, onSelect, failed }: ToastRequest): number {
  if (action) return 5000;
  return onSelect || failed ? 4000 : 3000;
}
