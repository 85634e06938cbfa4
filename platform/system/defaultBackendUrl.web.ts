/** On the web, the back end defaults to the origin that serves the app. */
export const defaultBackendUrl = () => location.origin;
