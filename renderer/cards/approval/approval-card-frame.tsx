import type { ReactNode } from "react";
import { ToolCardFrame } from "@/renderer/cards/kit/tool-card-frame";
import { ToolCardTitle } from "@/renderer/cards/kit/tool-card-text";
import { LoadingMark } from "@/renderer/design/foundation/brand/product-marks";
import styles from "./approval-card-frame.module.css";

type Props = Readonly<{
  /** For assistive technology. */
  label: string;
  title: ReactNode;
  /** Cuts the title after so many. */
  lines?: number;
  /** The assistant is still writing it. */
  isWorking: boolean;
  children: ReactNode;
}>;

/** Something written that goes out on its owner's word. */
export function ApprovalCardFrame({ label, title, lines, isWorking, children }: Props) {
  return (
    <ToolCardFrame as="section" role="group" aria-label={label} className={styles.card}>
      <span className={styles.head}>
        <ToolCardTitle lines={lines}>{title}</ToolCardTitle>
        {isWorking && <LoadingMark height={14} />}
      </span>
      {children}
    </ToolCardFrame>
  );
}
