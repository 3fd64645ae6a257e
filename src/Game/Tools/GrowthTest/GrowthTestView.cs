/*
 * Tries out parts of card growth by themselves: a card's parameters, the medal dialog, the legal
 * notice and the manager's call. The view holds the buttons and an empty Stage; the presenter
 * builds a model from the player's data and wires each button to one part.
 */
using Performances;
using QV.Card.CardBoard;
using QV.Card.CardBoard.Dialogs;

namespace QV.Tools;

/// <summary>The parts of card growth that no screen of the game shows.</summary>
public sealed class GrowthTestView : SceneView
{
    public readonly QVButton Call = Button("Call", "呼び出し"),
        Medals = Button("Medals", "メダルで解放"),
        Notice = Button("Notice", "特定商取引法"),
        Shrink = Button("Shrink", "たたむ");
    public readonly CardBoardParameter Parameter = new();
    /// <summary>
    /// A canvas of its own beside the page, into which CallManager puts the performer.
    /// </summary>
    public readonly SceneObject Stage = Group("Stage").With(new Canvas { Order = CanvasOrder.Panels });

    protected override SceneObject Build() =>
        Group("GrowthTest", Page("Page", Parameter.At(Center, 0, 0, 390, 321), Foot(Across(18, Call, Medals, Notice, Shrink))), Stage);
}

public sealed class GrowthTestPresenter(GrowthTestView view) : MenuSceneBase
{
    int calls;
    bool isShrunk;

    protected override Task Initialize()
    {
        var data = ProxyBase.Data!;
        // Uses the player's first card, so the player must own at least one.
        var model = new CardBoardModel(data.Card.Values.First().CardId, [new() { release_medal = 150 }], DatabaseManager.Instance, data);
        view.Parameter.Initialize(model);
        // The assignment flips the state and passes the new value, so taps shrink and restore in
        // turn.
        OnTap(view.Shrink, () => view.Parameter.Shrink(isShrunk = !isShrunk));
        OnTap(view.Notice, () => CardBoardPresenter.OpenSctlWebView(Lifetime));
        OnTap(
            view.Medals,
            () => Dialogs.Open(new CardBoardConsumeMedalDialog(), dialog => dialog.Confirm(3, model.PanelDataList, Lifetime))
        );
        OnTap(view.Call, CallManager);
        return Task.CompletedTask;
    }

    async Task CallManager()
    {
        var performer = new CallManagerPerformer();
        view.Stage.ReplaceChildren([performer]);
        // Goes through the schools from 1 and starts again after the last: with three names, the
        // calls would give 1, 2, 3, 1.
        await performer.StartCallManager(calls++ % Enum.GetValues<SchoolName>().Length + 1, "マネージャー、ちょっといい？");
        await Wait.Seconds(2, Lifetime);
        await performer.End();
    }
}
