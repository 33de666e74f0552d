import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { NavigationService } from '#/navigation/service';
import { type LoadPage, lazyPage } from './lazyPage';

const sheet = (load: () => Promise<{ default: unknown }>) => lazyPage(load as LoadPage);

/**
 * Sheets and components that can be looked at by themselves, on a bare page:
 * `phone.open('Sheet', {name: 'Gallery'})`. All other parameters go to the component.
 */
const sheets: Record<string, ComponentType<object>> = {
  Gallery: sheet(() => import('#/ui/Gallery')),
  ScoreModal: sheet(async () => ({ default: (await import('#/features/rating')).ScoreModal })),
  AgreementModal: sheet(async () => ({
    default: (await import('#/features/payments/agreement')).AgreementModal,
  })),
  LumiCoinPay: sheet(async () => ({
    default: (await import('#/features/payments/LumiCoinPay')).LumiCoinPay,
  })),
  RecordModal: sheet(async () => ({
    default: (await import('#/features/recorder/RecordModal')).RecordModal,
  })),
  Share: sheet(async () => ({ default: (await import('#/features/sharing/Share')).Share })),
  DeleteConfirmDialog: sheet(async () => ({
    default: (await import('#/ui/DeleteConfirmDialog')).DeleteConfirmDialog,
  })),
  DialogConfirm: sheet(async () => ({
    default: (await import('#/ui/DialogConfirm')).DialogConfirm,
  })),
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
  PieChart: sheet(async () => ({ default: (await import('#/ui/PieChart')).PieChart })),
  Birthday: sheet(async () => ({
    default: (await import('#/features/birthChart/Birthday')).Birthday,
  })),
  BaseBirthday: sheet(async () => ({
    default: (await import('#/features/birthChart/BaseBirthday')).BaseBirthday,
  })),
  QuestionCard: sheet(async () => {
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
  SharePopup: sheet(async () => ({
    default: (await import('#/features/sharing/SharePopup')).SharePopup,
  })),
};

export function SheetPage({ route }: { route: { params?: object } }) {
  const { name = '', ...params } = { onBack: NavigationService.goBack, ...route.params } as {
    name?: string;
  };
  const Shown = sheets[name];
  return <View style={styles.page}>{Shown && <Shown {...params} />}</View>;
}

const styles = StyleSheet.create({ page: { flex: 1 } });
