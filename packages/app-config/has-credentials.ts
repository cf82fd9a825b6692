/** In `https://vesk.example@other.example` what reads as the host is a user name. */
export function hasCredentials(url: URL): boolean {
  return url.username !== "" || url.password !== "";
}
