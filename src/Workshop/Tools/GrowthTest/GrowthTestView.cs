/*
 * Puts parts of card growth on one page and opens each by a button: the manager's call, the medal
 * and skill dialogs, the legal notice, the shrinking parameters and the enhancement results. The
 * view holds the controls and an extra stage, and the presenter wires them in Initialize around a
 * model of the player's first card. Counters in the presenter step through the variants, so
 * repeated taps reach each of them without luck.
 */
using Performances;
using QV.Card.CardBoard;
using QV.Card.CardBoard.Dialogs;
using QV.CardEnhance;
using static QV.QVConstants.App.CardBoard;

namespace QV.Tools;

/// <summary>The parts of card growth that no screen shows, that the sample content never reaches, or that depend on luck.</summary>
public sealed class GrowthTestView : SceneView
{
    public readonly QVButton Call = Button("Call", "呼び出し");
    public readonly QVButton Medals = Button("Medals", "メダルで解放");
    public readonly QVButton Notice = Button("Notice", "特定商取引法");
    public readonly QVButton Shrink = Button("Shrink", "たたむ");
    public readonly QVButton Learn = Button("Learn", "スキル習得");
    public readonly QVButton Luck = Button("Luck", "強化の結果");
    public readonly CardEnhanceResultView Result = new();
    public readonly CardBoardParameter Parameter = new();
    /// <summary>
    /// Stands beside the page, not inside it, with a canvas order of its own. It stays empty until
    /// CallManager puts a performer in it.
    /// </summary>
    public readonly SceneObject Stage = Group("Stage").With(new Canvas { Order = CanvasOrder.Panels });

    protected override SceneObject Build() =>
        Group(
            "GrowthTest",
            Page(
                "Page",
                Parameter.At(BottomLeft, 0, 0, 390, 321),
                Result,
                Across(12, [.. new[] { Call, Medals, Notice, Shrink, Learn, Luck }.Select(static button => button.WithSize(288, 96))])
                    .At(Top, 0, 60, h: 96)
            ),
            Stage
        );
}

public sealed class GrowthTestPresenter(GrowthTestView view) : MenuSceneBase
{
    /// <summary>
    /// Counts the calls so far. CallManager derives the school from it.
    /// </summary>
    int calls;
    int results;
    bool isShrunk;

    protected override Task Initialize()
    {
        var data = ProxyBase.Data!;
        // Takes the first of the player's cards, so the player must own at least one: First throws
        // on an empty collection. The single made-up panel, priced at 150 medals, gives the medal
        // dialog something to list.
        var model = new CardBoardModel(data.Card.Values.First().CardId, [new() { release_medal = 150 }], DatabaseManager.Instance, data);
        view.Parameter.Initialize(model);
        // The assignment is also the argument, so the flag flips before it is passed: the first
        // tap sends true, the second false.
        OnTap(view.Shrink, () => view.Parameter.Shrink(isShrunk = !isShrunk));
        OnTap(view.Notice, () => CardBoardPresenter.OpenSctlWebView(Lifetime));
        OnTap(
            view.Medals,
            () => Dialogs.Open(new CardBoardConsumeMedalDialog(), dialog => dialog.Confirm(3, model.PanelDataList, Lifetime))
        );
        OnTap(view.Call, CallManager);
        OnTap(view.Learn, () => LearnSkills(model.CardMaster.Id));
        OnTap(view.Luck, ShowNextResult);
        // Before and after show the same totals of the same card. The colour alone differs, as
        // nothing is really enhanced here.
        view.Result.Before.Show(CardEnhanceModel.TotalsOf(model.Card), CardEnhanceModel.DefaultParameterColor);
        view.Result.After.Show(CardEnhanceModel.TotalsOf(model.Card), CardEnhanceModel.LevelUpEnhanceLvTextColor);
        // Uses up the first result, so the first tap on the button shows the second one.
        ShowNextResult();
        return Task.CompletedTask;
    }

    /// <summary>
    /// Walks through the status values 1, 2, 3 and then 1 again: with results at 0, 1, 2 and 3, the
    /// remainder plus one gives 1, 2, 3 and 1. The cast depends on the enum numbering its results
    /// that way.
    /// </summary>
    void ShowNextResult() => view.Result.PlaySuccessTextAnimation((CardEnhanceResultPresenter.EResultStatus)(results++ % 3 + 1));

    /// <summary>Lets a card without skills learn both. The panels cost more kinds of items than fit into the dialog.</summary>
    Task LearnSkills(int cardId)
    {
        var tables = DatabaseManager.Instance;
        // A made-up card that borrows a real card's id but has both skills at level 0, so that
        // both are still to be learned. The player's own card is left alone.
        var card = new UCardDO(
            new()
            {
                card_id = cardId,
                captain_skill_level = 0,
                normal_skill_level = 0,
            }
        );
        // Makes one panel for each different item in the cost table, using the first cost row of
        // that item. The first two panels also carry a skill effect: index 0 gets
        // CaptainSkillEnhance and index 1 the enum value right after it, so the order of
        // EffectType matters. The others have a cost but no effect.
        CardBoardPanelData[] panels =
        [
            .. tables
                .CardPanelConsumeItemMasterTable.Rows.DistinctBy(static cost => cost.ItemId)
                .Select(
                    (cost, i) =>
                        new CardBoardPanelData(
                            new()
                            {
                                consume_group_id = cost.GroupId,
                                effect_data =
                                    i < 2 ? [new() { effect_type = (int)EffectType.CaptainSkillEnhance + i, effect_value = 1 }] : [],
                            },
                            card,
                            tables
                        )
                ),
        ];
        return Dialogs.Open(new CardBoardMultipleOpenDialog(), dialog => dialog.Confirm(card, panels, isReachable: true, Lifetime));
    }

    /// <summary>
    /// Plays one call from start to end with a new performer. The school number starts at 1 and
    /// wraps: with three schools, the calls would give 1, 2, 3 and 1. The performer is put on the
    /// stage before it starts, and the line stays for two seconds before the call ends.
    /// </summary>
    async Task CallManager()
    {
        var performer = new CallManagerPerformer();
        view.Stage.ReplaceChildren([performer]);
        await performer.StartCallManager(calls++ % Enum.GetValues<SchoolName>().Length + 1, "マネージャー、ちょっといい？");
        await Wait.Seconds(2, Lifetime);
        await performer.End();
    }
}
