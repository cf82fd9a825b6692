/** Where the person finds the system's settings, in a run that has the System page. */
export const settingsPage = { address: undefined as string | undefined };
