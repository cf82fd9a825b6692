/*
 * Gives the pages about outside accounts their common frame: a title with the service's logo, a
 * way back, a screen name for analytics and a body that looks after the keyboard focus. The pages
 * pass their content as children and keep their own state.
 */
import { type ReactNode, type RefObject, useRef } from "react";
import { BrandLogo } from "@/renderer/brands/brand-logo";
import type { ResourceProvider } from "@/renderer/connectors/connected-resource";
import { DialogBody } from "@/renderer/design/composites/dialogs/dialog-parts";
import { NavPage } from "@/renderer/design/composites/dialogs/nav-page";
import { useFocusSuccessor } from "@/renderer/design/composites/fields/use-focus-successor";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import styles from "./resource-page.module.css";

type Props = Readonly<{
  /** Under which analytics knows it. */
  screen: string;
  provider: ResourceProvider;
  /**
   * May come from an outside document, so it is set in a bdi element, which keeps right-to-left
   * text from disturbing the logo beside it.
   */
  title: string;
  actions?: ReactNode;
  expandable?: boolean;
  initialFocus?: RefObject<HTMLElement | null>;
  /**
   * Bound to the way back of the page.
   */
  onClose(): void;
  children: ReactNode;
}>;

/** A page beside the chat with something of an outside account. */
export function ResourcePage({ screen, provider, title, onClose, children, ...page }: Props) {
  // The actions, expandable and initialFocus reach NavPage through the rest props. The label
  // repeats the title as plain text, since the title itself is markup.
  return (
    <NavPage
      {...page}
      title={
        <span className={styles.title}>
          <BrandLogo brand={provider} size={22} />
          <bdi className={styles.name}>{title}</bdi>
        </span>
      }
      label={title}
      onBack={onClose}
    >
      <AnalyticsScreen name={screen}>
        <DialogBody>
          <KeyboardKeeper>{children}</KeyboardKeeper>
        </DialogBody>
      </AnalyticsScreen>
    </NavPage>
  );
}

/** Buttons that load something make way for it, and would take the focus along. */
function KeyboardKeeper({ children }: Readonly<{ children: ReactNode }>) {
  const content = useRef<HTMLDivElement>(null);
  useFocusSuccessor(content);
  // A tabIndex of -1 lets scripts focus this element without making it a stop for the Tab key.
  return (
    <div ref={content} tabIndex={-1} className={styles.content}>
      {children}
    </div>
  );
}
