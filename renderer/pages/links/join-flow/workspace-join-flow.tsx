import { useMutation, useQueryClient } from "@tanstack/react-query";
import { type ReactNode, useRef, useState } from "react";
import { FormStack } from "@/renderer/design/composites/fields/form-stack";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { runTransition } from "@/renderer/design/foundation/motion/run-transition";
import { Heading } from "@/renderer/design/foundation/typography/heading";
import {
  OnboardingFooter,
  OnboardingPageFrame,
  OnboardingStepLayout,
} from "@/renderer/pages/onboarding/frame/onboarding-frame";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { workspaceQueryKeys } from "@/renderer/platform/query/query-keys";
import { useSingleMutation } from "@/renderer/platform/query/use-single-mutation";
import type { WorkspaceOnboardingTarget } from "@/renderer/platform/workspaces/workspace-joining";
import {
  isWorkspaceEmailRequired,
  type WorkspaceOnboardingApi,
} from "@/renderer/platform/workspaces/workspaces-api";
import { JoinCancelButton } from "./join-screens";
import { WorkEmailStep } from "./work-email-step";

type Props = Readonly<{
  client: WorkspaceOnboardingApi;
  target: WorkspaceOnboardingTarget;
  name: string;
  imageUrl?: string;
  /** What the button that joins says. */
  action: string;
  /** Gets the confirmed work address, where one was asked for. Settles when the person has joined, or couldn't. */
  onJoin(email?: string): Promise<unknown>;
  onCancel(): unknown;
  emailRequired?: boolean;
  joinDisabled?: boolean;
  /** Stands above the button that joins. */
  reviewDetail?: ReactNode;
}>;

/** Leads into a workspace: first past its question for a work address, where it has one, then by one button. */
export function WorkspaceJoinFlow({
  client,
  target,
  name,
  imageUrl,
  action,
  onJoin,
  onCancel,
  emailRequired = true,
  joinDisabled = false,
  reviewDetail,
}: Props) {
  const queryClient = useQueryClient();
  const [email, setEmail] = useState<string>();
  const { hasLeft, ...cancel } = useJoinCancel(onCancel);
  const join = useSingleMutation({
    run: (confirmed: string | undefined) => onJoin(confirmed),
    onError(error) {
      if (!isWorkspaceEmailRequired(error)) return;
      // What it offered before was of no use, and must not show again.
      queryClient.removeQueries({ queryKey: workspaceQueryKeys.email(target) });
      runTransition(() => setEmail(undefined));
    },
  });

  function joinWith(confirmed: string) {
    if (hasLeft.current) return;
    runTransition(() => setEmail(confirmed));
    join.mutate(confirmed);
  }

  const asksForEmail = emailRequired && email === undefined;
  const mark = <Avatar src={imageUrl} name={name} seed={target.workspaceId} size={72} hasShadow={false} />;
  return (
    <OnboardingPageFrame
      progress={asksForEmail ? 1 / 3 : 2 / 3}
      action={
        <JoinCancelButton disabled={join.isPending || cancel.isPending} onClick={() => cancel.mutate()} />
      }
    >
      <OnboardingStepLayout screen="WorkspaceInvitation" step={asksForEmail ? "workspace_email" : "join"}>
        {asksForEmail ? (
          <WorkEmailStep
            {...{ client, target, name, mark }}
            error={cancel.error}
            isJoining={join.isPending}
            onVerified={joinWith}
          />
        ) : (
          <JoinStep
            {...{ mark, name, action, reviewDetail }}
            isJoining={join.isPending}
            disabled={joinDisabled}
            error={join.isError ? rendererCopy["workspace.join.failed"] : cancel.error}
            onSubmit={() => join.mutate(email)}
          />
        )}
      </OnboardingStepLayout>
    </OnboardingPageFrame>
  );
}

/** Whoever has pressed it doesn't join any more, even if what they asked for before is still answered. */
function useJoinCancel(onCancel: () => unknown) {
  const hasLeft = useRef(false);
  const { mutate, isPending, isError } = useMutation({
    async mutationFn() {
      hasLeft.current = true;
      await onCancel();
    },
    onError() {
      hasLeft.current = false;
    },
  });
  return {
    hasLeft,
    mutate,
    isPending,
    error: isError ? rendererCopy["workspace.join.close_failed"] : undefined,
  };
}

type JoinStepProps = Pick<Props, "name" | "action" | "reviewDetail"> &
  Readonly<{
    /** The workspace's picture. */
    mark: ReactNode;
    isJoining: boolean;
    disabled: boolean;
    error: string | undefined;
    onSubmit(): void;
  }>;

function JoinStep({ mark, name, action, reviewDetail, isJoining, disabled, error, onSubmit }: JoinStepProps) {
  const track = useTrackAction();

  function submit() {
    if (!isJoining && !disabled) track("invitation_accept", onSubmit)();
  }

  return (
    <FormStack gap="lg" onSubmit={submit}>
      <Stack gap="sm" align="center">
        {mark}
        <Heading>{rendererCopy["workspace.join.title"]({ name })}</Heading>
      </Stack>
      {reviewDetail}
      <OnboardingFooter fullWidth error={error}>
        <Button type="submit" size="large" loading={isJoining} disabled={disabled}>
          {action}
        </Button>
      </OnboardingFooter>
    </FormStack>
  );
}
