/** One light grey pixel, drawn in the place of a picture that is on its way. */
export const picturePlaceholder = {
  placeholder: { uri: 'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAAAAAA6fptVAAAACklEQVR4nGN4BwAA8ADv8GkuoQAAAABJRU5ErkJggg==' },
  placeholderContentFit: 'cover',
} as const;
