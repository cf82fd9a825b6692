/*
 * The last step for a new member, in which they connect tools to a chat of the workspace.
 * `WorkspaceToolsOnboarding` looks up the thread and passes its id to `renderConnections`, since
 * connections belong to a thread. `WorkspaceToolsFrame` draws the title and the button around
 * whatever state the lookup is in. That button runs `finish`, which takes the workspace off the
 * pending list and then opens it.
 */
import type { ReactNode } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { Heading } from "@/renderer/design/foundation/typography/heading";
import { Text } from "@/renderer/design/foundation/typography/text";
import {
  OnboardingFooter,
  OnboardingPageFrame,
  OnboardingStepLayout,
} from "@/renderer/pages/onboarding/frame/onboarding-frame";
import { useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useMainAgentThreadId } from "@/renderer/threads/use-main-agent-thread-id";

type Props = Pick<AccountSession, "pendingWorkspaceTools"> &
  Readonly<{
    workspaceId: string;
    threads: AccountSession["chat"]["threads"];
    onOpenWorkspace(): void;
    renderConnections(threadId: string): ReactNode;
  }>;

/** A new member connects their tools to the assistant's chat of the workspace. */
export function WorkspaceToolsOnboarding(props: Props) {
  const { workspaceId, threads, pendingWorkspaceTools, onOpenWorkspace, renderConnections } = props;
  const { workspaces } = useWorkspaceScope();
  // Without a thread there is either a spinner or, once loading is over, a notice whose button
  // calls `retry`.
  const { threadId, loading, retry } = useMainAgentThreadId(threads, workspaceId);

  function finish(): void {
    // Only this workspace is taken off, as others may still be pending: with "a" and "b" pending,
    // finishing "b" leaves "a". The list is set before the workspace opens, so whatever reads it
    // afterwards no longer finds this id. `filter` makes a new array and leaves the snapshot
    // untouched.
    pendingWorkspaceTools.set(pendingWorkspaceTools.getSnapshot().filter((id) => id !== workspaceId));
    onOpenWorkspace();
  }

  return (
    <WorkspaceToolsFrame name={workspaces.find(({ id }) => id === workspaceId)?.name ?? ""} onDone={finish}>
      {threadId && renderConnections(threadId)}
      {loading && <Spinner label={rendererCopy["common.status.checking"]} />}
      {!threadId && !loading && (
        <Notice action={{ label: rendererCopy["common.action.retry"], onClick: retry }}>
          {rendererCopy["workspace.invitation.open_failed"]}
        </Notice>
      )}
    </WorkspaceToolsFrame>
  );
}

type FrameProps = Readonly<{ name: string; onDone(): void; children: ReactNode }>;

/**
 * The button stands outside `children`, so the person can go on to the workspace even while the
 * thread is loading or couldn't be found.
 */
function WorkspaceToolsFrame({ name, onDone, children }: FrameProps) {
  const track = useTrackAction();
  return (
    <OnboardingPageFrame progress={1}>
      <OnboardingStepLayout screen="WorkspaceInvitation" step="tools" wide align="start">
        <Stack gap="lg">
          <Stack gap="sm">
            <Heading>{rendererCopy["workspace.onboarding.tools.title"]}</Heading>
            <Text>{rendererCopy["workspace.onboarding.tools.stay"]({ name })}</Text>
          </Stack>
          {children}
        </Stack>
        <OnboardingFooter fullWidth>
          <Button size="large" onClick={track("open_workspace", () => onDone())}>
            {rendererCopy["workspace.onboarding.tools.done"]}
          </Button>
        </OnboardingFooter>
      </OnboardingStepLayout>
    </OnboardingPageFrame>
  );
}
