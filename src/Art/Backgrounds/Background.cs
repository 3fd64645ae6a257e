using Art.Interface;

namespace Art.Backgrounds;

/// <summary>The painted places that people stand in front of: in stories, in movies and on the home screen.</summary>
public static class Background
{
    public static readonly IReadOnlyList<Hour> AllDay = [Hour.Day, Hour.Dusk, Hour.Night];

    /// <summary>The places that have a picture for day, dusk and night.</summary>
    static readonly Dictionary<string, Action<Easel>> ByDay = new()
    {
        ["gym"] = Gymnasium.Paint,
        ["beach"] = SchoolGrounds.Beach,
        ["classroom"] = Classroom.Paint,
        ["clubroom"] = Clubroom.Paint,
        ["ferry"] = Harbour.Deck,
        ["pier"] = Harbour.Pier,
        ["stairs"] = Stairs.Paint,
        ["greenhouse"] = Greenhouse.Paint,
        ["workshop"] = Workshop.Paint,
        ["bridge"] = Bridge.Paint,
        ["stage"] = Theatre.Paint,
        ["dojo"] = Dojo.Paint,
    };

    static readonly Dictionary<string, (Action<Easel> Paint, Hour Hour)> Pictures = new(
        ByDay.SelectMany(static place =>
            AllDay.Select(hour => KeyValuePair.Create(hour == Hour.Day ? place.Key : $"{place.Key}_{hour.Name}", (place.Value, hour)))
        )
    )
    {
        ["bay_morning"] = (Harbour.Promenade, Hour.Day),
        ["bay_mist"] = (Harbour.Promenade, Hour.Mist),
        ["bay_dusk"] = (Harbour.Promenade, Hour.Dusk),
        ["bay_night"] = (Harbour.Promenade, Hour.Night),
        ["stadium"] = (Gymnasium.Arena, Hour.Night),
        ["festival"] = (Festival.Paint, Hour.Night),
    };

    static readonly Action<Easel>[] Grounds =
    [
        SchoolGrounds.Beach,
        SchoolGrounds.Birches,
        SchoolGrounds.Works,
        SchoolGrounds.Terrace,
        SchoolGrounds.Temple,
    ];

    /// <summary>Every picture's name: "pier", "pier_dusk", "festival".</summary>
    public static IEnumerable<string> Names => Pictures.Keys;

    /// <summary>The places whose names may be followed by "_dusk" or "_night".</summary>
    public static IEnumerable<string> PlacesByDay => ByDay.Keys;

    public static SKImage Paint(string name, SKSizeI size) => Paint(Pictures[name].Paint, Pictures[name].Hour, size);

    /// <summary>A school's own ground. It fills a picture of any shape: a wider one shows more at the sides.</summary>
    public static SKImage PaintGround(int school, Hour hour, SKSizeI size) => Paint(Grounds[school - 1], hour, size);

    /// <summary>Fills an area with the ground of the pen's school.</summary>
    public static void SchoolGround(this Pen pen, SKRect area, Hour hour)
    {
        // A background is soft anyway, so larger windows get an enlarged picture.
        float scale = Math.Min(pen.Canvas.TotalMatrix.ScaleY, Easel.Height / area.Height);
        using var ground = PaintGround(
            pen.Theme.Id,
            hour,
            new(Math.Max((int)(area.Width * scale), 32), Math.Max((int)(area.Height * scale), 32))
        );
        pen.Canvas.DrawImage(ground, area, new SKSamplingOptions(SKFilterMode.Linear));
    }

    static SKImage Paint(Action<Easel> place, Hour hour, SKSizeI size)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height, SKImageInfo.PlatformColorType, SKAlphaType.Opaque));
        float scale = size.Height / Easel.Height;
        surface.Canvas.Clear(Easel.Rgb(hour.Shade));
        surface.Canvas.Translate(size.Width / 2f, 0);
        surface.Canvas.Scale(scale);
        using var easel = new Easel(surface.Canvas, hour, size.Width / scale);
        place(easel);
        easel.Finish(surface);
        return surface.Snapshot();
    }
}
