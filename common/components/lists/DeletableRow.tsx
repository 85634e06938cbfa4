import type { ComponentProps } from 'react';
import { useLocalize } from '@/src/state/storeHooks';
import { CellWrapper } from './CellWrapper';
import { cellWrapperStyles } from './CellWrapper.styles';
import { SwipeDelete } from './SwipeDelete';

type Props = Pick<
  ComponentProps<typeof CellWrapper>,
  'children' | 'onPress' | 'setSwipeable' | 'style' | 'contentStyle'
> & {
  onDelete: () => void;
  /** Translation key of the delete action's label. */
  label?: string;
};

/** A pressable list row with a delete button behind it, revealed by a swipe. The list needs a `SwipeArea` around it. */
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
