import { useQuery, useQueryClient } from "@tanstack/react-query";
import { useId, useState } from "react";
import { type AppIcon, type AppIcons, appIconSchema } from "@/packages/desktop-contract/window";
import { createLogger } from "@/packages/log/logger";
import { SectionHeading } from "@/renderer/design/composites/fields/section-heading";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS, VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import type { AppIconSetting } from "@/renderer/platform/host/system";
import { rendererCopy as copy } from "@/renderer/platform/localization/renderer-copy";
import { settingsQueryKeys } from "@/renderer/platform/query/query-keys";
import styles from "./app-icon-picker.module.css";

const log = createLogger("settings");

const APP_ICON_CHOICES = appIconSchema.options;

/** The icon that the Dock shows. */
export function AppIconPicker({ host }: Readonly<{ host: AppIconSetting }>) {
  const queryClient = useQueryClient();
  const queryKey = settingsQueryKeys.appIcon();
  const { data: icons, isLoadingError } = useQuery({ queryKey, queryFn: () => host.read() });
  const [hasFailed, setFailed] = useState(false);
  const titleId = useId();
  const name = useId();

  async function choose(icon: AppIcon) {
    setFailed(false);
    try {
      await host.set(icon);
      await queryClient.cancelQueries({ queryKey });
      queryClient.setQueryData<AppIcons>(queryKey, (held) => held && { ...held, selected: icon });
    } catch (error) {
      log.error("Could not save the app icon", { error });
      setFailed(true);
    }
  }

  return (
    <section aria-labelledby={titleId} className={styles.section}>
      <SectionHeading id={titleId}>{copy["settings.app_icon.title"]}</SectionHeading>
      {icons && (
        <div role="radiogroup" aria-labelledby={titleId} className={styles.icons}>
          {APP_ICON_CHOICES.map((icon) => (
            <label key={icon} className={classNames(styles.tile, FOCUS_RINGS.insideWithin)}>
              <input
                type="radio"
                name={name}
                aria-label={APP_ICON_NAMES[icon]}
                checked={icon === icons.selected}
                onChange={() => void choose(icon)}
                className={VISUALLY_HIDDEN_STYLE}
              />
              <img src={icons.previews[icon]} alt="" width={72} height={72} draggable={false} />
            </label>
          ))}
        </div>
      )}
      <ValidationMessage>
        {(hasFailed || isLoadingError) && copy["common.error.generic.desc"]}
      </ValidationMessage>
    </section>
  );
}

const APP_ICON_NAMES: Readonly<Record<AppIcon, string>> = {
  default: copy["settings.app_icon.default"],
  dark: copy["settings.app_icon.dark"],
  inverted: copy["settings.app_icon.inverted"],
  "water-lilies": copy["settings.app_icon.water_lilies"],
  footbridge: copy["settings.app_icon.footbridge"],
  parliament: copy["settings.app_icon.parliament"],
  haystacks: copy["settings.app_icon.haystacks"],
};
