/*
 * Holds the controls of the result screen and fills them for a draw. Build arranges background,
 * results, balances, buttons and dialogs once; InitializeView can then be called for each new draw
 * and sets pictures, cost and which buttons are visible. The presenter wires the taps to the
 * public fields and opens the dialogs through them.
 */
using static QV.QVConstants.App.Scout;

namespace QV.Scout;

public sealed class ScoutResultView : SceneView
{
    public readonly QVButton Decide = Button("Decide", Text("SCOUT_RESULT_BUTTON_OK"), kind: Kind.Go);
    public readonly QVButton Retry = Button("Retry", Text("SCOUT_RESULT_RETRY"), "refresh");
    public readonly QVButton Redraw = Button("Redraw", Text("SCOUT_REDRAW_BUTTON_TEXT"), "refresh");
    public readonly ScoutBalanceView Balances = new();
    public readonly ScoutResultList Results = new();
    /// <summary>
    /// Its dialogs are put into this view's dialog layer below, so that a repeated draw can ask its
    /// questions on this screen.
    /// </summary>
    public readonly ScoutDraw Draw = new();
    public readonly ItemGetDialog ItemDialog = new();
    readonly ImageLoader background = Picture("Background");
    readonly ImageLoader retryNeedItem = Picture("NeedItem");
    readonly Label retryNeedNum = Line("NeedNum", "", Face.Number, Tone.Paper, TextAlign.Right);

    protected override SceneObject Build()
    {
        background.Image!.Color = new(0.2f, 0.24f, 0.4f);
        // The cost plate is a child of the retry button, so it disappears together with it.
        Retry.Object.AddChild(
            Group(
                    "Cost",
                    Image("Plate", Parts.Glass).At(Fill),
                    retryNeedItem.At(Left, 15, 0, 45, 45),
                    retryNeedNum.At(Right, 24, 0, 96, 45)
                )
                .At(Top, 15, -33, 186, 45)
        );
        return Group(
            "ScoutResult",
            Group("Backdrop", background.At(Center, 0, 0, 1920, 1080)).With(new OutCanvasScaler()),
            Results.At(Center, 0, 33, 1500, 760),
            Band("Title", Text("SCOUT_RESULT_RESULT")).At(BottomLeft, 48, 48, h: 75),
            Balances.At(TopRight, 30, 24, 1200, 66),
            Group("Buttons", Across(24, Retry.WithSize(330, 96), Redraw.WithSize(330, 96), Decide.WithSize(330, 96)))
                .At(Bottom, -45, 33, 720, 96),
            DialogLayer([ItemDialog, .. Draw.Dialogs])
        );
    }

    public void InitializeView(ScoutResultModel model, IReadOnlyDictionary<int, Sprite> cardSprites)
    {
        var draw = model.ApiData;
        var cost = model.Cost;
        // The picture loads without holding up the rest; the presenter has already tried to
        // preload the same path.
        background.LoadImage(AssetDataLoad.GetGachaBgImagePath(draw.ScoutInfo.MasterInfo.Id)).Forget();
        // CanDrawAgain is false for a redraw, so Redraw and Retry are never visible together,
        // while Decide is left as it is in both cases.
        Redraw.Object.IsActive = draw.IsRedraw;
        Retry.Object.IsActive = model.CanDrawAgain;
        Balances.Object.IsActive = !draw.IsRedraw;
        // Only a cost paid in tickets is passed on to the balances; for other kinds they get null.
        Balances.Show(hasFriendPoints: true, hasMedals: true, cost.ConsumeType == ConsumeType.Ticket ? cost : null);
        retryNeedItem.LoadImage(cost.IconPath).Forget();
        retryNeedNum.Text = cost.ConsumeItemNum.ToStringThousandSeparator();
        Results.CreateGetObjectList(draw, cardSprites);
    }
}
