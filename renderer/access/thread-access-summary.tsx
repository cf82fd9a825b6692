import { AccessSummaryRow } from "./access-summary-row";
import { type ThreadAccess, useThreadAccessController } from "./use-thread-access-controller";

/** The row of a chat's details. It is there only while `useOffersThreadAccess` says so. */
export function ThreadAccessSummary(thread: ThreadAccess) {
  return <AccessSummaryRow {...useThreadAccessController(thread)} />;
}
