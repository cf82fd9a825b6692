/*
 * Draws the large button for a provider with its logo in front; callers can set neither the size
 * nor the logo.
 */
import { Button, type ButtonProps } from "@/renderer/design/foundation/buttons/button";
import { ProviderLogo } from "./provider-logo";

type Props = Omit<ButtonProps, "variant" | "size" | "leading"> & Readonly<{ provider: "apple" | "google" }>;

/** Signs in with an outside account. */
export function ProviderButton({ provider, ...rest }: Props) {
  return <Button {...rest} size="large" leading={<ProviderLogo provider={provider} size={20} />} />;
}
