const group = (strokes: number, items: string) => ({ strokes, items: [...items] });

/** The parts of which characters are made, by their number of strokes. */
export const RadicalTable = [
  group(1, '一丨丿㇏㇀㇁㇂㇃𠃍㇄㇅㇆㇇乙㇉㇊㇋㇌㇍㇎丶7乛𠃊𠄌亅𡿨ㄥ𠃑乚𠄎ㄣ⺄'),
  group(2, '八勹匕冫卜厂刀刂儿二匚阝丷几卩冂力冖凵人亻入十厶亠匸讠廴又'),
  group(3, '艹屮彳巛川辶寸大飞干工弓廾广己彐彑巾口马门宀女犭山彡尸饣士扌氵纟巳土囗兀夕小忄幺弋尢夂子'),
  group(
    4,
    '贝比灬长车歹斗厄方风父戈卝户火旡见斤耂毛木肀牛牜爿片攴攵气欠犬日氏礻手殳水瓦尣王韦文毋心牙爻曰月爫支止爪',
  ),
  group(5, '白癶歺甘瓜禾钅立龙矛皿母目疒鸟皮生石矢示罒田玄穴疋业衤用玉'),
  group(6, '耒艸臣虫而耳缶艮虍臼米齐肉色舌覀页先行血羊聿至舟衣竹自羽糸糹'),
  group(7, '貝采镸車辰赤辵豆谷見角克里卤麦身豕辛言邑酉豸走足'),
  group(8, '青靑雨齿長非阜金釒隶門靣飠鱼隹'),
  group(9, '風革骨鬼韭面首韋香頁音'),
  group(10, '髟鬯鬥高鬲馬'),
  group(11, '黄鹵鹿麻麥鳥魚'),
  group(12, '鼎黑黽黍黹'),
  group(13, '鼓鼠'),
  group(14, '鼻齊'),
  group(15, '齒龍龠'),
];
