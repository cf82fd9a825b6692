/*
 * Edits the username and tells during typing whether it can be had. The draft passes through a
 * delay into a query, and the answer is weighed against the current draft to give a single kind.
 * That kind decides the hint, the error text and whether saving is allowed. The save itself runs
 * through useProfileSave, whose error is shown before any refusal from the check.
 */
import { useQuery } from "@tanstack/react-query";
import { useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { TextField } from "@/renderer/design/composites/fields/text-field";
import { DoneMark } from "@/renderer/design/composites/status/done-mark";
import { FadeSwap } from "@/renderer/design/foundation/content/fade-swap";
import { useDebouncedValue } from "@/renderer/design/foundation/hooks/use-debounced-value";
import type { ProfileStore } from "@/renderer/platform/account/profile-store";
import { isAbortError } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { userQueryKeys } from "@/renderer/platform/query/query-keys";
import styles from "./profile.module.css";
import { ProfileEditorForm } from "./profile-editor-form";
import type { EditorProps } from "./profile-text-editors";
import { useProfileSave } from "./use-profile-save";
import {
  isCheckable,
  USERNAME_REFUSALS,
  type UsernameAvailability,
  usernameAvailability,
} from "./username-availability";

const log = createLogger("profile");

const USERNAME_LIMIT = 30;
/**
 * The checked name follows the draft after this pause, so that typing a name doesn't ask about
 * each of its beginnings.
 */
const CHECK_DELAY_MS = 300;

type Props = EditorProps & Readonly<{ checkUsername: ProfileStore["checkUsername"] }>;

export function ProfileHandleEditor({ profile, save, checkUsername, onDone }: Props) {
  // Held from the first render: if the profile changes while the editor is open, the draft is
  // still compared with the name it started from.
  const [saved] = useState(profile.username);
  const [draft, setDraft] = useState(saved);
  const { saving, error, forgetError, run } = useProfileSave(save, onDone);
  const availability = useUsernameAvailability(draft, saved, checkUsername);
  const { kind } = availability;
  // The wider type lets any kind be looked up. Kinds that are no refusal, such as "available",
  // give undefined and so no error.
  const refusals: Readonly<Partial<Record<typeof kind, string>>> = USERNAME_REFUSALS;
  const shownError = error ?? refusals[kind];
  // Saving needn't wait for the check: "checking" and "failed" allow it too, since the save brings
  // its own refusal. Once the name is known to be available, the spelling from the answer is sent,
  // otherwise the draft.
  return (
    <ProfileEditorForm
      title={rendererCopy["settings.profile.edit_handle"]}
      isChanged={draft !== saved}
      canSave={kind === "available" || kind === "checking" || kind === "failed"}
      saving={saving}
      onSave={() => run({ username: availability.kind === "available" ? availability.username : draft })}
    >
      <TextField
        size="regular"
        dir="ltr"
        label={rendererCopy["settings.profile.handle"]}
        placeholder={rendererCopy["settings.profile.handle_placeholder"]}
        autoComplete="username"
        autoCapitalize="none"
        spellCheck={false}
        maxLength={USERNAME_LIMIT}
        value={draft}
        readOnly={saving}
        hint={<HandleAvailabilityHint availability={availability} />}
        error={shownError}
        invalid={shownError !== undefined}
        onValueChange={(text) => {
          // A save error belongs to the name that was sent. Kept, it would hide the refusal of the
          // new draft, because it is shown first.
          forgetError();
          // Cut after lowercasing, as that can lengthen a text: "İ" becomes two code units.
          setDraft(text.toLowerCase().slice(0, USERNAME_LIMIT));
        }}
      />
    </ProfileEditorForm>
  );
}

function useUsernameAvailability(
  draft: string,
  saved: string,
  checkUsername: ProfileStore["checkUsername"],
): UsernameAvailability {
  // Until the delay has passed, the answer is about an older name. With "robin_e" typed and "maya"
  // still checked, the kind is "checking", not "taken".
  const checked = useDebouncedValue(draft, CHECK_DELAY_MS);
  const { data: answer, isError: hasFailed } = useQuery({
    queryKey: userQueryKeys.usernameCheck(checked),
    async queryFn({ signal }) {
      try {
        return await checkUsername(checked, signal);
      } catch (error) {
        // A check that was called off is no failure worth logging. It is thrown on all the same,
        // so that the query doesn't take it for an answer.
        if (!isAbortError(error)) log.error("Could not check the username", { error });
        throw error;
      }
    },
    enabled: isCheckable(checked, saved),
  });
  return usernameAvailability({ draft, saved, checked, answer, hasFailed });
}

function HandleAvailabilityHint({
  availability: { kind },
}: Readonly<{ availability: UsernameAvailability }>) {
  // The remaining kinds leave the hint empty; refusals appear as the field's error instead.
  return (
    <FadeSwap id={kind} className={styles.availability}>
      {kind === "checking" && <Spinner size={13} label={rendererCopy["common.status.checking"]} />}
      {kind === "available" && (
        <span className={styles.available}>
          <DoneMark size={13} />
          {rendererCopy["settings.profile.handle_available"]}
        </span>
      )}
    </FadeSwap>
  );
}
