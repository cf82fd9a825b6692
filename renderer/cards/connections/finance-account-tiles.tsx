/*
 * Draws the logos of up to three accounts as a small fan, leaving out accounts that have none. The
 * plaid logo stands in for the whole fan when no logo is left, and for a single tile when its
 * picture fails to load.
 */
import type { CSSProperties } from "react";
import { BrandLogo } from "@/renderer/brands/brand-logo";
import type { ConnectorAccount } from "@/renderer/connectors/connector-account";
import { useFailedPicture } from "@/renderer/design/foundation/hooks/use-failed-picture";
import styles from "./finance-account-tiles.module.css";

type Props = Readonly<{ accounts: readonly Pick<ConnectorAccount, "handle" | "logo">[] }>;

const MOST_TILES = 3;

/** The banks' logos as a small fan. Decoration. */
export function FinanceAccountTiles({ accounts }: Props) {
  const shown = accounts.filter(({ logo }) => logo).slice(0, MOST_TILES);
  if (shown.length === 0) return <BrandLogo brand="plaid" size={20} />;
  return (
    <span aria-hidden className={styles.fan}>
      {shown.map(({ handle, logo }, index) => {
        // Offsets centre on zero: three tiles get -1, 0 and 1, two get -0.5 and 0.5, and a single
        // tile gets 0.
        const offset = index - (shown.length - 1) / 2;
        // The middle tile weighs most: three tiles get 4, 6 and 4. Two tiles tie at 3.
        const weight = Math.round((shown.length - Math.abs(offset)) * 2);
        return (
          <span
            key={handle}
            className={styles.tile}
            style={{ "--offset": offset, zIndex: weight } as CSSProperties}
          >
            <AccountLogo logo={logo} />
          </span>
        );
      })}
    </span>
  );
}

function AccountLogo({ logo }: Pick<ConnectorAccount, "logo">) {
  const [hasFailed, fail] = useFailedPicture(logo);
  if (!logo || hasFailed) return <BrandLogo brand="plaid" size={12} />;
  return <img src={logo} alt="" draggable={false} className={styles.logo} onError={fail} />;
}
