/*
 * Shows one report for the chosen profile, with the fitting bar at its foot and the payment sheet
 * over it. The route's parameters pick the report, and `usePurchase` holds its state, from which
 * `bar` chooses what to draw. Presses go back into that state: a choice of profile loads a record,
 * unlocking opens the sheet, and a finished payment calls `markPaid`, which changes the bar.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useLayoutEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { withProfiles } from '#/features/profiles/withProfiles';
import { openReportPage } from '#/features/reports/reportPage';
import { BuyState, ReportState, ReportType } from '#/features/reports/reportTypes';
import { showToast } from '#/shell/toast';
import { useAppSelector } from '#/store';
import { CustomBackButton } from '#/ui/CustomBackButton';
import { Screen } from '#/ui/Screen';
import { ErrorState } from '#/ui/states';
import { day, night } from '#/ui/tokens';
import { GeneratingBar, ReadyBar, UnlockBar } from './bars';
import { chooseProfile } from './chooseProfile';
import { HeaderRow } from './HeaderRow';
import { Introduction } from './introduction';
import { ReportPay } from './ReportPay';
import { usePurchase } from './usePurchase';

/** Links write both as texts. */
interface Params {
  reportType?: number | string;
  year?: number | string;
}

export default function BuyReport() {
  const { params } = useRoute<RouteProp<{ BuyReport?: Params }>>();
  const reportYear = useAppSelector(({ profiles }) => profiles.reportYear);
  // `'3'` and 3 give the same number. A missing type gives NaN, which equals no known type, so no
  // introduction is drawn for it.
  const reportType = Number(params?.reportType);
  // `||` lets an empty text fall back to the year in the store, as a missing one does.
  const year = Number(params?.year || reportYear);
  // Whoever opens this route while it is on the stack comes back to it, with another report.
  return <Purchase key={`${reportType} ${year}`} reportType={reportType} year={year} />;
}

/** Shows one report about the chosen profile, sells it, waits for it and opens it. */
function Purchase({ reportType, year }: { reportType: number; year: number }) {
  const sale = usePurchase(reportType, year);
  const { purchase } = sale;
  const mode = reportType === ReportType.YEAR ? 'night' : 'day';
  const backgroundColor = mode === 'night' ? night.page : day.card;

  const navigation = useNavigation();
  // Runs before the screen is painted, so that the header isn't seen in other colours first.
  // `backgroundColor` follows from `mode`, which is therefore enough as a dependency.
  useLayoutEffect(() => {
    navigation.setOptions({
      headerStyle: { backgroundColor },
      headerLeft: () => <CustomBackButton type={mode === 'night' ? 'block' : ''} />,
    });
  }, [mode]);

  // The chosen id goes straight to `sale.load`, which loads without opening the sheet.
  const changeProfile = () =>
    withProfiles(({ profilesCount }) => chooseProfile(profilesCount, sale.load));
  // Three ways lead to the sheet. With no profile or none chosen, one is picked first and then
  // loaded; if the record is about somebody else, it is loaded anew for the chosen one. Both open
  // the sheet once the record has come and is on sale. Otherwise the sheet opens at once.
  const unlock = () =>
    withProfiles(({ profilesCount, singleUser: [chosen] }) => {
      if (!profilesCount || !chosen) chooseProfile(profilesCount, sale.loadAndSell);
      // Right after a start the selection may have come only now.
      else if (chosen.profileId !== purchase?.profileId) void sale.loadAndSell(chosen.profileId);
      else sale.showSheet(true);
    });
  /** Nobody gets the report of another person than the one in the chip. */
  const ifChosen = (action: () => void) => (sale.isAboutChosen ? action : sale.reload);

  function bar() {
    if (!purchase) return undefined;
    const { record, buyState, reportState } = purchase;
    // A state of zero or below draws no bar at all, unlike the unknown positive ones further down,
    // which give an empty view.
    if (buyState <= 0 || reportState <= 0) return undefined;
    if (buyState === BuyState.NOT_BOUGHT)
      return <UnlockBar record={record} onPress={ifChosen(unlock)} />;
    if (buyState !== BuyState.BOUGHT) return <View />;
    // From here on the report is bought, so its own state decides between waiting and reading.
    if (reportState === ReportState.GENERATING)
      return <GeneratingBar onPress={ifChosen(() => showToast('正在努力生成中，请等一会儿～'))} />;
    if (reportState !== ReportState.READY) return <View />;
    return <ReadyBar onPress={ifChosen(() => openReportPage(record.uuid, record.reportName))} />;
  }

  // A failed reload keeps the former record, so the error page appears just when nothing has been
  // loaded yet. The sheet is drawn as soon as there is a record, shown or not, which keeps its
  // choices between two openings. It takes yuan, hence the division: 990 fen become 9.9.
  const record = purchase?.record;
  return (
    <>
      <Screen
        mode={mode}
        backdrop={<View style={[StyleSheet.absoluteFill, { backgroundColor }]} />}
        bottom={bar()}
      >
        {!record && sale.hasFailed && <ErrorState onRetry={sale.reload} />}
        {record && (
          <>
            <HeaderRow onChoose={changeProfile} />
            <ScrollView>
              <Introduction reportType={reportType} data={record} />
            </ScrollView>
          </>
        )}
      </Screen>
      {record && (
        <ReportPay
          uuid={record.uuid}
          skuId={record.skuId}
          price={(record.price ?? 0) / 100}
          basePrice={(record.basePrice ?? 0) / 100}
          supportPayTypes={record.supportPayTypes}
          choosePayType={record.choosePayType}
          isVisibleTarotPay={sale.isSheetShown}
          setIsVisibleTarotPay={sale.showSheet}
          onChargeSucc={() => sale.markPaid(record.uuid ?? '')}
          findBought={sale.findBought}
        />
      )}
    </>
  );
}
