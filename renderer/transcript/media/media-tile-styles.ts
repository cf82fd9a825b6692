import styles from "./media-tile.module.css";

/** `tile` is the box and `fill` a layer over all of it. A picture is `waiting` until it can show, then `arriving`. */
export const MEDIA_TILE_STYLES = {
  tile: styles.tile,
  fill: styles.fill,
  waiting: styles.waiting,
  arriving: styles.arriving,
};
