import type { MouseEvent } from "react";

/** For the button that sends another code. It goes with its press, and that code is typed next. */
export function pressResend(onResend: () => void) {
  return ({ currentTarget }: MouseEvent<HTMLButtonElement>) => {
    currentTarget.form?.querySelector<HTMLElement>("[autocomplete=one-time-code]")?.focus();
    onResend();
  };
}
