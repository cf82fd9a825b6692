import type { DesktopBridge, OperationName } from "@/packages/desktop-contract/contract";

/** Whether this page's bridge has every one of the operations. */
export function offers<Name extends OperationName>(
  bridge: DesktopBridge,
  ...names: readonly Name[]
): bridge is DesktopBridge & Required<Pick<DesktopBridge, Name>> {
  return names.every((name) => bridge[name] !== undefined);
}
