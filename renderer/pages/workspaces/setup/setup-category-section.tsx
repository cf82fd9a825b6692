/*
 * Shows one setup category for an existing workspace and connects its switches to account sharing.
 * The catalogue, the workspace's main thread and the sharing hook come together here: the thread's
 * id goes into the hook, and the hook's `switchFor` goes into the list. The two loads fail
 * independently, each with its own notice and retry, and the list is drawn in either case.
 */
import { Notice } from "@/renderer/design/composites/fields/notice";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { PageHeader } from "@/renderer/design/foundation/typography/page-header";
import type { WorkspaceSectionProps } from "@/renderer/pages/workspaces/settings/workspace-section";
import { useWorkspaceAccountSharing } from "@/renderer/pages/workspaces/sharing/use-workspace-account-sharing";
import type { HostSharing } from "@/renderer/platform/host/host";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useMainAgentThreadId } from "@/renderer/threads/use-main-agent-thread-id";
import type { SetupCategory } from "./setup-catalogue";
import { SetupCategoryList } from "./setup-category-list";
import { useSetupCatalogue } from "./use-setup-catalogue";

type Props = WorkspaceSectionProps &
  Readonly<{
    category: SetupCategory;
    reservePresenter?: HostSharing["reservePresenter"];
    onOpenConnectors(): void;
  }>;

/** What the workspace has of one category. Its switches share members' accounts, and act at once. */
export function SetupCategorySection({ category, ...sharing }: Props) {
  const { session, workspace } = sharing;
  // `catalog` can be drawn even when `failed` is true, since it then holds the built-in
  // connectors.
  const { catalog, failed, retry } = useSetupCatalogue(session);
  // Three outcomes: still loading shows the spinner, an id shows neither spinner nor notice, and
  // no id after loading shows the notice with a retry.
  const main = useMainAgentThreadId(session.chat.threads, workspace.id);
  // The hook runs from the first render, so it has to cope with a thread id that isn't there yet.
  const { list, switchFor, confirmation } = useWorkspaceAccountSharing({
    ...sharing,
    threadId: main.threadId,
  });
  // The tab index of -1 lets code move the focus to the stack through `list`, without making it a
  // stop for the Tab key. People who aren't admins still see the switches, but disabled.
  return (
    <Stack ref={list} tabIndex={-1} gap="lg">
      <PageHeader intro={category.detail}>{category.title}</PageHeader>
      {main.loading && <Spinner label={rendererCopy["common.status.checking"]} />}
      {!main.loading && !main.threadId && (
        <Notice action={{ label: rendererCopy["common.action.retry"], onClick: main.retry }}>
          {rendererCopy["workspace.main.load_failed"]}
        </Notice>
      )}
      {failed && (
        <Notice action={{ label: rendererCopy["common.action.retry"], onClick: retry }}>
          {rendererCopy["workspace.setup.catalog.failed"]}
        </Notice>
      )}
      <SetupCategoryList
        category={category.key}
        catalog={catalog}
        connection={switchFor}
        disabled={!workspace.isAdmin}
      />
      {confirmation}
    </Stack>
  );
}
