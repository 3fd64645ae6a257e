/*
 * Turns one DebugEntry into a row of fixed size. Build picks the form: an entry with an action
 * becomes a single button, and any other gets its name at the left and a widget at the right,
 * which Value chooses by the entry's setter, type and range. The widgets read through Get and
 * write through Set, so the row keeps no copy of the value. Frame refreshes only rows without a
 * setter.
 */
using System.Globalization;

namespace QV.Tools;

/// <summary>One entry: its name, and a switch, list, slider, text field, label or button for its value.</summary>
public sealed class DebugEntryRow(DebugEntry entry) : SceneView, IFrame
{
    public static readonly Vector2 Size = new(828, 75);
    const float Room = 390;
    /// <summary>
    /// Set only by Reading. In other rows it stays null, and Frame then does not even call Get,
    /// which an entry with an action does not have.
    /// </summary>
    Label? reading;

    protected override SceneObject Build() =>
        entry.Act is { } act
            ? Sized(entry.Name, Size, Action(act).At(Fill, 6, 3))
            : Sized(
                entry.Name,
                Size,
                Line("Name", entry.Name, Face.Body).At(Left, 12, 0, Size.X - Room - 30, 48),
                Value().At(Right, 6, 0, Room, 66)
            );

    QVButton Action(Action act)
    {
        var button = Button("Act", entry.Name, textSize: 27);
        OnTap(button, act);
        return button;
    }

    /// <summary>
    /// The order of the tests matters: a missing setter wins over the type, and bool and enum are
    /// found before the range is looked at. An entry without a range has (0, 0), which fails Max
    /// &gt; Min, so its number becomes a text field.
    /// </summary>
    SceneObject Value() =>
        entry.Set == null ? Reading()
        : entry.Type == typeof(bool) ? OnOff()
        : entry.Type.IsEnum ? Choice()
        : entry.Range.Max > entry.Range.Min ? Number()
        : Writing();

    /// <summary>Shows a value that cannot be edited, and updates it, because it may change by itself, like the server's time.</summary>
    SceneObject Reading()
    {
        reading = Line("Value", "", Face.Lead, Tone.Deep, TextAlign.Right);
        return reading.Object;
    }

    public void Frame() => reading?.Text = Write(entry.Get!());

    SceneObject OnOff()
    {
        var toggle = Switch("Value", entry.Get!() is true);
        On(toggle.Changes, isOn => entry.Set!(isOn));
        return Group("OnOff", toggle.At(Right));
    }

    SceneObject Choice()
    {
        var choices = Enum.GetValues(entry.Type).Cast<object>().Order().ToArray();
        var list = DropDown("Value", [.. choices.Select(static choice => $"{choice}")]);
        // The list shows the choices in the order of this array, so an index means the same in
        // both. A value without a named member gives -1.
        list.Chosen = Array.IndexOf(choices, entry.Get!());
        On(list.Changes, index => entry.Set!(choices[index]));
        return list.Object;
    }

    SceneObject Number()
    {
        var number = Line("Number", Write(entry.Get!()), Face.Lead, Tone.Deep, TextAlign.Right);
        var slider = Slider(
            "Value",
            Convert.ToSingle(entry.Get!(), CultureInfo.InvariantCulture),
            (float)entry.Range.Min,
            (float)entry.Range.Max
        );
        On(
            slider.Changes,
            () =>
            {
                // The slider works in float, so a whole type is rounded here, and a half goes to
                // the even neighbour: 2.5 becomes 2 for an int. The label then reads the entry
                // again and shows what was stored.
                entry.Set!(Convert.ChangeType(slider.Value, entry.Type, CultureInfo.InvariantCulture));
                number.Text = Write(entry.Get!());
            }
        );
        return Group("Number", slider.At(Left, 0, 0, 282, 60), number.At(Right, 0, 0, 90, 48));
    }

    SceneObject Writing()
    {
        var field = Input("Value");
        field.SetSilently(Write(entry.Get!()));
        On(
            field.Ends,
            text =>
            {
                if (Read(text, entry.Type) is { } value)
                    entry.Set!(value);
                // Runs in both cases: a rejected text gives way to the old value, and an accepted
                // one to what the setter really stored.
                field.SetSilently(Write(entry.Get!()));
            }
        );
        return field.Object;
    }

    static string Write(object? value) =>
        value is float number
            ? number.ToString("0.##", CultureInfo.InvariantCulture)
            : Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    /// <summary>Null if the text is not a value of this type. The old value then stays.</summary>
    internal static object? Read(string text, Type type)
    {
        try
        {
            return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }
        catch (Exception fault) when (fault is FormatException or OverflowException)
        {
            return null;
        }
    }
}
