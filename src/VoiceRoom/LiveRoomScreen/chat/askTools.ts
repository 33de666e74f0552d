/*
 * Builds the list of tools for the room's menu from the counsellor's skills. Sending a picture is
 * there for any counsellor; the others depend on a skill number. Most questions pass through
 * withProfiles before roomManager asks them, while tarot goes straight to askTa.
 */
import Blend from 'lucide-react-native/icons/blend';
import CalendarDays from 'lucide-react-native/icons/calendar-days';
import GalleryHorizontalEnd from 'lucide-react-native/icons/gallery-horizontal-end';
import ImageIcon from 'lucide-react-native/icons/image';
import Orbit from 'lucide-react-native/icons/orbit';
import type { Skill } from '#/api/live';
import { withProfiles } from '#/features/profiles/withProfiles';
import { roomManager } from '#/features/room/roomManager';
import { NavigationService } from '#/navigation/service';
import { night } from '#/ui/tokens';

export interface AskTool {
  label: string;
  icon: typeof Orbit;
  color: string;
  open: () => void;
}

const TAROT = 1;
const STAR_CHART = 2;
const BIRTH_CHART = 4;
/** No skill of its own: whoever reads one star chart reads two. */
const synastry: Skill = { skillNum: 3, skill: '缘分' };

const askWithProfiles = (tool: Skill) =>
  withProfiles(
    roomManager.stay.guard(({ profilesCount }) =>
      roomManager.askByTool(NavigationService, profilesCount, tool),
    ),
  );

/** What can be sent to a counsellor with these skills, from the top of the menu down. */
export function askTools(skills: Skill[]): AskTool[] {
  const has = (number: number) => skills.find(({ skillNum }) => skillNum === number);
  // Gives a list of one or none, so that spreading it leaves no hole for a missing skill.
  const ask = (
    tool: Skill | undefined,
    icon: AskTool['icon'],
    color: string,
    open: (tool: Skill) => void = askWithProfiles,
  ) => (tool ? [{ label: `问${tool.skill}`, icon, color, open: () => open(tool) }] : []);

  // With skill 2 alone the menu reads 发图片, 问缘分 and then 问 with that skill's own name. The order of
  // the skills passed in has no effect.
  return [
    { label: '发图片', icon: ImageIcon, color: night.good, open: () => roomManager.sendImg() },
    ...ask(has(BIRTH_CHART), CalendarDays, night.warm),
    ...ask(has(STAR_CHART) && synastry, Blend, '#F08FA6'),
    ...ask(has(STAR_CHART), Orbit, '#8FA8F5'),
    ...ask(has(TAROT), GalleryHorizontalEnd, night.actionText, () => roomManager.askTa()),
  ];
}
