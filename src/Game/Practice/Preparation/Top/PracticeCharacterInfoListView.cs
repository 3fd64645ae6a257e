/*
 * Shows a full-screen panel with one cell per character until it is closed. ShowView runs the
 * whole life of the panel: it builds the cells, fades in, waits for IsShow to turn false, fades
 * out and clears up. HideView, also called by the close button, only resets that flag.
 */
namespace QV.Practice;

/// <summary>The characters of the practising set side by side, each with his points and pairs. It covers the whole screen.</summary>
public sealed class PracticeCharacterInfoListView : SceneView
{
    const float DURATION_FADE_TIME = 0.4f;

    readonly SceneObject listRoot = Across(21);
    readonly QVButton closeBtn = Button("CloseInfo", Text("DIALOG_CLOSE"));
    readonly CanvasGroup viewRoot = new() { Alpha = 0 };

    public bool IsShow { get; private set; }

    protected override SceneObject Build()
    {
        OnTap(closeBtn, HideView);
        var root = Ground(
            "CharaInfoList",
            Parts.Ground,
            Color.White,
            Band("Title", Text("PRACTICE_CHARA_BUTTON_INFO"), indent: 48).At(TopLeft, -36, 24, h: 84),
            listRoot.At(Center, 0, 24, PageWidth, 690),
            closeBtn.At(Bottom, 0, 54, 330, 96)
        );
        root.IsActive = false;
        return root.With(new Canvas { Order = CanvasOrder.Panels }).With(viewRoot);
    }

    /// <summary>Ends when it has gone again.</summary>
    public async Task ShowView(IEnumerable<PracticeResultCharaInforCellData> characters)
    {
        Object.IsActive = true;
        IsShow = true;
        foreach (var data in characters)
        {
            var cell = new PracticeResultCharaInforCell();
            listRoot.AddChild(cell.Open());
            cell.SetViewCellData(data);
        }
        await viewRoot.FadeTo(1, DURATION_FADE_TIME).Play(Lifetime);
        // When HideView was called during the fade-in, this wait ends at once and the fade-out
        // follows.
        await Wait.While(() => IsShow, Lifetime);
        await viewRoot.FadeTo(0, DURATION_FADE_TIME).Play(Lifetime);
        // The cells are made anew by each ShowView, so the old ones must go or they would stand
        // beside the next ones.
        listRoot.ReplaceChildren([]);
        Object.IsActive = false;
    }

    /// <summary>
    /// IsShow is already false while the panel still fades out; only the end of ShowView's task
    /// means that it is gone.
    /// </summary>
    public void HideView() => IsShow = false;
}
