/*
 * Turns a person and a choice of clothes into the cut, colours and flags that describe one outfit.
 * For is the way in: it sends casual and work clothes to Own and team clothes to Training or
 * Jersey, and these build a new record from the colours of the person and the team. The properties
 * are init-only, so a different outfit means a new record.
 */
using Art.Interface;
using Art.People;

namespace Art.Small;

/// <summary>Clothes as colours and cuts, for torso, sleeves, legs and shoes.</summary>
sealed record Wear
{
    static readonly SKColor Night = SKColor.Parse("#262B3D");
    static readonly SKColor WorkShoe = SKColor.Parse("#F4F2EC");

    /// <summary>The small figures' equivalents of the large figures' clothes.</summary>
    static readonly Dictionary<string, string> cuts = new()
    {
        ["tee"] = "tee",
        ["dress"] = "tee",
        ["shirt"] = "shirt",
        ["haori"] = "robe",
        ["cardigan"] = "cardigan",
        ["blouson"] = "jacket",
        ["training"] = "jacket",
        ["office"] = "cardigan",
        ["coat"] = "coat",
    };

    /// <summary>
    /// For yields a value of the cuts table, or "hoodie", "jersey" or "training".
    /// </summary>
    public required string Cut { get; init; }
    public required SKColor Shirt { get; init; }
    public required SKColor Sleeve { get; init; }
    public required SKColor Trim { get; init; }
    public required SKColor Bottom { get; init; }
    public required SKColor Sock { get; init; }
    public required SKColor Shoe { get; init; }
    public required SKColor Skin { get; init; }
    public string Motif { get; init; } = "plain";
    public string Text { get; init; } = "";
    /// <summary>
    /// Set by Training and left null by Jersey and Own.
    /// </summary>
    public School? Crest { get; init; }
    public bool LongSleeves { get; init; }
    public bool LongLegs { get; init; }
    public bool Gloves { get; init; }

    /// <summary>
    /// The order of the arms matters. Casual clothes win even for a team member, and a person
    /// without a team gets work clothes whatever else was asked for, so the last two arms can rely
    /// on a team.
    /// </summary>
    public static Wear For(Person p, Clothes clothes) =>
        (clothes, p.Team) switch
        {
            (Clothes.Casual, _) => Own(p, p.Casual, p.CasualColors),
            (_, null) => Own(p, p.Work, p.WorkColors),
            (Clothes.Training, { } team) => Training(p, team),
            (_, { } team) => Jersey(p, team),
        };

    static Wear Jersey(Person p, Team team)
    {
        // The keeper's array needs two entries, shirt then trim.
        SKColor main = p.Keeper ? team.Keeper[0] : team.Main;
        SKColor trim = p.Keeper ? team.Keeper[1] : team.Trim;
        return new()
        {
            Cut = "jersey",
            Shirt = main,
            Sleeve = main,
            Trim = trim,
            Bottom = p.Keeper ? Dark(team.Main) : team.Pants,
            Sock = main,
            Shoe = Boot(p),
            Skin = p.Skin,
            Motif = team.Pattern,
            Text = $"{p.Number}",
            LongSleeves = p.Keeper,
            Gloves = p.Keeper,
        };
    }

    /// <summary>
    /// First throws if no school has the team's id, so a team that trains must have its school in
    /// Look.Schools.
    /// </summary>
    static Wear Training(Person p, Team team) =>
        new()
        {
            Cut = "training",
            Shirt = SKColors.White.Mix(team.Main, .05f),
            Sleeve = team.Main,
            Trim = team.Main,
            Bottom = Dark(team.Main),
            Sock = SKColors.White,
            Shoe = Boot(p),
            Skin = p.Skin,
            Crest = Look.Schools.First(school => school.Id == team.Id),
            Gloves = p.Keeper,
        };

    /// <summary>
    /// Expects at least three colours: top with sleeves, trim, then legs. A shorter array throws.
    /// </summary>
    static Wear Own(Person p, string clothes, SKColor[] colors)
    {
        // A name missing from the table becomes "hoodie". The sleeves follow the translated cut,
        // so "dress" becomes "tee" and gets short ones.
        string cut = cuts.GetValueOrDefault(clothes, "hoodie");
        return new()
        {
            Cut = cut,
            Shirt = colors[0],
            Sleeve = colors[0],
            Trim = colors[1],
            Bottom = colors[2],
            Sock = SKColors.White,
            Shoe = WorkShoe,
            Skin = p.Skin,
            LongSleeves = cut != "tee",
            LongLegs = true,
        };
    }

    /// <summary>
    /// Shared by training bottoms and the keeper's shorts, so a change here alters both.
    /// </summary>
    static SKColor Dark(SKColor main) => main.Shade(3).Mix(Night, .7f);

    /// <summary>The colour of the boots, which is that of the eyes.</summary>
    static SKColor Boot(Person p) => p.Eyes.Lit(.15f);
}
