import type { MouseEvent, ReactNode } from "react";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { AlertIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./notice.module.css";
import { Spinner } from "./spinner";

type Props = Readonly<{
  tone?: "failure" | "waiting";
  variant?: "card" | "line";
  action?: Readonly<{ label: string; onClick(event: MouseEvent): void }>;
  className?: string;
  children: ReactNode;
}>;

/** Reports a failure or a wait, in the place where it happens. */
export function Notice({ tone = "failure", variant = "card", action, className, children }: Props) {
  const isWaiting = tone === "waiting";
  return (
    <div className={classNames(styles.notice, className)} data-tone={tone} data-variant={variant}>
      {isWaiting ? <Spinner size={14} /> : <AlertIcon size={14} />}
      {/* Screen readers announce an alert that appears, but not an element that turns into one. */}
      <div key={tone} className={styles.message} role={isWaiting ? "status" : "alert"}>
        {children}
      </div>
      {action && (
        <Button variant="tertiary" size="small" onClick={action.onClick}>
          {action.label}
        </Button>
      )}
    </div>
  );
}
