using R3;

namespace QV.UI;

/// <summary>The player's resources at the top of a screen: rank, both staminas, friend points and medals.</summary>
public sealed class HeaderView : SceneView
{
    public RankView Rank { get; } = new();
    public APView AP { get; } = new();
    public MPView MP { get; } = new();
    public Counter Points { get; } = Counter("Points", "friends");
    public Counter Medals { get; } = Counter("Medals", "medal");
    public QVButton BuyMedals { get; } = Round("BuyMedals", "plus", Kind.Go);

    protected override SceneObject Build() =>
        Group(
            "HeaderView",
            Rank.At(TopLeft, 30, 24),
            AP.At(TopLeft, 501, 24),
            MP.At(TopLeft, 930, 24),
            Points.At(TopRight, 342, 33),
            Medals.At(TopRight, 90, 33),
            BuyMedals.At(TopRight, 45, 30, 60, 60)
        );

    protected override void OnStarted()
    {
        ProxyBase.OnUserUpdate.Subscribe(_ => UpdateView()).RegisterTo(Lifetime);
        UpdateView();
    }

    /// <summary>Shows what the player has now. Until the record has come it waits for the next answer.</summary>
    public void UpdateView()
    {
        if (ProxyBase.User?.VO is not { rank: >= 0 } user)
            return;
        Rank.SetName(user.name ?? "");
        if (DatabaseManager.Instance.UserRankMasterTable.FindById(user.rank) is { } row)
            Rank.SetValue(user.rank, user.rank_exp - row.RankExpFrom, row.RankExpTo - row.RankExpFrom);
        Points.Value = user.friend_point;
        Medals.Value = (long)user.medal_paid + user.medal_free;
        AP.Refresh();
        MP.Refresh();
    }
}
