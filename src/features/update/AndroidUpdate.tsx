/*
 * Asks for a package on mounting, shows the offer in `UpdateCard`, and on a press downloads the
 * file and passes its path to the native side. `offered` holds the answer together with the card's
 * visibility. `progress` is defined only while `install` runs, and so decides whether the card
 * shows its button or the progress row.
 */
import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { getMessage } from '#/lib/messages';
import { FUNCTION_KEY_ANDROID_UPDATE, FunctionUtils } from '#/navigation/functionUtils';
import { size } from '#/platform/windowSize';
import { AppUpdate } from '#/shell/constants';
import { logger } from '#/shell/logger';
import { nativeSyncMethod } from '#/shell/nativeCalls';
import { setDataSync } from '#/shell/storage';
import { useOneAtATime } from '#/ui/hooks/useOneAtATime';
import { Text } from '#/ui/Text';
import { day } from '#/ui/tokens';
import { FileDownloader, isMd5 } from './fileDownloader';
import { type OfferedPackage, Update } from './packageUpdate';
import { UpdateCard } from './UpdateCard';

/** Offers an Android phone the newer package, gets it and hands it to the system's installer. */
export function AndroidUpdate() {
  const [offered, setOffered] = useState<OfferedPackage>();
  /** In percent, while the package is on its way. */
  const [progress, setProgress] = useState<number>();
  // Wraps `install`, which writes the one shared `progress`.
  const oneAtATime = useOneAtATime();

  useEffect(() => {
    const gone = new AbortController();
    // An asking that was aborted answers undefined, and then nothing is drawn.
    void Update.getUpdateStatus(1, gone.signal).then(setOffered);
    // Brings back a card that was put off, without asking the server again. Without a newer
    // package the state stays the same object, so nothing changes.
    const forceShowUpdate = () =>
      setOffered((current) => (current?.isUpdate ? { ...current, visible: true } : current));
    const unregister = FunctionUtils.register(FUNCTION_KEY_ANDROID_UPDATE, forceShowUpdate);
    return () => {
      gone.abort();
      unregister();
    };
  }, []);

  async function install({ downloadUrl, fileMd5 }: OfferedPackage) {
    // 0 and not undefined: the progress row replaces the button before the first bytes arrive.
    setProgress(0);
    try {
      // Without a digest nobody could tell whose package it is.
      if (!fileMd5 || !isMd5(fileMd5)) throw new Error('The package has no digest.');
      // Rejects when the digest doesn't match, so the installer call below is reached only with a
      // matching file. Rounding down keeps 0.999 at 99 %.
      const apkPath = await FileDownloader.downloadFile(downloadUrl, fileMd5, (fraction) =>
        setProgress(Math.floor(100 * fraction)),
      );
      setProgress(100);
      nativeSyncMethod('installAPK', { apkPath });
    } catch (error) {
      // The button is back then, and goes on where this attempt ended.
      logger.error('AndroidUpdate', getMessage(error));
    } finally {
      // Runs after a success too: the button returns, and another press finds the finished file
      // without a download.
      setProgress(undefined);
    }
  }

  function hide() {
    // Only the card goes; a running download continues, since nothing here stops it.
    setOffered((current) => current && { ...current, visible: false });
    // The check measures the time until the next reminder from this moment.
    setDataSync(AppUpdate.STORAGE_KEY, Date.now());
  }

  if (!offered) return null;
  return (
    <UpdateCard
      visible={Boolean(offered.visible)}
      version={offered.versionName ?? ''}
      notes={offered.releaseNote?.content}
      picture={offered.releaseNote?.bgImgUrl}
      mustUpdate={offered.mustUpdate}
      onUpdate={() => oneAtATime(() => install(offered))}
      progress={
        progress !== undefined && (
          <View role="progressbar" aria-valuenow={progress} style={styles.progress}>
            <ActivityIndicator size="small" color={day.second} />
            <Text size={16} tone="second">{`下载中 ${progress}%`}</Text>
          </View>
        )
      }
      onLater={hide}
      later={progress === undefined ? undefined : '关闭'}
    />
  );
}

const styles = StyleSheet.create({
  progress: {
    height: size(48),
    borderRadius: size(24),
    backgroundColor: day.field,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(8),
  },
});
