import { memo } from "react";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { ArrowDownIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Observable } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";
import styles from "./transcript-list.module.css";

type Props = Readonly<{
  shows: boolean;
  isHistory: boolean;
  insetBottom: Observable<number>;
  /** It is about to hide, so it says whether it has a focus to hand on. */
  onReturn(hasFocus: boolean): void;
}>;

/** The way back to the newest message. */
export const ReturnControl = memo(function ReturnControl({ shows, isHistory, insetBottom, onReturn }: Props) {
  const inset = useStore(insetBottom);
  return (
    <div className={styles.return} style={{ insetBlockEnd: inset }} inert={!shows}>
      <IconButton
        variant="glass"
        label={rendererCopy[isHistory ? "chat.transcript.open_latest" : "chat.transcript.scroll_to_newest"]}
        onMouseDown={(event) => event.preventDefault()}
        onClick={({ currentTarget }) => onReturn(currentTarget.matches(":focus"))}
      >
        <ArrowDownIcon />
      </IconButton>
    </div>
  );
});
