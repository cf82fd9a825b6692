/*
 * Puts together the general page of a workspace: its picture, name and colour, and the person's
 * membership. Each part saves by itself and passes the workspace it gets back to onChanged. Admins
 * alone get the name form and the picture button, while the other parts show for everyone.
 */
import { useState } from "react";
import { useHoldDialogUnsaved } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { FormStack } from "@/renderer/design/composites/fields/form-stack";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { TextField } from "@/renderer/design/composites/fields/text-field";
import { usePhotoEditor } from "@/renderer/design/composites/photo-editor/use-photo-editor";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { ChangePhotoIcon } from "@/renderer/design/foundation/icons/icons";
import { SIZES, SPACING } from "@/renderer/design/foundation/tokens/tokens";
import { PageHeader } from "@/renderer/design/foundation/typography/page-header";
import { useWorkspaceChange } from "@/renderer/pages/workspaces/use-workspace-change";
import { clientFor } from "@/renderer/platform/api/client-for";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { createWorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";
import { WorkspaceColorChoice } from "./workspace-color-choice";
import { type LeavingProps, WorkspaceMembershipSection } from "./workspace-membership-section";
import { WORKSPACE_ROLE_LABELS, type WorkspaceSectionProps } from "./workspace-section";

/** The workspace itself, and the person's own place in it. */
export function WorkspaceGeneralSection(props: WorkspaceSectionProps & LeavingProps) {
  // What remains after these three are the callbacks for leaving, which only the membership
  // section needs.
  const { session, workspace, onChanged, ...leaving } = props;
  const section = { session, workspace, onChanged };
  return (
    <Stack gap="lg">
      <PageHeader>{rendererCopy["settings.general.title"]}</PageHeader>
      <WorkspacePicture {...section} />
      {workspace.isAdmin && <WorkspaceNameForm {...section} />}
      <WorkspaceColorChoice {...section} />
      <WorkspaceMembershipSection {...section} {...leaving} />
    </Stack>
  );
}

/**
 * Members see the picture and their role. A picture that fails to load in the editor puts its
 * error where the role stands.
 */
function WorkspacePicture({ session, workspace, onChanged }: WorkspaceSectionProps) {
  const { id, name, imageUrl, isAdmin, role } = workspace;
  const track = useTrackAction();
  // The upload's promise settles only after that of onChanged, so a failure there counts as a
  // failed upload, too. The hook also returns an input and an editor, and both have to be rendered
  // for choosing a picture to work.
  const { choose, saving, loadError, input, editor } = usePhotoEditor({
    upload: async (picture, signal) =>
      onChanged(await clientFor(session.api, createWorkspacesApi).uploadImage(id, picture, signal)),
    messages: {
      load: rendererCopy["workspace.settings.picture_load_failed"],
      save: rendererCopy["workspace.settings.picture_save_failed"],
    },
  });
  const label = imageUrl
    ? rendererCopy["workspace.settings.picture_change"]
    : rendererCopy["workspace.settings.picture_upload"];
  return (
    <>
      <OptionGroup>
        <Row
          leading={<Avatar src={imageUrl} name={name} seed={id} size={SIZES.list} />}
          title={<bdi>{name}</bdi>}
          detail={loadError ?? WORKSPACE_ROLE_LABELS[role]}
          busy={saving}
          action={
            isAdmin && (
              <IconButton label={label} disabled={saving} onClick={track("workspace_picture", choose)}>
                <ChangePhotoIcon size={16} />
              </IconButton>
            )
          }
        />
      </OptionGroup>
      {input}
      {editor}
    </>
  );
}

/**
 * The text as typed goes to the field, and the trimmed one is compared and saved. So spaces can be
 * typed without being taken away at once.
 */
function WorkspaceNameForm({ session, workspace, onChanged }: WorkspaceSectionProps) {
  const { api } = session;
  const track = useTrackAction();
  // Until it is edited, the field follows what others call the workspace.
  const [draft, setDraft] = useState<string>();
  // An undefined draft means untouched, while an empty one means that the person has cleared the
  // field. That is why `??` is used: with `||` the old name would jump back in.
  const name = (draft ?? workspace.name).trim();
  // For a workspace called Fern, a draft of " Fern " trims to the same name, and one of only
  // spaces to nothing. Neither can be saved.
  const canSave = name !== "" && name !== workspace.name;
  const renaming = useWorkspaceChange({
    change: (next: string) => clientFor(api, createWorkspacesApi).rename(workspace.id, next),
    async onSuccess(renamed, saved) {
      // The field stays editable during the save. If "Fern Books" was sent and the draft now reads
      // "Fern Books 2", the draft is kept. If it is still what was sent, it is dropped, and the
      // field follows the workspace again.
      setDraft((current) => (current?.trim() === saved ? undefined : current));
      await onChanged(renamed);
    },
    failure: rendererCopy["workspace.settings.name_save_failed"],
    typed: (next) => next,
  });

  // Nothing is held while the name is being saved. After a failure the draft still differs from
  // the workspace's name, so it is held again.
  useHoldDialogUnsaved(canSave && !renaming.isPending);

  // The form can be submitted from the keyboard while the button is hidden, so the conditions are
  // checked here as well. The tracked handler is made and called only once they hold, so a submit
  // that saves nothing isn't tracked.
  function submit() {
    if (canSave && !renaming.isPending) track("save_workspace", () => renaming.mutate(name))();
  }

  // The button stays in view while the save is pending, even if the new name has already arrived
  // and there is nothing left to save.
  return (
    <FormStack gap="sm" onSubmit={submit}>
      <TextField
        size="regular"
        label={rendererCopy["workspace.settings.workspace_name"]}
        autoComplete="off"
        value={draft ?? workspace.name}
        error={renaming.isError ? rendererCopy["workspace.settings.name_save_failed"] : undefined}
        invalid={renaming.isError}
        onValueChange={setDraft}
      />
      <Reveal open={canSave || renaming.isPending} gap={SPACING.sm}>
        <Button type="submit" size="small" loading={renaming.isPending}>
          {rendererCopy["common.action.save"]}
        </Button>
      </Reveal>
    </FormStack>
  );
}
