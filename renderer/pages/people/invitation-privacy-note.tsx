/*
 * Renders one sentence about visibility and sets the words for the profile into it, as a button
 * when the caller can open the profile and as plain text otherwise.
 */
import { TextButton } from "@/renderer/design/foundation/buttons/text-button";
import { Text } from "@/renderer/design/foundation/typography/text";
import { fillWithElements } from "@/renderer/platform/localization/fill-with-elements";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Props = Readonly<{
  /** Shows the person what others will see. */
  openProfile?(): void;
  /**
   * Matters only together with `openProfile`, as plain words can't be pressed.
   */
  disabled?: boolean;
}>;

/** Says who will see the person, before they join. */
export function InvitationPrivacyNote({ openProfile, disabled }: Props) {
  // Both forms use the same words, so the sentence reads alike either way.
  const link = rendererCopy["invitation.privacy.profile_link"];
  return (
    <Text tone="tertiary">
      {fillWithElements(rendererCopy["invitation.privacy.visibility"], {
        profile: openProfile ? (
          <TextButton disabled={disabled} onClick={() => openProfile()}>
            {link}
          </TextButton>
        ) : (
          link
        ),
      })}
    </Text>
  );
}
