import type { MouseEvent, ReactNode } from "react";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { AlertIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./notice.module.css";
import { Spinner } from "./spinner";

type NoticeAction = Readonly<{ label: string; onClick(event: MouseEvent): void }>;

type Props = Readonly<{
  /** "plain" offers something, and nothing is wrong. */
  tone?: "failure" | "waiting" | "plain";
  variant?: "card" | "line";
  action?: NoticeAction;
  /** The way out beside it. */
  secondaryAction?: NoticeAction;
  className?: string;
  children: ReactNode;
}>;

/** Reports a failure or a wait, in the place where it happens. */
export function Notice({
  tone = "failure",
  variant = "card",
  action,
  secondaryAction,
  className,
  children,
}: Props) {
  return (
    <div className={classNames(styles.notice, className)} data-tone={tone} data-variant={variant}>
      {tone === "waiting" && <Spinner size={14} />}
      {tone === "failure" && <AlertIcon size={14} />}
      {/* Screen readers announce an alert that appears, but not an element that turns into one. */}
      <div key={tone} className={styles.message} role={tone === "failure" ? "alert" : "status"}>
        {children}
      </div>
      {[secondaryAction, action].map(
        (offered) =>
          offered && (
            <Button key={offered.label} variant="tertiary" size="small" onClick={offered.onClick}>
              {offered.label}
            </Button>
          ),
      )}
    </div>
  );
}
