import { useRecordRecentEmoji } from "@/renderer/design/composites/menus/emoji/emoji-usage-context";
import { stripVariationSelectors } from "@/renderer/design/composites/menus/emoji/strip-variation-selectors";
import { MenuOptionPicker } from "@/renderer/design/composites/menus/menu-option-picker";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

export const DEFAULT_REACTIONS: readonly string[] = ["❤️", "👍", "👎", "😂", "😮", "🙏"];

export type Reacting = Readonly<{
  ownReaction?: string;
  /** No reaction removes the viewer's own. */
  onReact(reaction: string | undefined): void;
  /** Opens and closes the picker of all emoji. */
  onPickingChange(picking: boolean): void;
}>;

/** The row of quick reactions in a menu. */
export function ReactionPicker({
  ownReaction,
  onReact,
  onPickingChange,
  emoji = DEFAULT_REACTIONS,
}: Reacting & Readonly<{ emoji?: readonly string[] }>) {
  const record = useRecordRecentEmoji();
  const own = ownReaction && stripVariationSelectors(ownReaction);
  return (
    <MenuOptionPicker
      label={rendererCopy["chat.reaction.title"]}
      // Screen readers name an emoji themselves, in the person's language.
      options={emoji.map((value) => ({ value, label: value }))}
      value={emoji.find((each) => stripVariationSelectors(each) === own)}
      onValueChange={(reaction) => {
        record(reaction);
        onReact(reaction);
      }}
      more={{ label: rendererCopy["chat.reaction.more"], onClick: () => onPickingChange(true) }}
    />
  );
}
