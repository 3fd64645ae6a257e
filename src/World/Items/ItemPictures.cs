/*
 * Lists the pictures that master data and the content folder call for, in two ways. Drawn paints
 * an icon text through the drawings read from the content folder and serves items and offers; File
 * paints an Emblem and serves skills, titles and board panels. List and ListPanels are separate
 * iterators, and nothing is read until they are enumerated. Many numbers, such as an item's id or
 * a panel's place in a list, become part of a file name, so changing them renames pictures.
 */
using Art.Items;
using QV.MasterData;

namespace QV.World;

/// <summary>The pictures of items, shop offers, skills and titles.</summary>
static class ItemPictures
{
    public const string Drawings = "shop/drawings.txt";

    /// <summary>The icons of skills, by the number under which master data names what a skill raises.</summary>
    static readonly Dictionary<int, (string Icon, int School)> skills = new()
    {
        [1] = ("ball", 5),
        [2] = ("glove", 2),
        [3] = ("energy", 3),
        [4] = ("heart", 4),
        [5] = ("star", 1),
        [6] = ("sound", 4),
        [10] = ("trophy", 3),
    };

    public static IEnumerable<WorldFile> List(WorldContext world)
    {
        // Read once for each enumeration and shared by all pictures that Drawn makes.
        var drawings = new ItemDrawings(System.IO.File.ReadAllText(Path.Combine(world.ContentFolder, Drawings)));
        // Takes a path without its extension. The size and the icon travel as the picture's state,
        // while the drawings come from the enclosing method.
        WorldFile Drawn(string path, int size, string icon) =>
            WorldFile.Picture(
                path + ".png",
                (size, icon),
                item => Canvas.Paint(item.size, item.size, 1, (pen, r) => drawings.Paint(pen, r, item.icon))
            );
        // The id only selects the colour of the gift, through the school that Canvas.School gives
        // for it.
        static string Gift(int id) => $"gift {Canvas.School(id).Main}";

        // The game shows item 0 for items without a picture of their own.
        foreach (var (id, icon) in world.Lines("shop/items").Select(static item => (item.Int("id"), item["icon"])).Append((0, Gift(1))))
        {
            // Ids are padded to eight digits, so item 12 becomes item_00000012.png, with a
            // thumbnail of half the size beside it. Item 0 is appended above, so shop/items must
            // not list a 0 of its own, or both paths would come twice.
            yield return Drawn($"Image/Common/ItemIcon/item_{id:D8}", 192, icon);
            yield return Drawn($"Image/Common/ItemIconThumb/itemnf_{id:D8}", 96, icon);
        }
        yield return Drawn("Image/Common/ItemIcon/icon_item_medal_small", 64, "medal FFD040") with
        {
            EncryptionType = 1,
        };
        foreach (var goods in world.Rows<ShopMedalMaster>().Where(static goods => goods.ImagePath != ""))
            yield return Drawn($"Image/Shop/pack/{goods.ImagePath}", 320, Gift(goods.Id));
        // Here ImagePath is a whole path that ends in "_png", unlike the shop's bare file name.
        // The last four characters are cut without a test and Drawn adds the extension, so
        // "a/b_png" becomes "a/b.png".
        foreach (var offer in world.Rows<ExchangeItemMaster>().Where(static offer => offer.ImagePath != ""))
            yield return Drawn(offer.ImagePath[..^"_png".Length], 320, Gift(offer.Id));
        // Skills share icon types, so each type is drawn once. A type missing from the table, such
        // as 7, gets the star of school 1 under its own number.
        foreach (int type in world.Rows<CardSkillMaster>().Select(static skill => skill.IconType).Distinct())
        {
            var (icon, school) = skills.GetValueOrDefault(type, ("star", 1));
            yield return File($"Image/Common/icon/skill/common_icon_skill_{type:D3}", new(96, icon, school, Form.Ball));
        }
        yield return File("Image/Common/icon/skill/common_icon_skill_captain", new(96, "captain", 5, Form.Ball));
        yield return File("Image/Common/icon/skill/common_icon_skill", new(96, "star", 1, Form.Ball));
        yield return File("Image/Common/icon/skill/common_icon_skill_event_bonus", new(96, "flag", 3, Form.Ball));
        // Titles of type 1 get a trophy; all others get a label and its square icon.
        foreach (var title in world.Rows<TitleMaster>())
            if (title.TitleType == 1)
                yield return File($"Image/UserTitle/trophy/trophy_{title.Id:D4}", new(160, "trophy", title.Id, Form.Ball));
            else
                foreach (var file in Label(title.Id, title.Name))
                    yield return file;
        // These prizes have picture numbers of their own but take the name from their title, which
        // must exist because First throws otherwise. Every prize gets a trophy, and one whose
        // title is of type 2 gets a label too. An ImageId equal to the id of a title of type 1
        // would give the same trophy path twice.
        foreach (var prize in world.Rows<CTitleNumberMaster>())
        {
            yield return File($"Image/UserTitle/trophy/trophy_{prize.ImageId:D4}", new(160, "trophy", prize.ImageId, Form.Ball));
            if (world.Rows<TitleMaster>().First(title => title.Id == prize.TitleId) is { TitleType: 2 } label)
                foreach (var file in Label(prize.ImageId, label.Name))
                    yield return file;
        }
    }

