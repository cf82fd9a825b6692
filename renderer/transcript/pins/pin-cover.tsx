import type { PinnedMessage } from "@/renderer/chat/model/thread";
import { useFailedPicture } from "@/renderer/design/foundation/hooks/use-failed-picture";
import { DocumentIcon, PlayIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import { percentFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useMediaObjectUrl } from "@/renderer/transcript/media/use-media-object-url";
import { usePictureAddress } from "@/renderer/transcript/media/use-picture-address";
import { pinTitle } from "./pinned-cards";
import styles from "./pinned-messages.module.css";

const SHOWN_OPTIONS = 3;

/** What a pinned card is known by. */
export function PinCover({ pin }: Readonly<{ pin: PinnedMessage }>) {
  const { document, poll, image } = pin;
  const cover = usePictureAddress(document?.cover?.src);
  if (poll) return <PollSummary poll={poll} />;
  const tag = document && !cover && document.tags[0];
  return (
    <>
      {document ? (
        <span className={styles.cover}>{cover ? <Picture src={cover} /> : <DocumentIcon size={32} />}</span>
      ) : (
        image && (
          <span className={styles.cover}>
            {image.kind === "video" ? <PlayIcon size={24} /> : <LoadedPicture url={image.url} />}
          </span>
        )
      )}
      <span className={styles.words}>
        <strong className={styles.title} data-alone={!(document || image) || undefined}>
          {pinTitle(pin)}
        </strong>
        {tag && <span className={classNames(textLineStyles.line, styles.tag)}>{tag}</span>}
      </span>
    </>
  );
}

/** With the account's token, or else as anybody would get it. */
function LoadedPicture({ url }: Readonly<{ url: string }>) {
  const { objectUrl, isFailed } = useMediaObjectUrl(url);
  const address = usePictureAddress(url);
  return <Picture src={objectUrl ?? (isFailed ? address : undefined)} />;
}

function Picture({ src }: Readonly<{ src: string | undefined }>) {
  const [hasFailed, fail] = useFailedPicture(src);
  if (!src || hasFailed) return null;
  return (
    <img
      src={src}
      alt=""
      referrerPolicy="no-referrer"
      draggable={false}
      className={styles.picture}
      onError={fail}
    />
  );
}

function PollSummary({ poll }: Readonly<{ poll: NonNullable<PinnedMessage["poll"]> }>) {
  const { question, options, results = [], voterCount, isClosed, isRestricted } = poll;
  const shareOf = (id: string) =>
    (results.find(({ optionId }) => optionId === id)?.count ?? 0) / Math.max(1, voterCount);
  const more = options.length - SHOWN_OPTIONS;
  return (
    <span className={styles.poll}>
      <strong className={styles.title}>{question}</strong>
      {options.slice(0, SHOWN_OPTIONS).map(({ id, text }) => (
        <span key={id} className={styles.option}>
          <span dir="auto" className={textLineStyles.line}>
            {text}
          </span>
          {isClosed && !isRestricted && <span>{percentFormat().format(shareOf(id))}</span>}
        </span>
      ))}
      <span className={styles.state}>
        {[
          isClosed
            ? rendererCopy["chat.poll.closed"]
            : rendererCopy["chat.poll.voter_count"]({ count: voterCount }),
          more > 0 && rendererCopy["widget.pinned_message.more_options"]({ count: more }),
        ]
          .filter(Boolean)
          .join(" · ")}
      </span>
    </span>
  );
}
