/** What people ask about, and what a master brings to each. */
interface SubjectWords {
  /**
   * It is tested against the whole text without the g flag. With that flag, the shared expression
   * would remember where its last match ended, and the same question could fit at one call and not
   * at the next.
   */
  words: RegExp;
  /** The first thing to say to such a question. */
  heard: string;
  /** What a senior master lays for it. */
  spread: string;
  /** For one person, and for two. */
  charts: [single: string, combined: string];
  /** The planets to look at, by their codes. */
  planets: string[];
  /** Something to do, when things flow and when they do not. */
  onward: string[];
  /**
   * Like `onward`, it needs at least one line, because the reduce in `leastHeard` has no starting
   * value and throws on an empty list. The lines are looked up word for word in what was said
   * before, so a line that is reworded counts as never heard.
   */
  patience: string[];
  /**
   * A text equal to one of these goes to this subject whatever its words are, so no two subjects
   * may share one: the earlier subject would take it. '我的感情运势怎么样？' is listed under `times` and
   * stays there, although 感情 alone would send it to `love`.
   */
  questions: [string, string, string];
  /** Two lines. */
  blessing: [string, string];
}

/** The first that fits counts; the last fits everything. */
export const subjects = {
  people: {
    words: /癌|生病|病了|的病|住院|手术|去世|过世|爷爷|奶奶|外公|外婆|姥|父母|父亲|母亲|闺蜜|室友/,
    heard: '能这样牵动你的，在你的日子里一定占着一块地方。我们来看的是你的心境，不是别人的命运。',
    spread: '身心灵牌阵',
    charts: ['transit', 'synastryA'],
    planets: ['1', '2', '6'],
    onward: [
      '把最想说的那句话写下来。能当面说，就挑个安静的时候说；说不了的，念给自己听也算数。',
      '找一个也知道这件事的人坐下来聊聊。有人懂你在说什么，心里会松开一些。',
      '想想有什么是你做得到的，再小也行，今天就做那一件。',
    ],
    patience: [
      '有些事由不得你，急也急不来。先把饭吃上，把觉补上，你才有力气去面对。',
      '难过也好，生气也好，都不用急着收起来。每天给它一点时间，其余的时候让日子照常过。',
      '别一个人扛着。找个信得过的人说说，先讲明白：你只想有人听，不用替你拿主意。',
    ],
    questions: ['这件事最牵动我的是什么？', '现在我能做些什么？', '谁能陪我一起面对？'],
    blessing: ['心里留一处暖', '风会慢慢小下来'],
  },
  reunion: {
    words:
      /复合|前任|前[男女]友|分手|分开|挽回|放不下|忘不[掉了]|冷战|和好|修复|回心转意|回到我身边|([他她友]|TA).{0,4}会.{0,3}回[来头]|还会.{0,3}(联系|找)我|我们还[有能会].{0,5}(可能|机会|在一起)|上一段|走出.{0,3}感情/i,
    heard: '还惦记着一个人，说明那段日子对你很重要。',
    spread: '关系修复牌阵',
    charts: ['transit', 'marxB'],
    planets: ['3', '1', '6'],
    onward: [
      '想联系的话，就从一句不需要对方表态的问候开始，旧账留到能好好说话的那天。',
      '先把自己的日子过好，再让对方看见现在的你。能重新开始的，从来不是原来那段关系。',
      '约一次轻松的见面，只聊近况，不谈对错。彼此还愿意笑，就有路可走。',
    ],
    patience: [
      '先别急着发那条消息。把当初分开的原因写下来，看看今天有哪一条真的变了。',
      '给自己一个月不去翻对方的动态。心静下来以后还想回去，才是真的想。',
      '把没说出口的话写成一封不寄的信。写完再读一遍，你会知道自己舍不得的是人，还是那段时光。',
    ],
    questions: ['我们分开的真正原因是什么？', '对方现在怎么看我？', '我该怎样慢慢放下？'],
    blessing: ['走过的路都算数', '放下也是一种抵达'],
  },
  choice: {
    words: /还是|二选一|选哪|怎么选|抉择|决定该|纠结|对比/,
    heard: '会犹豫，是因为两边都有你舍不得的东西。',
    spread: '二择一牌阵',
    charts: ['transit', 'compositeThirprogr'],
    planets: ['0', '2', '6'],
    onward: [
      '给自己定一个做决定的日子。在那之前，先为更心动的那一边做一件小事，看看感觉。',
      '找一个正走在那条路上的人聊半小时。听见真实的日常，比再想一个月有用。',
      '抛一次硬币，不看结果，只留意它落下时你盼着哪一面，就往那一面走一步。',
    ],
    patience: [
      '把两条路最坏的结果各写一行，问问自己更承受得起哪一个，答案常常就在那里。',
      '先别选。写下三件你绝不愿意放弃的东西，再看哪条路会要你交出它们。',
      '问问自己，如果谁都不会评价你，你会怎么选。差别在哪里，顾虑就在哪里。',
    ],
    questions: ['做这个决定，我最该看重什么？', '现在是做决定的好时机吗？', '我在害怕什么？'],
    blessing: ['不必走每一条路', '选定的那条会开花'],
  },
  romance: {
    words: /桃花|脱单|正缘|单身|遇到.*人|会遇[到见](TA|谁)|的人.{0,4}合拍|另一半|未来伴侣|缘分什么/,
    heard: '愿意期待一个人，本身就是很好的开始。',
    spread: '脱单牌阵',
    charts: ['natal', 'synastryA'],
    planets: ['3', '4', '1'],
    onward: [
      '这个月答应一次平时会推掉的邀约。缘分需要一个能遇见你的地方。',
      '去做一件你喜欢、又会遇见别人的事，连着去四次。熟悉的脸，往往就是这样变得特别的。',
      '告诉两三个朋友，你愿意认识新的人。很多缘分，是别人顺手牵的线。',
    ],
    patience: [
      '先把一个人的日子过得有滋味。想清楚你不要什么，对的人会更容易认出来。',
      '回想从前心动过的人有什么共同点，再问一句：那真的适合过日子吗？',
      '先不设期限。遇见有好感的人，多见两面再下结论，第一眼常常会看错。',
    ],
    questions: ['我会被什么样的人吸引？', '我该去哪里遇见新的缘分？', '是什么挡住了我的桃花？'],
    blessing: ['你只管慢慢盛开', '风会把消息带到'],
  },
  love: {
    words:
      /感情|爱|喜欢|暧昧|对象|婚|关系|对方|我们|[男女]朋?友|老[公婆]|(?<!自己.{0,4})相处|吵架|走到最后|在一起|(?<!其)他|她|TA/i,
    heard: '感情里的事，越在意越难看清。',
    spread: '关系牌阵',
    charts: ['natal', 'synastryA'],
    planets: ['3', '1', '4'],
    onward: [
      '找一个都不累的时候，把一句真实的感受说给对方听。好的关系经得起坦白。',
      '为两个人留一个固定的晚上，不看手机，只说说这一周。亲近是在小事里长出来的。',
      '把你欣赏对方的一点，今天就具体地说出来。被看见的人，也会更愿意看见你。',
    ],
    patience: [
      '这几天少猜一点，多看对方做了什么。也问问自己：在这段关系里，我需要的是什么？',
      '下一次心里发紧的时候，先等一个晚上再回应。睡醒以后还想说的那一句，才是要紧的。',
      '把“你总是”换成“我希望”，只提一件事。对方听得进去，你也会看清对方愿不愿意。',
    ],
    questions: ['对方心里是怎么想的？', '这段感情接下来会怎样发展？', '我们该怎样更好地沟通？'],
    blessing: ['愿你被温柔看见', '也敢于坦然去爱'],
  },
  study: {
    words: /考[试研公编上]|备考|中考|高考|复习|学业|学习|上岸|论文|留学|读书/,
    heard: '准备了这么久，会紧张是很自然的。',
    spread: '现状分析牌阵',
    charts: ['transit', 'composite'],
    planets: ['2', '6', '5'],
    onward: [
      '照现在的节奏走下去，每天留半小时给最薄弱的那一块，睡眠不要拿来换。',
      '找个人，把刚学会的内容讲一遍。讲得清楚的就放下，卡住的地方就是明天的功课。',
      '按真实的时间完整做一次模拟。熟悉了那种节奏，临场就少一半慌张。',
    ],
    patience: [
      '把目标拆到这一周做得完的大小。先补一个漏洞，比再列一张计划表有用。',
      '先把错过的题重做一遍，不急着学新的。同一个坑不再掉进去，就是实在的进步。',
      '给自己放半天假，什么都不看。脑子歇过以后，记得比硬撑时更牢。',
    ],
    questions: ['我的复习方法需要调整吗？', '怎样稳住考前的心态？', '我适合继续深造吗？'],
    blessing: ['灯下的每一页', '都在替你铺路'],
  },
  money: {
    words: /财|钱|收入|投资|生意|副业|存款/,
    heard: '问钱的事，常常也是在问安全感。',
    spread: '财富机遇牌阵',
    charts: ['solarreturn', 'composite'],
    planets: ['5', '3', '6'],
    onward: [
      '把力气放在你已经做得好的那件事上，再为它多开一个出口。只拿输得起的钱去试。',
      '每到发薪那天，先存下一成，再安排其余的。数目不大，却会让你越来越有底气。',
      '问问最近付钱给你的人，还需要什么。新的收入，常常就在老朋友那里。',
    ],
    patience: [
      '先记一个月的账，留够应急的钱。看不懂的机会，错过也不可惜。',
      '大笔的决定先放三天，找一个不会从中得利的人听听。说得清楚的，再往下走。',
      '找出每个月悄悄扣掉的那几笔，留下真正用到的。堵住小洞，和多赚一样算数。',
    ],
    questions: ['我的收入可以从哪里增长？', '我适合发展副业吗？', '花钱上我该留意什么？'],
    blessing: ['细水自会长流', '耐心终成丰盛'],
  },
  talent: {
    words: /天赋|适合做|什么.*(工作|职业)|行业|事业方向/,
    heard: '适合你的事，多半已经在你身上露出过痕迹。',
    spread: '职业选择牌阵',
    charts: ['natal', 'composite'],
    planets: ['0', '2', '4'],
    onward: [
      '想想哪些事你做起来会忘了时间，别人又常来找你帮忙。两者重合的地方，就是方向。',
      '请三个熟悉你的人各说一件“这事找你准没错”。重复出现的那一件，值得你认真经营。',
      '把你会的东西做成一件小作品，拿给陌生人看看。他们的反应，比测试更准。',
    ],
    patience: [
      '不必一次选对。挑一个最好奇的方向，用一个月的业余时间试一试，做过才知道合不合身。',
      '先留意一周，做什么会让你有精神，做什么会让你发蔫。记下来，方向会自己浮出来。',
      '别急着给自己贴标签。先把手上的一项本事练到能帮到别人，天赋往往是后来才认出来的。',
    ],
    questions: ['我的天赋在哪里？', '我适合自己做，还是和人合作？', '我最该补上哪一块短板？'],
    blessing: ['不必成为别人', '你自有你的光'],
  },
  work: {
    words: /工作|事业|跳槽|辞职|面试|老板|升职|职|创业|同事|岗位/,
    heard: '工作占了一天里最好的时间，值得认真问一问。',
    spread: '事业路径牌阵',
    charts: ['secondaryLimit', 'composite'],
    planets: ['0', '4', '6'],
    onward: [
      '把最近做成的三件事写下来，这周就让该知道的人知道。机会喜欢看得见的人。',
      '主动接下一件没人愿意理清的小事，把它做得漂亮。信任多半是这样攒起来的。',
      '约一位你佩服的前辈喝杯咖啡，问问TA在你这个阶段做对了什么。',
    ],
    patience: [
      '先分清是累了，还是真的不合适：累了需要休息，不合适才需要离开。决定之前先备好退路。',
      '这两周先把最耗你的那件事说出来，看看能不能换个做法。换了还是不行，再谈去留。',
      '把手上的事分成“非我不可”和“可以放手”，先交出去一件。腾出了空，才看得见下一步。',
    ],
    questions: [
      '我在工作上的优势是什么？',
      '现在适合换工作吗？',
      '接下来三个月，事业上要留意什么？',
    ],
    blessing: ['走得慢也没关系', '山顶一直在那里'],
  },
  times: {
    words: /运势|运气|大运|流年|今年|明年|最近|这段时间|接下来|今天|今日|时机|走向|未来|十年/,
    heard: '想知道接下来的路，是为了走得更从容。',
    spread: '时间之流牌阵',
    charts: ['transit', 'compositeThirprogr'],
    planets: ['0', '5', '6'],
    onward: [
      '挑一件搁置了很久的事，趁这阵顺风把它开个头。',
      '这阵子多答应一件平时会犹豫的小事。路宽的时候，走出去才遇得见人。',
      '把想做的事排进下周的日历，写明哪天几点。好时候也要有人赴约。',
    ],
    patience: [
      '这段时间把日程排松一点，先收尾，再开新的头。慢下来不是退步。',
      '先把欠着的回复、账单和约定清一清。手上轻了，转机来的时候才接得住。',
      '重要的决定多留一周余地，每天早睡半小时。精神好了，同一件事会有不同的样子。',
    ],
    questions: ['近期我该把力气放在哪里？', '最近有什么值得把握的机会？', '我的感情运势怎么样？'],
    blessing: ['万物各有时节', '你的正在路上'],
  },
  self: {
    words: /(?:)/,
    heard: '肯停下来问问自己，已经是在往前走了。',
    spread: '身心灵牌阵',
    charts: ['natal', 'composite'],
    planets: ['0', '1', '2'],
    onward: [
      '今天就做一件让你觉得“这很像我”的小事，再把那种感觉记下来。',
      '找回一件你小时候喜欢、后来没空做的事，这个周末给它一个下午。',
      '每晚写下一件今天做得不错的小事。一个月后再读，你会认识一个更完整的自己。',
    ],
    patience: [
      '先把觉睡够、把饭吃好，再找一个信得过的人说说。不必一次想通所有的事。',
      '出门走二十分钟，不带耳机，也不想答案。身体先松下来，心里的声音才听得清。',
      '把脑子里转个不停的那句话写下来，再问问：如果是好朋友这样说，我会怎么回答？',
    ],
    questions: [
      '我身上有什么被忽略的长处？',
      '我该怎样和自己的情绪相处？',
      '眼下对我最重要的是什么？',
    ],
    blessing: ['心里有一盏灯', '走到哪里都不暗'],
  },
} satisfies Record<string, SubjectWords>;

