/*
 * Shows the channels of an import either as checkboxes that edit a list of chosen ids, or as one
 * row of names with an optional button to change them. Neither form keeps state: the picker passes
 * the complete next choice to `onChange` and shows it once the caller hands it back as `chosen`.
 */
import { ChoiceRow } from "@/renderer/design/composites/fields/choice-row";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { Text } from "@/renderer/design/foundation/typography/text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { SlackChannel } from "@/renderer/platform/workspaces/slack-import";
import { toggled } from "./slack-import-rules";

type PickerProps = Readonly<{
  channels: readonly SlackChannel[];
  /** Their ids. */
  chosen: readonly string[];
  /**
   * Gets the whole new choice, not the difference: with "a" chosen, a click on "b" passes both
   * ids, and a click on "a" passes an empty list.
   */
  onChange(chosen: readonly string[]): void;
  disabled?: boolean;
}>;

export function SlackChannelPicker({ channels, chosen, onChange, disabled }: PickerProps) {
  const track = useTrackAction();
  // Compares lengths only, so `chosen` must hold distinct ids that all belong to `channels`. Two
  // of two counts as all, one of two doesn't.
  const isAll = chosen.length === channels.length;
  if (channels.length === 0)
    return <Text tone="tertiary">{rendererCopy["workspace.import.no_channels"]}</Text>;
  // The first box clears the choice only when it is complete; from a partial choice it selects
  // every channel.
  return (
    <OptionGroup isChoice="multiple" title={rendererCopy["workspace.import.channels"]}>
      <ChoiceRow
        multiple
        label={rendererCopy["workspace.import.all_channels"]}
        checked={isAll}
        disabled={disabled}
        onChange={track("select_all_channels", () => onChange(isAll ? [] : channels.map(({ id }) => id)))}
      />
      {channels.map(({ id, name, member_count }) => (
        <ChoiceRow
          key={id}
          multiple
          label={`#${name}`}
          detail={rendererCopy["members.count"]({ count: member_count })}
          checked={chosen.includes(id)}
          disabled={disabled}
          onChange={() => onChange(toggled(chosen, id))}
        />
      ))}
    </OptionGroup>
  );
}

/**
 * Without `onChange` the row has no button, and `disabled` then changes nothing.
 */
type SummaryProps = Readonly<{ channels: readonly SlackChannel[]; onChange?(): void; disabled?: boolean }>;

export function SlackChannelsSummary({ channels, onChange, disabled }: SummaryProps) {
  const track = useTrackAction();
  return (
    <OptionGroup>
      <Row
        multiline
        title={rendererCopy["workspace.import.channels"]}
        detail={channels.map(({ name }) => `#${name}`).join(", ")}
        action={
          onChange && (
            <Button
              variant="secondary"
              size="small"
              disabled={disabled}
              onClick={track("change_channels", () => onChange())}
            >
              {rendererCopy["workspace.import.change_channels"]}
            </Button>
          )
        }
      />
    </OptionGroup>
  );
}
