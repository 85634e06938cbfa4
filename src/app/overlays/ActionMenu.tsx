import { useEffect, useState } from 'react';
import { OptionsPopoverModal } from '@/common/components/popover/OptionsPopoverModal';
import { type ActionMenu as Menu, onActionMenu } from '@/platform/keyboard/keyboardActionProps';

/** The accessible alternative to drag gestures: a menu with the actions of a row, a message or a card. */
export function ActionMenu() {
  const [menu, setMenu] = useState<Menu>();
  const [isOpen, setOpen] = useState(false);
  useEffect(
    () =>
      onActionMenu((asked) => {
        setMenu(asked);
        setOpen(true);
      }),
    [],
  );
  if (!menu) return null;
  const close = () => setOpen(false);
  const options = menu.actions.map(({ name, label = name }) => ({
    key: name,
    label,
    action() {
      close();
      menu.act(name);
    },
  }));
  return <OptionsPopoverModal visible={isOpen} opts={options} setModal={close} elementInfo={menu.place} />;
}
