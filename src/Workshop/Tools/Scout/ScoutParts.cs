/*
 * Shows up to three scout banners and three buttons that try out the card dialog, the history
 * dialog and the loading of the drawing animation. ScoutPartsView only lays out the widgets;
 * ScoutParts fills them from the master tables and ties the buttons to their actions before it
 * fades the scene in.
 */
using QV.Scout;

namespace QV.Tools;

/// <summary>The parts of the scout that no screen uses, and the history dialog with sample draws.</summary>
public sealed class ScoutPartsView : SceneView
{
    public readonly QVButton Card = Button("CardDetail", "カードの数値");
    public readonly QVButton History = Button("History", "見本の履歴");
    public readonly QVButton Load = Button("Load", "演出の読みこみ");
    public readonly Label Progress = Line("Progress", "", Face.Title, align: TextAlign.Center);
    public readonly SceneObject Banners = Group("Banners").With(new HorizontalLayoutGroupVerticalChangeable(spacing: 24));
    public readonly CardDetailDialog CardDialog = new();
    public readonly ScoutHistoryDialog HistoryDialog = new();

    protected override SceneObject Build() =>
        Group(
            "ScoutParts",
            Image("Ground", Parts.Ground).At(Fill),
            Banners.At(Center, 0, 180, 1560, 360),
            Progress.At(Center, 0, -120, 600, 72),
            Across(24, Card.WithSize(360, 96), History.WithSize(360, 96), Load.WithSize(360, 96)).At(Center, 0, -270, 1200, 96),
            DialogLayer(CardDialog, HistoryDialog)
        );
}

public sealed class ScoutParts(ScoutPartsView view) : QVSceneBase
{
    /// <summary>
    /// Read anew from the table at each use, with at most ten cards. The card button needs at least
    /// one, since First throws on an empty table.
    /// </summary>
    static IEnumerable<CardMaster> Cards => DatabaseManager.Instance.CardMasterTable.Rows.Take(10);

    protected override async Task Initialize()
    {
        foreach (var (i, scout) in DatabaseManager.Instance.GashaMasterTable.Rows.Take(3).Index())
        {
            var banner = new ScoutBanner(i, new(new() { gasha_id = scout.Id, condition = [] }, scout));
            // The layout group sets the banners side by side, and the height steps through 72, 0
            // and -72.
            view.Banners.AddChild(banner.At(Edge.Left, 0, (1 - i) * 72, ScoutBanner.Natural.X, ScoutBanner.Natural.Y));
            OnTap(banner.OnClickBanner, static tapped => Toasts.Show(tapped.ScoutData.MasterInfo.Name));
        }
        OnTap(view.Card, () => view.CardDialog.Tell(Cards.First(), Lifetime));
        // DrawnEarlier gets the index too, so ten cards reach from now back to 9 * 16 = 144 hours
        // ago.
        OnTap(view.History, () => view.HistoryDialog.Tell(Cards.Select(DrawnEarlier), Lifetime));
        OnTap(view.Load, LoadStaging);
        await PracticeSceneFadeManager.Instance.FadeIn();
    }

    /// <summary>The last cards are older than the limit of the list.</summary>
    static ScoutHistory DrawnEarlier(CardMaster card, int index) => new(card.Id, ProxyBase.ServerTime.AddHours(-16 * index));

    Task LoadStaging()
    {
        // Takes the cards as if they had just been drawn. The loaded result is not played; only
        // the progress is shown.
        var model = new ScoutEffectModel(Cards.Select(static card => new ScoutExecResultResponseVO { reward_id = card.Id }));
        model.PerformerWeightCount();
        return model.GetGachaPlayInfos(SceneAssetManager!, Lifetime, (done, all) => view.Progress.Text = $"{done} / {all}");
    }
}
