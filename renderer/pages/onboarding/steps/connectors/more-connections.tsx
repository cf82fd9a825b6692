import { type ReactNode, useId, useLayoutEffect, useRef, useState } from "react";
import { hasBrandLogo } from "@/renderer/brands/brand-logos";
import { connectorBrandKey } from "@/renderer/connectors/connector-account";
import { type ConnectorProvider, MAIL_PROVIDERS } from "@/renderer/connectors/connector-providers";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { ChevronDownIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS, WASH_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import type { SourceName } from "@/renderer/device/device-sources";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { BrandFan } from "./brand-fan";
import styles from "./connectors-step.module.css";

type Props = Readonly<{
  sources: readonly SourceName[];
  providers: readonly ConnectorProvider[];
  sourceRow(source: SourceName): ReactNode;
  accountRow(provider: ConnectorProvider): ReactNode;
}>;

/** Everything else that can be connected, behind one button. */
export function MoreConnections({ sources, providers, sourceRow, accountRow }: Props) {
  const track = useTrackAction();
  const id = useId();
  const list = useRef<HTMLUListElement>(null);
  const [isOpen, setOpen] = useState(false);
  useLayoutEffect(() => {
    // The pressed button has gone.
    if (isOpen) list.current?.querySelector("button")?.focus({ preventScroll: true });
  }, [isOpen]);

  const count = sources.length + providers.length;
  if (count === 0) return null;
  const brands = providers
    .filter((provider) => !MAIL_PROVIDERS.includes(provider))
    .map((provider): string => connectorBrandKey(provider))
    .filter(hasBrandLogo);
  return (
    <>
      {!isOpen && (
        <button
          type="button"
          aria-expanded={false}
          aria-controls={id}
          className={classNames(styles.more, WASH_STYLES.wash, FOCUS_RINGS.inside)}
          onClick={track("connections_expand", () => setOpen(true))}
        >
          <BrandFan brands={brands.slice(0, 3)} />
          {rendererCopy["onboarding.connections.more"]({ count })}
          <ChevronDownIcon size={16} />
        </button>
      )}
      <ul ref={list} id={id} hidden={!isOpen} className={styles.rows}>
        {sources.map(sourceRow)}
        {providers.map(accountRow)}
      </ul>
    </>
  );
}
