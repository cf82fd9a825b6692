import { AccessDialog } from "./access-dialog";
import { type ThreadAccess, useThreadAccessController } from "./use-thread-access-controller";

type Props = ThreadAccess & Readonly<{ open: boolean; onOpenChange(open: boolean): void }>;

export function ThreadAccessDialog({ open, onOpenChange, ...access }: Props) {
  return <AccessDialog {...useThreadAccessController(access)} open={open} onOpenChange={onOpenChange} />;
}
