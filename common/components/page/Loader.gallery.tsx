import { Loader } from './Loader';

export const states = {
  Small: () => <Loader />,
  Large: () => <Loader size="large" />,
  Black: () => <Loader colorVariable="black" />,
};
