/*
 * Joins a chat's controller and its shared devices into the props of the access dialog.
 */
import { AccessDialog } from "./access-dialog";
import { useSharedDevices } from "./use-shared-devices";
import { type ThreadAccess, useThreadAccessController } from "./use-thread-access-controller";

type Props = ThreadAccess & Readonly<{ open: boolean; onOpenChange(open: boolean): void }>;

export function ThreadAccessDialog({ open, onOpenChange, ...access }: Props) {
  // Runs while the dialog is closed, too, since hooks can't depend on `open`.
  const sharedDevices = useSharedDevices(access.session);
  return <AccessDialog {...useThreadAccessController(access)} {...{ sharedDevices, open, onOpenChange }} />;
}
