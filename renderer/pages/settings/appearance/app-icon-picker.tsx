/*
 * Lets the person pick an app icon, with the host as the owner of the choice. A query reads the
 * previews and the selected icon; choosing one writes to the host first and then patches the
 * cached answer, so the picker moves only after the host has accepted. A failed first read and a
 * failed save share one message under the options.
 */
import { useQuery, useQueryClient } from "@tanstack/react-query";
import { useState } from "react";
import { type AppIcon, type AppIcons, appIconSchema } from "@/packages/desktop-contract/window";
import { createLogger } from "@/packages/log/logger";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { SwatchPicker } from "@/renderer/design/composites/fields/swatch-picker";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import type { AppIconSetting } from "@/renderer/platform/host/system";
import { rendererCopy as copy } from "@/renderer/platform/localization/renderer-copy";
import { settingsQueryKeys } from "@/renderer/platform/query/query-keys";

const log = createLogger("settings");

const APP_ICON_CHOICES = appIconSchema.options;

/** The icon that the Dock shows. */
export function AppIconPicker({ host }: Readonly<{ host: AppIconSetting }>) {
  const queryClient = useQueryClient();
  const queryKey = settingsQueryKeys.appIcon();
  const { data: icons, isLoadingError } = useQuery({ queryKey, queryFn: () => host.read() });
  const [hasFailed, setFailed] = useState(false);

  async function choose(icon: AppIcon) {
    setFailed(false);
    try {
      await host.set(icon);
      // A read that is still under way may hold the icon from before the save and would overwrite
      // the value set below, so it is cancelled first.
      await queryClient.cancelQueries({ queryKey });
      // Only the selection changes and the previews stay. With nothing cached the updater returns
      // undefined, which leaves the cache empty.
      queryClient.setQueryData<AppIcons>(queryKey, (held) => held && { ...held, selected: icon });
    } catch (error) {
      log.error("Could not save the app icon", { error });
      setFailed(true);
    }
  }

  return (
    <Stack gap="xs">
      <OptionGroup title={copy["settings.app_icon.title"]} isChoice>
        {icons && (
          <SwatchPicker
            size={SIDE_PX}
            options={APP_ICON_CHOICES.map((icon) => ({
              value: icon,
              label: APP_ICON_NAMES[icon],
              swatch: (
                <img src={icons.previews[icon]} alt="" width={SIDE_PX} height={SIDE_PX} draggable={false} />
              ),
            }))}
            value={icons.selected}
            onValueChange={(icon) => void choose(icon)}
          />
        )}
      </OptionGroup>
      <ValidationMessage>
        {(hasFailed || isLoadingError) && copy["common.error.generic.desc"]}
      </ValidationMessage>
    </Stack>
  );
}

/**
 * Serves as the swatch size and as the width and height of the image in it, so the two stay equal.
 */
const SIDE_PX = 72;

/**
 * The record type demands a name for each icon in the schema, so an icon added there without one
 * fails the type check.
 */
const APP_ICON_NAMES: Readonly<Record<AppIcon, string>> = {
  default: copy["settings.app_icon.default"],
  dark: copy["settings.app_icon.dark"],
  inverted: copy["settings.app_icon.inverted"],
  "water-lilies": copy["settings.app_icon.water_lilies"],
  footbridge: copy["settings.app_icon.footbridge"],
  parliament: copy["settings.app_icon.parliament"],
  haystacks: copy["settings.app_icon.haystacks"],
};
