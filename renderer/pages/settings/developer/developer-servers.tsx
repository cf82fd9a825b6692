import { useQuery } from "@tanstack/react-query";
import { type SyntheticEvent, useId, useState } from "react";
import { API_DOMAIN } from "@/packages/app-config/service-addresses";
import { serverUrlSchema } from "@/packages/desktop-contract/shared-records";
import { createLogger } from "@/packages/log/logger";
import { useHoldDialogUnsaved } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { ChoiceRow } from "@/renderer/design/composites/fields/choice-row";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { TextField } from "@/renderer/design/composites/fields/text-field";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { Text } from "@/renderer/design/foundation/typography/text";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { developerServerQuery } from "@/renderer/pages/session/developer-server-query";
import type { DeveloperServers } from "@/renderer/platform/host/system";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./developer.module.css";

const log = createLogger("settings");

const DEVELOPER_SERVER_CHOICES = [
  { url: `https://${API_DOMAIN}`, title: rendererCopy["settings.developer.production"] },
  { url: `https://staging.${API_DOMAIN}`, title: rendererCopy["settings.developer.staging"] },
  { url: "http://127.0.0.1:7810", title: rendererCopy["settings.developer.local"] },
] as const;

/** Which backend the next launch talks to. */
export function DeveloperServerSettings({ servers }: Readonly<{ servers: DeveloperServers }>) {
  const track = useTrackAction();
  const group = useId();
  const [custom, setCustom] = useState("");
  const [failure, setFailure] = useState<"invalid" | "unsaved">();
  const { data, refetch } = useQuery(developerServerQuery(servers));
  useHoldDialogUnsaved(custom.trim() !== "");
  if (!data) return null;
  const { build, active } = data;
  const next = data.next ?? build;

  async function save(url: string): Promise<void> {
    setFailure(undefined);
    try {
      await servers.save(isSame(url, build) ? null : url);
    } catch (error) {
      log.warning("Could not save the server", { error });
      setFailure("unsaved");
    }
    await refetch();
  }

  function saveCustom(event: SyntheticEvent) {
    event.preventDefault();
    const url = parseDeveloperServerUrl(custom);
    if (!url) return setFailure("invalid");
    setCustom("");
    void save(url);
  }

  return (
    <div className={styles.servers}>
      <OptionGroup isChoice title={rendererCopy["settings.developer.server"]}>
        {DEVELOPER_SERVER_CHOICES.map(({ url, title }) => (
          <ChoiceRow
            key={url}
            name={group}
            label={isSame(url, build) ? rendererCopy["settings.developer.default"]({ name: title }) : title}
            detail={url}
            checked={isSame(url, next)}
            onChange={track("developer_server", () => save(url))}
          />
        ))}
      </OptionGroup>
      <form method="dialog" className={styles.custom} onSubmit={saveCustom}>
        <TextField
          size="regular"
          label={rendererCopy["settings.developer.custom"]}
          placeholder="https://…"
          inputMode="url"
          spellCheck={false}
          value={custom}
          error={failure === "invalid" ? rendererCopy["settings.developer.custom_invalid"] : undefined}
          invalid={failure === "invalid"}
          onValueChange={(text) => {
            setCustom(text);
            setFailure(undefined);
          }}
        />
        <Button type="submit" variant="secondary">
          {rendererCopy["settings.developer.custom_use"]}
        </Button>
      </form>
      <ValidationMessage>
        {failure === "unsaved" && rendererCopy["settings.developer.save_failed"]}
      </ValidationMessage>
      <Text tone="tertiary">{rendererCopy["settings.developer.active"]({ url: active })}</Text>
      {!isSame(next, active) && (
        <div className={styles.restart}>
          <Text tone="tertiary">{rendererCopy["settings.developer.next"]({ url: next })}</Text>
          <Button variant="secondary" onClick={track("restart", () => servers.relaunch())}>
            {rendererCopy["settings.developer.restart"]}
          </Button>
        </div>
      )}
    </div>
  );
}

/** What the host would take as well, written as the address parser does. */
function parseDeveloperServerUrl(text: string): string | undefined {
  const { data } = serverUrlSchema.safeParse(text.trim());
  return data && new URL(data).href;
}

function isSame(url: string, other: string): boolean {
  return new URL(url).href === new URL(other).href;
}
