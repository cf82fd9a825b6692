import type { AppRecord } from "@/renderer/apps/records/app-record";

const at = (minute: number) => new Date(Date.UTC(2026, 0, 1, 12, minute));

/** One that works, in thread "a", and was last changed at `minute`. */
export function sampleApp(
  id: string,
  { minute = 0, ...fields }: Partial<AppRecord> & { minute?: number } = {},
) {
  const app: AppRecord = {
    id,
    threadId: "a",
    title: id,
    description: "",
    status: "ready",
    renderManifest: { frameUrl: `https://apps.test/${id}`, clientBundleVersion: "1" },
    createdAt: at(0),
    updatedAt: at(minute),
    ...fields,
  };
  return app;
}

/** The same as the service writes it. */
export function wireApp({ id, threadId, title, status, createdAt, updatedAt }: AppRecord) {
  return {
    id,
    thread_id: threadId,
    title,
    status,
    created_at: createdAt.toISOString(),
    updated_at: updatedAt.toISOString(),
  };
}
