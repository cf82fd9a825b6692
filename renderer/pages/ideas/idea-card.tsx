/*
 * Draws one idea as a clickable card with a picture beside its words. The caller decides what a
 * click does.
 */
import { ToolCardFrame } from "@/renderer/cards/kit/tool-card-frame";
import { ToolCardText, ToolCardTitle } from "@/renderer/cards/kit/tool-card-text";
import type { Idea } from "@/renderer/chat/model/ideas";
import { OrbPicture } from "@/renderer/design/foundation/brand/orb-picture";
import { SIZES } from "@/renderer/design/foundation/tokens/tokens";
import { IdeaArt } from "@/renderer/ideas/idea-art";
import styles from "./idea-card.module.css";

type Props = Readonly<{
  /**
   * Only the fields that are drawn are asked for, so other objects with these fields fit as well.
   * When an orb is given it replaces the art; without one, IdeaArt draws the picture. An empty
   * description leaves its line out.
   */
  idea: Pick<Idea, "label" | "description" | "art"> &
    Readonly<{ orb?: Readonly<{ src: string; tint: string }> }>;
  onClick(): void;
}>;

export function IdeaCard({ idea: { label, description, art, orb }, onClick }: Props) {
  return (
    <ToolCardFrame className={styles.card} onClick={onClick}>
      {orb ? (
        <OrbPicture {...orb} size={SIZES.list} hasShadow={false} />
      ) : (
        <IdeaArt art={art} size={SIZES.list} />
      )}
      <span className={styles.words}>
        <ToolCardTitle lines={2}>{label}</ToolCardTitle>
        {description && <ToolCardText lines={3}>{description}</ToolCardText>}
      </span>
    </ToolCardFrame>
  );
}
