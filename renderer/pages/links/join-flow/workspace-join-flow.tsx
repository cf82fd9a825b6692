import { useMutation, useQueryClient } from "@tanstack/react-query";
import { type ReactNode, useEffect, useRef, useState } from "react";
import { MEMORY_MODE_COPY } from "@/renderer/access/access-copy";
import { memoryModeOf } from "@/renderer/access/access-grant";
import { WorkspaceDefaultsEditor } from "@/renderer/access/workspace-defaults/workspace-defaults-editor";
import { type Terms, useReadTerms } from "@/renderer/cards/kit/use-read-terms";
import { FormStack } from "@/renderer/design/composites/fields/form-stack";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { runTransition } from "@/renderer/design/foundation/motion/run-transition";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { Heading } from "@/renderer/design/foundation/typography/heading";
import {
  OnboardingFooter,
  OnboardingPageFrame,
  OnboardingSecondaryButton,
  OnboardingStepLayout,
} from "@/renderer/pages/onboarding/frame/onboarding-frame";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { workspaceQueryKeys } from "@/renderer/platform/query/query-keys";
import { useSingleMutation } from "@/renderer/platform/query/use-single-mutation";
import type { WorkspaceBaseDefaults } from "@/renderer/platform/workspaces/workspace";
import type { WorkspaceOnboardingTarget } from "@/renderer/platform/workspaces/workspace-joining";
import {
  isWorkspaceEmailRequired,
  type WorkspaceOnboardingApi,
} from "@/renderer/platform/workspaces/workspaces-api";
import { DeclineQuestion } from "@/renderer/threads/decline-question";
import { JoinCancelButton } from "./join-screens";
import { WorkEmailStep } from "./work-email-step";

type Props = Readonly<{
  client: WorkspaceOnboardingApi;
  target: WorkspaceOnboardingTarget;
  name: string;
  imageUrl?: string;
  /** Whoever joins agrees to these, and so sees them first. */
  baseDefaults: WorkspaceBaseDefaults;
  /** What the button that joins says. */
  action: string;
  /** Gets the confirmed work address, where one was asked for. Settles when the person has joined, or couldn't. */
  onJoin(email?: string): Promise<unknown>;
  /** Leaves, and an invitation open. */
  onCancel(): unknown;
  /** Says no to an invitation that takes a "no". */
  onDecline?(): Promise<unknown>;
  emailRequired?: boolean;
  joinDisabled?: boolean;
  /** Stands above the button that joins. */
  reviewDetail?: ReactNode;
}>;

/**
 * Leads into a workspace: first past its question for a work address, where it has one, then by one button, under what the
 * workspace shares of its members.
 */
export function WorkspaceJoinFlow({
  client,
  target,
  name,
  imageUrl,
  baseDefaults,
  action,
  onJoin,
  onCancel,
  onDecline,
  emailRequired = true,
  joinDisabled = false,
  reviewDetail,
}: Props) {
  const queryClient = useQueryClient();
  const [email, setEmail] = useState<string>();
  const tellUnseen = useUnseenFailure();
  const cancel = useMutation({ mutationFn: async () => onCancel() });
  const decline = useSingleMutation({
    mutationKey: workspaceQueryKeys.leaving(target.workspaceId),
    run: async () => onDecline?.(),
    onError: (error) =>
      tellUnseen({ message: rendererCopy["workspace.invitation.answer_failed"], detail: name, error }),
  });
  const join = useSingleMutation({
    run: (confirmed: string | undefined) => onJoin(confirmed),
    onError(error) {
      const detail = rendererCopy["workspace.join.title"]({ name });
      tellUnseen({ message: rendererCopy["workspace.join.failed"], detail, error });
      if (!isWorkspaceEmailRequired(error)) return;
      // What it offered before was of no use, and must not show again.
      queryClient.removeQueries({ queryKey: workspaceQueryKeys.email(target) });
      runTransition(() => setEmail(undefined));
    },
  });

  const asksForEmail = emailRequired && email === undefined;
  const isLeaving = cancel.isPending || decline.isPending;
  const leavingError = decline.isError
    ? rendererCopy["workspace.invitation.answer_failed"]
    : cancel.isError
      ? rendererCopy["workspace.join.close_failed"]
      : undefined;
  const error = join.isError ? rendererCopy["workspace.join.failed"] : leavingError;
  const declining = onDecline && (
    <DeclineButton
      loading={decline.isPending}
      disabled={join.isPending || isLeaving}
      onDecline={() => decline.mutate()}
    />
  );
  const mark = <Avatar src={imageUrl} name={name} seed={target.workspaceId} size={72} hasShadow={false} />;
  return (
    <OnboardingPageFrame
      progress={asksForEmail ? 1 / 3 : 2 / 3}
      action={<JoinCancelButton disabled={join.isPending || isLeaving} onClick={() => cancel.mutate()} />}
    >
      <OnboardingStepLayout screen="WorkspaceInvitation" step={asksForEmail ? "workspace_email" : "join"}>
        {asksForEmail ? (
          <WorkEmailStep
            {...{ client, target, name, mark, declining, error }}
            onVerified={(confirmed) => {
              // The next step has nothing to do with what failed before it.
              for (const failed of [join, decline, cancel]) if (failed.isError) failed.reset();
              runTransition(() => setEmail(confirmed));
            }}
          />
        ) : (
          <JoinStep
            {...{ mark, name, action, reviewDetail, baseDefaults, declining, error }}
            isJoining={join.isPending}
            disabled={joinDisabled || decline.isPending}
            onSubmit={() => join.mutate(email)}
          />
        )}
      </OnboardingStepLayout>
    </OnboardingPageFrame>
  );
}

