/*
 * Draws a button for each provider in the order of the shared options, and hands the chosen method
 * to the caller, who owns the running state.
 */
import { ProviderButton } from "@/renderer/brands/provider-button";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { PROVIDER_SIGN_IN_OPTIONS, type SignInProvider } from "@/renderer/platform/sign-in/sign-in-texts";

type Props = Readonly<{
  running: SignInProvider | undefined;
  /**
   * Applies to all the buttons, also the running one; loading marks just the button whose method
   * equals running.
   */
  disabled: boolean;
  onChoose(method: SignInProvider): void;
}>;

export function ProviderButtons({ running, disabled, onChoose }: Props) {
  const track = useTrackAction();
  return PROVIDER_SIGN_IN_OPTIONS.map(({ method, label }) => (
    <ProviderButton
      key={method}
      provider={method}
      loading={running === method}
      disabled={disabled}
      onClick={track(`continue_${method}`, () => onChoose(method))}
    >
      {label}
    </ProviderButton>
  ));
}
