/*
 * Feeds the access chip from the chat's controller, taking just the grant and the providers,
 * without saving or connecting.
 */
import { AccessChip } from "./access-chip";
import { type ThreadAccess, useThreadAccessController } from "./use-thread-access-controller";

type Props = ThreadAccess & Readonly<{ onOpen(): void }>;

export function ThreadAccessPill({ onOpen, ...thread }: Props) {
  const { access, providers } = useThreadAccessController(thread);
  return <AccessChip {...{ access, providers, onOpen }} />;
}
