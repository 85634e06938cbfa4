/** The router path of something that the back end names by its kind and id. */
export const pathTo = (kind: string, id: string | number) => `//${encodeURIComponent(kind)}/${encodeURIComponent(id)}`;
