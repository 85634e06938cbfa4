import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { Animated, Text, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { requestCameraPermission } from '@/features/media/data/cameraPermission';
import { showImagePicker } from '@/features/media/data/pickMedia';
import { CameraView } from '@/platform/media/CameraView';
import type { CameraHandle } from '@/platform/media/CameraView.types';
import { photoRoll } from '@/platform/media/photoRoll';
import type { RollPhoto } from '@/platform/media/photoRoll.types';
import type { PickedFile } from '@/platform/media/pickers.types';
import { AppConstants } from '@/src/core/constants';
import { useLocalize } from '@/src/state/storeHooks';
import { confirmDiscard } from '../dialogs/confirmDiscard';
import { Icon, type IconName } from '../icons/Icon';
import { Touchable } from '../buttons/Touchable';
import type { CameraProps, CameraScreenHandle } from './Camera';
import { cameraStyles } from './Camera.styles';
import { CollectedStrip } from './CollectedStrip';
import { FocusRing, useShutter } from './cameraEffects';
import { PhotoRollSheet } from './PhotoRollSheet';
import { type Rotation, ROTATIONS, useDeviceOrientation } from './rotation';
import { useCameraGestures } from './useCameraGestures';

const NONE: readonly PickedFile[] = [];

/** The camera preview and its controls, with the photo roll or the photos collected so far. */
export default function CameraScreen(props: CameraProps & { ref?: Ref<CameraScreenHandle> }) {
  const { maxCountGallery = 1, withVideos = false, pictures = NONE, onDelete, onComplete, onClose, ref } = props;
  const t = useLocalize();
  const { top, bottom } = useSafeAreaInsets();
  const camera = useRef<CameraHandle>(null);
  const [state, setState] = useState<'asking' | 'opening' | 'ready' | 'busy' | 'failed'>('asking');
  const [side, setSide] = useState(props.side ?? 'back');
  const [isFlashOn, setFlashOn] = useState(false);
  const [zoom, setZoom] = useState(0);
  const [touched, setTouched] = useState<{ x: number; y: number }>();
  const [taken, setTaken] = useState(NONE);
  /** Stays the same while the camera is open, even if the user deletes all earlier pictures. */
  const [isCollecting] = useState(props.multiple);
  const shutter = useShutter();
  const turn = ROTATIONS[useDeviceOrientation() ?? 'PORTRAIT'];
  const isUnmounted = useRef(false);
  const output = { quality: 0.85, maxSide: AppConstants.MAX_IMAGE_SIZE };

  const begin = useEffectEvent((isAllowed: boolean) => (isAllowed ? setState('opening') : onClose()));
  useEffect(() => {
    isUnmounted.current = false;
    void requestCameraPermission(t).then((isAllowed) => isUnmounted.current || begin(isAllowed));
    return () => {
      isUnmounted.current = true;
    };
  }, [t]);

  /** Set from the press of Done or Close. If a link closes the camera before that, the photos are kept. */
  const isDecided = useRef(false);
  const keep = useEffectEvent(() => {
    if (taken.length > 0 && !isDecided.current) onComplete(taken);
  });
  useEffect(() => () => keep(), []);

  function deliver(media: readonly PickedFile[]) {
    if (isUnmounted.current || media.length === 0) return;
    if (isCollecting) setTaken((held) => [...media, ...held]);
    else onComplete(media);
  }
  async function take() {
    if (state !== 'ready' || !camera.current) return;
    setState('busy');
    shutter.blink();
    try {
      deliver([await camera.current.takePicture(output)]);
    } catch (error) {
      console.warn('taking the photo failed:', error);
    }
    if (!isUnmounted.current) setState((last) => (last === 'busy' ? 'ready' : last));
  }
  async function pick() {
    const picked = await showImagePicker({ multiple: maxCountGallery > 1, withVideos }, 'launchImageLibrary', t);
    if (picked.ok) deliver(picked.data);
  }
  async function pickFromRoll(photo: RollPhoto) {
    try {
      deliver([await photoRoll.open(photo, output)]);
    } catch (error) {
      console.warn('the photo could not be opened:', error);
    }
  }
  function changeSide() {
    setSide(side === 'back' ? 'front' : 'back');
    setZoom(0);
  }
  async function close() {
    isDecided.current = true;
    if (taken.length === 0 || (await confirmDiscard(t, 'camera_discard'))) return onClose();
    isDecided.current = false;
    // A link may have closed the camera during the question.
    if (isUnmounted.current) onComplete(taken);
  }
  function finish() {
    isDecided.current = true;
    onComplete(taken);
  }
  useImperativeHandle(ref, () => ({ close: () => void close() }));

  const gestures = useCameraGestures({
    zoom,
    onZoom: setZoom,
    onTap(point) {
      setTouched(point);
      camera.current?.focus(point);
    },
    onDoubleTap(point) {
      setTouched(point);
      changeSide();
    },
  });
  const sheet = cameraStyles.style;
  if (state === 'asking') return <View style={sheet.screen} />;
  return (
    <View style={sheet.screen}>
      <GestureDetector gesture={gestures}>
        <View collapsable={false} style={sheet.fill}>
          <CameraView
            ref={camera}
            side={side}
            zoom={zoom}
            isFlashOn={isFlashOn}
            style={sheet.fill}
            // Also after a failure: another app may have needed the camera for a while.
            onReady={() => setState((last) => (last === 'busy' ? last : 'ready'))}
            onError={(message) => {
              console.warn('the camera failed:', message);
              setState('failed');
            }}
          />
        </View>
      </GestureDetector>
      {state === 'failed' && (
        <View pointerEvents="none" style={sheet.failure}>
          <Text style={sheet.failureText}>{t('camera_failed')}</Text>
        </View>
      )}
      {touched && <FocusRing key={`${touched.x} ${touched.y}`} {...touched} />}
      <Animated.View pointerEvents="none" style={[sheet.blink, { opacity: shutter.opacity }]} />

      <View pointerEvents="box-none" style={[sheet.top, { paddingTop: top + 10 }]}>
        <Button
          turn={turn}
          icon={isFlashOn ? 'flash' : 'flash-off'}
          label={t(isFlashOn ? 'camera_flash_off' : 'camera_flash_on')}
          isFramed
          onPress={() => setFlashOn(!isFlashOn)}
        />
        <Button turn={turn} icon="close" label={t('close')} isFramed onPress={() => void close()} />
      </View>
      <View pointerEvents="box-none" style={[sheet.bottom, { paddingBottom: bottom + 20 }]}>
        {isCollecting ? (
          <CollectedStrip
            taken={taken}
            pictures={pictures}
            onRemove={(media) => setTaken(taken.filter((each) => each !== media))}
            onDelete={onDelete}
            onDone={finish}
          />
        ) : (
          <PhotoRollSheet onPick={pickFromRoll} />
        )}
        <View style={sheet.row}>
          <Button turn={turn} icon="image" label={t('camera_gallery')} onPress={() => void pick()} />
          <Touchable
            accessibilityLabel={t('camera_take')}
            disabled={state !== 'ready'}
            onPress={() => void take()}
            style={sheet.shutter}
          >
            <View style={[sheet.disc, state !== 'ready' && sheet.waiting]} />
          </Touchable>
          <Button turn={turn} icon="turn-camera" label={t('camera_turn')} onPress={changeSide} />
        </View>
      </View>
    </View>
  );
}

type ButtonProps = { icon: IconName; label: string; turn: Rotation; isFramed?: boolean; onPress: () => void };

/** A camera button whose icon rotates to stay upright in any device orientation. */
function Button({ icon, label, turn, isFramed = false, onPress }: ButtonProps) {
  const sheet = cameraStyles.style;
  return (
    <Touchable
      accessibilityLabel={label}
      hitSlop={10}
      onPress={onPress}
      style={[sheet.button, isFramed && sheet.framed]}
    >
      <Icon icon={icon} size={isFramed ? 24 : 38} style={[sheet.glyph, { transform: [{ rotate: `${turn}deg` }] }]} />
    </Touchable>
  );
}
