import {
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useId,
  useMemo,
  useState,
} from 'react';
import { StyleSheet, View } from 'react-native';
import { onBackKey } from '#/platform/backKey';
import { useBackKey } from './hooks/useBackKey';
import { ModalLayer, type ModalProps } from './ModalLayer';
import { OnPage } from './PageLayer';
import { FixedTheme } from './theme';

/** A modal as its host keeps it. */
interface ModalRecord extends ModalProps {
  /** Whose record it is: a modal keeps its id when it hands in a new one. */
  id: string;
}

interface ModalHost {
  registerModal(record: ModalRecord): void;
  /** Removes this very record. */
  unregisterModal(record: ModalRecord): void;
  modals: ModalRecord[];
}

const Host = createContext<ModalHost | undefined>(undefined);
const useModalHost = () => useContext(Host);

const isShown = ({ visible, isVisible }: ModalProps) => Boolean(visible || isVisible);

/**
 * A popup or sheet over its page. With `useProvider` it lies over all pages, also over those
 * opened later, until it is hidden; its content then knows nothing of the page it comes from.
 */
export function LuMiModal({
  useProvider = false,
  ...props
}: ModalProps & { useProvider?: boolean }) {
  const [{ animationIn, animationOut }] = useState(props);
  const modal = { ...props, animationIn, animationOut };
  return useProvider ? <HostedModal {...modal} /> : <OwnModal {...modal} />;
}

/** The back key must not leave the page below a popup that only its own buttons close. */
const stay = () => {};

function OwnModal(props: ModalProps) {
  useBackKey(isShown(props) && !props.passesBackKey ? (props.onClose ?? stay) : undefined);
  return (
    <OnPage isShown={isShown(props)}>
      <ModalLayer {...props} />
    </OnPage>
  );
}

function HostedModal(props: ModalProps) {
  const { children, duration } = props;
  const host = useModalHost();
  const theme = useContext(FixedTheme);
  const id = useId();

  useEffect(() => {
    const content = <FixedTheme value={theme}>{children}</FixedTheme>;
    const record = { ...props, id, children: content };
    host?.registerModal(record);
    return () => host?.unregisterModal(record);
  }, [
    host?.registerModal,
    theme,
    props.visible,
    props.isVisible,
    children,
    props.onClose,
    props.zIndex,
    props.style,
    props.noAnimation,
    props.backdropOpacity,
    duration?.in,
    duration?.out,
  ]);
  return null;
}

/** Draws the modals handed to it over all pages; the one that changed last lies on top. */
export function LuMiModalProvider({ children }: { children?: ReactNode }) {
  const [modals, setModals] = useState<ModalRecord[]>([]);
  const actions = useMemo(
    () => ({
      registerModal: (record: ModalRecord) => setModals((all) => [...all, record]),
      unregisterModal: (record: ModalRecord) =>
        setModals((all) => all.filter((other) => other !== record)),
    }),
    [],
  );

  useEffect(
    () =>
      onBackKey(() => {
        const top = modals.findLast(isShown);
        if (!top) return false;
        top.onClose?.();
        return true;
      }, 'popup'),
    [modals],
  );

  const host = useMemo(() => ({ ...actions, modals }), [modals]);
  // Moving a layer within the document would cost a text field in it the focus, so the places stay
  // and only the heights change.
  const height = ({ zIndex = 100 }: ModalRecord, index: number) => zIndex * 1000 + index;
  const layers = modals
    .map((record, index) => ({ ...record, zIndex: height(record, index) }))
    .sort((a, b) => (a.id < b.id ? -1 : 1));
  return (
    <Host value={host}>
      {/* A phone drops a plain view, and the modals' heights would count against the dialog too. */}
      <View style={styles.fill} collapsable={false}>
        <View style={styles.fill}>{children}</View>
        {layers.map(({ id, ...record }) => (
          <ModalLayer key={id} isOverPages {...record} />
        ))}
      </View>
    </Host>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
