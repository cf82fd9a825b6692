/*
 * Shows reordering in two forms: entries that drag as a whole, and taller ones that drag by their
 * heading. Pins and Folders each keep their own order in state, and SortableList hands a new order
 * to the setter. Both draw from the order passed to the render function, not from their own state.
 */
import { useRef, useState } from "react";
import { SortableItem } from "@/renderer/design/composites/layout/sortable-item";
import { SortableList } from "@/renderer/design/composites/layout/sortable-list";
import { FolderIcon, PinIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import { Example, GallerySection } from "@/renderer/pages/component-gallery/gallery-section";
import { LongList } from "@/renderer/pages/component-gallery/long-list";
import styles from "./sortable-list.module.css";

/**
 * Each string is id, key and label at once, so two equal names could not be told apart.
 */
const PINS = [
  "Maya Okafor",
  "Weekend in Porto",
  "Jonas Lindqvist",
  "Book club",
  "Priya Raman",
  "Tomás Ferreira",
  "Garden",
  "Choir",
  "Flat hunt",
  "Recipes",
  "Running",
  "Neighbours",
];
/**
 * The keys give the first order of the folders, and their different lengths give the entries
 * different heights. The empty one shows a heading alone.
 */
const FOLDERS: Readonly<Record<string, readonly string[]>> = {
  Family: ["Mum", "Cousins", "Summer house"],
  Work: ["Studio"],
  Later: [],
};

export default function SortableListSection() {
  return (
    <GallerySection
      title="Sortable list"
      intro="Drag an entry, or lift it with Space, move it with the arrow keys and drop it with Space."
    >
      <Example
        title="Beside 2,000 rows"
        note="The whole entry drags. Escape, or a drop outside the list, puts it back."
        layout="bare"
        ground="canvas"
      >
        <div className={styles.window}>
          <Pins />
          <LongList />
        </div>
      </Example>
      <Example
        title="By a handle"
        note="Entries of different heights, moved by their headings."
        layout="bare"
        ground="canvas"
      >
        <Folders />
      </Example>
    </GallerySection>
  );
}

function Pins() {
  // The same ref goes to SortableList and to the ul, so the list knows which element scrolls.
  const scroller = useRef<HTMLUListElement>(null);
  const [ids, setIds] = useState(PINS);
  // The button takes the handle's ref and description but not its listeners, since here the whole
  // entry drags. The handle is optional, hence the optional chaining.
  return (
    <SortableList ids={ids} scroller={scroller} onReorder={setIds}>
      {(order) => (
        <ul ref={scroller} className={styles.list} aria-label="Pinned chats">
          {order.map((id) => (
            <SortableItem key={id} id={id} className={styles.entry} isMovable>
              {({ handle }) => (
                <button
                  ref={handle?.ref}
                  className={classNames(styles.handle, FOCUS_RINGS.inside)}
                  type="button"
                  aria-describedby={handle?.describedBy}
                >
                  <PinIcon />
                  {id}
                </button>
              )}
            </SortableItem>
          ))}
        </ul>
      )}
    </SortableList>
  );
}

function Folders() {
  const scroller = useRef<HTMLUListElement>(null);
  // Object.keys follows insertion order for names like these, giving Family, Work, Later. A name
  // that looks like a whole number would move to the front. Only the ids are reordered; the chats
  // stay in the constant.
  const [ids, setIds] = useState(Object.keys(FOLDERS));
  // With byHandle the listeners have to be spread on the heading button, or nothing would start a
  // drag. The chats below it are plain rows that move along with their folder. An id without a
  // folder would show no rows, thanks to the optional lookup.
  return (
    <SortableList ids={ids} scroller={scroller} onReorder={setIds}>
      {(order) => (
        <ul ref={scroller} className={styles.list} aria-label="Folders">
          {order.map((id) => (
            <SortableItem key={id} id={id} className={styles.entry} isMovable byHandle>
              {({ handle }) => (
                <>
                  <button
                    ref={handle?.ref}
                    className={classNames(styles.handle, FOCUS_RINGS.inside)}
                    type="button"
                    aria-describedby={handle?.describedBy}
                    {...handle?.listeners}
                  >
                    <FolderIcon />
                    {id}
                  </button>
                  {FOLDERS[id]?.map((chat) => (
                    <div key={chat} className={styles.chat}>
                      {chat}
                    </div>
                  ))}
                </>
              )}
            </SortableItem>
          ))}
        </ul>
      )}
    </SortableList>
  );
}