/**
 * The names stay literal because the table is checked with `satisfies`. Annotated as a Record with
 * string keys, it would make this plain `string`, and a mistyped name would pass.
 */
export type SubjectName = keyof typeof subjects;

/**
 * Goes through the table twice: first for a suggested question that equals the trimmed text, then
 * for the first subject whose words occur in it. The order of the table is therefore part of its
 * meaning. '要不要和男友分手' has 分手 for `reunion` and 男友 for `love`, and becomes `reunion` because that
 * one is written above. A new subject has to stand before the broader ones that would catch its
 * questions.
 */
export function subjectNameOf(text: string) {
  // Keys come in the order in which they are written, as long as none looks like a whole number;
  // such keys would be moved to the front and change which subject wins.
  const names = Object.keys(subjects) as SubjectName[];
  // What a master suggests belongs to the subject that it was suggested for.
  const isSuggested = (name: SubjectName) => subjects[name].questions.includes(text.trim());
  // The `!` holds because the empty pattern of `self` matches every text, even an empty one. It
  // has to stay last: subjects below it could be reached only through their suggested questions.
  return names.find(isSuggested) ?? names.find((name) => subjects[name].words.test(text))!;
}

/** The one that was said longest ago, if ever. */
const leastHeard = (lines: string[], before: string) =>
  lines.reduce((one, other) => (before.lastIndexOf(other) < before.lastIndexOf(one) ? other : one));

/** With the advice for somebody who has been told `before`. */
export function subjectOf(text: string, before = '') {
  // Annotated with the common shape, so that what is returned has one type and not a union of the
  // literal types of all the subjects.
  const subject: SubjectWords = subjects[subjectNameOf(text)];
  const { onward, patience } = subject;
  // The copy comes first, so that the two chosen lines replace the lists; the other way round the
  // lists would come back. With an empty `before` every line is found at -1, and since only a
  // smaller position wins, the first line is kept. Once that has been said, the second is still at
  // -1 and is chosen; when all have been said, it is the one whose last mention lies furthest
  // back. The copy is shallow: `charts`, `planets` and `questions` are still the arrays of the
  // table and must not be changed by a caller.
  return {
    ...subject,
    onward: leastHeard(onward, before),
    patience: leastHeard(patience, before),
  };
}

/**
 * Differs from `SubjectWords` in that `onward` and `patience` are a single line each, no longer
 * lists.
 */
export type Subject = ReturnType<typeof subjectOf>;
