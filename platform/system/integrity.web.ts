/** A browser cannot tell. */
export const isCompromised = async () => false;
