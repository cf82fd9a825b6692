import { useAudioDeviceChoices } from "@/renderer/calls/devices/use-audio-device-choices";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { SwitchRow } from "@/renderer/design/composites/fields/switch-row";
import { LatePart } from "@/renderer/design/composites/layout/late-part";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { PageHeader } from "@/renderer/design/foundation/typography/page-header";
import type { Microphone } from "@/renderer/platform/host/media-devices";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { AudioDevices } from "@/renderer/platform/settings/desktop-settings";
import type { LocalSetting } from "@/renderer/platform/settings/local-setting";
import { useStore } from "@/renderer/platform/state/use-store";
import { CallDeviceSettings } from "./call-device-settings";

type Props = Readonly<{
  devices: LocalSetting<AudioDevices>;
  microphone: Microphone;
  /** Absent where no floating call could be hidden. */
  hiddenFromCaptures: LocalSetting<boolean> | undefined;
}>;

export function CallsSettingsSection({ devices, microphone, hiddenFromCaptures }: Props) {
  const choices = useAudioDeviceChoices(devices);
  return (
    <>
      <PageHeader intro={rendererCopy["settings.calls.lead"]}>
        {rendererCopy["command_menu.calls"]}
      </PageHeader>
      <LatePart isPending={!choices} part={<CallDeviceSettings {...{ devices, microphone, choices }} />}>
        {hiddenFromCaptures && (
          <OptionGroup title={rendererCopy["settings.calls.floating_window"]}>
            <HideFromCapturesSwitch preference={hiddenFromCaptures} />
          </OptionGroup>
        )}
        <OptionGroup description={rendererCopy["settings.calls.vesk_sees"]} />
      </LatePart>
    </>
  );
}

function HideFromCapturesSwitch({ preference }: Readonly<{ preference: LocalSetting<boolean> }>) {
  const track = useTrackAction();
  return (
    <SwitchRow
      title={rendererCopy["settings.calls.hide_in_captures"]}
      detail={rendererCopy["settings.calls.hide_in_captures_detail"]}
      checked={useStore(preference)}
      onCheckedChange={track("call_window_hide_in_captures", preference.set)}
    />
  );
}
