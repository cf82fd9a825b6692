/*
 * Offers a restart while the update store holds a version that hasn't been dismissed. The hook
 * turns that version into the content of a notice bar, and the frame draws the bar above its
 * children. What was dismissed is a single version string, held by the provider if there is one
 * and otherwise by the component that calls the hook.
 */
import { createContext, type ReactNode, useContext, useState } from "react";
import { RefreshIcon } from "@/renderer/design/foundation/icons/icons";
import { NoticeBar, type NoticeBarContent } from "@/renderer/design/foundation/notices/notice-bar";
import type { AppUpdate } from "@/renderer/platform/host/updates";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useOptionalStore } from "@/renderer/platform/state/use-store";
import styles from "./update-banner.module.css";

export type UpdateBanner = Readonly<{ version: string; content: NoticeBarContent }>;

type Dismissal = readonly [version: string | undefined, dismiss: (version: string) => void];

const DismissalContext = createContext<Dismissal | undefined>(undefined);

/** A banner that was dismissed on one page stays away on the next. */
export function UpdateBannerProvider({ children }: Readonly<{ children: ReactNode }>) {
  return <DismissalContext value={useState<string>()}>{children}</DismissalContext>;
}

/** The offer to restart into a downloaded update, until that version is dismissed. */
export function useUpdateBanner(update: AppUpdate | undefined): UpdateBanner | null {
  const version = useOptionalStore(update);
  // Called under a provider as well, because hooks have to run in the same order on every render;
  // its value then goes unused.
  const ownDismissal = useState<string>();
  const [dismissed, dismiss] = useContext(DismissalContext) ?? ownDismissal;
  // Compares versions instead of keeping a flag: after "1.2" is dismissed, "1.3" brings the banner
  // back.
  if (!update || !version || version === dismissed) return null;
  return {
    version,
    content: {
      tone: "accent",
      message: rendererCopy["app.banner.update"],
      action: {
        icon: <RefreshIcon size={14} />,
        label: rendererCopy["app.banner.restart"],
        onClick: update.install,
      },
      dismiss: { label: rendererCopy["common.action.dismiss"], onClick: () => dismiss(version) },
    },
  };
}

/** Fills the window with a page, under the banner while there is one. */
export function UpdateBannerFrame({
  update,
  children,
}: Readonly<{ update: AppUpdate | undefined; children: ReactNode }>) {
  const banner = useUpdateBanner(update);
  return (
    <div className={styles.frame}>
      <NoticeBar open={banner !== null} content={banner?.content} className={styles.strip} />
      <div className={styles.body}>{children}</div>
    </div>
  );
}
