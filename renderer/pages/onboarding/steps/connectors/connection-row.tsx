import type { ReactNode } from "react";
import { DoneMark } from "@/renderer/design/composites/status/done-mark";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { unlessDoubleClick } from "@/renderer/design/foundation/buttons/unless-double-click";
import { FadeSwap } from "@/renderer/design/foundation/content/fade-swap";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./connectors-step.module.css";

type RowProps = Readonly<{
  tile: ReactNode;
  name: string;
  detail: ReactNode;
  /** Takes the detail's place. */
  problem?: string;
  action: ReactNode;
}>;

export function ConnectionRow({ tile, name, detail, problem, action }: RowProps) {
  return (
    <li className={styles.row}>
      {tile}
      <span className={styles.text}>
        <span className={styles.name}>{name}</span>
        {problem ? (
          <span role="alert" className={styles.problem}>
            {problem}
          </span>
        ) : (
          <span className={styles.detail}>{detail}</span>
        )}
      </span>
      {action}
    </li>
  );
}

type ActionProps = Readonly<{
  /** What the button connects or, with a label of its own, does. For those who only hear it. */
  name: string;
  on: boolean;
  label?: string;
  /** What stands there once it is connected. */
  onLabel?: string;
  loading?: boolean;
  disabled?: boolean;
  onConnect(): void;
  /** Ends the connect that runs. */
  cancel?(): void;
  /** The system refuses, and only its settings can change that. */
  openSettings?(): void;
}>;

export function ConnectAction(props: ActionProps) {
  const { name, on, label, onLabel, onConnect, cancel, openSettings, ...button } = props;
  return (
    <FadeSwap id={on ? "connected" : "open"} className={styles.action}>
      {on ? (
        <span className={styles.connected}>
          {onLabel ?? rendererCopy["connectors.status.connected"]}
          <span className={styles.mark}>
            <DoneMark size={12} />
          </span>
        </span>
      ) : (
        // One button, which keeps the focus.
        <Button {...button} variant="secondary" size="small" {...offer()} />
      )}
    </FadeSwap>
  );

  function offer() {
    if (cancel) {
      return { children: rendererCopy["common.action.cancel"], onClick: unlessDoubleClick(cancel) };
    }
    if (openSettings) {
      return { children: rendererCopy["common.action.open_settings"], onClick: () => openSettings() };
    }
    return {
      children: label ?? rendererCopy["connectors.action.connect"],
      "aria-label": label ? name : rendererCopy["connected_accounts.action.connect"]({ provider: name }),
      onClick: () => onConnect(),
    };
  }
}
