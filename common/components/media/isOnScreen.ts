import { Dimensions, type ViewInstance } from 'react-native';

/** Whether the centre of a view is inside the window. */
export const isOnScreen = (view: ViewInstance | null) =>
  new Promise<boolean>((answer) => {
    if (!view) return answer(false);
    return view.measureInWindow((x, y, width, height) => {
      const window = Dimensions.get('window');
      const [across, down] = [x + width / 2, y + height / 2];
      answer(across >= 0 && across <= window.width && down >= 0 && down <= window.height);
    });
  });
