/*
 * Writes the text of the define file by joining the hand-written macros with generated ones. Write
 * is the only way in: it creates an instance, whose StringBuilder the Add methods fill through
 * Define, and returns the whole text. Generated macros call each other by name, such as the
 * person's plate, so renaming one means changing the bodies that use it. Doubled braces in the
 * bodies leave names such as {mouth} in the output for the script parser.
 */
using System.Text;
using Art.Backgrounds;

namespace QV.World;

/// <summary>
/// The define file that all episodes import: the hand-written macros, then those for each place, comic icon and person.
/// Macros take no arguments, so every combination is a macro of its own.
/// </summary>
sealed class HouseMacros
{
    /// <summary>
    /// ScriptFiles uses this both as the key that imports are looked up by and as the name of the
    /// written file.
    /// </summary>
    public const string Name = "house";
    const string Along = "isWait=NoWait";
    const int Slots = 5;
    const int Seats = 3;
    const int Guide = 30;

    /// <summary>
    /// "laugh" is a face and also a motion, which AddPerson has to allow for.
    /// </summary>
    static readonly string[] Faces = "normal smile laugh angry sad surprised shy determined grin smirk cool gentle wink".Split(' ');
    static readonly string[] Motions = "nod shake bow sigh think lean start cheer laugh".Split(' ');
    /// <summary>
    /// The order sets the picture's number: surprise is adv_manpu_01 and note is adv_manpu_06. A
    /// new icon in the middle would shift those after it.
    /// </summary>
    static readonly string[] Icons = "surprise question sweat gloom anger note".Split(' ');

    readonly StringBuilder text = new();

    /// <summary>The name of a person in scripts.</summary>
    public static string KeyOf(Line person) => person["first_roma"].ToLowerInvariant();

    public static string Write(WorldContext world)
    {
        var house = new HouseMacros();
        var people = world.Lines("people/people");
        house.text.AppendLine(File.ReadAllText(Path.Combine(world.ContentFolder, "stories/macros.txt")));
        // Unloads all people, whether or not they are on stage, so a script need not know who is
        // there. Each place macro calls it between [dark] and [light].
        house.Define(
            "empty stage",
            string.Concat(people.Select(static person => $"[Anim2dUnLoad id={KeyOf(person)} {Along}]"))
                + $"[2dParticleEnd id=air {Along}][wait]"
        );
        house.Define("unmask all", $"[anim2dMask mask=false id={string.Join(',', people.Select(KeyOf))} {Along}]");
        house.AddPlaces();
        house.AddIcons();
        // A person whose school is not in the list gets null here, and AddPerson then falls back
        // to a neutral name and colour.
        foreach (var person in people)
            house.AddPerson(person, world.Lines("schools").FirstOrDefault(school => school["id"] == person["school"]));
        return house.text.ToString();
    }

    void Define(string name, string body) => text.Append($"[define][{name}]{body}[defineEnd]\n");

    void AddPlaces()
    {
        foreach (string name in Background.Names)
        {
            // Scripts write the time of day as a separate word: "pier dusk".
            string words = Background.PlacesByDay.Contains(name.Split('_')[0]) ? name.Replace('_', ' ') : name;
            // Only the macro's name gets the space; the path keeps the underscore of the file. For
            // places outside PlacesByDay both are the same.
            Define($"place {words}", $"[dark][empty stage][2dBackground id=ground path=Image/ADV/Background/{name} color=#FFFFFF][light]");
        }
    }

    void AddIcons()
    {
        // Five slots and six icons make 30 macros. "icon 2 sweat" shows adv_manpu_03 at {icon2}.
        for (int slot = 1; slot <= Slots; slot++)
            foreach (var (index, icon) in Icons.Index())
                Define(
                    $"icon {slot} {icon}",
                    $"[2d id=icon layer=icons path=Image/ADV/Manpu/adv_manpu_{index + 1:D2} position={{icon{slot}}} color=#FFFFFF scale=0.4][icon pop]"
                );
    }

