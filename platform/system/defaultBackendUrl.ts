/** Where a phone finds a back end that runs on the developer's machine. */
export const defaultBackendUrl = () => 'http://localhost:4000';
