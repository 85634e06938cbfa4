/** For cards that are to show nothing. */
const PlaceholderCardTemplate = () => null;
export default PlaceholderCardTemplate;
