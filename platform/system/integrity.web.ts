/** A browser cannot detect a rooted or jailbroken device. */
export const isCompromised = async () => false;
