import { Button, type ButtonProps } from "@/renderer/design/foundation/buttons/button";
import type { BrandId } from "./brand-id";
import { BrandLogo } from "./brand-logo";

type Props = Omit<ButtonProps, "variant" | "size" | "leading"> & Readonly<{ provider: BrandId }>;

/** Signs in with an outside account. */
export function ProviderButton({ provider, ...rest }: Props) {
  return <Button {...rest} size="large" leading={<BrandLogo brand={provider} size={20} />} />;
}
