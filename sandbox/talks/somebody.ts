/** Relatives, friends, people at work or school, and pets one worries about. */
const nearOnes = new RegExp(
  [
    '(?<![他宝])妈|爸|父[母亲]|母亲|爷爷|奶奶|外[公婆](?!司)|姥|婆婆|公婆|(?<!老)公公|岳父|小[姑叔]子',
    '我[哥姐弟妹]|(?<!小)(哥哥|姐姐)|弟弟|妹妹|[表堂][哥姐弟妹]|舅舅|姑[姑妈]|[阿小]姨|叔叔|伯伯|亲戚|家[里人]人',
    '儿子|女儿|(?<![想要有怀生].{0,2})孩子|闺蜜|(?<![男女小交当做是]|普通)朋友(?![圈们])',
    '同[事学]|室友|邻居|(?<![当做]个?)(老板|领导(?!力)|主管)|上司|客户|导师|班主任|老师(对我|总|骂|批评)',
    '((?<![天熊])猫|(?<![身舔])狗(?!男)|兔子|仓鼠|宠物).{0,5}[走丢老死不]',
  ].join('|'),
);

/**
 * Somebody who is loved, or a marriage. Not the partner whose mother it is, a friend's wedding, or
 * whom a mother likes better.
 */
const partner = new RegExp(
  [
    '([男女]朋?友|老[公婆]|丈夫|妻子|爱人|恋人|前任|(?<![气诉槽对论笑负]的?)对象)(?!的?([爸妈父母爷奶哥姐弟妹]|外[公婆]|家人))',
    '(?<![金银]|([爸妈母哥姐弟妹友]|闺蜜|同[事学]).{0,2}[离结再的])婚|(?<!(?<!喜)不|[只更最])喜欢(?!和[爸妈爷奶外])',
    '爱上|暗恋|恋爱|暧昧|表白|追我|好感|吃醋|(?<![爸妈])出轨|相亲|脱单|正缘|桃花|单身|另一半|我们.{0,3}在一起',
  ].join('|'),
);

/** What is asked about one's own way, also when a boss or one's parents come into it. */
const ownWay =
  /升职|[加涨]薪|跳槽|辞职|(?<!同事)离职|面试|合伙|投资|开店|赚钱|签单|谈成|批准|选哪|怎么选|二选一|还是(?![不没会很总老在坏])/;

/** Whoever it is, that is no question of love or of choice. */
const illOrDead =
  /(?<!我[也又刚在要]?)(生病|的病|病[了倒危重情]|重病|癌|肿瘤|住院|手术|化疗|抢救|车祸|中风|痴呆|去世(?!界)|过世)/;
const anybody = /[他她它猫狗]|TA/i;

export const isAboutPartner = (text: string) => partner.test(text);

/** Whether it is about somebody close, but not about love. */
export function isAboutSomebody(text: string) {
  const isNear = nearOnes.test(text);
  if (illOrDead.test(text)) return isNear || isAboutPartner(text) || anybody.test(text);
  return isNear && !isAboutPartner(text) && !ownWay.test(text);
}
