import type { ReactNode } from "react";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { MicrophoneOffIcon } from "@/renderer/design/foundation/icons/icons";
import { TruncatedText } from "@/renderer/design/foundation/typography/truncated-text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./tile-name-foot.module.css";

type Props = Readonly<{
  name: string;
  /** A second line. */
  detail?: string;
  muted: boolean;
  /** A small one, where the tile above shows something else. */
  face?: ReactNode;
  /** Of the tile. */
  width: number;
}>;

/** A short name is still readable under the smallest tile. */
const MINIMUM_WIDTH = 96;

/** Who somebody is, under their tile. */
export function TileNameFoot({ name, detail, muted, face, width }: Props) {
  const gap = face ? 8 : 4;
  return (
    <div data-regroup="pin" className={styles.foot} style={{ inlineSize: Math.max(width, MINIMUM_WIDTH) }}>
      <div className={styles.line} style={{ gap }}>
        {face}
        <Reveal open={muted} inline gap={gap}>
          <span role="img" aria-label={rendererCopy["group_call.tile.muted"]} className={styles.muted}>
            <MicrophoneOffIcon size={13} />
          </span>
        </Reveal>
        <TruncatedText dir="auto" className={styles.name}>
          {name}
        </TruncatedText>
      </div>
      {detail && <TruncatedText className={styles.detail}>{detail}</TruncatedText>}
    </div>
  );
}
