namespace QV.UI;

/// <summary>The player's resources at the top of a screen: rank, both staminas, friend points and medals.</summary>
public sealed class HeaderView : SceneView
{
    const float PadRatio = 1.34f;
    const float PadScale = 0.7f;

    /// <summary>Shrinks the block if the window is 4:3 or narrower.</summary>
    public bool IsPadLayoutShrink { get; init; }
    public RankView Rank { get; } = new();
    public APView AP { get; } = new();
    public MPView MP { get; } = new();
    public Counter Points { get; } = Counter("Points", "friends");
    public MedalView Medals { get; } = new();
    public QVButton BuyMedals { get; } = Round("BuyMedals", "plus", Kind.Go);

    protected override SceneObject Build() =>
        Group(
            "HeaderView",
            Rank.At(TopLeft, 30, 24),
            AP.At(TopLeft, 501, 24),
            MP.At(TopLeft, 930, 24),
            Points.At(TopRight, 351, 33, 228, 54),
            Medals.At(TopRight, 90, 33, 228, 54),
            BuyMedals.At(TopRight, 45, 30, 60, 60)
        );

    protected override void OnStarted()
    {
        if (IsPadLayoutShrink && Screen.Size.X / Screen.Size.Y < PadRatio)
        {
            Rect.Pivot = new(0.5f, 1);
            Rect.LocalScale = new(PadScale, PadScale, 1);
        }
        On(ProxyBase.OnUserUpdate, UpdateView);
        UpdateView();
    }

    /// <summary>Shows the player's current resources, as soon as his record is loaded.</summary>
    public void UpdateView()
    {
        if (ProxyBase.User?.VO is not { rank: >= 0 } user)
            return;
        Rank.SetName(user.name ?? "");
        if (DatabaseManager.Instance.UserRankMasterTable.FindById(user.rank) is { } row)
            Rank.SetValue(user.rank, user.rank_exp - row.RankExpFrom, row.RankExpTo - row.RankExpFrom);
        Points.Value = user.friend_point;
        AP.Refresh();
        MP.Refresh();
    }
}
