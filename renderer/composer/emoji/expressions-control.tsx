/*
 * Shows the emoji button in the composer and loads the popover behind it on demand. Until the
 * popover is there, a plain button takes its place and a click notes the wish to open; afterwards
 * the popover takes over with the same kind of button as its trigger. The open state lives in the
 * control, so it survives that swap.
 */
import { type ComponentProps, useState } from "react";
import { useComposer, useComposerState } from "@/renderer/composer/composer-context";
import { takesOnlyText } from "@/renderer/composer/dictation/is-dictating";
import styles from "@/renderer/composer/frame/composer-frame.module.css";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { EmojiIcon } from "@/renderer/design/foundation/icons/icons";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { onDemand } from "@/renderer/platform/on-demand";
import type { GifOffer } from "./gif-offer";

const expressions = onDemand(() => import("./expressions-popover"));

/** The button that leads to emoji and, in a conversation that takes them, to GIFs. */
export function ExpressionsControl({ gifs }: Readonly<{ gifs?: GifOffer }>) {
  const { meta } = useComposer();
  // While the composer takes only text, the control stays mounted but inert, and a loaded popover
  // is given no GIFs.
  const isHidden = useComposerState(takesOnlyText);
  const track = useTrackAction();
  const [isOpen, setOpen] = useState(false);
  const loaded = useOpenedOnDemand(expressions, isOpen, () => setOpen(false), { startsAtField: true });
  const open = track("emoji_picker", () => setOpen(true));

  return (
    <span data-composer-control data-composer-emoji inert={isHidden} className={styles.emoji}>
      {loaded ? (
        <loaded.ExpressionsPopover
          open={isOpen}
          onOpenChange={(opens) => (opens ? open() : setOpen(false))}
          field={meta.field}
          gifs={isHidden ? undefined : gifs}
          trigger={<ExpressionsButton />}
        />
      ) : (
        <ExpressionsButton aria-haspopup="dialog" aria-expanded={false} onClick={open} />
      )}
    </span>
  );
}

/**
 * The caller's props come after the ahead props and win over those of the same name, while the
 * label comes last and stays fixed.
 */
function ExpressionsButton(props: ComponentProps<"button">) {
  return (
    <IconButton
      {...expressions.aheadProps}
      {...props}
      label={rendererCopy["chat.composer.expressions.emoji"]}
    >
      <EmojiIcon size={18} />
    </IconButton>
  );
}