    /// <summary>The panels of card boards and growth boards, by the number of what they give, and the icons of friends.</summary>
    public static IEnumerable<WorldFile> ListPanels(WorldContext _)
    {
        (int Number, string Icon)[] cards =
        [
            (1, "ball"),
            (2, "star"),
            (3, "up"),
            (4, "refresh"),
            (5, "spirit"),
            (6, "team"),
            (7, "team"),
            (10, "ball"),
            (20, "glove"),
            (30, "energy"),
            (40, "heart"),
        ];
        // Adding the tens to the units gives a small school number for both groups: 3 gives 3, 10
        // gives 1 and 40 gives 4.
        foreach (var (number, icon) in cards)
            yield return File(
                $"Image/Card/card_board/player_sp_training_panel_{number:D4}",
                new(144, icon, number / 10 + number % 10, Form.Ball)
            );
        // The position decides the file number, from shoe as 0001 to team as 0013, so a new icon
        // belongs at the end.
        string[] players =
        [
            "shoe",
            "glove",
            "energy",
            "heart",
            "ticket",
            "flag",
            "music",
            "practice",
            "spirit",
            "star",
            "trophy",
            "sound",
            "team",
        ];
        for (int i = 0; i < players.Length; i++)
            yield return File($"Image/Character/CharacterBoard/player_training_panel_{i + 1:D4}", new(144, players[i], i + 1, Form.Ball));
        yield return File("Image/Character/CharacterBoard/player_training_panel_start", new(144, "flag", 1, Form.Ball));
        // The position picks the school, 1 to 4, and only the last word, mutual, gets the icon of
        // several friends.
        string[] friends = ["other", "follow", "follower", "mutual"];
        foreach (var (number, word) in friends.Index())
            yield return File(
                $"Image/Common/icon/friend/icon_friend_{word}",
                new(64, number == 3 ? "friends" : "person", number + 1, Form.Ball)
            );
    }

    /// <summary>A title's label, and the square icon that shows it among rewards.</summary>
    static WorldFile[] Label(int id, string name) =>
        [
            WorldFile.Picture(
                $"Image/UserTitle/label/label_{id:D9}.png",
                (name, id),
                static label => Plates.Name(420, 84, label.name, label.id)
            ),
            File($"Image/UserTitle/LabelIcon/label_icon_{id:D9}", new(160, "medal", id, Form.Sail)),
        ];

    /// <summary>
    /// Adds the extension. The emblem is the picture's whole state, so the painting function needs
    /// nothing else.
    /// </summary>
    static WorldFile File(string path, Emblem emblem) => WorldFile.Picture(path + ".png", emblem, static e => e.Paint());
}
