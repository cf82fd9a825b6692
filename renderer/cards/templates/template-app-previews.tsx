/*
 * Draws a row of pictures, one for each app of a template, in the size that the caller sets
 * through `style`. The host turns each preview path into an address.
 */
import type { CSSProperties } from "react";
import { ToolCardImage } from "@/renderer/cards/kit/tool-card-image";
import type { SuggestedTopicTemplate } from "./suggested-templates";
import styles from "./topic-template-card.module.css";
import type { TopicTemplateHost } from "./topic-template-cards";

type Props = Readonly<{
  template: SuggestedTopicTemplate;
  host: TopicTemplateHost;
  /** Of each picture. */
  style: CSSProperties;
}>;

/** The apps that come with a template. */
export function TemplateAppPreviews({ template: { apps }, host, style }: Props) {
  // Without apps the wrapper goes too, so no empty element takes part in the caller's layout.
  if (apps.length === 0) return null;
  return (
    <span className={styles.previews}>
      {apps.map(({ title, previewPath }) => (
        <span key={`${title} ${previewPath}`} title={title}>
          <ToolCardImage url={host.assetUrl(previewPath)} style={style} />
        </span>
      ))}
    </span>
  );
}
