import type { Account } from "@/stand-ins/service/accounts";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import { iso, type ThreadRecord } from "@/stand-ins/service/chat/records";
import { refuse } from "@/stand-ins/service/routes";
import type { PageName } from "./app-pages";

/** A small app that the assistant has built in a thread. */
export type AppRecord = {
  readonly id: string;
  thread_id: string;
  title: string;
  description: string;
  status: "draft" | "building" | "source_ready" | "source_unavailable" | "failed" | "ready";
  /** The assistant's change that runs or ran last. */
  operation: { status: "running" | "succeeded" | "failed" | "cancelled"; error_message?: string } | null;
  /** Of its built files. Without one there is nothing to show yet. */
  version: number | null;
  page: PageName;
  created_at: number;
  updated_at: number;
};

export type AppRecords = ReturnType<typeof createAppRecords>;

/** The apps of all threads. `host` is where their pages lie. */
export function createAppRecords(state: ChatState, host: string) {
  const records = new Map<string, AppRecord>();
  let lastCreatedAt = 0;
  const threadOf = ({ thread_id }: AppRecord) => state.threads.get(thread_id);

  function announce(app: AppRecord): void {
    const thread = threadOf(app);
    if (thread) state.tellMembers(thread, () => ({ type: "app_updated", app: view(app) }));
  }

  function view(app: AppRecord) {
    const { id, thread_id, title, description, status, operation, version } = app;
    const client_bundle_version = String(version);
    const pictures = `app-pictures/${id}/${version}`;
    return {
      id,
      thread_id,
      title,
      description,
      status,
      operation,
      render_manifest: version && { frame_url: `${host}frames/${id}`, client_bundle_version },
      screenshots: version && {
        client_bundle_version,
        square_url: `${pictures}/square`,
        full_url: `${pictures}/full`,
      },
      created_at: iso(app.created_at),
      updated_at: iso(app.updated_at),
    };
  }

  return {
    view,
    announce,
    find: (id: string | undefined) => records.get(id ?? ""),

    /** An app of a thread that somebody isn't in doesn't exist for them. */
    appOf(account: Account, id: string | undefined): AppRecord {
      const app = records.get(id ?? "");
      return app && threadOf(app)?.members.has(account.id) ? app : refuse(404, "app_not_found");
    },

    inThread: ({ app_ids }: ThreadRecord) => app_ids.flatMap((id) => records.get(id) ?? []),

    /** Nobody hears of them before the thread is announced. */
    add(thread: ThreadRecord, fields: Pick<AppRecord, "title" | "page"> & Partial<AppRecord>): AppRecord {
      const now = state.clock.now();
      // No two share a time, since that is how a client orders them.
      lastCreatedAt = Math.max(now, lastCreatedAt + 1);
      const app: AppRecord = {
        id: state.newId(),
        thread_id: thread.id,
        description: "",
        status: "ready",
        operation: null,
        version: 1,
        created_at: lastCreatedAt,
        updated_at: now,
        ...fields,
      };
      records.set(app.id, app);
      thread.app_ids.push(app.id);
      return app;
    },

    change(app: AppRecord, change: Partial<AppRecord>): void {
      Object.assign(app, change, { updated_at: state.clock.now() });
      announce(app);
    },

    remove(app: AppRecord): void {
      records.delete(app.id);
      takeOut(app);
    },

    move(app: AppRecord, target: ThreadRecord): void {
      app.updated_at = state.clock.now();
      takeOut(app);
      app.thread_id = target.id;
      target.app_ids.push(app.id);
      state.announce(target);
      announce(app);
    },
  };

  function takeOut(app: AppRecord): void {
    const thread = threadOf(app);
    if (!thread) return;
    thread.app_ids = thread.app_ids.filter((id) => id !== app.id);
    state.announce(thread);
  }
}
