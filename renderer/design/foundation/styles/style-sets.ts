// Class names that many controls share: `classNames(styles.row, FOCUS_RINGS.inside, className)`. They stand in a
// layer below every component's own rules.
import arrival from "./arrival.module.css";
import focusRings from "./focus-rings.module.css";
import glareCard from "./glare-card.module.css";
import glass from "./glass.module.css";
import popup from "./popup.module.css";
import scrim from "./scrim.module.css";
import scrollFade from "./scroll-fade.module.css";
import spinningRing from "./spinning-ring.module.css";
import textLine from "./text-line.module.css";
import visuallyHidden from "./visually-hidden.module.css";
import wash from "./wash.module.css";
import windowTop from "./window-top.module.css";

/**
 * For what comes by itself, perhaps under a pointer that is about to press something else: it takes no press until it could
 * be `seen`. Of a button that agrees to the text beside it, until that could be `read`.
 */
export const ARRIVAL_STYLES = { seen: arrival.seen, read: arrival.read };

/** Controls take `outside`, rows and menu entries `inside`. */
export const FOCUS_RINGS = {
  outside: focusRings.outside,
  inside: focusRings.inside,
  outsideWithin: focusRings.outsideWithin,
  insideWithin: focusRings.insideWithin,
};

/** Takes the element's `::after`. */
export const WASH_STYLES = { wash: wash.wash };

export const GLASS_STYLES = { surface: glass.surface };

export const POPUP_STYLES = {
  positioner: popup.positioner,
  underlay: popup.underlay,
  surface: popup.surface,
  row: popup.row,
};

/** The backdrop of a modal. */
export const SCRIM_STYLE = scrim.scrim;

/** Turns in the text's colour, at the size that it is given. */
export const SPINNING_RING_STYLE = spinningRing.ring;

export const SCROLL_FADE_STYLES = { vertical: scrollFade.vertical, horizontal: scrollFade.horizontal };

export const textLineStyles = { line: textLine.line };

export const VISUALLY_HIDDEN_STYLE = visuallyHidden.hidden;

/** For a page without a header: the window is moved by its top. Takes the element's `::before`. */
export const WINDOW_TOP_STYLE = windowTop.drags;

/** Follows the unitless `--pointer-x` and `--pointer-y` (-1 to 1) and `--glare` (0 to 1). `glare` goes on a child. */
export const glareCardStyles = { card: glareCard.card, glare: glareCard.glare };
