import type { ReactNode } from "react";
import { flushSync } from "react-dom";
import type { ThreadMember } from "@/renderer/chat/model/members";
import { useComposer, useComposerState } from "@/renderer/composer/composer-context";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { CloseIcon, EditIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { replyCaption, replySnippet } from "@/renderer/transcript/messages/reply-texts";
import { ReplyThumbnail } from "@/renderer/transcript/messages/reply-thumbnail";
import styles from "./captions.module.css";
import { focusAfterRemoval } from "./focus-after-removal";

type ReplyProps = Readonly<{ members?: ReadonlyMap<string, ThreadMember>; viewerId: string }>;

export function ReplyCaption({ members, viewerId }: ReplyProps) {
  const { actions } = useComposer();
  const target = useComposerState(({ replyTo, editing }) => (editing ? undefined : replyTo));
  return (
    <div aria-live="polite">
      {target && (
        <Caption
          leading={target.thumbnail && <ReplyThumbnail thumbnail={target.thumbnail} size="strip" />}
          title={replyCaption(target, members, viewerId)}
          snippet={replySnippet(target)}
          onCancel={actions.cancelReply}
        />
      )}
    </div>
  );
}

export function EditCaption() {
  const { actions } = useComposer();
  const before = useComposerState(({ editing }) => editing?.text);
  const track = useTrackAction();
  return (
    <div aria-live="polite">
      {before !== undefined && (
        <Caption
          leading={<EditIcon className={styles.icon} />}
          title={rendererCopy["chat.composer.editing.caption"]}
          snippet={before.replace(/\s+/g, " ").trim()}
          onCancel={track("message_edit_cancel", actions.cancelEdit)}
        />
      )}
    </div>
  );
}

type CaptionProps = Readonly<{ leading: ReactNode; title: string; snippet: string; onCancel(): void }>;

/** Stands in a live region: the focus goes elsewhere, and nothing there says what the field's text has become. */
function Caption({ leading, title, snippet, onCancel }: CaptionProps) {
  const { meta } = useComposer();
  return (
    <div className={styles.caption}>
      {leading}
      <div className={styles.texts}>
        <span className={classNames(textLineStyles.line, styles.title)}>{title}</span>
        <bdi className={classNames(textLineStyles.line, styles.snippet)}>{snippet}</bdi>
      </div>
      <IconButton
        variant="tint"
        size="compact"
        label={rendererCopy["common.action.cancel"]}
        onClick={(event) => {
          // What takes no focus during an edit takes it again then.
          flushSync(onCancel);
          focusAfterRemoval(event, meta);
        }}
      >
        <CloseIcon size={14} />
      </IconButton>
    </div>
  );
}
