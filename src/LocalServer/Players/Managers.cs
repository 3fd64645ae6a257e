namespace QV.LocalServer;

/// <summary>Another manager: a player, or one of the server's computer managers.</summary>
/// <param name="CardLevel">The level of the card that represents him. For a computer manager, all his cards have it.</param>
sealed record Manager(int Id, string Name, string Message, int Rank, int Card, int CardLevel, string Birthday)
{
    public long ManagerId { get; init; } = 1_000_000_000L + Id * 7919L;

    /// <summary>The player's row; null for a computer manager.</summary>
    public UUserVO? Player { get; init; }

    /// <summary>Some computer managers hide their birthday, and do not follow back at once.</summary>
    public bool IsShy => Player == null && Id % 7 == 0;
}

/// <summary>The computer managers. They are the same for all players, and higher numbers are stronger.</summary>
static class Managers
{
    public const int CrowdSize = 1000;
    const int FirstId = 1001;
    const int FirstCrowdId = 2001;
    const int RanksForRarity = 15;
    const int RanksForTrophy = 3;
    const int RanksForClass = 4;
    const int FirstRankWithLabel = 5;

    static readonly string[] Moods =
    [
        "ねむい",
        "はしる",
        "まるい",
        "しずかな",
        "はらぺこ",
        "ひなたの",
        "あさいちの",
        "うわさの",
        "まよなかの",
        "よくわらう",
        "なみのりの",
        "おちゃのむ",
        "かぜまちの",
        "ふたごの",
        "さいごの",
    ];

    static readonly string[] Beings =
    [
        "カモメ",
        "ラッコ",
        "とうだい守",
        "ヒトデ",
        "せんちょう",
        "アザラシ",
        "やきそば屋",
        "イルカ",
        "ペンギン",
        "うみねこ",
        "たこつぼ",
        "クラゲ",
    ];

    static readonly string[] Messages =
    [
        "アシスト、いつでもどうぞ",
        "週末だけの監督です",
        "岳くんの猫に会いたい",
        "応援は声より気持ち、でも声も",
        "目標は水平線級",
        "おにぎり、差し入れ募集中",
        "今日も船に乗りおくれました",
        "フォロー、うれしいです！",
        "練習メニューの相談のります",
        "かもまるはボールじゃない派",
    ];

    /// <summary>How many names there are. From then on they come again.</summary>
    static int Names => Moods.Length * Beings.Length;

    /// <summary>The second half of the name changes after each round of the first halves, so all names differ.</summary>
    static string NameOf(int number)
    {
        int mood = number % Moods.Length;
        return Moods[mood] + Beings[(mood * 7 + number / Moods.Length) % Beings.Length];
    }

    /// <summary>The number of a manager who appears only in rankings, or null for others.</summary>
    public static int? CrowdNumber(int id) => id - FirstCrowdId is >= 0 and < CrowdSize and var number ? number : null;

    extension(Visit visit)
    {
        /// <summary>Beginners who appear only in the rankings of events.</summary>
        public IEnumerable<Manager> Crowd => Enumerable.Range(0, CrowdSize).Select(visit.MakeBeginner);

        public IEnumerable<Manager> AllManagers => Enumerable.Range(0, Names).Select(visit.MakeManager);

        /// <summary>All players of this server, and all computer managers.</summary>
        public IEnumerable<Manager> Everybody => visit.Players.Concat(visit.AllManagers);

        public Manager? FindManager(int id) =>
            id >= FirstId && id < FirstId + Names ? visit.MakeManager(id - FirstId)
            : CrowdNumber(id) is { } number ? visit.MakeBeginner(number)
            : visit.FindPlayer(id);

        Manager MakeBeginner(int number)
        {
            var model = visit.MakeManager(number * 13 % 37);
            // The digit changes with each round of the names, so all of them differ.
            string name = NameOf(number) + (1 + (number + number / Names) % 9);
            return new(FirstCrowdId + number, name, model.Message, model.Rank, model.Card, model.CardLevel, model.Birthday);
        }

        Manager MakeManager(int number)
        {
            int rank = 1 + number / 4;
            // Managers of higher ranks lend rarer cards.
            var cards = visit.Master.CardMasterTable.Rows.Where(card => card.Rarity == Math.Min(2 + rank / RanksForRarity, 4)).ToArray();
            return new(
                FirstId + number,
                NameOf(number),
                Messages[number * 3 % Messages.Length],
                rank,
                cards[number * 37 % cards.Length].Id,
                Math.Min(15 + rank, visit.Master.HighestCardLevel(cards[number * 37 % cards.Length].Rarity, 0)),
                $"{1 + number % 12}/{1 + number * 5 % 28}"
            );
        }

        /// <summary>The time of the last login, which is invented for computer managers. It is unset for players who hide it.</summary>
        public string LastLogin(Manager manager) =>
            visit.SettingsOf(manager) is { is_show_last_login_at: not 1 }
                ? Times.Unset
                : manager.Player?.last_login_at ?? visit.Now.AddMinutes(-(manager.Id * 97 % 2880)).Text();

        /// <summary>
        /// The titles that a manager wears. Computer managers choose from more trophies at higher ranks, and their label belongs to the
        /// character of their card.
        /// </summary>
        public (int Trophy, int Label, int LabelNumber) TitlesOf(Manager manager)
        {
            if (manager.Player is { } player)
                return (player.trophy_title_id, player.label_title_id, player.label_title_number);
            var titles = visit.Master.TitleMasterTable.Rows;
            int[] trophies = [.. titles.Where(static title => title is { TitleType: 1, IsNumber: 0 }).Select(static title => title.Id)];
            int choice = Math.Min(1 + manager.Rank / RanksForTrophy, trophies.Length);
            string character = $"{visit.CharacterOf(manager.Card)}";
            var label = manager.Rank < FirstRankWithLabel ? null : titles.FirstOrDefault(title => title.CharacterIds == character);
            return (trophies[manager.Id % choice], label?.Id ?? 0, 0);
        }

        /// <summary>The league class on a computer manager's profile.</summary>
        public int ClassOf(Manager manager)
        {
            var classes = visit.Master.LeagueClassMasterTable.Rows;
            return classes[Math.Min(manager.Rank / RanksForClass, classes.Length - 1)].Id;
        }

        public LeagueCardInfoVO CardOf(Manager manager) =>
            manager.Player == null ? visit.ShowCard(manager.Card, manager.CardLevel) : visit.ShowOwnCard(manager);

        /// <summary>A card that does not belong to the player, at a level.</summary>
        public LeagueCardInfoVO ShowCard(int id, int level)
        {
            var card = visit.Master.CardMasterTable.FindById(id)!;
            var values = visit.Master.CardStatuses(card, level);
            int highest = visit.Master.HighestCardLevel(card.Rarity, visit.Master.MostLimitBreaks(card.Rarity));
            return new()
            {
                card_id = id,
                card_level = level,
                // Cards of a high level have also been played with, so they have trust.
                card_reliability = card.ReliabilityMax * Math.Min(level, highest) / highest,
                captain_skill_id = card.CaptainSkillId_1,
                captain_skill_level = 1,
                normal_skill_id = card.NormalSkillId_1,
                normal_skill_level = 1,
                event_skill_level = 1,
                status_offense = values.Offense,
                status_defense = values.Defense,
                status_physical = values.Physical,
                status_mental = values.Mental,
            };
        }
    }
}
