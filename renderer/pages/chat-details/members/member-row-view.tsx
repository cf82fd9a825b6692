import type { MouseEvent, ReactNode } from "react";
import { RowItem } from "@/renderer/design/composites/fields/row-parts";
import { Menu } from "@/renderer/design/composites/menus/menu";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { MoreIcon, PhoneIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS, textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./members.module.css";

type Props = Readonly<{
  /** Picks the colour behind the initials. */
  seed: string;
  name: string;
  src?: string;
  /** Stands beside the name. */
  status?: string;
  subtitle?: string;
  onClick?(event: MouseEvent<HTMLButtonElement>): void;
  /** The items of the menu at the row's end. */
  menu?: ReactNode;
  isBusy?: boolean;
}>;

const AVATAR_PX = 36;
/** Of somebody who was invited by phone, only the end of the number is known. */
const HAS_INITIALS = /\p{L}/u;

/** Somebody who is in a chat, or is invited to it. */
export function MemberRowView({ seed, name, src, status, subtitle, onClick, menu, isBusy }: Props) {
  const content = (
    <>
      {HAS_INITIALS.test(name) ? (
        <Avatar src={src} name={name} seed={seed} size={AVATAR_PX} />
      ) : (
        <span className={styles.phone}>
          <PhoneIcon size={18} />
        </span>
      )}
      <span className={styles.text}>
        <span className={styles.nameLine}>
          <bdi className={classNames(styles.name, textLineStyles.line)}>{name}</bdi>
          {status && <bdi className={classNames(styles.status, textLineStyles.line)}>{status}</bdi>}
        </span>
        {subtitle && <bdi className={classNames(styles.subtitle, textLineStyles.line)}>{subtitle}</bdi>}
      </span>
    </>
  );
  return (
    <RowItem look="separated">
      {onClick ? (
        <button
          type="button"
          className={classNames(styles.main, styles.pressable, FOCUS_RINGS.inside)}
          aria-haspopup="dialog"
          onClick={onClick}
        >
          {content}
        </button>
      ) : (
        <div className={styles.main}>{content}</div>
      )}
      {menu && (
        <Menu menu={menu} align="end">
          <IconButton
            label={rendererCopy["common.actions_for"]({ name })}
            size="compact"
            tooltipSide="none"
            loading={isBusy}
            className={styles.actions}
          >
            <MoreIcon size={18} />
          </IconButton>
        </Menu>
      )}
    </RowItem>
  );
}
