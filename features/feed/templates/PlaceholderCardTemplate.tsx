/** The template of placeholder cards sent by the back end. It renders nothing. */
const PlaceholderCardTemplate = () => null;
export default PlaceholderCardTemplate;
