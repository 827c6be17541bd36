const item = (symbol: string, weightPct: number, reasonEn = "", reason = "") => ({
  symbol,
  weightPct,
  reason,
  reasonEn,
});

/** Events of every kind that the site may send, by their time window. */
export const TOPICS = {
  tomorrow: [
    {
      id: "jobs",
      icon: "🇺🇸",
      titleEn: "US jobs report for last month",
      titleZh: "美国上月非农就业报告",
      subtitleEn: "Payrolls, unemployment and wages at 13:30 UTC",
      subtitleZh: "UTC 13:30 公布新增就业、失业率和薪资",
      headlineEn: "High impact",
      headlineZh: "影响大",
      directions: [
        {
          label: "高于预期",
          labelEn: "More jobs than expected",
          desc: "美元走强，降息预期推迟。",
          descEn: "The dollar gains, and rate cuts move further away.",
          prob: 42,
          longPkg: [
            item("USDJPY", 60, "Higher US yields lift the dollar", "美债收益率上升，美元走强"),
            item("USDCHF", 40, "The franc is less sought as a haven", "瑞郎的避险需求下降"),
          ],
          shortPkg: [
            item("XAUUSD", 66.5, "Gold pays no interest", "黄金不生息"),
            item("EURUSD", 33.5, "A stronger dollar weighs on the euro", "美元走强，欧元承压"),
          ],
        },
        { label: "符合预期", labelEn: "As expected", prob: 35.5, longPkg: [], shortPkg: [] },
        {
          label: "低于预期",
          labelEn: "Fewer jobs than expected",
          desc: "降息预期升温。",
          descEn: "Rate cuts come closer.",
          prob: 22.5,
          longPkg: [
            item("XAUUSD", 70, "Lower yields support gold", "收益率下降，支撑金价"),
            item("XAGUSD", 30, "Silver tends to follow gold", "白银往往跟随黄金"),
          ],
          shortPkg: [],
        },
      ],
    },
    {
      id: "oil",
      icon: "🛢️",
      titleEn: "Oil producers meet on output",
      titleZh: "产油国开会讨论产量",
      directions: [
        {
          label: "维持产量",
          labelEn: "Output is held",
          prob: 80,
          longPkg: [item("USOIL", 100, "Supply stays tight", "供应依然偏紧")],
          shortPkg: [],
        },
        {
          label: "增加产量",
          labelEn: "Output rises",
          prob: null,
          longPkg: [item("USDCAD", 100, "Canada earns less from its oil", "加拿大石油收入减少")],
          shortPkg: [item("USOIL", 100)],
        },
      ],
    },
  ],
  this_week: [
    {
      id: "inflation",
      icon: "🇪🇺",
      // The site may lack the English text.
      titleEn: "",
      titleZh: "欧元区通胀初值",
      headlineEn: "Inflation",
      headlineZh: "通胀",
      directions: [
        {
          label: "高于 2%",
          labelEn: "Above 2%",
          prob: 55,
          longPkg: [item("EURUSD", 100, "", "欧洲央行更难降息")],
          shortPkg: [],
        },
      ],
    },
  ],
  this_year: [],
};
