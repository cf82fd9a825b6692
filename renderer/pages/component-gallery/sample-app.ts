/*
 * Makes a complete app record with fixed times, in which the given fields replace the defaults.
 */
import type { AppRecord } from "@/renderer/apps/records/app-record";

export function sampleApp(fields: Partial<AppRecord> = {}): AppRecord {
  const time = new Date(0);
  return {
    id: "list",
    threadId: "1",
    title: "Packing list",
    description: "",
    status: "ready",
    createdAt: time,
    updatedAt: time,
    ...fields,
  };
}