    void AddPerson(Line person, Line? school)
    {
        string key = KeyOf(person);
        // The game's list of characters has the guide under her family name.
        string character = person.Int("id") == Guide ? person["last_roma"].ToLowerInvariant() : key;
        // Spaces separate the arguments of a command, so the one in a person's name is written as
        // {}.
        string plate = $"path={NamePlates.PathOf(person)} text={school?["name"] ?? "環湾リーグ"},{person["name"].Replace(" ", "{}")}";
        string colour = school?["colour"] ?? "#5A6B7D";
        Define($"{key} plate", $"[textAreaShow][name {plate}]");
        // The bare key makes the person the speaker and shows the plate. With "off" the plate
        // appears while no speaker is set, for a voice from outside the picture.
        Define(key, $"[anim2dSpeaker id={key} timeScale={{mouth}} duration=1.5][{key} plate]");
        Define($"{key} off", $"[anim2dSpeaker][{key} plate]");
        // "key smile" also makes the person speak, while "key +smile" only changes the face, for
        // someone who listens.
        foreach (string face in Faces)
        {
            string show = $"[anim2dFace id={key} face={face} {Along}]";
            Define($"{key} {face}", $"[{key}]{show}");
            // Without this test "+laugh" would be defined twice, here and among the motions below.
            if (!Motions.Contains(face))
                Define($"{key} +{face}", show);
        }
        // A motion that is also a face sets both: "+laugh" adds face=laugh, but "+nod" leaves the
        // face alone.
        foreach (string motion in Motions)
            Define(
                $"{key} +{motion}",
                $"[anim2dAnimation id={key} animation={motion}{(Faces.Contains(motion) ? $" face={motion}" : "")} {Along}]"
            );
        for (int slot = 1; slot <= Slots; slot++)
            Define(
                $"{key} in {slot}",
                $"[anim2dCharacter id={key} characterId={character} costumeType={{wear}} anim2dLayer=1 position={{at{slot}}} scale={{size}} face=normal]"
                    + $"[anim2dFadeIn id={key} duration=0.2]"
            );
        // A seat builds on "ready", which sets up the person without position or scale, as benchOn
        // brings the position.
        for (int seat = 1; seat <= Seats; seat++)
            Define($"{key} seat {seat}", $"[{key} ready][benchOn id={key} position={{seat{seat}}} duration=0.3]");
        Define($"{key} ready", $"[anim2dCharacter id={key} characterId={character} costumeType={{wear}} anim2dLayer=1 face=normal]");
        Define(
            $"{key} bench",
            $"[anim2dSpeaker][anim2dSpeaker id={key} noSpeaker=true timeScale={{mouth}} duration=1.5][benchColor speaker=1][{key} plate]"
        );
        Define($"{key} out", $"[anim2dFadeOut id={key} duration=0.2][Anim2dUnLoad id={key}]");
        Define($"{key} zoom", $"[anim2dZoomIn id={key} scale=0.5 duration=0.25]");
        Define(
            $"{key} cut 1",
            CutIn("[cut begin]", $"cutInLinkOn id={key} color=#101F3F viewType=0 duration=0.2 leftColor={colour} leftCharaPos={{cutLeft}}")
        );
        // The second half of a cut-in, on the right. It leaves out [cut begin], which "cut 1" has
        // already run.
        Define(
            $"{key} cut 2",
            CutIn("", $"cutInLinkSecondOn id={key} viewType=1 duration=0.2 rightColor={colour} rightCharaPos={{cutRight}}")
        );

        // What both halves share: a determined face, lip movement, the sound and the plate. The
        // lead comes after the sound and just before the command.
        string CutIn(string lead, string command) =>
            $"[anim2dFace id={key} face=determined][anim2dAutoLipSync id={key} timeScale={{mouth}} cutInAutoMouth=true]"
            + $"[se swish]{lead}[{command}][{key} plate]";
    }
}
