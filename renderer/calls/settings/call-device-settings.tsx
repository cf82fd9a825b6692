/*
 * Shows the choice of microphone and speaker, each above its check, and asks for access to the
 * microphone while the devices have no names. The chosen ids come from the stored setting, and the
 * lists from the choices that are handed in. Once access is given the choices are read again,
 * which brings the names and removes the prompt.
 */
import { useId } from "react";
import type { AudioDeviceChoices, AudioDeviceMenu } from "@/renderer/calls/devices/use-audio-device-choices";
import { ChoiceRow } from "@/renderer/design/composites/fields/choice-row";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { Stack } from "@/renderer/design/composites/fields/stack";
import type { Microphone } from "@/renderer/platform/host/media-devices";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { AudioDevices } from "@/renderer/platform/settings/desktop-settings";
import type { LocalSetting } from "@/renderer/platform/settings/local-setting";
import { useStore } from "@/renderer/platform/state/use-store";
import { MicrophoneAccessPrompt } from "./microphone-access-prompt";
import { MicrophoneCheck } from "./microphone-check";
import { SpeakerCheck } from "./speaker-check";

type Props = Readonly<{
  devices: LocalSetting<AudioDevices>;
  microphone: Microphone;
  /** Nothing until the devices are known. */
  choices: AudioDeviceChoices | undefined;
}>;

/** What calls are heard and spoken through, each with a way to try it. */
export function CallDeviceSettings({ devices, microphone, choices }: Props) {
  // The chosen ids are also the keys of the checks below: choosing another device mounts a new
  // check, so a recording or result of the former one doesn't stay.
  const chosen = useStore(devices);
  if (!choices) return <Spinner size={16} label={rendererCopy["voice_call.devices.loading"]} />;

  // The prompt and the check both get this wrapper, so access given through either one refreshes
  // the names. The result is passed on unchanged.
  const asked: Microphone = {
    ...microphone,
    async requestAccess() {
      const access = await microphone.requestAccess();
      // Now the system tells the devices' names.
      if (access === "allowed" && !choices.isNamed) choices.refresh();
      return access;
    },
  };
  return (
    <>
      {!choices.isNamed && <MicrophoneAccessPrompt microphone={asked} />}
      <Stack gap="xs">
        <DeviceChoiceGroup title={rendererCopy["voice_call.devices.microphone"]} {...choices.microphone} />
        <MicrophoneCheck key={chosen.microphone} microphone={asked} devices={devices} />
      </Stack>
      <Stack gap="xs">
        <DeviceChoiceGroup title={rendererCopy["voice_call.speaker"]} {...choices.speaker} />
        <SpeakerCheck
          key={chosen.speaker}
          devices={devices}
          name={choices.isNamed ? choices.speaker.name : undefined}
        />
      </Stack>
    </>
  );
}

function DeviceChoiceGroup({
  title,
  options,
  value,
  choose,
}: Readonly<{ title: string }> & Pick<AudioDeviceMenu, "options" | "value" | "choose">) {
  // Radio buttons with the same name exclude each other. An id per group keeps the choice of a
  // speaker from clearing that of the microphone.
  const name = useId();
  return (
    <OptionGroup title={title} isChoice>
      {options.map(({ id, label }) => (
        <ChoiceRow key={id} name={name} label={label} checked={id === value} onChange={() => choose(id)} />
      ))}
    </OptionGroup>
  );
}
