namespace QV.LocalServer;

/// <summary>The training board of a card: a tree of panels that are opened with items.</summary>
static class CardBoardCalls
{
    public const int StartIcon = 1;

    enum Effect
    {
        Physical = 1,
        Mental,
        Offense,
        Defense,
        Awakening,
        CaptainSkillLevel,
        NormalSkillLevel,
        CaptainSkillStage,
        NormalSkillStage,
        CostumeSd,
        Costume3d,
        CostumeAnim2d,
    }

    public static void Register(Rules rules)
    {
        rules.Add<CardBoardPanelListRequestVO>("cardboard/panel/list", List);
        rules.Add<CardBoardPanelOpenRequestVO>("cardboard/panel/open", Open);
    }

    static CardBoardPanelListResponseVO List(Visit visit, CardBoardPanelListRequestVO request)
    {
        var card = visit.OwnedCard(request.card_id);
        var open = OpenPanels(visit, card.card_id);
        return new()
        {
            action = new()
            {
                panel_list =
                [
                    .. Panels(visit, card.card_id)
                        .Select(panel => new CardBoardPanelListVO
                        {
                            id = panel.Id,
                            panel_group_id = panel.PanelGroupId,
                            before_panel_id = panel.BeforePanelId,
                            name = panel.Name,
                            description = panel.Description,
                            panel_x = panel.PanelX,
                            panel_y = panel.PanelY,
                            effect_group_id = panel.EffectGroupId,
                            condition_type = panel.ConditionType,
                            condition_value = panel.ConditionValue,
                            release_medal = panel.ReleaseMedal,
                            consume_group_id = panel.ConsumeGroupId,
                            icon_type = panel.IconType,
                            is_open = panel.IconType == StartIcon || open.Contains(panel.Id),
                            effect_data =
                            [
                                .. visit
                                    .Master.PanelEffects(panel)
                                    .Select(static effect => new CardBoardPanelEffectDataVO
                                    {
                                        id = effect.Id,
                                        group_id = effect.GroupId,
                                        effect_type = effect.EffectType,
                                        effect_value = effect.EffectValue,
                                    }),
                            ],
                        }),
                ],
            },
        };
    }

    static IReadOnlyList<CardPanelMaster> Panels(Visit visit, int card) =>
        visit.Master.CardPanels(visit.Master.CardMasterTable.FindById(card)!);

    static HashSet<int> OpenPanels(Visit visit, int card) =>
        [.. visit.Rows<UCardPanelVO>().Where(row => row.card_id == card).Select(static row => row.panel_id)];

    /// <summary>Opens a panel and all closed panels on the way to it.</summary>
    static void Open(Visit visit, CardBoardPanelOpenRequestVO request)
    {
        var card = visit.OwnedCard(request.card_id);
        var open = OpenPanels(visit, card.card_id);
        var way = CardRules.WayTo(
            request.panel_id,
            Panels(visit, card.card_id),
            panel => panel.IconType == StartIcon || open.Contains(panel.Id)
        );
        if (way.Count == 0)
            throw new Refusal(Code.NotAllowed, "まだ解放できないパネルです");
        foreach (var panel in way)
        {
            if (
                !CardRules.IsPanelReached(
                    panel.ConditionType,
                    panel.ConditionValue,
                    card.card_level,
                    card.limit_break_count,
                    card.card_reliability
                )
            )
                throw new Refusal(Code.NotAllowed, "パネルの条件を満たしていません");
            foreach (var cost in visit.Master.PanelCosts(panel))
                visit.Pay(cost.ItemId, cost.ItemNum, RouteId.CardBoardPanelOpen);
            Release(visit, card, panel);
        }
        visit.SetValues(card, visit.Master.CardMasterTable.FindById(card.card_id)!);
        visit.Count(MissionAction.CardPanel, way.Count);
        visit.Unlock();
    }

    /// <summary>Opens one panel without checking its conditions or taking its price.</summary>
    public static void Release(Visit visit, UCardVO card, CardPanelMaster panel)
    {
        visit.Rows<UCardPanelVO>().Add(new() { card_id = card.card_id, panel_id = panel.Id });
        foreach (var effect in visit.Master.PanelEffects(panel))
            Apply(visit, card, effect);
    }

    static void Apply(Visit visit, UCardVO card, CardPanelEffectMaster effect)
    {
        var master = visit.Master.CardMasterTable.FindById(card.card_id)!;
        int value = effect.EffectValue;
        switch ((Effect)effect.EffectType)
        {
            case Effect.Physical:
                card.status_physical_up += value;
                break;
            case Effect.Mental:
                card.status_mental_up += value;
                break;
            case Effect.Offense:
                card.status_offense_up += value;
                break;
            case Effect.Defense:
                card.status_defense_up += value;
                break;
            case Effect.Awakening:
                card.is_awake = 1;
                card.image_type = 1;
                visit.Count(MissionAction.Awaken);
                visit.Announce(ChatAction.Awakening, card.card_id);
                break;
            case Effect.CaptainSkillLevel:
                card.captain_skill_level += value;
                break;
            case Effect.NormalSkillLevel:
                card.normal_skill_level += value;
                break;
            case Effect.CaptainSkillStage:
                card.captain_skill_id = Next(
                    [master.CaptainSkillId_1, master.CaptainSkillId_2, master.CaptainSkillId_3],
                    card.captain_skill_id
                );
                break;
            case Effect.NormalSkillStage:
                card.normal_skill_id = Next([master.NormalSkillId_1, master.NormalSkillId_2, master.NormalSkillId_3], card.normal_skill_id);
                break;
            case Effect.CostumeSd:
                visit.Give(new(RewardType.CostumeSd, value, 1), RouteId.CardBoardPanelOpen);
                break;
            case Effect.Costume3d:
                visit.Give(new(RewardType.Costume3d, value, 1), RouteId.CardBoardPanelOpen);
                break;
            case Effect.CostumeAnim2d:
                visit.Give(new(RewardType.CostumeAnim2d, value, 1), RouteId.CardBoardPanelOpen);
                break;
        }
    }

    static int Next(int[] stages, int stage) => stages[Math.Min(Array.IndexOf(stages, stage) + 1, stages.Length - 1)];
}
