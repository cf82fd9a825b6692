import { AccessSummaryRow } from "./access-summary-row";
import { useSharedDevices } from "./use-shared-devices";
import { type ThreadAccess, useThreadAccessController } from "./use-thread-access-controller";

/** The row of a chat's details. It is there only while `useOffersThreadAccess` says so. */
export function ThreadAccessSummary(thread: ThreadAccess) {
  const sharedDevices = useSharedDevices(thread.session);
  return <AccessSummaryRow {...useThreadAccessController(thread)} sharedDevices={sharedDevices} />;
}
