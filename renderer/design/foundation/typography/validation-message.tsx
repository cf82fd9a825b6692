import { Text, type TextProps } from "./text";

/** Says what is wrong, aloud too. Nothing while it is empty. */
export function ValidationMessage(props: Omit<TextProps, "tone">) {
  return props.children ? <Text role="alert" {...props} tone="validation" /> : null;
}
