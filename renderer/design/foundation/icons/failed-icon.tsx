import { Icon, type IconProps } from "./icon";

/** A filled disc with the exclamation mark cut out, so that it stands on any ground. */
export function FailedIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <path
        fill="currentColor"
        fillRule="evenodd"
        stroke="none"
        d="M12 1a11 11 0 1 0 0 22 11 11 0 0 0 0-22Zm-1.25 6.25a1.25 1.25 0 0 1 2.5 0v5a1.25 1.25 0 0 1-2.5 0ZM12 15.25a1.5 1.5 0 1 1 0 3 1.5 1.5 0 0 1 0-3Z"
      />
    </Icon>
  );
}
