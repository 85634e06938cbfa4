/** The host that the app itself comes from: it can serve the back end as well. */
export const defaultBackendUrl = () => location.origin;
