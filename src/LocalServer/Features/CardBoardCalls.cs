/*
 * Shows the board of a card and opens its panels for items. List describes the panels with their
 * effects. Open finds the way to the wanted panel, then checks, charges and releases each panel on
 * it, and updates the card once at the end. For both, GiftOf decides what a panel gives: its own
 * effects, or those of a physical panel of the same group if the player has all its clothes. An
 * opened panel leaves a UCardPanelVO row, and a swapped one also a RaisingPanel row, because
 * ownership no longer tells afterwards which gift it was.
 */
namespace QV.LocalServer;

/// <summary>The training board of a card: a tree of panels that are opened with items.</summary>
static class CardBoardCalls
{
    /// <summary>
    /// A panel with this icon counts as open without a UCardPanelVO row, so that the ways to the
    /// others can begin there.
    /// </summary>
    public const int StartIcon = 1;
    const int PhysicalIcon = 30;

    /// <summary>
    /// The members are matched by number with EffectType of the master tables, so their order must
    /// stay. Counting on from Physical, Mental is 2, Awakening 5 and CostumeAnim2d 12.
    /// </summary>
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
                        .Select(panel => Describe(visit, panel, isOpen: panel.IconType == StartIcon || open.Contains(panel.Id))),
                ],
            },
        };
    }

    /// <summary>
    /// Name, description, icon and effects come from the panel that GiftOf chose, but id, position,
    /// condition and price from the panel itself. A swapped panel thus keeps its place and cost on
    /// the board.
    /// </summary>
    static CardBoardPanelListVO Describe(Visit visit, CardPanelMaster panel, bool isOpen)
    {
        var (like, effects) = GiftOf(visit, panel, isOpen);
        return new()
        {
            id = panel.Id,
            panel_group_id = panel.PanelGroupId,
            before_panel_id = panel.BeforePanelId,
            name = like.Name,
            description = like.Description,
            panel_x = panel.PanelX,
            panel_y = panel.PanelY,
            effect_group_id = like.EffectGroupId,
            condition_type = panel.ConditionType,
            condition_value = panel.ConditionValue,
            release_medal = panel.ReleaseMedal,
            consume_group_id = panel.ConsumeGroupId,
            icon_type = like.IconType,
            is_open = isOpen,
            effect_data =
            [
                .. effects.Select(static effect => new CardBoardPanelEffectDataVO
                {
                    id = effect.Id,
                    group_id = effect.GroupId,
                    effect_type = effect.EffectType,
                    effect_value = effect.EffectValue,
                }),
            ],
        };
    }

    /// <summary>
    /// What a panel gives this player, and the panel that looks like it. Clothes that he has already are left out. If nothing else remains,
    /// the panel raises the card, like another one of its board.
    /// </summary>
    static (CardPanelMaster Like, IReadOnlyList<CardPanelEffectMaster> Effects) GiftOf(Visit visit, CardPanelMaster panel, bool isOpen)
    {
        var effects = visit.Master.PanelEffects(panel);
        // An open panel keeps all its effects, since its clothes are owned by now. A closed one
        // with a costume that the player has and one that he lacks gives only the second.
        var others = isOpen ? effects : [.. effects.Where(effect => ClothesOf(effect) is not { } clothes || !visit.Owns(clothes))];
        // A closed panel is swapped if the filter has removed all it had, but not if it had no
        // effects to begin with. For an open one the row written by Release decides.
        bool isRaise = isOpen ? visit.Look<RaisingPanel>().Any(row => row.panel_id == panel.Id) : others.Count == 0 && effects.Count > 0;
        if (!isRaise)
            return (panel, others);
        // The group needs a panel with this icon, because First throws when there is none.
        var raise = visit.Master.CardPanelMasterTable.Rows.First(other =>
            other.PanelGroupId == panel.PanelGroupId && other.IconType == PhysicalIcon
        );
        return (raise, visit.Master.PanelEffects(raise));
    }

    /// <summary>
    /// Null means that the effect is no clothing. GiftOf then keeps it whatever the player owns,
    /// and the default branch of Apply does nothing for a type it does not know.
    /// </summary>
    static Reward? ClothesOf(CardPanelEffectMaster effect) =>
        (Effect)effect.EffectType switch
        {
            Effect.CostumeSd => new(RewardType.CostumeSd, effect.EffectValue, 1),
            Effect.Costume3d => new(RewardType.Costume3d, effect.EffectValue, 1),
            Effect.CostumeAnim2d => new(RewardType.CostumeAnim2d, effect.EffectValue, 1),
            _ => null,
        };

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
            // Each panel on the way must meet its own condition, not only the one that was asked
            // for.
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
        // This waits until the effects of the whole way are on the card. Release does not do it,
        // so a caller that uses Release directly has to see to these steps itself.
        visit.SetValues(card, visit.Master.CardMasterTable.FindById(card.card_id)!);
        visit.Count(MissionAction.CardPanel, way.Count);
        visit.Unlock();
    }

    /// <summary>Opens one panel without checking its conditions or taking its price.</summary>
    public static void Release(Visit visit, UCardVO card, CardPanelMaster panel)
    {
        // The gift is settled before anything is written or given. Once Apply has handed out the
        // clothes, the same question would find them owned.
        var (like, effects) = GiftOf(visit, panel, isOpen: false);
        visit.Rows<UCardPanelVO>().Add(new() { card_id = card.card_id, panel_id = panel.Id });
        // A different id means that the panel was swapped. Without this row List would later show
        // the clothes as its gift.
        if (like.Id != panel.Id)
            visit.Rows<RaisingPanel>().Add(new() { panel_id = panel.Id });
        foreach (var effect in effects)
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
                // Awakening also selects picture 1, which CardCalls.SetPicture refuses as long as
                // is_awake is 0.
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
            default:
                if (ClothesOf(effect) is { } clothes)
                    visit.Give(clothes, RouteId.CardBoardPanelOpen);
                break;
        }
    }

    /// <summary>
    /// With the stages 11, 12 and 13, a card at 12 has index 1 and moves to 13. At 13 the next
    /// index, 3, is held at 2, so the card stays there. An id that is not in the list has index -1
    /// and leads to the first stage.
    /// </summary>
    static int Next(int[] stages, int stage) => stages[Math.Min(Array.IndexOf(stages, stage) + 1, stages.Length - 1)];
}

/// <summary>An open panel that has raised its card, because the player had its clothes already.</summary>
sealed class RaisingPanel : UserBaseVO
{
    /// <summary>
    /// The panel as it stands on the board, not the one whose effects it gave.
    /// </summary>
    public int panel_id;
}
