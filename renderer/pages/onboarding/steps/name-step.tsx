/*
 * Asks for a name, hands it to `saveName` and then completes the onboarding step. Submitting runs
 * `finish` with `save` as its preparation, while the skip button gets `finish` itself, so skipping
 * stores nothing. Completion starts only if the preparation returned no message and the step's
 * signal is not aborted. A failed save and a failed completion both end up in the one `error` text
 * of the footer.
 */
import { useEffect, useRef, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { FormStack } from "@/renderer/design/composites/fields/form-stack";
import { TextField } from "@/renderer/design/composites/fields/text-field";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { useLifetimeController } from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import { Heading } from "@/renderer/design/foundation/typography/heading";
import { completionErrorText } from "@/renderer/pages/onboarding/completion-error-text";
import {
  OnboardingFooter,
  OnboardingSkipButton,
  OnboardingStepLayout,
} from "@/renderer/pages/onboarding/frame/onboarding-frame";
import type { CompleteStep } from "@/renderer/pages/onboarding/onboarding-host";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

const log = createLogger("onboarding");

const NAME_LIMIT = 50;

type Props = Readonly<{
  displayName?: string;
  saveName(name: string, signal: AbortSignal): Promise<unknown>;
  allowsSkip: boolean;
  complete: CompleteStep;
}>;

export function NameStep({ displayName = "", saveName, allowsSkip, complete }: Props) {
  const track = useTrackAction();
  const lifetime = useLifetimeController();
  const field = useRef<HTMLInputElement>(null);
  const [text, setText] = useState(displayName);
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState<string>();
  // The trimmed name that is known to be stored. It lets a second press of the button, after a
  // completion that failed, go on without saving again.
  const savedName = useRef(displayName.trim());

  useEffect(() => {
    // The focus waits for the next frame, and the cleanup cancels it if the step is gone by then.
    const frame = requestAnimationFrame(() => field.current?.focus({ preventScroll: true }));
    return () => cancelAnimationFrame(frame);
  }, []);

  const name = text.trim();
  // A character counts once, however many units it takes.
  const isTooLong = [...name].length > NAME_LIMIT;
  // Spaces alone trim to an empty name and cannot be submitted. Fifty sunflower emoji take 100
  // UTF-16 units but count as 50, so they pass, and 51 do not.
  const canSubmit = !busy && name !== "" && !isTooLong;

  return (
    <OnboardingStepLayout step="name">
      <FormStack
        gap="sm"
        onSubmit={track("continue", () => {
          if (canSubmit) void finish(save);
        })}
      >
        <Heading>{rendererCopy["onboarding.name.title"]}</Heading>
        <TextField
          ref={field}
          label={rendererCopy["onboarding.name.placeholder"]}
          placeholder={rendererCopy["onboarding.name.placeholder"]}
          name="name"
          autoComplete="given-name"
          autoCapitalize="words"
          autoCorrect="off"
          spellCheck={false}
          value={text}
          disabled={busy}
          invalid={isTooLong}
          error={isTooLong ? rendererCopy["onboarding.name.error.too_long"] : undefined}
          onValueChange={(next) => {
            setText(next);
            // The stored message belongs to the last attempt. The one about length is worked out
            // from the text and needs no clearing.
            setError(undefined);
          }}
        />
        <OnboardingFooter
          error={error}
          secondary={allowsSkip && <OnboardingSkipButton disabled={busy} onSkip={finish} />}
        >
          <Button type="submit" size="large" morph loading={busy} disabled={!canSubmit}>
            {rendererCopy["onboarding.next"]}
          </Button>
        </OnboardingFooter>
      </FormStack>
    </OnboardingStepLayout>
  );

  /** `prepare` says what went wrong, and the step then stays. */
  async function finish(prepare?: (signal: AbortSignal) => Promise<string | undefined>): Promise<void> {
    // Read once, so that all checks of this run look at the same signal.
    const { signal } = lifetime.current;
    setBusy(true);
    setError(undefined);
    // A message from `prepare` ends the chain at `??`, so `complete` is not called after a failed
    // save.
    const failure =
      (await prepare?.(signal)) ?? (signal.aborted ? undefined : completionErrorText(await complete()));
    if (signal.aborted) return;
    setError(failure);
    setBusy(false);
  }

  async function save(signal: AbortSignal): Promise<string | undefined> {
    if (name === savedName.current) return undefined;
    try {
      await saveName(name, signal);
      // Set only after `saveName` resolves, so a failed save is tried again.
      savedName.current = name;
      return undefined;
    } catch (failure) {
      // An aborted save is no error worth logging, and `finish` drops the text returned for it.
      if (!signal.aborted) log.error("Could not save the name", { error: failure });
      return rendererCopy["onboarding.name.error.save"];
    }
  }
}
