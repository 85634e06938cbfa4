/** The URL of the development back end on the developer's machine. */
export const defaultBackendUrl = () => 'http://localhost:4000';
