/*
 * Shows a workspace's default grant and saves each edit made to it. An edit is a function from one
 * grant to the next, not a finished grant, so the same edit can be applied to whatever the
 * defaults are at that moment. The section uses this three times: to send the change, to show it
 * before it is saved, and to check afterwards that it has lasted.
 */
import { useMutation, useMutationState } from "@tanstack/react-query";
import { useState } from "react";
import { sameGrant } from "@/renderer/access/access-grant";
import { WorkspaceDefaultsEditor } from "@/renderer/access/workspace-defaults/workspace-defaults-editor";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { PageHeader } from "@/renderer/design/foundation/typography/page-header";
import { clientFor } from "@/renderer/platform/api/client-for";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { workspacesQuery } from "@/renderer/platform/workspaces/workspace-queries";
import { createWorkspacesApi, type DefaultsChange } from "@/renderer/platform/workspaces/workspaces-api";
import type { WorkspaceSectionProps } from "./workspace-section";

/**
 * What members share with the assistant until they choose otherwise. Every change shows and is saved at once, each after
 * the one before it.
 */
export function WorkspaceDefaultsSection({ session, workspace, onChanged }: WorkspaceSectionProps) {
  const { queryClient, workspaces } = session;
  const client = clientFor(session.api, createWorkspacesApi);
  const { id, name, isAdmin, baseDefaults } = workspace;
  // Holds the workspace's id, so that neither the queue nor the unsaved changes of one workspace
  // mix with those of another.
  const mutationKey = ["workspaces", "defaults", id];
  const tellUnseen = useUnseenFailure();
  const [hasFailed, setFailed] = useState(false);
  const { mutate } = useMutation({
    mutationKey,
    scope: { id: mutationKey.join() },
    mutationFn: (change: DefaultsChange) => client.changeBaseDefaults(id, change),
    onMutate: () => setFailed(false),
    // The mutation stays pending until this has finished. So the change is still shown as unsaved
    // while onChanged runs, and the next one in the scope waits for it.
    async onSuccess(saved, change) {
      await onChanged(saved);
      const list = queryClient.getQueryData(workspacesQuery(workspaces).queryKey);
      // If applying the change to the listed defaults alters nothing, it has lasted. If, say,
      // location was switched on but the list has it off again, the change is sent once more, and
      // that second answer isn't checked.
      const now = list?.find((each) => each.id === id)?.baseDefaults;
      // Another admin who changed something in the same moment has sent all the rest as it was before.
      if (now && !sameGrant(change(now), now)) await onChanged(await client.changeBaseDefaults(id, change));
    },
    // The notice in the section stays until the next change starts, when onMutate clears it.
    onError(error) {
      setFailed(true);
      tellUnseen({ message: rendererCopy["workspace.settings.defaults_failed"], error });
    },
  });
  // Changes that wait for their turn are pending, too. They are applied in order on top of
  // baseDefaults: with calendar and then location switched on, both show at once. A change that
  // fails drops out of the list, and its switch goes back while the others stay.
  const unsaved = useMutationState({
    filters: { mutationKey, status: "pending" },
    select: ({ state }) => state.variables as DefaultsChange,
  });
  return (
    <>
      <PageHeader intro={rendererCopy["workspace.settings.defaults_intro"]({ name })}>
        {rendererCopy["workspace.settings.default_permissions"]}
      </PageHeader>
      <WorkspaceDefaultsEditor
        value={unsaved.reduce((defaults, change) => change(defaults), baseDefaults)}
        onChange={mutate}
        disabled={!isAdmin}
        description={
          isAdmin
            ? rendererCopy["workspace.settings.defaults_admin"]
            : rendererCopy["workspace.settings.defaults_member"]
        }
      />
      {hasFailed && <Notice>{rendererCopy["workspace.settings.defaults_failed"]}</Notice>}
    </>
  );
}
