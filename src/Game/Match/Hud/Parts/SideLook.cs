using Art.Interface;

namespace QV.Match;

/// <summary>The colours of one side: the player's school, and for the rival one that cannot be mistaken for it.</summary>
readonly record struct SideLook(School School)
{
    const int Blue = 1;
    const int Orange = 3;
    const int Red = 5;

    public static SideLook Of(bool isUserSide) =>
        new(isUserSide ? Skin.Current.School : Look.Schools[(Skin.Current.School.Id is Orange or Red ? Blue : Orange) - 1]);

    public Color Main => School.Main.ToColor();
    public Color Deep => School.Deep.ToColor();
    public Color Light => Color.Mix(Main, Color.White, 0.55f);
    public Sprite Plate => PlateOf(School);

    static Sprite PlateOf(School school) =>
        Parts.Leaning($"side plate {school.Id}", (pen, r) => pen.Plate(r, (school.Main, school.Deep), 1));
}
