/*
 * Frames one connector's page: a header with logo, name and description, and below it whatever
 * content the caller passes. The content sits in a part of its own that looks after the focus when
 * controls come and go.
 */
import { type ReactNode, useRef } from "react";
import { BrandLogo } from "@/renderer/brands/brand-logo";
import type { BrandId } from "@/renderer/brands/brand-logos";
import { NavPage } from "@/renderer/design/composites/dialogs/nav-page";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useFocusSuccessor } from "@/renderer/design/composites/fields/use-focus-successor";
import { NavPane } from "@/renderer/design/composites/layout/nav-pane";
import { Heading } from "@/renderer/design/foundation/typography/heading";
import { Text } from "@/renderer/design/foundation/typography/text";
import styles from "./connector-page.module.css";

type Props = Readonly<{
  /**
   * Wins over `logo` when both are given.
   */
  brand?: BrandId | "mail";
  /** For what has no `brand`. */
  logo?: ReactNode;
  name: string;
  /**
   * Without it, the header leaves the paragraph out.
   */
  description?: string;
  onBack(): void;
  children?: ReactNode;
}>;

/** The page of one connector, on the stack that the list of connectors stands on. */
export function ConnectorPage({ brand, logo, name, description, onBack, children }: Props) {
  // The name and description are set in bdi, so text in another writing direction doesn't reorder
  // what stands around it.
  return (
    <NavPage label={name} onBack={onBack}>
      <NavPane underBar>
        <header className={styles.header}>
          <div className={styles.title}>
            {brand ? <BrandLogo brand={brand} size={28} /> : logo}
            <Heading>
              <bdi>{name}</bdi>
            </Heading>
          </div>
          {description && (
            <Text>
              <bdi>{description}</bdi>
            </Text>
          )}
        </header>
        <PageContent>{children}</PageContent>
      </NavPane>
    </NavPage>
  );
}

/** "Connect" and "Cancel" take each other's place, and the focus stays here between them. */
function PageContent({ children }: Pick<Props, "children">) {
  // The hook and the Stack share this ref, and the tabIndex of -1 lets the Stack take the focus
  // from code.
  const content = useRef<HTMLDivElement>(null);
  useFocusSuccessor(content);
  return (
    <Stack ref={content} gap="lg" tabIndex={-1} className={styles.content}>
      {children}
    </Stack>
  );
}
