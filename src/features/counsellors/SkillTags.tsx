import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Chip } from '#/ui/Chip';

const LINE = 200;
const ELLIPSIS = 24;

const estimatedWidth = (skill: string) => Math.min(8 * skill.length + 16, LINE);

/** What a row has room for: one line of tags, one more tag, and "..." where others follow. */
export function renderSkills(skills: string[]) {
  let used = 0;
  for (const [index, skill] of skills.entries()) {
    used += estimatedWidth(skill);
    if (used <= LINE) continue;
    const shown = skills.slice(0, index + 1);
    const marksMore = shown.length < skills.length && estimatedWidth(skill) + ELLIPSIS <= LINE;
    return marksMore ? [...shown, '...'] : shown;
  }
  return skills;
}

/** A counsellor's skills below their name in a list. */
export function SkillTags({ skills }: { skills?: (string | null | undefined)[] | null }) {
  const named = skills?.filter((skill) => typeof skill === 'string') ?? [];
  if (!named.length) return null;
  return (
    <View style={styles.tags}>
      {renderSkills(named).map((skill, index) => (
        <Chip key={index} title={skill} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: size(4) },
});
