/*
 * Shows one component alone on an empty page, picked by the `name` in the route's params. The
 * table maps each name to a loader that imports the module dynamically and goes through lazyPage.
 * Named exports are repacked as `default`, the shape the loaders must give.
 */
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { type LoadPage, lazyPage } from './lazyPage';

/**
 * The components take different props, so `default` is left unknown and the cast silences the
 * compiler. A component or parameter that does not fit shows only at run time.
 */
const sheet = (load: () => Promise<{ default: unknown }>) => lazyPage(load as LoadPage);

/**
 * Sheets and components on a bare page: those that journeys try by themselves, and those that no
 * page shows. `phone.open('Sheet', {name: 'DialogWarning'})`; all other parameters go to the
 * component.
 */
const sheets: Record<string, ComponentType<object>> = {
  LumiCoinPay: sheet(async () => ({
    default: (await import('#/features/payments/LumiCoinPay')).LumiCoinPay,
  })),
  RecordModal: sheet(async () => ({
    default: (await import('#/features/recorder/RecordModal')).RecordModal,
  })),
  Share: sheet(async () => ({ default: (await import('#/features/sharing/Share')).Share })),
  DialogWarning: sheet(async () => ({
    default: (await import('#/ui/DialogWarning')).DialogWarning,
  })),
  TarotPay: sheet(async () => ({
    default: (await import('#/features/payments/TarotPay')).TarotPay,
  })),
  RoomAstrolabeComponent: sheet(async () => ({
    default: (await import('#/features/chart/RoomAstrolabeComponent')).RoomAstrolabeComponent,
  })),
  CommunityList: sheet(async () => ({
    default: (await import('#/features/community/following/CommunityList')).CommunityList,
  })),
  Drag: sheet(async () => ({ default: (await import('#/features/conversation/kit')).Drag })),
  Birthday: sheet(async () => ({
    default: (await import('#/features/birthChart/Birthday')).Birthday,
  })),
  QuestionCard: sheet(async () => {
    // The wrapper is made inside the loader, not while rendering: a component type created anew at
    // each render would make React mount the card again and lose its state.
    const { QuestionCard } = await import('#/features/counsellors/QuestionCard');
    const { withMasterCardData } = await import('#/features/counsellors/withMasterCardData');
    return { default: withMasterCardData(QuestionCard) };
  }),
  RecommendationBanner: sheet(async () => ({
    default: (await import('#/features/reports/RecommendationBanner')).RecommendationBanner,
  })),
  SignModel: sheet(async () => ({
    default: (await import('#/screens/ChatSession/SignModel')).SignModel,
  })),
};

export function SheetPage({ route }: { route: { params?: object } }) {
  // Spreading undefined gives {}, so a route without params is allowed. `name` is taken out here
  // and does not reach the component as a prop.
  const { name = '', ...params } = { ...route.params } as { name?: string };
  // A name that is not in the table leaves Shown undefined, and the page stays a bare view instead
  // of throwing.
  const Shown = sheets[name];
  return <View style={styles.page}>{Shown && <Shown {...params} />}</View>;
}

const styles = StyleSheet.create({ page: { flex: 1 } });
