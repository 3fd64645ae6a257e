/*
 * Scrolls a row of banners in steps of whole cells. Show, the arrow callbacks, the jump to a
 * character and the end of a drag all go through SmoothAnimation, which alone sets nowIndex and
 * keeps it in range.
 */
using static QV.QVConstants.App.FavoriteSetting;

namespace QV.Social;

/// <summary>A row of banners that comes to rest on a whole one.</summary>
public sealed class FavoriteSettingScrollContent : ScrollView
{
    /// <summary>The distance between two banners on this canvas.</summary>
    public const float CellWidth = CONTENT_SIZE * 1.5f;
    const float StepTime = 0.1f;

    int nowIndex;
    int characterNum;
    Tween? smooth;

    public override bool HasPages => true;
    /// <summary>
    /// Cut down to whole cells: a width of five cells and a bit counts as 5.
    /// </summary>
    int VisibleNum => (int)(Rect.Size.X / CellWidth);

    public static FavoriteSettingScrollContent Make(string name) =>
        Scroll(
            name,
            new FavoriteSettingScrollContent
            {
                Content = Placement.Group("Content").Rect,
                IsHorizontal = true,
                IsVertical = false,
            },
            hasBar: false
        );

    public void Show(IReadOnlyList<FavoriteSettingPlayerView> banners)
    {
        var size = FavoriteSettingPlayerView.Size;
        Content.Object.ReplaceChildren(banners.Select((banner, i) => banner.At(Edge.TopLeft, 6 + i * CellWidth, 15, size.X, size.Y)));
        // Must be set before the call below, which limits the index by it.
        characterNum = banners.Count;
        Content.Size = new(banners.Count * CellWidth, size.Y + 30);
        SmoothAnimation(0, 0);
    }

    public void SmoothAnimation(int targetIndex, float duration)
    {
        // Ends the scroll's own motion and the previous tween, which would otherwise pull the
        // content against the new one.
        Stop();
        smooth?.Kill();
        // The last index still fills the view: 8 banners with 5 visible allow 0 to 3, and 3
        // banners allow only 0.
        nowIndex = Math.Clamp(targetIndex, 0, Math.Max(characterNum - VisibleNum, 0));
        smooth = Content.Object.MoveTo(new(-CellWidth * nowIndex, 0), duration).Start();
    }

    public void SetLeftButtonCallback() => SmoothAnimation(nowIndex - 1, StepTime);

    public void SetRightButtonCallback() => SmoothAnimation(nowIndex + 1, StepTime);

    /// <summary>Goes to a character in a row that holds all of them by id.</summary>
    public void SetCotents(int characterId) => SmoothAnimation(characterId - 1, StepTime);

    public override void DragEnd(PointerEvent e)
    {
        base.DragEnd(e);
        SmoothAnimation(ManagerRankRewardModel.IndexAt(Offset.X, CellWidth), StepTime);
    }
}
