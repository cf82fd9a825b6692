/*
 * Builds sample workspaces and a wrapper that renders the real scope provider over mocked
 * services. Each sampleScope call has its own query client, so tests share no cached answers. The
 * mocks and the view come back with the wrapper, so a test can hold or fail an answer before it
 * renders, or change the workspaces later through setWorkspaces.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import type { ReactNode } from "react";
import { onTestFinished, vi } from "vitest";
import { WorkspaceScopeProvider } from "@/renderer/pages/window-context/scope/workspace-scope";
import type { PeopleApi } from "@/renderer/platform/people/people-api";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { type Workspace, workspaceSchema } from "@/renderer/platform/workspaces/workspace";
import type { WorkspaceListApi } from "@/renderer/platform/workspaces/workspace-list-api";
import { refreshWorkspaces } from "@/renderer/platform/workspaces/workspace-queries";

/** An active workspace without members that is named after its id. */
export function sampleWorkspace(id: string, members: Partial<Workspace> = {}): Workspace {
  const wire = {
    id,
    name: id,
    role: "member",
    status: "active",
    members: [],
    base_defaults: { permissions: {} },
  };
  // The overrides come after the parse: they win over the defaults, but the schema doesn't check
  // them.
  return { ...workspaceSchema.parse(wire), ...members };
}

type Start = Readonly<{ workspaces: readonly Workspace[]; enabled?: boolean; stored?: string }>;

/** The real provider over a service whose answers a test can change. */
export function sampleScope({ workspaces, enabled = true, stored = "all" }: Start) {
  const client = createQueryClient();
  // Registers with the running test, so sampleScope has to be called inside one.
  onTestFinished(() => client.clear());
  const session = {
    account: { auth: { uid: "uid" } },
    // By default the read of the chats takes long.
    chat: { threads: { refreshQuietly: vi.fn(() => new Promise<void>(() => {})) } },
    people: {
      emailViews: vi.fn<PeopleApi["emailViews"]>(async () => ({ enabled, emails: [], accounts: {} })),
    },
    workspaces: {
      list: vi.fn<WorkspaceListApi["list"]>(async () => workspaces),
      chats: vi.fn<WorkspaceListApi["chats"]>(async () => []),
      moveThread: vi.fn<WorkspaceListApi["moveThread"]>(async () => {}),
    },
  };
  // The view holds the stored scope, which need not be among the workspaces.
  const props = { session, view: createObservableValue(stored), notify: vi.fn(), clear: vi.fn() };
  return {
    ...props,
    wrapper: ({ children }: Readonly<{ children: ReactNode }>) => (
      <QueryClientProvider client={client}>
        <WorkspaceScopeProvider {...props}>{children}</WorkspaceScopeProvider>
      </QueryClientProvider>
    ),
    setWorkspaces(next: readonly Workspace[]) {
      // Sets the standing answer. One queued with a Once mock is still used first, which lets a
      // test make this refresh fail.
      session.workspaces.list.mockResolvedValue(next);
      return refreshWorkspaces(client);
    },
  };
}
