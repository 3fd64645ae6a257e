namespace QV.Match.Lobby;

/// <summary>A team's overall power on a plate of at least 390 x 72.</summary>
/// <param name="isDark">The plate is navy, and so are the leading zeros.</param>
public sealed class PowerPlate(string titleKey, string format, bool isDark) : SceneView
{
    readonly Label value = Line("Value", "", Face.Title, isDark ? Tone.Lemon : Tone.Deep, TextAlign.Right);

    protected override SceneObject Build() =>
        Ground(
            "Power",
            Parts.Panel(21, 0),
            isDark ? Tone.Ink : Tone.Mist,
            Line("Title", Text(titleKey), Face.Tag, isDark ? Tone.Paper : Tone.Muted).At(Left, 21, 0, 84, 36),
            value.At(Right, 21, 0, 264, 60)
        );

    public void Show(int power) => value.SetDigitalText(power, format, isDark ? LobbyKit.NavyZeros : LobbyKit.PaleZeros);
}
