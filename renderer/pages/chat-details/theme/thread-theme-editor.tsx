/*
 * Lets the viewer pick a bubble finish and a color, with a preview that follows at once. Each pick
 * goes to choose from useAppearanceEdit, which lays it over the appearance in the settings and
 * saves it. The result comes back as shown and feeds the preview, the avatar and both groups of
 * choices. When the last save is refused, a line with a retry button opens below them. Once the
 * right to edit is gone, the choices and the button are disabled but stay in view.
 */
import { useId, useRef } from "react";
import { THEME_FINISHES, type Thread, type ThreadAppearance } from "@/renderer/chat/model/thread";
import type { ThreadSettings } from "@/renderer/chat/model/thread-settings";
import { DialogBody, DialogHeader } from "@/renderer/design/composites/dialogs/dialog-parts";
import { firstFocusableIn, focusElement } from "@/renderer/design/composites/dialogs/focus";
import { ChoiceRow } from "@/renderer/design/composites/fields/choice-row";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { AssistantMark } from "@/renderer/mark/assistant-mark";
import { markPaletteForThread } from "@/renderer/mark/mark-palette";
import { FailureLine } from "@/renderer/pages/chat-details/failure-line";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { THEME_SURFACE_STYLES, themeAppearanceStyle } from "@/renderer/transcript/bubbles/theme-appearance";
import { ThemeHuePicker } from "@/renderer/transcript/bubbles/theme-hue-picker";
import { ThemePreview } from "@/renderer/transcript/bubbles/theme-preview";
import styles from "./theme.module.css";
import { type SaveAppearance, useAppearanceEdit } from "./use-appearance-edit";

type Props = Readonly<{ thread: Thread; settings: ThreadSettings; save: SaveAppearance }>;

/** Every choice is saved at once. */
export function ThreadThemeEditor({ thread, settings, save }: Props) {
  // Unsaved choices lie over the settings field by field: with pink and flat in the settings and
  // an unsaved teal, shown is teal and flat.
  const { shown, choose, hasFailed, isLocked } = useAppearanceEdit(settings, save);
  const { hue, finish } = shown;
  // All finish rows share this name, so they form one group, and it is unique, so they don't mix
  // with those of another editor on the page.
  const name = useId();
  const track = useTrackAction();
  // Wraps both groups, so that retry can find a place for the focus among them.
  const choices = useRef<HTMLDivElement>(null);

  function retry() {
    // The button goes at once.
    focusElement(firstFocusableIn(choices.current));
    // An empty change adds nothing to the choices that were kept, but still starts a save of them:
    // a refused teal goes out again as it was. Starting the save also clears the failure, so the
    // focus has to have moved before this call.
    choose({});
  }

  return (
    <>
      <DialogHeader title={rendererCopy["settings.appearance.title"]} />
      <DialogBody>
        <ThemePreview
          appearance={shown}
          avatar={
            <AssistantMark size={32} palette={markPaletteForThread({ ...thread, appearance: shown })} />
          }
        />
        <div ref={choices} className={styles.choices}>
          <OptionGroup isChoice title={rendererCopy["chat.theme.bubble_style"]}>
            {THEME_FINISHES.map((each) => (
              <ChoiceRow
                key={each}
                name={name}
                checked={each === finish}
                disabled={isLocked}
                leading={<BubbleDots appearance={{ hue, finish: each }} />}
                label={rendererCopy[`chat.theme.${each}`]}
                onChange={track("bubble_style", () => choose({ finish: each }))}
              />
            ))}
          </OptionGroup>
          <OptionGroup isChoice title={rendererCopy["chat.theme.color"]}>
            <ThemeHuePicker
              value={hue}
              finish={finish}
              disabled={isLocked}
              onValueChange={track("theme_color", (next) => choose({ hue: next }))}
            />
          </OptionGroup>
        </div>
        <FailureLine open={hasFailed} gap={16}>
          <div className={styles.failure}>
            <ValidationMessage>{rendererCopy["thread_settings.save_error"]}</ValidationMessage>
            <Button variant="secondary" size="small" disabled={isLocked} onClick={track("retry", retry)}>
              {rendererCopy["common.action.retry"]}
            </Button>
          </div>
        </FailureLine>
      </DialogBody>
    </>
  );
}

/**
 * A small sample of the viewer's own bubbles. Each finish row passes its own finish with the hue
 * that is chosen now, so picking a color repaints the samples of all rows.
 */
function BubbleDots({ appearance }: Readonly<{ appearance: ThreadAppearance }>) {
  return (
    <span className={styles.dots} style={themeAppearanceStyle(appearance)}>
      {["one", "two", "three"].map((dot) => (
        <span key={dot} className={THEME_SURFACE_STYLES.own} />
      ))}
    </span>
  );
}
