namespace QV.UI;

/// <summary>
/// Makes the dialogs that every screen may open by name. They live as long as the game; those for errors lie above the
/// curtain between scenes, so that no fault is ever hidden by it.
/// </summary>
public static class CommonDialogLoader
{
    static readonly (string Canvas, int Order, (string Name, DialogSize Size)[] Dialogs)[] Canvases =
    [
        (
            "CommonDialogCanvas",
            700,
            [
                ("CommonDialogIncluded", DialogSize.Medium),
                ("CommonDialogIncluded_S", DialogSize.Small),
                ("CommonDialogIncluded_M", DialogSize.Medium),
                ("CommonDialogIncluded_2nd", DialogSize.Medium),
            ]
        ),
        ("CommonErrorDialogCanvas", 880, [("ErrorDialog", DialogSize.Small), ("ErrorDialog2", DialogSize.Small)]),
    ];

    /// <summary>Called once, when the game starts.</summary>
    public static void Initialize()
    {
        DialogManager.Instance.MakeBackground ??= MakeVeil;
        foreach (var (canvas, order, dialogs) in Canvases)
        {
            var root = SceneObject.Flat(canvas, new Canvas { Order = order });
            root.Add(new DialogContainer([.. dialogs.Select(static d => new FrameDialog(d.Name, d.Size, buttons: 3))]));
            root.Keep();
        }
    }

    /// <summary>The darkened ground behind a dialog. It takes the taps that miss.</summary>
    public static SceneObject MakeVeil()
    {
        var veil = Image("Veil", null, Tone.Veil);
        veil.TakesHits = true;
        return veil.Object;
    }
}
