import { type ComponentProps, createContext, type ReactNode, use } from "react";
import { useDialogHasBack } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { keyboardScrolling } from "@/renderer/design/composites/dialogs/keyboard-scrolling";
import { NavPage } from "@/renderer/design/composites/dialogs/nav-page";
import { NavPane } from "@/renderer/design/composites/layout/nav-pane";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS, SCROLL_FADE_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./vault-page.module.css";

/** True in the vault's own dialog, where pages stand beside the list of its sections. */
export const VaultLayoutContext = createContext(false);

type Props = Pick<ComponentProps<typeof NavPage>, "onBack" | "dismissible" | "unsaved" | "focusesPage"> &
  Readonly<{ label: string; children: ReactNode }>;

/** A page of the vault, on the stack around it. */
export function VaultPage({ children, ...page }: Props) {
  return (
    <NavPage dark {...page}>
      <VaultPageBody>{children}</VaultPageBody>
    </NavPage>
  );
}

export function VaultPageBody({ children }: Readonly<{ children: ReactNode }>) {
  const isInVault = use(VaultLayoutContext);
  const hasBack = useDialogHasBack();
  if (isInVault) return <NavPane underBar>{children}</NavPane>;
  return (
    <div
      ref={keyboardScrolling}
      className={classNames(SCROLL_FADE_STYLES.vertical, FOCUS_RINGS.inside, styles.surface)}
      data-clears-back={hasBack || undefined}
    >
      <div className={styles.content}>{children}</div>
    </div>
  );
}
