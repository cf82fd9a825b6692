/*
 * Decides whether the set-up starts anew or goes on from saved progress. Saved progress holds only
 * the workspace's id, so the list is fetched first and the record looked up in it. Until that
 * succeeds, a spinner or a notice with a retry shows in place of the flow.
 */
import { useQuery } from "@tanstack/react-query";
import { useState } from "react";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { OnboardingStepLayout } from "@/renderer/pages/onboarding/frame/onboarding-frame";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { workspaceQueryKeys } from "@/renderer/platform/query/query-keys";
import type { NewWorkspaceProgress } from "@/renderer/platform/settings/preferences";
import { NewWorkspaceFlow, type NewWorkspaceFlowProps } from "./new-workspace-flow";
import { NewWorkspaceFrame } from "./new-workspace-frame";
import { savedProgressOfAccount } from "./saved-progress";

/** Goes on with the workspace that the person was setting up, if there is one. */
export function NewWorkspaceResume(flow: NewWorkspaceFlowProps) {
  // Read once per mount. The flow saves progress as soon as its workspace exists; reading that
  // here would swap the running flow for SavedWorkspace and lose its state.
  const [saved] = useState(() => savedProgressOfAccount(flow.session, flow.progress));
  return saved ? <SavedWorkspace saved={saved} {...flow} /> : <NewWorkspaceFlow {...flow} />;
}

type Props = NewWorkspaceFlowProps & Readonly<{ saved: NewWorkspaceProgress }>;

function SavedWorkspace({ saved, ...flow }: Props) {
  // Makes the query key new for each mount, so no list cached by an earlier opening is taken for
  // the current one.
  const [openingId] = useState(() => crypto.randomUUID());
  const { data, isFetching, errorUpdateCount, refetch } = useQuery({
    queryKey: workspaceQueryKeys.setupResume(openingId),
    queryFn: ({ signal }) => flow.session.workspaces.list(signal),
    // From then on the flow has the latest record.
    enabled: ({ state }) => state.data === undefined,
    refetchOnReconnect: false,
    gcTime: 0,
  });

  if (data) {
    // If the workspace is no longer listed, resume is undefined: the flow starts at the name with
    // the default setup, and its effect drops the saved progress.
    const workspace = data.find(({ id }) => id === saved.workspaceId);
    return <NewWorkspaceFlow {...flow} resume={workspace && { workspace, saved }} />;
  }
  // The spinner shows only until the first failed load. After that the notice stays and changes
  // its tone and text while a retry runs, so the count of errors decides here and not the current
  // error.
  return (
    <NewWorkspaceFrame>
      <OnboardingStepLayout screen="NewWorkspace" step="resume">
        {errorUpdateCount === 0 ? (
          <Stack align="center">
            <Spinner label={rendererCopy["workspace.loading"]} />
          </Stack>
        ) : (
          <Notice
            tone={isFetching ? "waiting" : "failure"}
            action={{ label: rendererCopy["common.action.retry"], onClick: () => void refetch() }}
          >
            {rendererCopy[isFetching ? "workspace.loading" : "workspace.setup.resume.failed"]}
          </Notice>
        )}
      </OnboardingStepLayout>
    </NewWorkspaceFrame>
  );
}
