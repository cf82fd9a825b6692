import type { ReactNode } from "react";
import { WEBSITE_HOST } from "@/packages/app-config/service-addresses";
import { useKeysStay } from "@/renderer/design/composites/dialogs/use-keys-stay";
import { VeskWordmark } from "@/renderer/design/foundation/brand/product-marks";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { WINDOW_TOP_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./session-page.module.css";

type Props = Readonly<{
  /** `start` keeps the column at the top and its text at the start, for pages that are read rather than glanced at. */
  align?: "center" | "start";
  brand?: boolean;
  children?: ReactNode;
}>;

/** The frame of every page outside the workspace: one column, in a window that can be moved by its top. */
export function SessionPage({ align = "center", brand = false, children }: Props) {
  return (
    <main data-align={align} className={classNames(styles.page, WINDOW_TOP_STYLE)} {...useKeysStay()}>
      <div className={styles.column}>
        {brand && (
          <a
            href={`https://${WEBSITE_HOST}/`}
            target="_blank"
            rel="noopener noreferrer"
            className={styles.brand}
          >
            <VeskWordmark height={24} />
          </a>
        )}
        {children}
      </div>
    </main>
  );
}
