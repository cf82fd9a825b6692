/*
 * Keeps a chosen picture on the device until a workspace exists that can take it, and shows it
 * with the step's heading. The hook owns the photo and its preview address. The header draws the
 * preview and opens the chooser, while the form that called the hook reads the photo and uploads
 * it.
 */
import { useEffect, useState } from "react";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { usePhotoEditor } from "@/renderer/design/composites/photo-editor/use-photo-editor";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { Heading } from "@/renderer/design/foundation/typography/heading";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Picture = ReturnType<typeof useNewWorkspacePicture>;

const PICTURE_SIZE = 88;

/** The picture that the person has chosen for a workspace which doesn't exist yet. */
export function useNewWorkspacePicture() {
  // The photo and its address sit in one state, so they change together and the preview always
  // belongs to the photo that will be sent.
  const [picture, setPicture] = useState<Readonly<{ photo: Blob; url: string }>>();
  const url = picture?.url;
  // The cleanup holds the address it was made with. It therefore frees the old one after a new
  // picture is set, and the last one on unmount; until then the address keeps the photo in memory.
  useEffect(() => () => URL.revokeObjectURL(url ?? ""), [url]);
  const editor = usePhotoEditor({
    // It is sent once there is somewhere to send it.
    upload: async () => {},
    onSaved: (photo) => setPicture({ photo, url: URL.createObjectURL(photo) }),
    messages: {
      load: rendererCopy["workspace.settings.picture_load_failed"],
      save: rendererCopy["workspace.new.picture_unusable"],
    },
  });
  // Before a picture is chosen, spreading undefined adds nothing, so photo and url are missing and
  // not null.
  return { ...editor, ...picture };
}

type Props = Readonly<{ picture: Picture; name: string; disabled: boolean }>;

export function NewWorkspacePictureHeader({ picture, name, disabled }: Props) {
  const { url, choose, input, editor } = picture;
  const track = useTrackAction();
  return (
    <Stack gap="sm" align="center">
      <Avatar
        src={url}
        name={name || rendererCopy["workspace.title"]}
        seed="new-workspace"
        size={PICTURE_SIZE}
      />
      <Button
        variant="secondary"
        size="small"
        disabled={disabled}
        onClick={track("workspace_picture", () => choose())}
      >
        {rendererCopy[url ? "workspace.settings.picture_change" : "workspace.settings.picture_upload"]}
      </Button>
      {input}
      {editor}
      <Heading>{rendererCopy["workspace.new.name_title"]}</Heading>
    </Stack>
  );
}
