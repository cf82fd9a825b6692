/*
 * Lets a person choose a profile picture during onboarding, or go on without one. The photo editor
 * supplies the file input, the upload and its error texts; a successful save shows the picture
 * from local data and completes the step right away. Continue and Skip run the same completion
 * directly. Errors from loading a photo and from completing share the footer, where the loading
 * error comes first.
 */
import { useEffect, useState } from "react";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { usePhotoEditor } from "@/renderer/design/composites/photo-editor/use-photo-editor";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { EditIcon } from "@/renderer/design/foundation/icons/icons";
import { Heading } from "@/renderer/design/foundation/typography/heading";
import { Text } from "@/renderer/design/foundation/typography/text";
import { completionErrorText } from "@/renderer/pages/onboarding/completion-error-text";
import {
  OnboardingFooter,
  OnboardingSkipButton,
  OnboardingStepLayout,
} from "@/renderer/pages/onboarding/frame/onboarding-frame";
import type { CompleteStep } from "@/renderer/pages/onboarding/onboarding-host";
import type { ProfileStore } from "@/renderer/platform/account/profile-store";
import type { UserProfile } from "@/renderer/platform/account/user-profile";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useSingleMutation } from "@/renderer/platform/query/use-single-mutation";
import styles from "./avatar-step.module.css";

const AVATAR_SIZE = 153;
/** Around where the picture will be. */
const AVATAR_RING_SIZE = 168;
/**
 * `DashedRing` takes 0.6 off its radius to make room for half of this width, 0.575. A ring wider
 * than 1.2 would reach past the edge of the svg.
 */
const RING_WIDTH = 1.15;

type Props = Readonly<{
  profile: Pick<UserProfile, "id" | "username" | "displayName" | "avatarUrl">;
  uploadPhoto: ProfileStore["uploadPhoto"];
  allowsSkip: boolean;
  complete: CompleteStep;
}>;

export function AvatarStep({ profile, uploadPhoto, allowsSkip, complete }: Props) {
  const { id, username, displayName, avatarUrl } = profile;
  const track = useTrackAction();
  const { mutate, isPending: completing, data: outcome } = useSingleMutation({ run: complete });
  const finish = () => mutate();
  const [preview, setPreview] = useState<string>();
  // An object URL holds its data until it is revoked. The cleanup belongs to one `preview` value,
  // so it releases the old URL when another takes its place and the last one when the step
  // unmounts.
  useEffect(() => () => URL.revokeObjectURL(preview ?? ""), [preview]);

  const photo = usePhotoEditor({
    upload: uploadPhoto,
    // Saving counts as the answer to this step, so nobody has to press Continue afterwards. If the
    // completion reports an error, the preview stays and Continue can try again.
    onSaved(saved) {
      // The address of the uploaded one may take a moment to answer.
      setPreview(URL.createObjectURL(saved));
      finish();
    },
    messages: {
      load: rendererCopy["onboarding.avatar.error.load"],
      save: rendererCopy["onboarding.avatar.error.save"],
    },
  });
  // A picture saved here goes before the one in the profile. With neither, the dashed ring is
  // drawn and `Avatar` has only the name and the id to go by.
  const shownPicture = preview ?? avatarUrl;
  // Blocks editing, skipping and continuing during both the upload and the completion, so that
  // neither starts on top of the other. Only the completion shows as loading on Continue.
  const busy = photo.saving || completing;

  return (
    <OnboardingStepLayout step="avatar">
      <Stack align="center" gap="sm">
        <Heading>{rendererCopy["onboarding.avatar.title"]}</Heading>
        <Text tone="tertiary">{rendererCopy["onboarding.avatar.description"]}</Text>
      </Stack>
      <div className={styles.picture}>
        {!shownPicture && <DashedRing />}
        <Avatar src={shownPicture} name={displayName || username} seed={id} size={AVATAR_SIZE} />
        <IconButton
          label={rendererCopy["settings.profile.edit_photo"]}
          variant="glass"
          disabled={busy}
          className={styles.edit}
          onClick={photo.choose}
        >
          <EditIcon size={24} />
        </IconButton>
        {photo.input}
      </div>
      <OnboardingFooter
        error={photo.loadError ?? completionErrorText(outcome)}
        secondary={allowsSkip && <OnboardingSkipButton disabled={busy} onSkip={finish} />}
      >
        <Button size="large" morph loading={completing} disabled={busy} onClick={track("continue", finish)}>
          {rendererCopy["common.action.continue"]}
        </Button>
      </OnboardingFooter>
      {photo.editor}
    </OnboardingStepLayout>
  );
}

/**
 * With a size of 168 the middle is 84 and the radius 83.4, so the stroke ends at 83.975, just
 * inside the svg. The ring is 15 wider than the avatar, which leaves 7.5 on each side when they
 * share a centre.
 */
function DashedRing() {
  const middle = AVATAR_RING_SIZE / 2;
  return (
    <svg aria-hidden="true" width={AVATAR_RING_SIZE} height={AVATAR_RING_SIZE} className={styles.ring}>
      <circle cx={middle} cy={middle} r={middle - 0.6} strokeWidth={RING_WIDTH} strokeDasharray="12 10" />
    </svg>
  );
}
