import { useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import type { Microphone } from "@/renderer/platform/host/media-devices";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { MICROPHONE_OFF_TEXT, openMicrophoneSettings } from "./microphone-settings";

const log = createLogger("audio-devices");

/** The system keeps the devices' names from a page that may not use the microphone. */
export function MicrophoneAccessPrompt({ microphone }: Readonly<{ microphone: Microphone }>) {
  const track = useTrackAction();
  const [outcome, setOutcome] = useState<"unasked" | "denied" | "failed">("unasked");

  const ask = track("microphone_settings", async () => {
    try {
      const access = await microphone.requestAccess();
      setOutcome(access === "allowed" ? "unasked" : "denied");
    } catch (error) {
      log.warning("Settings could not ask for microphone access", { error });
      setOutcome("failed");
    }
  });

  if (outcome === "denied") {
    const openSettings = track("microphone_settings", () => {
      openMicrophoneSettings(microphone);
      setOutcome("unasked");
    });
    return (
      <Notice action={{ label: rendererCopy["common.action.open_settings"], onClick: openSettings }}>
        {MICROPHONE_OFF_TEXT}
      </Notice>
    );
  }
  if (outcome === "failed") {
    return (
      <Notice action={{ label: rendererCopy["common.action.retry"], onClick: ask }}>
        {rendererCopy["voice_call.devices.access_failed"]}
      </Notice>
    );
  }
  return (
    <OptionGroup>
      <Row
        title={rendererCopy["voice_call.devices.access_prompt"]}
        multiline
        action={
          <Button variant="secondary" size="small" onClick={ask}>
            {rendererCopy["common.action.allow"]}
          </Button>
        }
      />
    </OptionGroup>
  );
}
