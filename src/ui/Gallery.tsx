/*
 * Shows the widgets with sample data on one screen that is split into four parts. The segments set
 * `part`, and only the chosen part is mounted, so what was entered in Forms is gone after a visit
 * to another part. Lists stands outside the scrolling Screen that the other three share, because
 * PagedList is a list of its own. The button at the top right changes the theme in the store, not
 * in local state. The dialog samples in Forms go through one shared function, `question`.
 */
import Compass from 'lucide-react-native/icons/compass';
import ReceiptText from 'lucide-react-native/icons/receipt-text';
import Wallet from 'lucide-react-native/icons/wallet';
import { useState } from 'react';
import { View } from 'react-native';
import { formatDate } from '#/lib/dates';
import { useAppDispatch } from '#/store';
import { toggleTheme } from '#/store/userSetting';
import { Avatar } from './Avatar';
import { Button } from './Button';
import { Card } from './Card';
import { Checkbox } from './Checkbox';
import { Chip } from './Chip';
import { DialogUtils } from './Dialog';
import { Hero } from './Hero';
import { IconButton } from './IconButton';
import { Input } from './Input';
import { PagedList } from './PagedList';
import { DateTimePicker, Picker } from './pickers';
import { Row } from './Row';
import { Screen } from './Screen';
import { SectionTitle } from './SectionTitle';
import { Segments } from './Segments';
import { Sheet } from './Sheet';
import { Switch } from './Switch';
import { Empty, ErrorState, Loading } from './states';
import { Text } from './Text';
import { useTheme } from './theme';
import { space } from './tokens';
import { usePages } from './usePages';

/**
 * Each `value` has to match a comparison in Gallery. One that is added here alone gets its
 * segment, but an empty page under it.
 */
const parts = [
  { value: 'cards', title: '卡片' },
  { value: 'forms', title: '表单' },
  { value: 'lists', title: '列表' },
  { value: 'states', title: '状态' },
];

/** Every widget in use, by day and by night: look here before drawing something new. */
export default function Gallery({ onBack }: { onBack?: () => void }) {
  // Read here for the label of the theme button, which names the mode that a press leads to: by
  // night it offers the day.
  const theme = useTheme();
  const dispatch = useAppDispatch();
  // Its type is plain string, so the compiler does not notice a value that is missing from
  // `parts`.
  const [part, setPart] = useState('cards');
  return (
    <Screen
      title="界面"
      onBack={onBack}
      right={
        <IconButton
          icon={Compass}
          label={theme.night ? '日间模式' : '夜间模式'}
          onPress={() => dispatch(toggleTheme())}
        />
      }
    >
      <Segments items={parts} value={part} onChange={setPart} />
      {part === 'lists' ? (
        <Lists />
      ) : (
        <Screen scroll>
          {part === 'cards' && <Cards />}
          {part === 'forms' && <Forms />}
          {part === 'states' && <States />}
        </Screen>
      )}
    </Screen>
  );
}

/**
 * Needs no state in the page that calls it, since the dialog is held by DialogProvider.
 * `notAutoClose` is left out, so a press on either button also closes the dialog, and a tap beside
 * the box does so without calling a handler.
 */
const question = () =>
  DialogUtils.showDialog({
    title: '温馨提示',
    description: '缘分需要两个人的档案哦!\n目前已有 1 个档案，还需添加 1 个',
    cancelText: '晚点再说',
    confirmText: '添加档案',
    // Does nothing but has to be given: the dialog leaves out a button that has no handler, and
    // `cancelText` would then show nowhere.
    onCancel: () => {},
    onConfirm: () => {},
    closeOnBackdropPress: true,
  });

/**
 * Fixed samples without state. The `as const` on each entry of the small list keeps `look` a
 * literal type; without it 'danger' would widen to string. The recharge button returns a promise
 * that settles after 1.5 seconds, which shows how Button behaves with a handler that takes a
 * while.
 */
function Cards() {
  return (
    <View style={{ gap: space.gap }}>
      <Hero>
        <Text size={12} tone="second">
          当前余额
        </Text>
        <Text size={42} number tone="gold">
          128.50
        </Text>
      </Hero>
      <Hero>
        <Text size={12} tone="second">
          12月26日 · 日运
        </Text>
        <Text size={20} serif bold>
          {'今天适合慢一点，\n听听心里的声音'}
        </Text>
        <View style={{ marginTop: 8 }}>
          <Chip look="gold" title="查看星图" />
        </View>
      </Hero>
      <SectionTitle title="热门直播" onMore={() => {}} />
      {[
        { name: '青禾', look: 'danger', state: '连麦中' } as const,
        { name: '子墨', look: 'good', state: '空闲中' } as const,
      ].map(({ name, look, state }) => (
        <Card
          key={name}
          onPress={() => {}}
          style={{ flexDirection: 'row', gap: 12, alignItems: 'center' }}
        >
          <Avatar name={name} />
          <View style={{ flex: 1 }}>
            <Text bold>{name}</Text>
            <Text size={12} tone="second">
              塔罗 · 感情 · 从业6年
            </Text>
            <View style={{ flexDirection: 'row', gap: 6, marginTop: 4 }}>
              <Chip title="感情" />
              <Chip title="复合" />
            </View>
          </View>
          <Chip look={look} title={state} />
        </Card>
      ))}
      <Button title="立即充值 ¥68" onPress={() => new Promise((done) => setTimeout(done, 1500))} />
      <View style={{ flexDirection: 'row', gap: space.gap }}>
        <Button title="轻" look="quiet" style={{ flex: 1 }} />
        <Button title="框" look="outline" style={{ flex: 1 }} />
        <Button title="删除" look="danger" style={{ flex: 1 }} />
      </View>
      <View style={{ flexDirection: 'row', gap: space.gap }}>
        <Button title="关注" small />
        <Button title="已关注" small look="quiet" />
        <Button title="不可用" small disabled />
      </View>
    </View>
  );
}

