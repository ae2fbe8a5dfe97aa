/**
 * Turns a text table into the list of nations offered when choosing a phone prefix.
 */
interface Nation {
  cnName: string;
  enName: string;
  /**
   * Written as one lower-case word without tones or spaces.
   */
  pinyin: string;
  code: string;
  /**
   * Digits without a plus sign, and not unique: Canada and the United States both have 1, so code
   * tells them apart.
   */
  phoneCode: string;
}

/**
 * One nation per row, with columns in the order in which they are destructured below. The pipe
 * separates them because names such as "Hong Kong, China" contain commas. The row order is the
 * order of the answer.
 */
const rows = `
中国|China|zhongguo|CN|86
中国香港|Hong Kong, China|zhongguoxianggang|HK|852
中国澳门|Macao, China|zhongguoaomen|MO|853
中国台湾|Taiwan, China|zhongguotaiwan|TW|886
阿根廷|Argentina|agenting|AR|54
阿联酋|United Arab Emirates|alianqiu|AE|971
爱尔兰|Ireland|aierlan|IE|353
埃及|Egypt|aiji|EG|20
奥地利|Austria|aodili|AT|43
澳大利亚|Australia|aodaliya|AU|61
巴西|Brazil|baxi|BR|55
比利时|Belgium|bilishi|BE|32
冰岛|Iceland|bingdao|IS|354
丹麦|Denmark|danmai|DK|45
德国|Germany|deguo|DE|49
俄罗斯|Russia|eluosi|RU|7
法国|France|faguo|FR|33
菲律宾|Philippines|feilvbin|PH|63
芬兰|Finland|fenlan|FI|358
韩国|South Korea|hanguo|KR|82
荷兰|Netherlands|helan|NL|31
加拿大|Canada|jianada|CA|1
柬埔寨|Cambodia|jianpuzhai|KH|855
肯尼亚|Kenya|kenniya|KE|254
老挝|Laos|laowo|LA|856
马尔代夫|Maldives|maerdaifu|MV|960
马来西亚|Malaysia|malaixiya|MY|60
美国|United States|meiguo|US|1
摩洛哥|Morocco|moluoge|MA|212
墨西哥|Mexico|moxige|MX|52
南非|South Africa|nanfei|ZA|27
尼泊尔|Nepal|niboer|NP|977
挪威|Norway|nuowei|NO|47
葡萄牙|Portugal|putaoya|PT|351
日本|Japan|riben|JP|81
瑞典|Sweden|ruidian|SE|46
瑞士|Switzerland|ruishi|CH|41
斯里兰卡|Sri Lanka|sililanka|LK|94
泰国|Thailand|taiguo|TH|66
土耳其|Türkiye|tuerqi|TR|90
西班牙|Spain|xibanya|ES|34
希腊|Greece|xila|GR|30
新加坡|Singapore|xinjiapo|SG|65
新西兰|New Zealand|xinxilan|NZ|64
意大利|Italy|yidali|IT|39
印度尼西亚|Indonesia|yindunixiya|ID|62
英国|United Kingdom|yingguo|GB|44
越南|Vietnam|yuenan|VN|84
`;

/** Countries and regions whose phone numbers can receive the SMS code. */
export const nations: Nation[] = rows
  .trim()
  .split('\n')
  .map(row => {
    // The cast doesn't check the row: one with a column missing would leave phoneCode undefined.
    const [cnName, enName, pinyin, code, phoneCode] = row.split('|') as [string, string, string, string, string];
    return { cnName, enName, pinyin, code, phoneCode };
  });
