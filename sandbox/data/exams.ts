/** The psychology tests on offer. `short` stands on the picture. */
export const exams = [
  {
    packageId: 301,
    short: '能量',
    examName: '你最近累了吗',
    examSynoptic: '五道小题，看看你的心力还剩多少，又该从哪里补回来。',
    price: 0,
    testCount: 18264,
  },
  {
    packageId: 302,
    short: '依恋',
    examName: '你在关系里有安全感吗',
    examSynoptic: '对方回得慢时你会怎么想？认识自己靠近一个人的方式。',
    price: 9.9,
    testCount: 9730,
  },
  {
    packageId: 303,
    short: '自我',
    examName: '你对自己太严格了吗',
    examSynoptic: '听一听心里那个批评的声音，它也许比你以为的更响。',
    price: 0,
    testCount: 12408,
  },
  {
    packageId: 304,
    short: '边界',
    examName: '你敢说“不”吗',
    examSynoptic: '答应得太快的人，常常把自己排在最后。测测你的边界感。',
    price: 6.9,
    testCount: 5127,
  },
];
