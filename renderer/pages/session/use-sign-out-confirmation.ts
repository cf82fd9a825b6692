/*
 * Counts the unsent work before a sign-out and decides whether a dialog has to come first. Both
 * ways of asking end in the same dialog, but askIfUnsent skips it when the count succeeded and
 * describes no losses. The caller renders the dialog from the returned props.
 */
import { useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { SignOutEffects } from "@/renderer/platform/session/session-manager";
import { describeLosses, type SignOutDialogProps } from "./sign-out-dialog";

const log = createLogger("session");

export type SignOutConfirmation = Readonly<{
  ask(): Promise<void>;
  /** Runs `proceed` in place of asking when it is certain that nothing would be lost. */
  askIfUnsent(proceed: () => void): Promise<void>;
  dialog: SignOutDialogProps;
}>;

type Unsent = SignOutDialogProps["unsent"];

const NOTHING_UNSENT: SignOutEffects = { messages: 0, drafts: 0 };

export function useSignOutConfirmation(
  unsentWork: (() => Promise<SignOutEffects>) | undefined,
  onSignOut: () => void,
): SignOutConfirmation {
  const [open, setOpen] = useState(false);
  const [unsent, setUnsent] = useState<Unsent>(NOTHING_UNSENT);

  return {
    ask: async () => show(await count()),
    async askIfUnsent(proceed) {
      const counted = await count();
      // A failed count isn't taken for zero: "uncounted" opens the dialog, and proceed doesn't
      // run.
      if (counted !== "uncounted" && describeLosses(counted).length === 0) proceed();
      else show(counted);
    },
    dialog: { open, unsent, onOpenChange: setOpen, onConfirm: onSignOut },
  };

  async function count(): Promise<Unsent> {
    try {
      // Without a way to count, the result is zero messages and zero drafts, so askIfUnsent treats
      // it as nothing to lose.
      return (await unsentWork?.()) ?? NOTHING_UNSENT;
    } catch (error) {
      log.warning("Could not count the unsent work", { error });
      return "uncounted";
    }
  }

  function show(counted: Unsent): void {
    setUnsent(counted);
    setOpen(true);
  }
}
