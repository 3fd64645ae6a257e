namespace QV.Home.Mission;

/// <summary>A mission's gauge with its count, and a check when the count is reached.</summary>
sealed class MissionProgress : SceneView
{
    readonly Gauge gauge = Gauge("Gauge");
    readonly Label count = Line("Count", "", Face.Number, align: TextAlign.Right);
    readonly MarkImage done = Icon("Done", "check", Tone.Good, Tone.Good);

    /// <summary>The colours of a mission's sheet and of its leaning end.</summary>
    public static (Color Ground, Color End) ColorsOf(MissionState state) =>
        state switch
        {
            MissionState.Complete => (new(1, 0.98f, 0.84f, 1), Tone.Lemon),
            MissionState.Challenge => (Tone.Paper, Tone.Main),
            _ => (Tone.Mist, Tone.Off),
        };

    protected override SceneObject Build()
    {
        var root = Group("Progress", gauge.At(Fill), count.At(Right, 39, 0, 135, 42), done.At(Right, 0, 0, 33, 33));
        gauge.Rect.Insets = (12, 12, 192, 12);
        return root;
    }

    public void Show(MissionCellData row)
    {
        gauge.Value = row.Progress;
        count.Text = $"{row.ArchiveAmount}/{row.TotalTaskAmount}";
        done.Object.IsActive = row.ArchiveAmount == row.TotalTaskAmount;
    }
}
