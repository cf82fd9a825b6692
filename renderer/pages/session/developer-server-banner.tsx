/*
 * Shows which service this run uses when it isn't the build's own, with a button that goes back to
 * that one. The outer component checks for `servers`, so the inner one can call its query hook
 * unconditionally. The mutation supplies both the button's busy state and the message after a
 * failed reset.
 */
import { useMutation, useQuery } from "@tanstack/react-query";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { Text } from "@/renderer/design/foundation/typography/text";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import type { DeveloperServers } from "@/renderer/platform/host/system";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./developer-server-banner.module.css";
import { developerServerQuery } from "./developer-server-query";

/** The way back from a developer's service, on the screens from which the settings can't be reached. */
export function DeveloperServerBanner({ servers }: Readonly<{ servers: DeveloperServers | undefined }>) {
  return servers ? <Note servers={servers} /> : null;
}

function Note({ servers }: Readonly<{ servers: DeveloperServers }>) {
  const { data } = useQuery(developerServerQuery(servers));
  const reset = useMutation({
    async mutationFn() {
      // Saving comes first and is awaited. If it rejects, the relaunch is skipped, the message
      // appears and the button can be pressed again.
      await servers.save(null);
      await servers.relaunch();
    },
  });
  // Nothing shows while the first read is under way, after one that failed, or when both addresses
  // are equal.
  if (!data || data.active === data.build) return null;

  const text = rendererCopy["settings.developer.active"]({ url: data.active });
  return (
    <aside className={styles.note}>
      <Text tone="tertiary" title={text} className={styles.server}>
        {text}
      </Text>
      <Button variant="secondary" size="small" loading={reset.isPending} onClick={() => reset.mutate()}>
        {rendererCopy["settings.developer.reset"]}
      </Button>
      <ValidationMessage className={styles.failure}>
        {reset.isError && rendererCopy["settings.developer.reset_failed"]}
      </ValidationMessage>
    </aside>
  );
}
