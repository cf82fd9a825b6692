import { Menu } from "@base-ui/react/menu";
import { CheckIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { SCROLL_FADE_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import { Spinner } from "./spinner";
import styles from "./thumbnail-toggle-list.module.css";

type ThumbnailToggleItem = Readonly<{
  id: string;
  label: string;
  src: string;
  checked: boolean;
  busy?: boolean;
}>;

type Props = Readonly<{
  label: string;
  items: readonly ThumbnailToggleItem[];
  onToggle(id: string): void;
  /** A letter on a picture that is turned on, which begins what is written to it. */
  onWrite?(): void;
  loading?: boolean;
}>;

const PLACEHOLDERS = [1, 2, 3, 4, 5];

/** A strip of pictures inside a menu, each turned on or off while the menu stays open. */
export function ThumbnailToggleList({ label, items, onToggle, onWrite, loading = false }: Props) {
  return (
    <Menu.Group
      aria-label={label}
      aria-busy={loading || undefined}
      className={classNames(styles.strip, SCROLL_FADE_STYLES.horizontal)}
    >
      {loading
        ? PLACEHOLDERS.map((place) => <span key={place} className={styles.tile} aria-hidden />)
        : items.map((item) => (
            <Thumbnail key={item.id} item={item} onToggle={() => onToggle(item.id)} onWrite={onWrite} />
          ))}
    </Menu.Group>
  );
}

type ThumbnailProps = Readonly<{ item: ThumbnailToggleItem; onToggle(): void; onWrite?(): void }>;

function Thumbnail({ item, onToggle, onWrite }: ThumbnailProps) {
  return (
    <Menu.CheckboxItem
      checked={item.checked}
      onCheckedChange={onToggle}
      closeOnClick={false}
      aria-label={item.label}
      aria-busy={item.busy || undefined}
      className={styles.tile}
      onKeyDown={(event) => {
        const { key, ctrlKey, metaKey } = event;
        if (!item.checked || !onWrite || key.length > 1 || key === " " || ctrlKey || metaKey) return;
        // The menu would look for a row that begins with it.
        event.stopPropagation();
        onWrite();
      }}
    >
      <img src={item.src} alt="" draggable={false} className={styles.picture} />
      {item.busy && <Spinner size={16} className={styles.spinner} />}
      {item.checked && (
        <span className={styles.badge}>
          <CheckIcon size={12} />
        </span>
      )}
    </Menu.CheckboxItem>
  );
}
