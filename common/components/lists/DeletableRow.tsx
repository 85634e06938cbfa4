import type { ComponentProps } from 'react';
import { CellWrapper } from './CellWrapper';
import { cellWrapperStyles } from './CellWrapper.styles';
import { useLocalize } from '../connected';
import { SwipeDelete } from './SwipeDelete';

type Props = Pick<
  ComponentProps<typeof CellWrapper>,
  'children' | 'onPress' | 'setSwipeable' | 'style' | 'contentStyle'
> & {
  onDelete: () => void;
  /** What deleting is called here, as a translation key. */
  label?: string;
};

/**
 * A row of a list that can be tapped and, dragged to the left, deleted. What stands in it keeps its own distance from the
 * edges. The list needs a `SwipeArea` around it.
 */
export function DeletableRow({ onDelete, label = 'delete', style, ...cell }: Props) {
  const t = useLocalize();
  return (
    <CellWrapper
      {...cell}
      noOvershoot
      renderRightActions={(offset) => <SwipeDelete offset={offset} label={label} onPress={onDelete} />}
      accessibilityActions={[{ name: 'delete', label: t(label) }]}
      onAccessibilityAction={onDelete}
      style={[cellWrapperStyles.style.wide, style]}
    />
  );
}