/**
 * Keeps the values of its widgets itself: each gets its value and a setter, and changes only when
 * the setter has run. The sheet and the date picker are drawn at all times and follow their own
 * flags.
 */
function Forms() {
  const [on, setOn] = useState(true);
  const [agreed, setAgreed] = useState(false);
  // Holds the name of the chosen row. Each radio compares it with its own name, so choosing one
  // clears the other without further code.
  const [pay, setPay] = useState('微信支付');
  // Belongs to the question field with its limit of 200 characters. The phone and code fields are
  // given no value and no handler.
  const [text, setText] = useState('');
  // One flag for one sheet: the rows for nickname and for place of residence both open it.
  const [open, setOpen] = useState(false);
  // Months count from 0, so 5 is June: this is 21 June 1998, 08:30 in local time. The date is
  // built on each draw, but only the first one is kept as the start value.
  const [date, setDate] = useState(new Date(1998, 5, 21, 8, 30));
  // Kept apart from `date`, so that cancelling closes the picker and leaves the date as it was.
  const [dating, setDating] = useState(false);
  // Starts with the first entry of the range that the Picker offers, so the row shows a value
  // before anything is chosen.
  const [relation, setRelation] = useState('自己');
  return (
    <View style={{ gap: space.gap }}>
      <Card rows>
        <Row title="昵称" value="小满" onPress={() => setOpen(true)} />
        <Row
          title="出生时间"
          value={formatDate(date, 'yyyy-MM-dd HH:mm')}
          onPress={() => setDating(true)}
        />
        <Picker header="选择关系" range={['自己', '恋人', '朋友']} onChange={setRelation}>
          <Row title="关系" value={relation} />
        </Picker>
        <Row title="现居地点" placeholder="请选择" onPress={() => setOpen(true)} />
      </Card>
      <Card rows>
        <Row title="夏令时" right={<Switch label="夏令时" value={on} onChange={setOn} />} />
        <Row title="账号与安全" note="已绑定手机号" onPress={question} />
      </Card>
      <Card rows>
        {['微信支付', '支付宝'].map((name) => (
          <Row
            key={name}
            title={name}
            icon={<Wallet size={22} color="#6A8AEE" strokeWidth={1.6} />}
            right={
              <Checkbox radio label={name} checked={pay === name} onChange={() => setPay(name)}>
                {null}
              </Checkbox>
            }
          />
        ))}
      </Card>
      <Card style={{ gap: space.gap }}>
        <Input title="手机号" placeholder="请输入手机号" keyboardType="phone-pad" />
        <Input title="验证码" placeholder="请输入验证码" error="验证码不正确" />
        <Input
          title="你的问题"
          placeholder="他最近忽冷忽热，我该主动吗？"
          multiline
          maxLength={200}
          value={text}
          onChangeText={setText}
        />
      </Card>
      <View style={{ flexDirection: 'row', gap: 8 }}>
        <Chip title="感情" selected onPress={() => {}} />
        <Chip title="事业" onPress={() => {}} />
        <Chip title="财富" onPress={() => {}} />
      </View>
      <Checkbox checked={agreed} onChange={setAgreed} label="我已阅读并同意《用户协议》">
        <Text>
          我已阅读并同意
          <Text tone="action" role="link" onPress={question}>
            《用户协议》
          </Text>
        </Text>
      </Checkbox>
      <Button title="保存" onPress={question} />
      <DateTimePicker
        isVisible={dating}
        date={date}
        onCancel={() => setDating(false)}
        onConfirm={(chosen) => {
          // Storing the date does not close the picker, which follows `dating`; that flag has to
          // be cleared as well.
          setDate(chosen);
          setDating(false);
        }}
      />
      <Sheet
        visible={open}
        onClose={() => setOpen(false)}
        title="选择性别"
        bottom={<Button title="确定" onPress={() => setOpen(false)} />}
      >
        <Row title="女" right={<IconButton icon={ReceiptText} label="说明" onPress={question} />} />
        <Row title="男" />
      </Sheet>
    </View>
  );
}

/**
 * Makes three pages of 12 numbers in memory. The default lets a first call do without an argument,
 * and each result names the page to ask for next.
 */
const entries = async (from = 1) => {
  // Holds back each page for 0.6 seconds, long enough to see how the list looks while it waits.
  await new Promise((done) => setTimeout(done, 600));
  // Numbers run on across pages: for page 2 the offset is 12, so index 0 gives 13 and index 11
  // gives 24.
  const items = Array.from({ length: 12 }, (_, index) => (from - 1) * 12 + index + 1);
  // Pages 1 and 2 name 2 and 3 as the next one; page 3 gives undefined, so the numbers end at 36.
  return { items, next: from < 3 ? from + 1 : undefined };
};

function Lists() {
  // `entries` is declared outside the component, so the hook gets the same function on each draw.
  // One written inline would be a new function every time.
  const pages = usePages(entries);
  return (
    <PagedList
      pages={pages}
      empty="暂无明细"
      row={(entry) => (
        <Card rows>
          <Row title={`充值 ${entry}`} note="+68.00" />
        </Card>
      )}
    />
  );
}

/**
 * A fragment instead of a View with a gap, unlike Cards and Forms, so it adds no layout of its own
 * to the Screen around it. The retry handler is empty, so a press on it loads nothing.
 */
const States = () => (
  <>
    <Loading />
    <Empty text="暂无明细">
      <Button title="去看看" look="quiet" />
    </Empty>
    <ErrorState onRetry={() => {}} />
  </>
);
