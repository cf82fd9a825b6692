import { useState } from "react";
import { useInView } from "@/renderer/design/foundation/hooks/use-in-view";
import { Icon } from "@/renderer/design/foundation/icons/icon";
import { useOwnerWindow } from "@/renderer/design/foundation/overlays/portal-container";
import styles from "./connecting-animation.module.css";

/** Three arcs that turn while a call connects. Still in a child window. */
export function ConnectingAnimation() {
  const [element, setElement] = useState<Element | null>(null);
  const isInView = useInView(element);
  const isInPage = useOwnerWindow() === window;
  return (
    <Icon
      ref={setElement}
      size={24}
      data-turning={isInView && isInPage ? "" : undefined}
      className={styles.arcs}
    >
      <circle cx="12" cy="12" r="9" pathLength="3" strokeDasharray="0.68 0.32" />
    </Icon>
  );
}
