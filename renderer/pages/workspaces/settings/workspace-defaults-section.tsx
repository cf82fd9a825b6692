import { useRef } from "react";
import { sameGrant } from "@/renderer/access/access-grant";
import { WorkspaceDefaultsEditor } from "@/renderer/access/workspace-defaults/workspace-defaults-editor";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useRefocusWhenEnabled } from "@/renderer/design/composites/fields/use-refocus-when-enabled";
import { PageHeader } from "@/renderer/design/foundation/typography/page-header";
import { useWorkspaceChange } from "@/renderer/pages/workspaces/use-workspace-change";
import { clientFor } from "@/renderer/platform/api/client-for";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { workspacesQuery } from "@/renderer/platform/workspaces/workspace-queries";
import { createWorkspacesApi, type DefaultsChange } from "@/renderer/platform/workspaces/workspaces-api";
import type { WorkspaceSectionProps } from "./workspace-section";

/** What members share with the assistant until they choose otherwise. Every change is saved at once. */
export function WorkspaceDefaultsSection({ session, workspace, onChanged }: WorkspaceSectionProps) {
  const { queryClient, workspaces } = session;
  const client = clientFor(session.api, createWorkspacesApi);
  const { id, name, isAdmin, baseDefaults } = workspace;
  const choices = useRef<HTMLDivElement>(null);
  useRefocusWhenEnabled(choices);
  const { mutate, isPending, isError } = useWorkspaceChange({
    change: (change: DefaultsChange) => client.changeBaseDefaults(id, change),
    async onSuccess(saved, change) {
      await onChanged(saved);
      const list = queryClient.getQueryData(workspacesQuery(workspaces).queryKey);
      const now = list?.find((each) => each.id === id)?.baseDefaults;
      // Another admin who changed something in the same moment has sent all the rest as it was before.
      if (now && !sameGrant(change(now), now)) await onChanged(await client.changeBaseDefaults(id, change));
    },
    failure: rendererCopy["workspace.settings.defaults_failed"],
  });
  return (
    <Stack ref={choices} gap="lg">
      <PageHeader intro={rendererCopy["workspace.settings.defaults_intro"]({ name })}>
        {rendererCopy["workspace.settings.default_permissions"]}
      </PageHeader>
      <WorkspaceDefaultsEditor
        value={baseDefaults}
        onChange={mutate}
        disabled={!isAdmin || isPending}
        description={
          isAdmin
            ? rendererCopy["workspace.settings.defaults_admin"]
            : rendererCopy["workspace.settings.defaults_member"]
        }
      />
      {isError && <Notice>{rendererCopy["workspace.settings.defaults_failed"]}</Notice>}
    </Stack>
  );
}
