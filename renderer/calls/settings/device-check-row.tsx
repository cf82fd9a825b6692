import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { RowItem } from "@/renderer/design/composites/fields/row-parts";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { LevelWaveform } from "@/renderer/design/composites/sound-level/level-waveform";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { unlessDoubleClick } from "@/renderer/design/foundation/buttons/unless-double-click";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { DeviceCheck } from "./device-check";
import styles from "./device-check-row.module.css";

type Props = Readonly<{
  check: Pick<DeviceCheck<unknown>, "level" | "stop">;
  waveformLabel: string;
  /** How the check goes. */
  line: string;
  isProblem: boolean;
  isBusy: boolean;
  /** While the check sounds, the button stops it instead. */
  action: Readonly<{ label: string; run(): void }>;
}>;

/** Lets the person try a device, and see that there is sound. */
export function DeviceCheckRow({ check, waveformLabel, line, isProblem, isBusy, action }: Props) {
  const { level = silence, stop } = check;
  return (
    <Stack gap="xs">
      <OptionGroup>
        <RowItem look="separated">
          <div className={styles.check}>
            <LevelWaveform level={level} label={waveformLabel} />
            <Button
              variant="secondary"
              size="small"
              loading={isBusy}
              onClick={unlessDoubleClick(stop ?? action.run)}
            >
              {stop ? rendererCopy["common.action.stop"] : action.label}
            </Button>
          </div>
        </RowItem>
      </OptionGroup>
      <output className={styles.line} data-tone={isProblem ? "problem" : "quiet"}>
        {line}
      </output>
    </Stack>
  );
}

function silence(): number {
  return 0;
}