type DeclineProps = Readonly<{ loading: boolean; disabled: boolean; onDecline(): void }>;

function DeclineButton({ onDecline, ...button }: DeclineProps) {
  const track = useTrackAction();
  const [isAsking, setAsking] = useState(false);
  return (
    <>
      <OnboardingSecondaryButton
        {...button}
        label={rendererCopy["invitation.action.decline"]}
        onClick={track("invitation_decline", () => setAsking(true))}
      />
      <DeclineQuestion
        open={isAsking}
        onOpenChange={setAsking}
        onConfirm={track("invitation_decline_confirm", () => onDecline())}
      />
    </>
  );
}

type JoinStepProps = Pick<Props, "name" | "baseDefaults" | "action" | "reviewDetail"> &
  Readonly<{
    /** The workspace's picture. */
    mark: ReactNode;
    declining: ReactNode;
    isJoining: boolean;
    disabled: boolean;
    error: string | undefined;
    onSubmit(): void;
  }>;

function JoinStep(props: JoinStepProps) {
  const { mark, name, baseDefaults, action, reviewDetail, declining, isJoining, disabled, error, onSubmit } =
    props;
  const track = useTrackAction();
  const latest = termsOf(name, action, baseDefaults);
  const terms = useReadTerms(latest);
  const { holds } = terms;
  const words = String(latest);
  /** What `holds` was last asked about. */
  const asked = useRef(words);

  // Of a change that came a moment before the press, only the service knew, and refused.
  useEffect(() => {
    if (!error || asked.current === words) return;
    asked.current = words;
    holds();
  }, [error, words, holds]);

  function submit() {
    if (isJoining || disabled) return;
    asked.current = words;
    if (holds()) track("invitation_accept", onSubmit)();
  }

  return (
    <FormStack gap="lg" onSubmit={submit}>
      <Stack gap="sm" align="center">
        {mark}
        <Heading>{rendererCopy["workspace.join.title"]({ name })}</Heading>
      </Stack>
      <WorkspaceDefaultsEditor
        disabled
        value={baseDefaults}
        onChange={() => {}}
        description={rendererCopy["workspace.settings.defaults_member"]}
      />
      {reviewDetail}
      {terms.notice && (
        <div ref={bringIntoView}>
          <Notice>{terms.notice}</Notice>
        </div>
      )}
      <OnboardingFooter fullWidth error={error} secondary={declining}>
        <Button type="submit" size="large" loading={isJoining} disabled={disabled}>
          {action}
        </Button>
      </OnboardingFooter>
    </FormStack>
  );
}

/** A low window has it under the footer. */
function bringIntoView(notice: HTMLElement | null): void {
  notice?.scrollIntoView({ block: "nearest" });
}

/** The button's words, and what the workspace shares of its members: each as beside its switch, while that is on. */
function termsOf(name: string, action: string, { permissions }: WorkspaceBaseDefaults): Terms {
  return [
    name,
    action,
    permissions.calendar ? rendererCopy["connectors.provider.calendar"] : undefined,
    permissions.gmail ? rendererCopy["connectors.provider.mail"] : undefined,
    permissions.location ? rendererCopy["location.title"] : undefined,
    MEMORY_MODE_COPY[memoryModeOf(permissions)].title,
  ];
}
