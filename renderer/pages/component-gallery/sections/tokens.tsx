/*
 * Lays out the design tokens as swatches, names and sample surfaces. Colours, hues and shadows are
 * read from the token objects themselves, so an entry added there appears here without a change.
 * Surfaces and the scroll fade combine this page's shape classes with the shared style sets, which
 * shows the shared styles as other components get them.
 */
import { GlareCard } from "@/renderer/design/composites/glare/glare-card";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import {
  FOCUS_RINGS,
  GLASS_STYLES,
  POPUP_STYLES,
  SCROLL_FADE_STYLES,
  WASH_STYLES,
} from "@/renderer/design/foundation/styles/style-sets";
import { HUE_PALETTES } from "@/renderer/design/foundation/tokens/hue-palettes";
import { personColorFor } from "@/renderer/design/foundation/tokens/person-color";
import { COLORS, SHADOWS } from "@/renderer/design/foundation/tokens/tokens";
import { Example, GallerySection, Specimen } from "@/renderer/pages/component-gallery/gallery-section";
import styles from "./tokens.module.css";

/**
 * Used twice: for the people's colours and as enough buttons to fill the scrolling strip. The
 * names are also React keys and must not repeat.
 */
const NAMES = ["Ada", "Bruno", "Chiara", "Dev", "Elif", "Femi", "Greta", "Hiro"];

/**
 * Keeps no state; everything is derived from constants on each render.
 */
export default function TokensSection() {
  // A hue swatch is one gradient with hard edges. The hue ends at 33%; the tint's start of 0 is
  // raised to that point by CSS and it runs to 67%, where the mark takes over in the same way. A
  // hue without a tint uses the untinted colour. People's colours are looked up by position, "0"
  // to "7", not by name, so moving a name gives it another colour.
  return (
    <GallerySection title="Tokens" intro="Warm paper and ink. Colour is kept for meaning.">
      <Example title="Colours" layout="grid">
        {Object.entries(COLORS).map(([name, background]) => (
          <Specimen key={name} label={name}>
            <span className={styles.swatch} style={{ background }} />
          </Specimen>
        ))}
      </Example>
      <Example title="Hues" note="The hue, its tint and its mark." layout="grid">
        {Object.values(HUE_PALETTES).map(({ name, hex, tint = COLORS.untinted, mark }) => (
          <Specimen key={name} label={name}>
            <span
              className={styles.swatch}
              style={{ background: `linear-gradient(90deg, ${hex} 33%, ${tint} 0 67%, ${mark} 0)` }}
            />
          </Specimen>
        ))}
      </Example>
      <Example title="People’s colours">
        {NAMES.map((name, index) => (
          <strong key={name} style={{ color: personColorFor(String(index)) }}>
            {name}
          </strong>
        ))}
      </Example>
      <Example title="Shadows" ground="canvas">
        {Object.entries(SHADOWS).map(([name, boxShadow]) => (
          <span key={name} className={styles.tile} style={{ boxShadow }}>
            {name}
          </span>
        ))}
      </Example>
      <Example title="Surfaces" note="The wash and the glare follow the pointer." ground="media">
        <span className={classNames(styles.cell, GLASS_STYLES.surface)}>glass</span>
        <span className={classNames(styles.cell, POPUP_STYLES.surface)}>popup</span>
        <button type="button" className={classNames(styles.tile, WASH_STYLES.wash, FOCUS_RINGS.outside)}>
          wash
        </button>
        <GlareCard size={96} />
      </Example>
      <Example title="Scroll fade" note="An edge fades only while there is more beyond it." layout="column">
        <div className={classNames(styles.strip, SCROLL_FADE_STYLES.horizontal)}>
          {NAMES.map((name) => (
            <button key={name} type="button" className={classNames(styles.tile, FOCUS_RINGS.inside)}>
              {name}
            </button>
          ))}
        </div>
      </Example>
    </GallerySection>
  );
}
