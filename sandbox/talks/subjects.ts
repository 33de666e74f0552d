/** What people ask about, and what a master brings to each. */
export interface Subject {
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
  onward: string;
  patience: string;
  questions: [string, string, string];
  /** Two lines. */
  blessing: [string, string];
}

/** The first that fits counts; the last fits everything. */
export const subjects = {
  reunion: {
    words: /复合|前任|分手|挽回|放不下|冷战|和好|修复/,
    heard: '还惦记着一个人，说明那段日子对你很重要。',
    spread: '关系修复牌阵',
    charts: ['transit', 'marxB'],
    planets: ['3', '1', '6'],
    onward: '想联系的话，就从一句不需要对方表态的问候开始，旧账留到能好好说话的那天。',
    patience: '先别急着发那条消息。把当初分开的原因写下来，看看今天有哪一条真的变了。',
    questions: ['我们分开的真正原因是什么？', '对方现在怎么看我？', '我该怎样慢慢放下？'],
    blessing: ['走过的路都算数', '放下也是一种抵达'],
  },
  choice: {
    words: /还是|二选一|选哪|抉择|纠结|对比/,
    heard: '会犹豫，是因为两边都有你舍不得的东西。',
    spread: '二择一牌阵',
    charts: ['transit', 'compositeThirprogr'],
    planets: ['0', '2', '6'],
    onward: '给自己定一个做决定的日子。在那之前，先为更心动的那一边做一件小事，看看感觉。',
    patience: '把两条路最坏的结果各写一行，问问自己更承受得起哪一个，答案常常就在那里。',
    questions: ['做这个决定，我最该看重什么？', '现在是做决定的好时机吗？', '我在害怕什么？'],
    blessing: ['不必走每一条路', '选定的那条会开花'],
  },
  romance: {
    words: /桃花|脱单|正缘|单身|遇到.*人|另一半|未来伴侣|缘分什么/,
    heard: '愿意期待一个人，本身就是很好的开始。',
    spread: '脱单牌阵',
    charts: ['natal', 'synastryA'],
    planets: ['3', '4', '1'],
    onward: '这个月答应一次平时会推掉的邀约。缘分需要一个能遇见你的地方。',
    patience: '先把一个人的日子过得有滋味。想清楚你不要什么，对的人会更容易认出来。',
    questions: ['我会被什么样的人吸引？', '我该去哪里遇见新的缘分？', '是什么挡住了我的桃花？'],
    blessing: ['你只管慢慢盛开', '风会把消息带到'],
  },
  love: {
    words:
      /感情|恋爱|喜欢|爱|暧昧|对象|结婚|婚|关系|对方|我们|[男女]朋友|相处|吵架|(?<!其)他|她|TA/i,
    heard: '感情里的事，越在意越难看清。',
    spread: '关系牌阵',
    charts: ['natal', 'synastryA'],
    planets: ['3', '1', '4'],
    onward: '找一个都不累的时候，把一句真实的感受说给对方听。好的关系经得起坦白。',
    patience: '这几天少猜一点，多看对方做了什么。也问问自己：在这段关系里，我需要的是什么？',
    questions: ['对方心里是怎么想的？', '这段感情接下来会怎样发展？', '我们该怎样更好地沟通？'],
    blessing: ['愿你被温柔看见', '也敢于坦然去爱'],
  },
  study: {
    words: /考[试研公编上]|备考|高考|复习|学业|学习|上岸|论文|留学|读书/,
    heard: '准备了这么久，会紧张是很自然的。',
    spread: '现状分析牌阵',
    charts: ['transit', 'composite'],
    planets: ['2', '6', '5'],
    onward: '照现在的节奏走下去，每天留半小时给最薄弱的那一块，睡眠不要拿来换。',
    patience: '把目标拆到这一周做得完的大小。先补一个漏洞，比再列一张计划表有用。',
    questions: ['我的复习方法需要调整吗？', '怎样稳住考前的心态？', '我适合继续深造吗？'],
    blessing: ['灯下的每一页', '都在替你铺路'],
  },
  money: {
    words: /财|钱|收入|投资|生意|副业|存款/,
    heard: '问钱的事，常常也是在问安全感。',
    spread: '财富机遇牌阵',
    charts: ['solarreturn', 'composite'],
    planets: ['5', '3', '6'],
    onward: '把力气放在你已经做得好的那件事上，再为它多开一个出口。只拿输得起的钱去试。',
    patience: '先记一个月的账，留够应急的钱。看不懂的机会，错过也不可惜。',
    questions: ['我的收入可以从哪里增长？', '我适合发展副业吗？', '花钱上我该留意什么？'],
    blessing: ['细水自会长流', '耐心终成丰盛'],
  },
  talent: {
    words: /天赋|适合做|什么.*(工作|职业)|行业|事业方向/,
    heard: '适合你的事，多半已经在你身上露出过痕迹。',
    spread: '职业选择牌阵',
    charts: ['natal', 'composite'],
    planets: ['0', '2', '4'],
    onward: '想想哪些事你做起来会忘了时间，别人又常来找你帮忙。两者重合的地方，就是方向。',
    patience: '不必一次选对。挑一个最好奇的方向，用一个月的业余时间试一试，做过才知道合不合身。',
    questions: ['我的天赋在哪里？', '我适合自己做，还是和人合作？', '我最该补上哪一块短板？'],
    blessing: ['不必成为别人', '你自有你的光'],
  },
  work: {
    words: /工作|事业|跳槽|辞职|面试|老板|升职|职|创业|同事|岗位/,
    heard: '工作占了一天里最好的时间，值得认真问一问。',
    spread: '事业路径牌阵',
    charts: ['secondaryLimit', 'composite'],
    planets: ['0', '4', '6'],
    onward: '把最近做成的三件事写下来，这周就让该知道的人知道。机会喜欢看得见的人。',
    patience: '先分清是累了，还是真的不合适：累了需要休息，不合适才需要离开。决定之前先备好退路。',
    questions: [
      '我在工作上的优势是什么？',
      '现在适合换工作吗？',
      '接下来三个月，事业上要留意什么？',
    ],
    blessing: ['走得慢也没关系', '山顶一直在那里'],
  },
  times: {
    words: /运势|运气|大运|流年|今年|明年|最近|接下来|今天|今日|时机|走向|未来/,
    heard: '想知道接下来的路，是为了走得更从容。',
    spread: '时间之流牌阵',
    charts: ['transit', 'compositeThirprogr'],
    planets: ['0', '5', '6'],
    onward: '挑一件搁置了很久的事，趁这阵顺风把它开个头。',
    patience: '这段时间把日程排松一点，先收尾，再开新的头。慢下来不是退步。',
    questions: ['近期我该把力气放在哪里？', '最近有什么值得把握的机会？', '我的感情运势怎么样？'],
    blessing: ['万物各有时节', '你的正在路上'],
  },
  self: {
    words: /(?:)/,
    heard: '肯停下来问问自己，已经是在往前走了。',
    spread: '身心灵牌阵',
    charts: ['natal', 'composite'],
    planets: ['0', '1', '2'],
    onward: '今天就做一件让你觉得“这很像我”的小事，再把那种感觉记下来。',
    patience: '先把觉睡够、把饭吃好，再找一个信得过的人说说。不必一次想通所有的事。',
    questions: [
      '我身上有什么被忽略的长处？',
      '我该怎样和自己的情绪相处？',
      '眼下对我最重要的是什么？',
    ],
    blessing: ['心里有一盏灯', '走到哪里都不暗'],
  },
} satisfies Record<string, Subject>;

export type SubjectName = keyof typeof subjects;

export const subjectNameOf = (text: string) =>
  (Object.keys(subjects) as SubjectName[]).find((name) => subjects[name].words.test(text))!;

export const subjectOf = (text: string): Subject => subjects[subjectNameOf(text)];
