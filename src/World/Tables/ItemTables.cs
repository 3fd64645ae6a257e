/*
 * Builds items, titles, login bonuses and the monthly greeters from the shop and progress content.
 * Build takes them in that order, and one content line may fill several tables: a numbered title
 * also gets its trophies, and a login bonus its days, rewards and message. The greeters have no
 * content of their own. They are chosen from the players, who must therefore be in the TableSet
 * before Build runs.
 */
using QV.MasterData;
using QV.Rules;

namespace QV.World;

/// <summary>Items, titles and login bonuses.</summary>
static class ItemTables
{
    /// <summary>
    /// Ids of event currencies begin with this number. They become exchange items, because only those have pictures of their own.
    /// </summary>
    const int EventCurrency = (int)ItemKind.Event;

    public static void Build(Content content, TableSet tables)
    {
        // The kind of an item is what its id holds above the millions: 3,000,005 is of kind 3. An
        // event currency is the exception and is stored as an exchange item, though its id keeps
        // the old number.
        foreach (var line in content["shop/items"])
            tables.Add(
                line,
                new ItemMaster
                {
                    Id = line.Int("id"),
                    Type = line.Int("id") / 1_000_000 is var kind && kind == EventCurrency ? (int)ItemKind.Exchange : kind,
                    Name = line["name"],
                    Description = line.Text("text"),
                    NumMax = line.Int("max"),
                    EffectType = line.Int("effect"),
                    EffectValue = line.Int("value"),
                    BgType = line.Int("frame"),
                    ValidFrom = "NULL",
                    ValidTo = "NULL",
                    EventId = line.Int("event"),
                }
            );
        foreach (var line in content["progress/titles"])
            AddTitle(line, tables);
        foreach (var line in content["progress/login-bonus"])
            AddLoginBonus(line, tables);
        AddGreetings(tables);
    }

    static void AddTitle(Line line, TableSet tables)
    {
        int id = line.Int("id");
        // The id alone decides: 80001 is a label, 80000 is still a trophy. The type and the
        // display of numbers follow from it.
        bool isLabel = id > 80000;
        tables.Add(
            line,
            new TitleMaster
            {
                Id = id,
                TitleType = isLabel ? 2 : 1,
                GetCondition = line.Int("way"),
                CharacterIds = line.Int("player") is > 0 and var player ? $"{player}" : "",
                Name = line["name"],
                Description = line.Text("text"),
                GetDescription = line.Text("get"),
                IsNumber = line.Int("numbered"),
                IsDefault = line.Int("default"),
                OpenAt = "NULL",
            }
        );
        // Titles without numbers are complete here and get no grades.
        if (line.Int("numbered") == 0)
            return;
        // The trophies are gold, silver and bronze. The label of the first place shows no number.
        foreach (var (grade, number) in new[] { (1, 1), (2, 10), (3, 100) })
            tables.Add(
                line,
                new CTitleNumberMaster
                {
                    Id = id * 10 + grade,
                    TitleId = id,
                    ImageId = id * 10 + grade,
                    Number = number,
                    IsDisplayNumber = isLabel && grade > 1 ? 1 : 0,
                }
            );
    }

    static void AddLoginBonus(Line line, TableSet tables)
    {
        int id = line.Int("id");
        // The last day that was given. It starts at 0, so a first reward without a number falls on
        // day 1.
        int day = 0;
        tables.Add(
            line,
            new LoginBonusMaster
            {
                Id = id,
                Type = line.Int("kind"),
                Title = line["title"],
                SortId = id,
                // Some screens expect no end, others a date. A date far away works for both.
                StartAt = line.Date("start").Replace("NULL", "2020-01-01 0:00:00"),
                EndAt = line.Date("end").Replace("NULL", "2099-12-31 23:59:59"),
            }
        );
        foreach (var word in line.Words("days"))
        {
            // "30:reward" is for the 30th day. Without a number, a reward is for the day after the one before.
            var (number, rewards) = word.Contains(':') ? line.Pair(word, "days", ':') : (day + 1, word);
            day = number;
            // Holds the day itself, not a running count, so bonus 5 has the group 5030 for day 30.
            // Naming a day twice would give two rows the same id.
            int group = id * 1000 + day;
            tables.Add(
                line,
                new LoginBonusDayMaster
                {
                    Id = group,
                    LoginBonusId = id,
                    Day = day,
                    RewardGroupId = group,
                }
            );
            tables.AddRewards<LoginBonusDayRewardMaster>(line, group, line.ToRewards(rewards, "days"));
        }
        if (line["message"].Length == 0)
            return;
        // Links the two rows below: one gives the bonus its key, the other gives the key its text.
        // Both must use the same key.
        string key = $"LOGIN_BONUS_MESSAGE_{id}";
        tables.Add(line, new CLoginBonusMessageMaster { Id = id, MessageKey = key });
        tables.Add(
            line,
            new CTextMaster
            {
                Id = tables.Next<CTextMaster>(),
                TextKey = key,
                TextValue = line.Text("message"),
            }
        );
    }

    /// <summary>The characters who greet the player in a month: first those with a birthday in it, then one from each school.</summary>
    static void AddGreetings(TableSet tables)
    {
        var players = PeopleTables.Players(tables).ToArray();
        for (int month = 1; month <= 12; month++)
        {
            int turn = 0;
            // The month picks the player, so a school's greeter changes from month to month: with
            // five players, month 1 takes the second, and months 5 and 10 the first. The remainder
            // stays below the count, so small schools work too. The query runs only when the loop
            // below reads it, while month still has its value.
            var guests = players.GroupBy(p => p.SchoolId).Select(school => school.ElementAt(month % school.Count()));
            // Union keeps the order and drops repeats, so a guest who has his birthday in this
            // month greets only once, in the earlier place.
            foreach (var who in players.Where(p => p.BirthMonth == month).Union(guests))
                tables.Add(
                    null,
                    new LoginBonusMonthCharacterMaster
                    {
                        Id = month * 100 + ++turn,
                        Month = month,
                        Turn = turn,
                        CharacterId = who.Id,
                    }
                );
        }
    }
}
