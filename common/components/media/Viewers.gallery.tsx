import { type ReactNode, useState } from 'react';
import { defaultBackendUrl } from '@/platform/system/defaultBackendUrl';
import { AppConstants } from '@/src/core/constants';
import { PrimaryButton } from '../buttons/PrimaryButton';
import { FullScreenModal } from './FullScreenModal';
import { ImageFullScreen } from './ImageFullScreen';
import { VideoFullScreen } from './VideoFullScreen';

const owner = { userId: '1', profile: { firstName: 'Margarethe-Alexandra', lastName: 'von Hohenstein' } };
const picture = () => ({ uri: `${AppConstants.IMAGE_OPTI_USE_FOR}shop/1.jpg` });
const nothing = () => {};

function Opener({ children }: { children: (close: () => void) => ReactNode }) {
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  return (
    <>
      <PrimaryButton label="Open" onPress={() => setOpen(true)} />
      {isOpen && <FullScreenModal onClose={close}>{children(close)}</FullScreenModal>}
    </>
  );
}

export const states = {
  'A picture alone': () => <Opener>{(onClose) => <ImageFullScreen source={picture()} onClose={onClose} />}</Opener>,
  'A picture with everything': () => (
    <Opener>
      {(onClose) => (
        <ImageFullScreen
          source={picture()}
          owner={owner}
          allowEdit
          allowRotation
          onDownload={nothing}
          onShare={nothing}
          onDelete={nothing}
          showDetails={nothing}
          {...{ onClose }}
        />
      )}
    </Opener>
  ),
  'A film': () => (
    <Opener>
      {(onClose) => (
        <VideoFullScreen
          source={{ uri: `${defaultBackendUrl()}/samples/film.mp4` }}
          owner={owner}
          onDownload={nothing}
          onClose={onClose}
        />
      )}
    </Opener>
  ),
};
