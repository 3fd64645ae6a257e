using QV.Contracts;
using QV.MasterData;
using QV.Rules;

namespace QV.World;

/// <summary>The banners and backgrounds of home, events, the exchange and login bonuses.</summary>
static class BannerPictures
{
    /// <summary>The people on the banner of an event that names nobody: the five captains.</summary>
    const string Captains = "3 7 13 19 24";

    static readonly (string Title, string Line, string Icon, string People)[] home =
    [
        ("新人課題", "まずは、ここから", "mission", "30"),
        ("夕凪まつりの五人", "イベント開催中", "calendar", "1 2"),
        ("防波堤の三段とび", "三段目でSSR確定", "scout", "2 3"),
        ("防波堤の二人", "二人組の大会、開催中", "trophy", "8 9"),
        ("主役はだれだ", "推しの楽屋に花を", "star", "7 13"),
        ("環湾リーグ開幕", "五つの港の頂へ", "trophy", "3 19"),
        ("あそびかた", "こまったら、ここへ", "help", "11"),
        ("応援旗の陣", "推しの学校に旗を", "flag", "13 24"),
    ];

    public static IEnumerable<WorldFile> List(WorldContext world)
    {
        foreach (var row in world.Rows<CHomeBannerMaster>())
        {
            var (title, line, icon, people) = home[(row.Id - 1) % home.Length];
            yield return Banner($"Image/Banner/{row.BannerName}", new(600, 240, title, line, row.Id, icon, row.Id, people));
        }
        foreach (var shop in world.Rows<ExchangeMaster>())
            yield return Banner($"Image/Exchange/{shop.BannerPath}", new(720, 216, shop.Name, "", shop.Id, "swap", shop.Id));
        foreach (var bonus in world.Lines("progress/login-bonus"))
        {
            int id = bonus.Int("id");
            yield return Banner($"Image/LoginBonus/loginbonus_logo_{id}", new(840, 240, bonus["title"], "", id, "calendar", id));
            yield return Places.File($"Image/LoginBonus/loginbonus_bg_{id}", BonusPlace(bonus.Int("kind")), id);
        }
        foreach (var item in world.Lines("events/events"))
        foreach (var file in Event(item))
            yield return file;
    }

    static IEnumerable<WorldFile> Event(Line line)
    {
        int id = line.Int("id");
        string title = line["title"];
        string folder = $"Image/Event/{id}/";
        string people = line["people"] is "-" or "" ? Captains : line["people"];
        yield return Banner($"{folder}event_longbanner_{id}", new(1200, 180, title, "開催中", id, "flag", id));
        yield return Banner(
            $"{folder}story_event_{id}",
            new(720, 270, title, "イベントストーリー", id, "story", id + 1, string.Join(' ', people.Split(' ').Take(2)))
        );
        yield return WorldFile.Picture(
            $"{folder}event_label_event.png",
            Look.Event.Main,
            static color =>
                Canvas.Paint(
                    224,
                    72,
                    1,
                    (pen, r) =>
                    {
                        // Icons are small: the letters fill the label.
                        pen.Tag(r.Grow(-6), color);
                        pen.Fit("イベント", r.MidX, r.MidY, 176, Letters.Shout(42, Canvas.Paper), 0.5f);
                    }
                )
        );
        // The two-on-two event has a logo and background of its own, see DoublesPictures.
        if ((EventKind)line.Int("kind") == EventKind.Doubles)
            yield break;
        yield return Banner($"{folder}event_logo_{id}", new(840, 300, title, "", id, "flag", id));
        // The background of a vote shows nobody, because the tiles of its targets would cover them.
        yield return line["targets"] != ""
            ? Places.File($"{folder}event_bg_{id}", (Place)(id % 4), id)
            : Places.File($"{folder}event_bg_{id}", (Place)(id % 4), id, people);
    }

    /// <summary>The people on the picture of a notice: those of the home banner for the same thing, or else any two.</summary>
    public static string PeopleOf(Notice notice) =>
        home.Where(banner => notice.Title.Contains(banner.Title)).Select(static banner => banner.People).FirstOrDefault()
        ?? $"{notice.Id * 7 % 25 + 1} {(notice.Id * 7 + 11) % 25 + 1}";

    static WorldFile Banner(string path, Poster poster) => WorldFile.Picture(path + ".png", poster, static p => p.Paint());

    /// <summary>The login bonus of an event is shown at night and that of the season ticket at dusk, all others in the morning.</summary>
    static Place BonusPlace(int kind) =>
        kind switch
        {
            5 => Place.Night,
            7 => Place.Dusk,
            _ => Place.Morning,
        };
}
