/*
 * Holds the editors for the display name and the bio, and the draft logic they share. Each keeps
 * the raw text in the field but measures, compares and saves it trimmed, so spaces at the ends
 * neither count nor make a change. The save state comes from useProfileSave, and ProfileEditorForm
 * draws the dialog around the field.
 */
import { useState } from "react";
import { TextArea } from "@/renderer/design/composites/fields/text-area";
import { TextField } from "@/renderer/design/composites/fields/text-field";
import { VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import type { UserProfile } from "@/renderer/platform/account/user-profile";
import { numberFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./profile.module.css";
import { ProfileEditorForm } from "./profile-editor-form";
import { type SaveProfile, useProfileSave } from "./use-profile-save";

/**
 * Both limits count code points of the trimmed text. The fields set no maxLength, so a longer text
 * stays in place and only saving is blocked.
 */
const NAME_LIMIT = 50;
const BIO_LIMIT = 320;

export type EditorProps = Readonly<{ profile: UserProfile; save: SaveProfile; onDone(): void }>;

/**
 * Clearing a name that was set is a change within the limit, so it can be saved and sends an empty
 * displayName.
 */
export function ProfileNameEditor({ profile, save, onDone }: EditorProps) {
  const { draft, trimmed, isChanged, setDraft } = useDraft(profile.displayName);
  const { saving, error, forgetError, run } = useProfileSave(save, onDone);
  const isTooLong = lengthOf(trimmed) > NAME_LIMIT;
  // A failed save is shown before the length error, until the next keystroke forgets it.
  const shownError = error ?? (isTooLong ? rendererCopy["onboarding.name.error.too_long"] : undefined);
  return (
    <ProfileEditorForm
      title={rendererCopy["settings.profile.edit_name"]}
      isChanged={isChanged}
      canSave={isChanged && !isTooLong}
      saving={saving}
      onSave={() => run({ displayName: trimmed })}
    >
      <TextField
        size="regular"
        label={rendererCopy["settings.profile.name"]}
        placeholder={rendererCopy["settings.profile.name"]}
        autoComplete="name"
        value={draft}
        readOnly={saving}
        error={shownError}
        invalid={shownError !== undefined}
        onValueChange={(text) => {
          forgetError();
          setDraft(text);
        }}
      />
    </ProfileEditorForm>
  );
}

export function ProfileBioEditor({ profile, save, onDone }: EditorProps) {
  const { draft, trimmed, isChanged, setDraft } = useDraft(profile.bio);
  const { saving, error, forgetError, run } = useProfileSave(save, onDone);
  // Goes below zero on purpose, to tell how much has to go: 321 characters give -1 and block
  // saving, 320 give 0 and pass.
  const remaining = BIO_LIMIT - lengthOf(trimmed);
  return (
    <ProfileEditorForm
      title={rendererCopy["settings.profile.edit_bio"]}
      isChanged={isChanged}
      canSave={isChanged && remaining >= 0}
      saving={saving}
      onSave={() => run({ bio: trimmed })}
    >
      <TextArea
        size="regular"
        rows={4}
        label={rendererCopy["settings.profile.bio"]}
        placeholder={rendererCopy["settings.profile.bio_placeholder"]}
        value={draft}
        readOnly={saving}
        hint={<RemainingCount count={remaining} />}
        error={error}
        invalid={error !== undefined || remaining < 0}
        onValueChange={(text) => {
          forgetError();
          setDraft(text);
        }}
      />
    </ProfileEditorForm>
  );
}

/**
 * The bare number is for the eye, the hidden sentence for screen readers. React would write
 * data-alert="false" for false, and the attribute would still be there; undefined leaves it out.
 */
function RemainingCount({ count }: Readonly<{ count: number }>) {
  return (
    <span className={styles.remaining} data-alert={count < 0 || undefined}>
      <span aria-hidden>{numberFormat().format(count)}</span>
      <span className={VISUALLY_HIDDEN_STYLE}>
        {rendererCopy["settings.profile.bio_remaining"]({ count })}
      </span>
    </span>
  );
}

/**
 * A field that was never set counts as empty. The starting text is kept from the first render, so
 * a profile updated meanwhile doesn't alter what counts as changed.
 */
function useDraft(saved = "") {
  const [initial] = useState(saved);
  const [draft, setDraft] = useState(saved);
  const trimmed = draft.trim();
  return { draft, trimmed, isChanged: trimmed !== initial.trim(), setDraft };
}

/** An emoji outside the basic plane counts once, as it does for the service. */
function lengthOf(text: string): number {
  // Spreading walks by code point: "🙂" has a length of 2 but counts as 1. An emoji joined from
  // several code points still counts each of them.
  return [...text].length;
}
