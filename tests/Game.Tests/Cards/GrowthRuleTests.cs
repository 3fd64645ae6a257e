/*
 * Checks the arithmetic of growing a card: experience from items, the panel board, and the
 * forecast and bonus that effects give. Inputs and results are written as short texts such as
 * "10:3 12:2"; Counts turns them into dictionaries, and Tell and Ids turn answers back into text
 * to compare. Players and models are made anew for a row, while the small tables are built once,
 * on first use, and shared. Experience tests read the published values through Watch, and board
 * tests start from the layout that Board sets up.
 */
using Game.Tests.Match;
using QV.Card.CardBoard;
using QV.CardEnhance;
using QV.MasterData;
using QV.Proxy;
using R3;
using static QV.QVConstants.App.CardBoard;

namespace Game.Tests.Cards;

public sealed class GrowthRuleTests : MatchTest
{
    const int CardId = 20001001;

    /// <summary>Three levels with the cap at 999; item 10 gives 100 points, item 12 gives 500, item 5 is of another kind.</summary>
    static readonly Lazy<MemoryDatabase> Tables = new(static () =>
        WorldWith(
            ("m_card_level", [Level(1, 0, 399), Level(2, 400, 999), Level(3, 1000, 1999)]),
            (
                "m_card_level_limit",
                [
                    new
                    {
                        id = 1,
                        rarity = 1,
                        level_max = 3,
                    },
                ]
            ),
            ("m_item", [Item(5, 4, 900), Item(10, 8, 100), Item(12, 8, 500)]),
            (
                "m_card_enhance_lottery",
                [
                    new
                    {
                        id = 1,
                        success_type = 2,
                        enhance_rate = 150,
                    },
                ]
            ),
            (
                "m_card_panel_consume_item",
                [
                    new
                    {
                        id = 1,
                        group_id = 1,
                        item_id = 5,
                        item_num = 2,
                    },
                ]
            )
        )
    );

    static object Level(int id, int from, int to) =>
        new
        {
            id,
            level_exp_from = from,
            level_exp_to = to,
        };

    static object Item(int id, int type, int value) =>
        new
        {
            id,
            type,
            effect_value = value,
        };

    /// <summary>
    /// Keeps the pairs in the order they are written, which the cap test relies on, since items are
    /// used up in that order. An empty text gives no pairs, and a repeated key throws, because the
    /// constructor adds the pairs one by one.
    /// </summary>
    static OrderedDictionary<int, int> Counts(string text) =>
        new(
            text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
                .Select(static pair => pair.Split(':'))
                .Select(static pair => KeyValuePair.Create(int.Parse(pair[0]), int.Parse(pair[1])))
        );

    static string Tell(IEnumerable<KeyValuePair<int, int>>? counts) =>
        string.Join(' ', counts!.Select(static pair => $"{pair.Key}:{pair.Value}"));

    static UserGetDO Player(string items = "", int exp = 0, int skill = 0) =>
        new(
            new UserGetVO
            {
                u_card =
                [
                    new()
                    {
                        id = 1,
                        card_id = CardId,
                        card_level = 1,
                        card_exp = exp,
                        limit_break_count = 0,
                        card_reliability = 29,
                        captain_skill_id = skill,
                        captain_skill_level = 1,
                    },
                ],
                u_item =
                [
                    .. Counts(items)
                        .Select(static item => new UItemVO
                        {
                            id = item.Key,
                            item_id = item.Key,
                            num = item.Value,
                        }),
                ],
            }
        );

    /// <summary>Level, points to the next level and earned points, as the model published them last.</summary>
    static Func<string> Watch(CardEnhanceModel model)
    {
        // CombineLatest gives nothing until all three values have come, so the text is empty until
        // then. The three change one after another and pass through mixed states; read the
        // returned function only after the model has finished its step.
        string shown = "";
        model
            .EnhanceLv.CombineLatest(model.NextDiffLvPt, model.EarnExperiencePt, static (a, b, c) => $"{a} {b} {c}")
            .Subscribe(text => shown = text);
        return () => shown;
    }

