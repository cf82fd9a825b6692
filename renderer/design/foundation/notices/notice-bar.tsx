import { type ReactNode, useState } from "react";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { CloseIcon } from "@/renderer/design/foundation/icons/icons";
import { useCollapse } from "@/renderer/design/foundation/motion/use-collapse";
import { useOnDemand } from "@/renderer/design/foundation/on-demand/use-on-demand";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { onDemand } from "@/renderer/platform/on-demand";
import styles from "./notice-bar.module.css";
import { useFocusHandBack } from "./use-focus-hand-back";

// A closed bar stands on every first screen, which has no other use for a tooltip's positioning.
const iconButton = onDemand(() => import("@/renderer/design/foundation/buttons/icon-button"));

export type NoticeBarContent = Readonly<{
  /** What the bar is about. With another one it has other buttons, which a double press doesn't reach. */
  id?: string;
  icon?: ReactNode;
  tone?: "accent";
  message: ReactNode;
  detail?: ReactNode;
  action?: Readonly<{ icon?: ReactNode; label: string; loading?: boolean; onClick(): void }>;
  dismiss?: Readonly<{ label: string; onClick(): void }>;
}>;

type Props = Readonly<{
  open: boolean;
  /** The last one stays while the bar closes. */
  content: NoticeBarContent | null | undefined;
  /** Keeps clear of the window's own buttons. */
  atWindowTop?: boolean;
  className?: string;
}>;

/** A strip across a screen for a state that lasts, such as being offline. */
export function NoticeBar({ open, content, atWindowTop = false, className }: Props) {
  const shown = useLastDefined(content);
  const { held, ...collapseProps } = useCollapse(open);
  const { notice } = useFocusHandBack(open, shown?.id);

  return (
    // The region stays while the bar is closed: screen readers announce only changes in one that they know.
    <div
      role="status"
      {...collapseProps}
      data-open={open ? "" : undefined}
      className={classNames(styles.track, className)}
    >
      <div {...notice} inert={!open} className={styles.clip}>
        {held && shown && <Bar key={shown.id} {...shown} atWindowTop={atWindowTop} />}
      </div>
    </div>
  );
}

function Bar({
  icon,
  tone,
  message,
  detail,
  action,
  dismiss,
  atWindowTop,
}: NoticeBarContent & { atWindowTop: boolean }) {
  return (
    <div data-tone={tone} data-window-top={atWindowTop ? "" : undefined} className={styles.bar}>
      {icon && <span className={styles.icon}>{icon}</span>}
      <p className={styles.texts}>
        <span className={styles.message}>{message}</span>{" "}
        {detail && <span className={styles.detail}>{detail}</span>}
      </p>
      {action && (
        <Button
          variant="secondary"
          size="small"
          leading={action.icon}
          loading={action.loading}
          onClick={() => action.onClick()}
        >
          {action.label}
        </Button>
      )}
      {dismiss && <DismissButton {...dismiss} />}
    </div>
  );
}

function DismissButton({ label, onClick }: NonNullable<NoticeBarContent["dismiss"]>) {
  const [isPlain, setPlain] = useState(false);
  const loaded = useOnDemand(iconButton, true, () => setPlain(true));
  if (loaded) {
    return (
      <loaded.IconButton size="compact" label={label} tooltipSide="bottom" onClick={() => onClick()}>
        <CloseIcon size={14} />
      </loaded.IconButton>
    );
  }
  return (
    isPlain && (
      <Button variant="tertiary" size="small" onClick={() => onClick()}>
        {label}
      </Button>
    )
  );
}
