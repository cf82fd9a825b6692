import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { GlareCard } from "@/renderer/design/composites/glare/glare-card";
import styles from "./typing.module.css";

/** Rises above the assistant's bubble while it makes a picture or the like. */
export function GeneratingCard({ label }: Readonly<{ label: string | undefined }>) {
  return (
    <Reveal open={isGeneratingActivity(label)} className={styles.generating}>
      <div className={styles.generatingCard}>
        <GlareCard />
      </div>
    </Reveal>
  );
}

/** The service's own word, whatever the page's language. */
function isGeneratingActivity(label: string | undefined): boolean {
  return label === "Generating";
}
