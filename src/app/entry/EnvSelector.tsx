import { useEffect, useState } from 'react';
import { Pressable, Text, View } from 'react-native';
import { device } from '@/platform/system/device';
import { keyValue } from '@/platform/storage/keyValue';
import { openStorage } from '@/platform/storage/storage';
import { restartApp } from '@/platform/system/restart';
import { persistor } from '@/src/app/store/store';
import type { EnvConfig } from '@/src/core/environment';
import { styles } from './EnvSelector.styles';

const LAST_ENVIRONMENT = 'lastSelectedEnv';
/** Not in `keyValue`, which a logout clears: the next session would then be offered to another environment. */
const storage = openStorage('environment');

type Props = { envs: Readonly<Record<string, EnvConfig>>; onSelectEnv: (environment: EnvConfig) => void };

function Choice({ label, onPress, isOutlined = false }: { label: string; onPress: () => void; isOutlined?: boolean }) {
  return (
    <Pressable accessibilityRole="button" onPress={onPress} style={[styles.button, isOutlined && styles.outlined]}>
      <Text style={[styles.buttonText, isOutlined && styles.outlinedText]}>{label}</Text>
    </Pressable>
  );
}

/** Lets a developer choose the back end. Changing it later requires clearing the device's storage. */
export function EnvSelector({ envs, onSelectEnv }: Props) {
  const [lastSelectedEnv, setLastSelectedEnv] = useState<string>();

  useEffect(() => {
    const remember = (name?: string) =>
      setLastSelectedEnv(name !== undefined && Object.hasOwn(envs, name) ? name : undefined);
    void storage.read([LAST_ENVIRONMENT]).then(
      (entries) => remember(entries[LAST_ENVIRONMENT]),
      () => {},
    );
  }, [envs]);

  function handleSelectEnv(name: string) {
    void storage.write({ [LAST_ENVIRONMENT]: name }).catch(() => {});
    onSelectEnv(envs[name]!);
  }

  async function handleReset() {
    await Promise.all([storage.clear(), keyValue.clear(), persistor.purge()]);
    await restartApp();
  }

  return (
    <View style={styles.screen}>
      <View style={styles.header}>
        <Text style={styles.title}>About this version :</Text>
        <Text style={styles.text}>{`Version ${device.version}`}</Text>
        <Text style={styles.text}>{`Build number ${device.build}`}</Text>
        <Text style={styles.text}>{'Env '}</Text>
      </View>
      {lastSelectedEnv === undefined ? (
        <>
          <Text style={styles.title}>Select your env:</Text>
          {Object.keys(envs).map((name) => (
            <Choice key={name} label={name} onPress={() => handleSelectEnv(name)} />
          ))}
        </>
      ) : (
        <>
          <Choice isOutlined label="Reset cache" onPress={() => void handleReset().catch(() => {})} />
          <Choice label={`Continue to ${lastSelectedEnv} env`} onPress={() => handleSelectEnv(lastSelectedEnv)} />
        </>
      )}
    </View>
  );
}
