/*
 * Lets the person choose which key sends a message, and shows beside each the key that then starts
 * a new line. The parent owns the choice and is told of a new one through a callback. A key that
 * another command holds can't be chosen, and its row names that command.
 */
import { type Ref, useId } from "react";
import { ChoiceRow } from "@/renderer/design/composites/fields/choice-row";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { formatShortcut } from "@/renderer/design/foundation/shortcuts/format-shortcut";
import type { ShortcutRow } from "@/renderer/pages/window-context/commands/shortcut-groups";
import { rendererCopy as copy } from "@/renderer/platform/localization/renderer-copy";
import {
  DEFAULT_SHORTCUT_SETTINGS,
  SEND_KEYS,
  type SendKey,
} from "@/renderer/platform/settings/shortcut-settings";

type Props = Readonly<{
  /** The key that sends by default. */
  ref: Ref<HTMLInputElement>;
  sendKey: SendKey;
  onChange(key: SendKey): void;
  /** The row that already has this key. */
  holder(key: SendKey): ShortcutRow | undefined;
}>;

export function SendKeyChoice({ ref, sendKey, onChange, holder }: Props) {
  // Shared by the rows so that they form one radio group, and unique so that another group on the
  // page stays apart.
  const name = useId();
  return (
    <OptionGroup title={copy["settings.shortcuts.group.sending"]} isChoice>
      {SEND_KEYS.map((key) => {
        const keys = formatShortcut(key);
        // The current key is never looked up, so the checked row stays enabled. With Enter chosen,
        // Mod+Enter is disabled if a row holds it.
        const held = key === sendKey ? undefined : holder(key);
        return (
          <ChoiceRow
            key={key}
            ref={key === DEFAULT_SHORTCUT_SETTINGS.sendKey ? ref : undefined}
            name={name}
            checked={key === sendKey}
            onChange={() => onChange(key)}
            disabled={held !== undefined}
            label={copy["settings.shortcuts.send_option"]({
              send: keys,
              line: formatShortcut(NEW_LINE_KEYS[key]),
            })}
            detail={held && copy["settings.shortcuts.error.conflict"]({ keys, command: held.label })}
          />
        );
      })}
    </OptionGroup>
  );
}

/**
 * Sending with Enter moves the new line to Shift+Enter, while sending with Mod+Enter leaves plain
 * Enter free for it.
 */
const NEW_LINE_KEYS = { Enter: "Shift+Enter", "Mod+Enter": "Enter" };
