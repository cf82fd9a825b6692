/*
 * Offers one switch for email suggestions, with a notice under it when the service hook reports a
 * failure. The hook is given how to read and save the setting and the query key it goes by; the
 * component only turns its answer into props. The change goes through tracking on its way to the
 * hook.
 */
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { SwitchRow } from "@/renderer/design/composites/fields/switch-row";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { SPACING } from "@/renderer/design/foundation/tokens/tokens";
import type { EmailSuggestionsApi } from "@/renderer/platform/account/email-suggestions-api";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { userQueryKeys } from "@/renderer/platform/query/query-keys";
import { useServiceSwitch } from "./use-service-switch";

export function EmailSuggestionsToggle({
  emailSuggestions,
}: Readonly<{ emailSuggestions: EmailSuggestionsApi }>) {
  const track = useTrackAction();
  // While chosen is undefined, the switch shows off and is disabled, so that placeholder can't be
  // taken for a setting and changed. The notice depends on hasFailed alone and can show beside a
  // disabled switch.
  const { chosen, isSaving, hasFailed, change } = useServiceSwitch({
    title: rendererCopy["email_suggestions.title"],
    queryKey: userQueryKeys.emailSuggestions(),
    read: emailSuggestions.read,
    save: emailSuggestions.save,
  });
  return (
    <Stack gap="xs">
      <OptionGroup>
        <SwitchRow
          title={rendererCopy["email_suggestions.title"]}
          detail={rendererCopy["email_suggestions.detail"]}
          checked={chosen ?? false}
          disabled={chosen === undefined}
          busy={isSaving}
          onCheckedChange={track("email_suggestions", change)}
        />
      </OptionGroup>
      <Reveal open={hasFailed} gap={SPACING.xs}>
        <Notice>{rendererCopy["email_suggestions.error"]}</Notice>
      </Reveal>
    </Stack>
  );
}
