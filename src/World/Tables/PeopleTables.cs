/*
 * Turns the content's lines about schools and people into master rows, and derives the costumes
 * that go with each person. Build adds one CharacterMaster row per person, and Dress then reads
 * that row back as the last one of its table to make the clothes. Costume ids are calculated from
 * the person, the school and a small number: Person writes the default ids and Dress makes the
 * rows they point to, so both sides must keep to the same formulas. Position 0 stands for somebody
 * who does not play and therefore gets no uniform.
 */
using QV.MasterData;

namespace QV.World;

/// <summary>The schools, the people, and their clothes.</summary>
static class PeopleTables
{
    public const int Guide = 30;

    /// <summary>The names of the clothes for home and practice, in the order of their types.</summary>
    static readonly string[] Clothes = ["練習着", "ユニフォーム", "私服"];

    /// <summary>
    /// RivalTeams copies the people's schools when it is constructed, and Players sees only the
    /// rows that exist when it is enumerated, so this has to run before either is used.
    /// </summary>
    public static void Build(Content content, TableSet tables)
    {
        foreach (var line in content["schools"])
            tables.Add(
                line,
                new SchoolMaster
                {
                    Id = line.Int("id"),
                    Name = line["name"],
                    Description = line["plays"],
                    StoryPointMax = 3000,
                }
            );
        foreach (var line in content["people/people"])
        {
            tables.Add(line, Person(line));
            // Must come directly after the Add above, because Dress takes the last CharacterMaster
            // row as its person. A row added in between would receive these clothes instead.
            Dress(line, tables);
        }
    }

    /// <summary>The people who can play in a team. The doctor and the guide cannot.</summary>
    public static IEnumerable<CharacterMaster> Players(TableSet tables) => tables.Rows<CharacterMaster>().Where(c => c.Position > 0);

    /// <summary>Added to a set of clothes, it numbers the icon that shows them on a small figure.</summary>
    public const int SmallClothes = 20;

    /// <summary>
    /// Two digits are left for the type, so person 7 has the home clothes 701 to 703. Reward.TypeOf
    /// recognizes home costumes from 101 to 3099, which fits people 1 to 30; person 31 would get
    /// 3101, an id without a kind.
    /// </summary>
    public static int HomeCostume(int character, int type) => character * 100 + type;

    /// <summary>
    /// The offset keeps these ids apart from the home clothes of the same person and type: person 7
    /// with type 1 has 90701 here and 701 there. Reward.TypeOf expects 90101 to 93099.
    /// </summary>
    public static int PracticeCostume(int character, int type) => 90000 + HomeCostume(character, type);

    /// <summary>
    /// Person 7 of school 2 has the uniforms 20701 and 20702. Reward.TypeOf takes 10101 to 59999
    /// for uniforms, which leaves room for schools 1 to 5. Person repeats this formula for the
    /// default uniform, as it has no CharacterMaster to pass yet, so change both together.
    /// </summary>
    public static int Uniform(CharacterMaster character, int number) => character.SchoolId * 10000 + character.Id * 100 + number;

