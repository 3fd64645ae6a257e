using Art.Interface;
using SkiaSharp;

namespace QV.UI;

/// <summary>The current colours of the interface: those of the game and those of the player's school.</summary>
public sealed class Skin
{
    School school = Look.Schools[0];

    public static Skin Current => App.Current.Single<Skin>();

    /// <summary>The school whose colours the whole interface uses.</summary>
    public School School
    {
        get => school;
        set
        {
            if (school == value)
                return;
            var old = school;
            school = value;
            foreach (var graphic in App.Current.Scenes.FindAll<Graphic>(includeInactive: true))
            {
                graphic.Color = Change(graphic.Color, old);
                if (graphic is MarkImage icon)
                    icon.Accent = Change(icon.Accent, old);
            }
            App.Current.Drawing.RepaintAll();
        }
    }

    Color Change(Color worn, School old) =>
        worn == old.Main.ToColor() ? school.Main.ToColor()
        : worn == old.Deep.ToColor() ? school.Deep.ToColor()
        : worn;
}

/// <summary>The colours of the interface as the engine's colours.</summary>
public static class Tone
{
    public static Color Ink => Look.Colors.Ink.ToColor();

    /// <summary>For less important texts.</summary>
    public static Color Muted => Look.Colors.Muted.ToColor();
    public static Color Line => Look.Colors.Line.ToColor();
    public static Color Mist => Look.Colors.Mist.ToColor();
    public static Color Paper => Look.Colors.Paper.ToColor();

    /// <summary>For the next step and for what is new or chosen.</summary>
    public static Color Lemon => Look.Colors.Lemon.ToColor();
    public static Color Aqua => Look.Colors.AquaDeep.ToColor();

    /// <summary>For warnings and losses.</summary>
    public static Color Coral => Look.Colors.Coral.ToColor();

    /// <summary>For gains.</summary>
    public static Color Good => Look.Colors.Good.ToColor();
    public static Color Event => Look.Event.Main.ToColor();
    public static Color Off => Look.Colors.Off.ToColor();

    /// <summary>Darkens the screen behind dialogs.</summary>
    public static Color Veil => Look.Colors.Veil.ToColor();

    /// <summary>The school's own colour.</summary>
    public static Color Main => Skin.Current.School.Main.ToColor();

    /// <summary>The school's colour, dark enough for texts and behind white texts.</summary>
    public static Color Deep => Skin.Current.School.Deep.ToColor();
    public static Color Second => Skin.Current.School.Second.ToColor();
    public static Color Pale => Skin.Current.School.Pale.ToColor();

    public static Color ToColor(this SKColor c) => new(c.Red / 255f, c.Green / 255f, c.Blue / 255f, c.Alpha / 255f);
}
