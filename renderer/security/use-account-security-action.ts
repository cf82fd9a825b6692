import { useEffect, useRef, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { isAbortError } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import {
  AccountSecurityError,
  type AccountSecurityFailure,
} from "@/renderer/platform/security/account-security-errors";
import { describeAccountSecurityError } from "@/renderer/platform/security/security-texts";

const log = createLogger("auth");

/** Tells whether the person still waits for the step. */
export type IsCurrent = () => boolean;

export type AccountSecurityAction<Step extends string> = Readonly<{
  /** The step that runs. */
  busy: Step | undefined;
  error: string | undefined;
  /** What is typed into the form's code field. */
  code: string;
  setCode(code: string): void;
  /** Does nothing while another step runs. */
  run(step: Step, work: (isCurrent: IsCurrent) => Promise<unknown>): Promise<void>;
  /** Drops whatever runs, and its outcome. */
  leave(): void;
}>;

/** After these the code that was sent is of no use any longer. */
const LOSES_CONFIRMATION: readonly AccountSecurityFailure[] = [
  "code-expired",
  "too-many-attempts",
  "confirmation-unavailable",
];

/** Runs the steps of a change that needs a code, one at a time. `label` names the change in the log. */
export function useAccountSecurityAction<Step extends string>(
  label: string,
  onConfirmationLost: () => void,
): AccountSecurityAction<Step> {
  const [busy, setBusy] = useState<Step>();
  const [error, setError] = useState<string>();
  const [code, setCode] = useState("");
  const running = useRef<object>(undefined);
  useEffect(
    () => () => {
      running.current = undefined;
    },
    [],
  );

  return {
    busy,
    error,
    code,
    setCode,
    async run(step, work) {
      if (running.current) return;
      const own = {};
      const isCurrent = () => running.current === own;
      running.current = own;
      setBusy(step);
      setError(undefined);
      try {
        await work(isCurrent);
      } catch (failure) {
        if (isCurrent() && !isAbortError(failure)) fail(failure);
      }
      if (isCurrent()) leaveStep();
    },
    leave() {
      leaveStep();
      setError(undefined);
    },
  };

  function fail(failure: unknown): void {
    const known = failure instanceof AccountSecurityError ? failure.failure : "unavailable";
    if (known === "unavailable") log.error(`${label} failed`, { error: failure });
    setCode("");
    if (LOSES_CONFIRMATION.includes(known)) onConfirmationLost();
    setError(describeAccountSecurityError(failure, rendererCopy["common.error.generic.desc"]));
  }

  function leaveStep(): void {
    running.current = undefined;
    setBusy(undefined);
  }
}
