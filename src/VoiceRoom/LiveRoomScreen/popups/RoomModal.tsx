import { roomManager } from '#/features/room/roomManager';
import { Theme } from '#/ui/theme';
import { RoomChatInput } from '../chat/RoomChatInput';
import { QuXiaoPaiMaiQueRen } from '../queue/QuXiaoPaiMaiQueRen';
import { RankingComponent } from '../queue/RankingComponent';
import { LianmaiApplicationPopup } from './application/LianmaiApplicationPopup';
import { ExpertDetailComponent } from './ExpertDetailComponent';
import { GongGao } from './GongGao';
import { GuidingModal } from './GuidingModal';
import { JinYan } from './members/JinYan';
import { ProfileCard } from './members/ProfileCard';
import { UserWindow } from './members/UserWindow';
import { RoomRecharge } from './RoomRecharge';
import { RoomShare } from './RoomShare';
import { YuEBuZu } from './YuEBuZu';

/** The popups of the room's screen. Each shows while its own field of `roomData` is set. */
export const RoomModal = () => (
  // By the room: what was typed or chosen in one does not wait in the next.
  <Theme key={roomManager.liveId} mode="day">
    <RankingComponent />
    <RoomChatInput />
    <ExpertDetailComponent />
    <LianmaiApplicationPopup />
    <GongGao />
    <QuXiaoPaiMaiQueRen />
    <RoomShare />
    <YuEBuZu />
    <JinYan />
    <UserWindow />
    <ProfileCard />
    <RoomRecharge />
    <GuidingModal />
  </Theme>
);
