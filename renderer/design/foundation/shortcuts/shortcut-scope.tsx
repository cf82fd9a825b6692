import { createContext, type ReactNode, use, useLayoutEffect, useMemo } from "react";
import { openScope, type Scope } from "./scope-stack";

/** False turns off every shortcut below. */
export const ShortcutsEnabledContext = createContext(true);

export const ShortcutScopeContext = createContext<Scope | undefined>(undefined);

type Props = Readonly<{ open: boolean; isDialog?: boolean; children?: ReactNode }>;

/** While open, only the shortcuts registered inside it fire. Of several, the one opened last wins. */
export function ShortcutScope({ open, isDialog, children }: Props) {
  const around = use(ShortcutScopeContext);
  const isExclusive = use(ShortcutsEnabledContext) && open;
  const scope = useMemo(() => ({ around, isDialog }), [around, isDialog]);
  useLayoutEffect(() => (isExclusive ? openScope(scope) : undefined), [isExclusive, scope]);
  return <ShortcutScopeContext value={scope}>{children}</ShortcutScopeContext>;
}
