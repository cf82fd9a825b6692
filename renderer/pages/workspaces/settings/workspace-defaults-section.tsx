import { useRef } from "react";
import { WorkspaceDefaultsEditor } from "@/renderer/access/workspace-defaults/workspace-defaults-editor";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useRefocusWhenEnabled } from "@/renderer/design/composites/fields/use-refocus-when-enabled";
import { PageHeader } from "@/renderer/design/foundation/typography/page-header";
import { useWorkspaceChange } from "@/renderer/pages/workspaces/use-workspace-change";
import { clientFor } from "@/renderer/platform/api/client-for";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { WorkspaceBaseDefaults } from "@/renderer/platform/workspaces/workspace";
import { createWorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";
import type { WorkspaceSectionProps } from "./workspace-section";

/** What members share with the assistant until they choose otherwise. Every change is saved at once. */
export function WorkspaceDefaultsSection({ session, workspace, onChanged }: WorkspaceSectionProps) {
  const { api } = session;
  const { id, name, isAdmin, baseDefaults } = workspace;
  const choices = useRef<HTMLDivElement>(null);
  useRefocusWhenEnabled(choices);
  const { mutate, isPending, isError } = useWorkspaceChange({
    change: (defaults: WorkspaceBaseDefaults) =>
      clientFor(api, createWorkspacesApi).setBaseDefaults(id, defaults),
    onSuccess: (saved) => onChanged(saved),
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