    /// <summary>
    /// Items are used in the given order until the card reaches 999, and the rest are dropped: in
    /// "12:5 10:3" two of item 12 give 1000, so item 10 is not needed. From 99, nine of item 10
    /// land exactly on 999; from 98 they give 998, which is level 2 with 2 points to go. Item 5
    /// adds nothing and is left out of the answer.
    /// </summary>
    [Theory]
    [InlineData(0, "", "", "1 400 0", false)]
    [InlineData(0, "10:3 12:2", "10:3 12:2", "3 0 999", true)]
    [InlineData(0, "12:5 10:3", "12:2", "3 0 999", true)]
    [InlineData(99, "10:20", "10:9", "3 0 900", true)]
    [InlineData(98, "10:9", "10:9", "2 2 900", false)]
    [InlineData(0, "5:1 10:4", "10:4", "2 600 400", false)]
    public void A_selection_stops_at_the_cap(int exp, string selected, string needed, string shown, bool isMax)
    {
        var model = new CardEnhanceModel(CardId, Tables.Value, Player(exp: exp));
        var display = Watch(model);
        // The tuple is evaluated from left to right, so the calculation runs before the display
        // and the maximum flag are read.
        Assert.Equal((needed, shown, isMax), (Tell(model.CalItemEnhancePt(Counts(selected))), display(), model.IsMaxEnhance));
    }

    /// <summary>
    /// Six of item 10 give 600, then one of item 12 passes 999. Item 10 comes first although it is
    /// owned last, and an item that is not owned, or item 5, does not reach the sent list.
    /// </summary>
    [Theory]
    [InlineData("12:9", "12:2")]
    [InlineData("12:9 10:6", "10:6 12:1")]
    [InlineData("10:2 5:7", "10:2")]
    public void The_recommendation_takes_small_items_first_and_sends_only_owned_ones(string owned, string sent)
    {
        var model = new CardEnhanceModel(CardId, Tables.Value, Player(owned));
        var holder = new CardEnhanceItemSelectHolder(model);
        holder.SetSelectItemDictionary(model.GetRecommendItemList());
        Assert.Equal(sent, Tell(holder.ConvertSendItemDatas().Select(static item => KeyValuePair.Create(item.item_id, item.item_num))));
    }

    /// <summary>
    /// State 2 has a lottery row of 150 percent, so 101 points become 151.5 and count as 152; state
    /// 1 has no row and leaves 101. In the last row 750 points would lead from 300 to 1050, so only
    /// 999 - 300 = 699 are shown.
    /// </summary>
    [Theory]
    [InlineData(2, 101, 452, "2 548 152")]
    [InlineData(1, 101, 401, "2 599 101")]
    [InlineData(2, 500, 1000, "3 0 699")]
    public void A_result_is_scaled_by_its_luck_and_cut_at_the_cap(int status, int selected, int expAfter, string shown)
    {
        var model = new CardEnhanceModel(CardId, Tables.Value, Player(exp: 300)) { EnhanceResultState = status };
        var display = Watch(model);
        model.CalItemEnhancePt(Counts("10:1"));
        // The card already holds its new experience when the result is worked out, yet the 699
        // above is measured from the old 300. The preview of 100 points must not remain in the
        // display either.
        model.Card!.VO.card_exp = expAfter;
        model.OnResultCardEnhanceParameter(model.SetEnhanceResultEarnPt(selected));
        Assert.Equal(shown, display());
    }

    static CardBoardPanelListVO Panel(int id, int before, int x, int y, bool isOpen = false, int trust = 0) =>
        new()
        {
            id = id,
            before_panel_id = before,
            panel_x = x,
            panel_y = y,
            is_open = isOpen,
            icon_type = before == 0 ? 1 : 10,
            consume_group_id = 1,
            condition_type = 3,
            condition_value = trust,
        };

    //     6 - 7 - 8     1, 2 and 6 are open. 7 needs more trust than the card has.
    //     |
    // 1 - 2 - 3 - 4 - 5
    static (CardBoardModel Model, Dictionary<int, CardBoardPanelView> Views) Board(string items)
    {
        // Panel 7 is stored as open, but asks for a trust of 30 while the card has 29, and the
        // tests expect it to block the way to 8 and to stay out of the progress.
        CardBoardPanelListVO[] panels =
        [
            Panel(1, 0, 1, 1, isOpen: true),
            Panel(2, 1, 2, 1, isOpen: true),
            Panel(3, 2, 3, 1),
            Panel(4, 3, 4, 1),
            Panel(5, 4, 5, 1),
            Panel(6, 2, 2, 2, isOpen: true),
            Panel(7, 6, 3, 2, isOpen: true, trust: 30),
            Panel(8, 7, 4, 2),
        ];
        var model = new CardBoardModel(CardId, panels, Tables.Value, Player(items));
        var views = model.PanelDataList.ToDictionary(static panel => panel.Id, static panel => new CardBoardPanelView(panel, 0));
        Placement.Group("Board", [.. views.Values]);
        model.SetPanelViews([.. views.Values]);
        return (model, views);
    }

