/*
 * Shows two switches for how the client behaves in the background, backed by a query that reads
 * the host's state and a mutation that changes it. While a change is under way its values are laid
 * over the cached state; afterwards the cache alone counts, renewed by the host's answer if there
 * was one.
 */
import { queryOptions, skipToken, useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import { createLogger } from "@/packages/log/logger";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { SwitchRow } from "@/renderer/design/composites/fields/switch-row";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import type { BackgroundSetting } from "@/renderer/platform/host/system";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

const log = createLogger("settings");

/**
 * Without a background setting the skip token keeps the query from ever fetching, so callers can
 * use it unconditionally. All of them share one cache entry through the key.
 */
export const backgroundQuery = (background: BackgroundSetting | undefined) =>
  queryOptions({
    queryKey: ["settings", "background"],
    queryFn: background ? () => background.read() : skipToken,
  });

/**
 * Keyed by the place that the host reports, so the wording fits where the icon appears.
 */
const TRAY_TEXTS = {
  "menu-bar": {
    title: rendererCopy["settings.general.menu_bar"],
    detail: rendererCopy["settings.general.menu_bar_detail"],
  },
  "system-tray": {
    title: rendererCopy["settings.general.system_tray"],
    detail: rendererCopy["settings.general.system_tray_detail"],
  },
};

/** How the client runs while it has no window. The switches show what the host holds, also after a failed change. */
export function BackgroundSettings({ background }: Readonly<{ background: BackgroundSetting }>) {
  const client = useQueryClient();
  const query = backgroundQuery(background);
  const state = useQuery(query);
  const change = useMutation({
    mutationFn: (changes: Parameters<BackgroundSetting["set"]>[0]) => background.set(changes),
    // The host's whole answer goes into the cache, not the requested change, since the two may
    // differ. It is written before the mutation stops pending, so the old value doesn't flash up
    // in between.
    onSuccess: (answer) => client.setQueryData(query.queryKey, answer),
    onError: (error) => log.error("Could not change how Vesk runs in the background", { error }),
  });
  // With a cached trayIcon of false and a pending change to true, the switch shows true at once.
  // If the change fails, the overlay falls away and false returns.
  const data = state.data && { ...state.data, ...(change.isPending && change.variables) };

  return (
    <div>
      {data && (
        <OptionGroup>
          <SwitchRow
            title={rendererCopy["settings.general.open_at_login"]}
            detail={rendererCopy["settings.general.open_at_login_detail"]}
            checked={data.openAtLogin}
            onCheckedChange={(openAtLogin) => change.mutate({ openAtLogin })}
          />
          <SwitchRow
            {...TRAY_TEXTS[data.trayPlace]}
            checked={data.trayIcon}
            onCheckedChange={(trayIcon) => change.mutate({ trayIcon })}
          />
        </OptionGroup>
      )}
      <ValidationMessage>
        {(state.isLoadingError || change.isError) && rendererCopy["common.error.generic.desc"]}
      </ValidationMessage>
    </div>
  );
}
