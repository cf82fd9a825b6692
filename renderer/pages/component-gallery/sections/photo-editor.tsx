/*
 * Demonstrates choosing, framing and saving a profile photo without a server, once with uploads
 * that succeed and once with uploads that fail. The hook supplies the button's action, the file
 * input, the editor and any load error, and the component places them around an avatar. A saved
 * photo comes back as a blob and is shown through an object URL.
 */
import { useEffect, useState } from "react";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { usePhotoEditor } from "@/renderer/design/composites/photo-editor/use-photo-editor";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { Example, GallerySection } from "@/renderer/pages/component-gallery/gallery-section";

const UPLOAD_MS = 1200;
const MESSAGES = { load: "That picture can’t be opened.", save: "The photo wasn’t saved. Please try again." };

export default function PhotoEditorSection() {
  return (
    <GallerySection title="Photo editor" intro="Frames a picture file as a square. Nothing leaves this page.">
      <Example title="Saving works" note="Drag or use the arrow keys; zoom by wheel, pinch or slider.">
        <ProfilePhoto />
      </Example>
      <Example title="Saving fails">
        <ProfilePhoto fails />
      </Example>
    </GallerySection>
  );
}

function ProfilePhoto({ fails = false }: Readonly<{ fails?: boolean }>) {
  const [src, setSrc] = useState<string>();
  // An object URL keeps its picture in memory until it is revoked. The cleanup does that when a
  // newer photo takes its place and when the component unmounts.
  useEffect(() => (src ? () => URL.revokeObjectURL(src) : undefined), [src]);
  const { choose, loadError, input, editor } = usePhotoEditor({
    // Takes no photo and sends nothing: it just waits 1.2 seconds.
    async upload() {
      await new Promise((resolve) => setTimeout(resolve, UPLOAD_MS));
      // Thrown after the wait, so a refusal takes as long as a success.
      if (fails) throw new Error("This example refuses every photo");
    },
    onSaved: (photo) => setSrc(URL.createObjectURL(photo)),
    messages: MESSAGES,
  });
  return (
    <>
      <Avatar src={src} name="Ada Okafor" seed="ada" size={72} />
      <Button variant="secondary" onClick={choose}>
        Choose a photo…
      </Button>
      {loadError && <Notice variant="line">{loadError}</Notice>}
      {input}
      {editor}
    </>
  );
}