    /// <summary>
    /// Keeps a missing chain ("none") apart from an empty one, which a panel that is already open
    /// gives.
    /// </summary>
    static string Ids(IEnumerable<CardBoardPanelView>? views) =>
        views == null ? "none" : string.Join(' ', views.Select(static view => view.PanelData.Id));

    /// <summary>
    /// The chain runs from the open part outwards and ends at the tapped panel. The walk leaves out
    /// its starting panel 6 and stops at the last open one: towards 5 it gets only as far as 2, and
    /// towards 8 it does not begin.
    /// </summary>
    [Theory]
    [InlineData(5, "3 4 5", "2")]
    [InlineData(3, "3", "2")]
    [InlineData(1, "", "2 1")]
    [InlineData(8, "none", "")]
    public void A_chain_follows_the_links_and_the_figure_stays_on_open_panels(int tapped, string chain, string walkFromSix)
    {
        var (model, views) = Board("");
        model.SetSelectedPanel(views[tapped]);
        Assert.Equal(
            (chain, walkFromSix),
            (Ids(model.GetReleasablePanelViews()), Ids(CardBoardModel.GetSdCharacterMoveRoute(views[6], views[tapped])))
        );
    }

    /// <summary>
    /// A panel costs 2 of item 5, so 5 pieces pay for two panels and 6 for three. Progress does not
    /// depend on items: 2 and 6 are open out of seven panels without the start, and 2 / 7 is cut to
    /// 28.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("5:5", "3 4")]
    [InlineData("5:6", "3 4 5")]
    public void Panels_blink_as_far_as_the_items_pay(string items, string blinking)
    {
        var (model, views) = Board(items);
        model.CalcReachablePanels();
        model.CalculateProgress();
        Assert.Equal(
            (blinking, 28),
            (Ids(views.Values.Where(static view => view.IsReleasable && !view.PanelData.IsReleased)), model.Progress.CurrentValue)
        );
    }

    /// <summary>
    /// Type 6 adds its value to the skill level, which starts at 1, and type 8 moves on to the next
    /// skill without resetting the level: "6:1 8:1 6:2" gives 1 + 1 + 2 = 4 at stage 2. Without a
    /// skill, type 6 also brings the first one. Two evolutions from stage 2 end at 3, the last.
    /// </summary>
    [Theory]
    [InlineData(1, "3:9 5:1", EffectViewType.Awakening, 1, 1)]
    [InlineData(1, "11:1 12:1", EffectViewType.CostumeGet, 1, 1)]
    [InlineData(0, "6:1 6:1", EffectViewType.SkillGet, 1, 3)]
    [InlineData(2, "6:2", EffectViewType.SkillEnhance, 2, 3)]
    [InlineData(1, "6:1 8:1 6:2", EffectViewType.SkillEvolution, 2, 4)]
    [InlineData(2, "8:1 8:1", EffectViewType.SkillEvolution, 3, 1)]
    public void Effects_form_one_group_and_forecast_the_captain_skill(
        int stage,
        string effects,
        EffectViewType view,
        int stageAfter,
        int levelAfter
    )
    {
        var row = World.CardMasterTable.FindById(CardId)!;
        // The index is the stage used in the rows above; 0 stands for a card without a captain
        // skill.
        int[] skills = [0, row.CaptainSkillId_1, row.CaptainSkillId_2, row.CaptainSkillId_3];
        var card = Player(skill: skills[stage]).Card.Values.First();
        var record = new CardBoardPanelListVO
        {
            effect_data =
            [
                .. effects
                    .Split(' ')
                    .Select(static effect => Counts(effect).Single())
                    .Select(static effect => new CardBoardPanelEffectDataVO { effect_type = effect.Key, effect_value = effect.Value }),
            ],
        };
        var all = new CardBoardPanelData(record, card, World).PanelEffects;
        Assert.Equal(all, CardBoardPanelEffectUtility.GetViewEffects(all, card)[view]);
        Assert.Equal((skills[stageAfter], levelAfter), CardBoardPanelEffectUtility.GetAfterCaptainSkillIdAndLv(all, card));
    }

    /// <summary>
    /// 115 with 10 percent is 126.5 and loses its fraction. 100 with 5 percent would be 105, but
    /// 1.05 as a float lies slightly below that, so the product is cut to 104. Rounding, or
    /// counting in double, would break the second row.
    /// </summary>
    [Theory]
    [InlineData(115, 10, 126), InlineData(100, 5, 104)]
    public void The_bonus_is_cut_in_single_precision(int status, int bonus, int shown) =>
        Assert.Equal(shown, CardBoardPanelEffectUtility.WithBonus(status, bonus));
}
