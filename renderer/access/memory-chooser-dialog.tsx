/*
 * Offers the memory modes as one group of choices, either on their own or inside a dialog. The
 * dialog hands its `level` and `onSelect` to the choices as `value` and `onChange`, and passes
 * `modes` and `disabled` through unchanged. Nothing is stored here: which row is checked follows
 * from the caller's value, so a new choice has to come back through it.
 */
import { type ReactNode, useId, useRef } from "react";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { DialogBody, DialogHeader } from "@/renderer/design/composites/dialogs/dialog-parts";
import { ChoiceRow } from "@/renderer/design/composites/fields/choice-row";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { useRefocusWhenEnabled } from "@/renderer/design/composites/fields/use-refocus-when-enabled";
import { LockIcon, MemoryIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { MEMORY_MODE_COPY } from "./access-copy";
import { MEMORY_MODES, type MemoryLevel, type MemoryMode } from "./access-grant";

type ChoicesProps = Readonly<{
  /**
   * A level that equals none of the `modes` leaves every row unchecked.
   */
  value: MemoryLevel;
  modes?: readonly MemoryMode[];
  onChange(mode: MemoryMode): void;
  disabled?: boolean;
}>;

type Props = Readonly<{
  open: boolean;
  onOpenChange(open: boolean): void;
  level: MemoryLevel;
  onSelect(mode: MemoryMode): void;
  disabled?: boolean;
  /** Under the choices. */
  feedback?: ReactNode;
  /**
   * When left out, the default of `MemoryModeChoices` applies, since a missing prop and an
   * undefined one both trigger it.
   */
  modes?: readonly MemoryMode[];
}>;

/**
 * Read once as the module loads, for the dialog's heading and the group's label alike.
 */
const TITLE = rendererCopy["thread_settings.access.connections.memory_title"];

/** How much of what the assistant remembers of a person it may use. It stays open after a choice. */
export function MemoryChooserDialog({ open, onOpenChange, level, onSelect, feedback, ...choices }: Props) {
  return (
    <Dialog panel size="compact" open={open} onOpenChange={onOpenChange}>
      <DialogHeader title={TITLE} />
      <DialogBody>
        <MemoryModeChoices {...choices} value={level} onChange={onSelect} />
        {feedback}
      </DialogBody>
    </Dialog>
  );
}

export function MemoryModeChoices({ value, modes = MEMORY_MODES, onChange, disabled }: ChoicesProps) {
  // Unique to each mounted group, so the rows of two groups on one page don't mix.
  const name = useId();
  // Sits on a wrapper so that the hook gets one element with all the rows in it.
  const group = useRef<HTMLDivElement>(null);
  useRefocusWhenEnabled(group);
  return (
    <div ref={group}>
      <OptionGroup isChoice label={TITLE}>
        {modes.map((mode) => {
          const Icon = mode === "none" ? LockIcon : MemoryIcon;
          return (
            <ChoiceRow
              key={mode}
              name={name}
              checked={mode === value}
              onChange={() => onChange(mode)}
              disabled={disabled}
              leading={<Icon size={18} />}
              label={MEMORY_MODE_COPY[mode].title}
              detail={MEMORY_MODE_COPY[mode].description}
            />
          );
        })}
      </OptionGroup>
    </div>
  );
}