    static CharacterMaster Person(Line line)
    {
        int id = line.Int("id");
        // The day is still text after the split at the slash, so it goes through ToInt below,
        // while the month is stored as it comes.
        var (month, day) = line.Pair(line["birthday"], "birthday", '/');
        // With position 0, the 3D costume, the signature technique and the board group become 0,
        // which References allows for these columns. The small-figure and home costumes have no
        // such exception, since Dress makes them for everybody. Hand and foot are 0 unless the
        // text is exactly "left", and the dance level is 1 unless it is exactly "good", so empty
        // texts give 0, 0 and 1.
        return new()
        {
            Id = id,
            FullName = line["name"],
            LastName = line["last"],
            LastNameRuby = line["last_reading"],
            LastNameRoma = line["last_roma"],
            FirstName = line["first"],
            FirstNameRuby = line["first_reading"],
            FirstNameRoma = line["first_roma"],
            SchoolId = line.Int("school"),
            SchoolYear = line.Int("year"),
            Position = line.Int("position"),
            UniformNumber = line.Int("number"),
            Height = line.Int("cm"),
            BodyWeight = line.Int("kg"),
            DominantHand = line["hand"] == "left" ? 1 : 0,
            DominantFoot = line["foot"] == "left" ? 1 : 0,
            DanceLevel = line["dance"] == "good" ? 0 : 1,
            PersonalityId = line.Int("personality_id"),
            PersonalityType = line.Int("personality_id"),
            Catchphrase = line["catchphrase"],
            Description = line.Text("description"),
            BirthMonth = month,
            BirthDay = line.ToInt(day, "birthday"),
            Constellation = line["sign"],
            BloodTypeName = line["blood"],
            FavoriteThings = line["likes"],
            HateThings = line["dislikes"],
            GoodAtThings = line["good_at"],
            Hobby = line["hobby"],
            VoiceActorName = "環湾合成音声",
            SizeCode = Size(line.Int("cm")),
            ShapeCode = 1,
            SkinColorCode = 1,
            CosColorCode = "01",
            DefaultCostume_3dId = line.Int("position") > 0 ? line.Int("school") * 10000 + id * 100 + 1 : 0,
            DefaultSdCostumeId = PracticeCostume(id, 1),
            DefaultAnim2dCostumeId = HomeCostume(id, 1),
            DefaultTechniqueSignatureId = line.Int("position") > 0 ? id : 0,
            BoardGroupId = line.Int("position") > 0 ? id : 0,
            SkeletonPath = $"{id}",
            SortId = id,
            IsShow = line.Int("position") > 0 ? 1 : 0,
        };
    }

    /// <summary>The size of the 3D body.</summary>
    static string Size(int centimetres) =>
        centimetres switch
        {
            < 168 => "1A",
            < 176 => "2A",
            < 184 => "3A",
            _ => "4A",
        };

    static void Dress(Line line, TableSet tables)
    {
        var who = tables.Rows<CharacterMaster>().Last();
        // Types count from 1 and the array from 0. The defaults that Person sets use type 1, so
        // the first entry of Clothes is what everybody wears at the start.
        for (int type = 1; type <= Clothes.Length; type++)
        {
            string name = $"{who.FirstName}の{Clothes[type - 1]}";
            tables.Add(
                line,
                new CostumeAnim2dMaster
                {
                    Id = HomeCostume(who.Id, type),
                    CharacterId = who.Id,
                    CostumeType = type,
                    Name = name,
                }
            );
            // For person 7 and type 2 this gives the id 90702, the costume type 22 and the
            // skeleton "2". The skeleton depends on the type alone, so people share it.
            tables.Add(
                line,
                new CostumeSdMaster
                {
                    Id = PracticeCostume(who.Id, type),
                    CharacterId = who.Id,
                    Name = name,
                    // The icon's number: the clothes of small figures look different.
                    CostumeType = SmallClothes + type,
                    SkeletonPath = $"{type}",
                }
            );
        }
        if (who.Position == 0)
            return;
        // Number 1 has to exist for every player, because DefaultCostume_3dId ends in 1.
        AddUniform("ユニフォーム", 1, "01", "");
        // The uniform that opponents from the player's own school wear.
        AddUniform("アウェイユニフォーム", 2, "02", "育成ボードで手に入る");

        // For person 7 of school 3, number 1 gives the colour codes "0103" and, for the
        // goalkeeper, "0113", with the thumbnail "7002"; number 2 gives "0203", "0213" and "7012".
        // UniformType counts from 0, one below the number.
        void AddUniform(string name, int number, string colour, string condition) =>
            tables.Add(
                line,
                new Costume_3dMaster
                {
                    Id = Uniform(who, number),
                    CharacterId = who.Id,
                    Name = $"{who.FirstName}の{name}",
                    ConditionDescription = condition,
                    CostumeType = number,
                    UniformType = number - 1,
                    ShapeCode = 1,
                    CosColorCode = $"{colour}{who.SchoolId:D2}",
                    CosColorCodeGoleiro = $"{colour}{who.SchoolId + 10:D2}",
                    CaptainMarkPosition = "left",
                    // Clothes icons are numbered by person and set. The away uniform comes after the sets that everybody has.
                    ThumbnailPath = $"{who.Id * 1000 + (number == 1 ? 2 : 12)}",
                }
            );
    }
}
