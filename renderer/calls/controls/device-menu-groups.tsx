import { Fragment, type ReactNode } from "react";
import type { AudioDeviceChoices, AudioDeviceMenu } from "@/renderer/calls/devices/use-audio-device-choices";
import { MenuRadioGroup, MenuSeparator } from "@/renderer/design/composites/menus/menu-items";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

export type DeviceList = Readonly<{ title: string }> &
  Pick<AudioDeviceMenu, "options" | "value" | "count" | "choose">;

/** Menu groups for the lists that leave a choice, or nothing if none does. */
export function deviceMenuGroups(lists: readonly DeviceList[]): ReactNode {
  const groups = lists.filter(({ count }) => count > 1);
  if (groups.length === 0) return undefined;
  return groups.map(({ title, options, value, choose }, place) => (
    <Fragment key={title}>
      {place > 0 && <MenuSeparator />}
      <MenuRadioGroup
        label={title}
        options={options.map(({ id, label }) => ({ value: id, label }))}
        value={value}
        onValueChange={choose}
      />
    </Fragment>
  ));
}

export function audioDeviceGroups(choices: AudioDeviceChoices | undefined): ReactNode {
  if (!choices) return undefined;
  return deviceMenuGroups([
    { title: rendererCopy["voice_call.devices.microphone"], ...choices.microphone },
    { title: rendererCopy["voice_call.speaker"], ...choices.speaker },
  ]);
}
