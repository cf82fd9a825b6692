import { BrandLogo } from "@/renderer/brands/brand-logo";
import type { ResourceProvider } from "@/renderer/connectors/connected-resource";
import styles from "./resource-pages.module.css";

type Props = Readonly<{ provider: ResourceProvider; children: string }>;

/** The title of a page, after the logo of the service that its content is from. */
export function ResourceTitle({ provider, children }: Props) {
  return (
    <span className={styles.title}>
      <BrandLogo brand={provider} size={22} />
      <bdi className={styles.name}>{children}</bdi>
    </span>
  );
}
