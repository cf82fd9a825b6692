import { memo } from "react";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { ArrowDownIcon, ArrowUpIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Observable } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";
import styles from "./transcript-list.module.css";

/** What leads to somewhere else than the newest message. */
export type WayBack = Readonly<{ label: string; isUp: boolean }>;

type Props = Readonly<{
  shows: boolean;
  wayBack?: WayBack;
  isHistory: boolean;
  insetBottom: Observable<number>;
  /** It is about to hide, so it says whether it has a focus to hand on. */
  onReturn(hasFocus: boolean): void;
}>;

/** The way back to the newest message, or to what the person has left before. */
export const ReturnControl = memo(function ReturnControl({
  shows,
  wayBack,
  isHistory,
  insetBottom,
  onReturn,
}: Props) {
  const inset = useStore(insetBottom);
  const toEnd = rendererCopy[isHistory ? "chat.transcript.open_latest" : "chat.transcript.scroll_to_newest"];
  return (
    <div className={styles.return} style={{ insetBlockEnd: inset }} inert={!shows}>
      <IconButton
        variant="glass"
        label={wayBack?.label ?? toEnd}
        onMouseDown={(event) => event.preventDefault()}
        onClick={({ currentTarget }) => onReturn(currentTarget.matches(":focus"))}
      >
        {wayBack?.isUp ? <ArrowUpIcon /> : <ArrowDownIcon />}
      </IconButton>
    </div>
  );
});
