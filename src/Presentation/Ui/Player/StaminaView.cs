/*
 * Shows a stamina that goes on recovering between the server's answers. Refresh takes the stored
 * points, their time and the maximum from the derived class's Read and passes them to a
 * StaminaClock; it runs at the start and after each user update. Frame advances that clock with
 * the server's time and redraws the texts and the gauge when a visible number has changed. The two
 * derived classes differ only in their icon, title, recovery setting and source of values.
 */
namespace QV.UI;

/// <summary>One of the player's two staminas: a gauge, the value, and the time until the next point.</summary>
public abstract class StaminaView(string name, string icon, string title, string spanKey) : SceneView, IFrame
{
    /// <summary>Up to this maximum, the gauge has one part for each point.</summary>
    const int MostPortions = 9;
    readonly StaminaClock clock = new();
    readonly Gauge gauge = Gauge("Gauge", hasBall: false, Tone.Lemon, Tone.Paper.Fade(0.25f));
    readonly Label value = Label("Value", "", new Face(36, FontWeight.Black, Leans: true), Tone.Paper);
    readonly Label time = Label("Time", "", new Face(21, FontWeight.Black, Leans: true), Tone.Lemon);
    readonly SceneObject marks = Group("Marks");
    (int, int, int) shown = (-1, -1, -1);

    public QVButton PlusButton { get; } = Round("Plus", "plus", Kind.Go);
    public int Value => clock.Value;
    public int Max => clock.Max;

    /// <summary>
    /// The marks share the gauge's rectangle, so the offsets in SetMax count from the gauge's left
    /// edge.
    /// </summary>
    protected override SceneObject Build()
    {
        value.Wraps = false;
        time.Align = TextAlign.Right;
        time.Wraps = false;
        return Sized(
            name,
            new(369, 72),
            Image("Plate", Parts.Glass).At(Fill),
            Icon("Icon", icon, Tone.Lemon, Tone.Paper).At(Left, 21, 0, 48, 48),
            Label("Title", title, Face.Small, Tone.Paper).At(TopLeft, 75, 6, 60, 36),
            value.At(TopLeft, 117, 0, 129, 45),
            time.At(TopRight, 60, 6, 72, 36),
            gauge.At(BottomLeft, 75, 12, 228, 15),
            marks.At(BottomLeft, 75, 12, 228, 15),
            PlusButton.At(Right, -9, 0, 60, 60)
        );
    }

    protected override void OnStarted()
    {
        On(ProxyBase.OnUserUpdate, UserUpdate);
        Refresh();
    }

    /// <summary>Updates the view after every answer of the server, because some take points away.</summary>
    void UserUpdate(UserGetDO user) => Refresh();

    /// <summary>Reads the player's record again.</summary>
    public void Refresh()
    {
        // Without a user or the recovery setting, the clock keeps its previous values.
        if (ProxyBase.User is not { } user || DatabaseManager.Instance.NumberSetting(spanKey) is not { } span)
            return;
        var (points, updatedAt, max) = Read(user);
        SetMax(max);
        SetValue(points, DateTimeUtility.TimeStringParseToDateTime(updatedAt), span);
    }

    /// <summary>The stored points, their time, and the maximum.</summary>
    protected abstract (int Points, string? UpdatedAt, int Max) Read(UUserDO user);

    public void SetValue(int points, DateTime updatedAt, int span) => clock.Set(points, updatedAt, span);

    public void SetMax(int max)
    {
        // The marks depend only on the maximum, so they are rebuilt only when it changes.
        if (clock.Max == max)
            return;
        clock.Max = max;
        // Iterates over a copy, so that destroying marks cannot disturb the loop.
        foreach (var mark in marks.Children.ToArray())
            mark.Destroy();
        // Marks stand between the portions, one fewer than the maximum: a maximum of 5 gives four,
        // at 42, 87, 132 and 177. A maximum of 1, or one above MostPortions, gives none.
        for (int i = 1; max <= MostPortions && i < max; i++)
            marks.AddChild(Image("Mark", Parts.Sliver, Tone.Ink).At(BottomLeft, 225f * i / max - 3, 0, 9, 15));
    }

    public void Frame()
    {
        // Nothing is drawn before a maximum is known, which also keeps the gauge's division away
        // from zero.
        if (clock.Max < 1)
            return;
        clock.Advance(ServerClock.Instance.Now);
        // The remaining time is cut to whole seconds, so frames within the same second compare
        // equal and skip the redraw.
        var now = (clock.Value, clock.Max, (int)clock.Left.TotalSeconds);
        if (now == shown)
            return;
        shown = now;
        value.Text = $"{clock.Value}<size=60%>/{clock.Max}</size>";
        time.Text = $"{clock.Left.Minutes:00}:{clock.Left.Seconds:00}";
        // The cast comes before the division: 3 of 5 gives 0.6, where whole numbers would give 0.
        gauge.Value = (float)clock.Value / clock.Max;
    }
}

/// <summary>The stamina for practice.</summary>
public sealed class APView() : StaminaView("AP", "energy", "AP", "RECOVERY_TIME_AP")
{
    /// <summary>
    /// An unknown rank gives a maximum of 0, with which Frame draws nothing.
    /// </summary>
    protected override (int, string?, int) Read(UUserDO user) =>
        (user.VO.ap, user.ApSince, DatabaseManager.Instance.UserRankMasterTable.FindById(user.VO.rank)?.ApLimit ?? 0);
}

/// <summary>The stamina for matches.</summary>
public sealed class MPView() : StaminaView("MP", "spirit", "MP", "RECOVERY_TIME_MP")
{
    protected override (int, string?, int) Read(UUserDO user) =>
        (user.VO.mp, user.VO.mp_last_update_at, DatabaseManager.Instance.Setting("MAX_VALUE_MP", 0));
}
