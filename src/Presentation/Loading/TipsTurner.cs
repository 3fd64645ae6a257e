using Tarnwick;

namespace QV.Loading;

/// <summary>Shows the tips of a loading screen one after another: every few seconds, or when the player turns the page.</summary>
/// <param name="assets">Releases the pictures with the scene.</param>
/// <param name="chosen">Null shows the general tips in random order.</param>
public sealed class TipsTurner(LoadingView view, SceneAssetManager assets, TipsMaster[]? chosen = null) : Component, IFrame
{
    const double Seconds = 5;
    const double LongestWait = 1;

    /// <summary>The condition of general tips. Other tips belong to matches that were lost or won.</summary>
    const string Always = "0";
    TipsMaster[] tips = [];
    int current;
    bool hasPicture;
    double turnedAt;

    protected override void OnStarted()
    {
        tips = chosen ?? [.. DatabaseManager.Instance.TipsMasterTable.Rows.Where(static row => $"{row.Condition}" == Always).Shuffle()];
        OnTap(view.Prev, () => Turn(-1));
        OnTap(view.Next, () => Turn(1));
        view.Swipes.SetActions(left: () => Turn(1), right: () => Turn(-1));
        Turn(0);
    }

    /// <summary>Ends when the first picture shows, so that the screen is not uncovered without it, or after a short limit.</summary>
    public Task Ready()
    {
        double latest = Time.RealNow + LongestWait;
        return Wait.Until(() => hasPicture || Time.RealNow > latest, Lifetime);
    }

    void IFrame.Frame()
    {
        if (Time.RealNow > turnedAt + Seconds)
            Turn(1);
    }

    void Turn(int by)
    {
        turnedAt = Time.RealNow;
        if (tips.Length == 0)
            return;
        current = (current + by + tips.Length) % tips.Length;
        view.ShowTip(tips[current].Title, tips[current].Description, by);
        Run(Show);
    }

    async Task Show(CancellationToken token)
    {
        int shown = current;
        var row = tips[current];
        string path = AssetDataLoad.GetTipsSpritePath(row.Id);
        // Show the text first, because the picture may have to wait for the running downloads.
        var sprite = assets.ExistsInCatalog(path) ? await assets.LoadImmediatelyAsync<Sprite>(path, token) : null;
        if (shown == current && sprite != null)
            view.ShowPicture(sprite);
        hasPicture = true;
    }
}
