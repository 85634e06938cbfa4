/** The template for cards that should render nothing. */
const PlaceholderCardTemplate = () => null;
export default PlaceholderCardTemplate;
