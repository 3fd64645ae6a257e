using QV.MasterData;

namespace QV.World;

/// <summary>Card skills. Each has three stages, and each stage has six levels.</summary>
static class SkillTables
{
    /// <summary>The values of each stage in percent of the first, and the mark after its name.</summary>
    static readonly (int Percent, string Mark)[] Stages = [(100, ""), (125, "＋"), (150, "＋＋")];

    /// <summary>The level to which a card's board leads. Only the skills of events go beyond it.</summary>
    const int HighestByBoard = 5;

    /// <summary>The number of the effect that raises a value, and the icon for it.</summary>
    static readonly Dictionary<string, (int Effect, int Icon)> Raises = new()
    {
        ["physical"] = (1, 3),
        ["mental"] = (2, 4),
        ["offense"] = (3, 1),
        ["defense"] = (4, 2),
        ["all"] = (5, 5),
        ["gauge"] = (7, 6),
        ["points"] = (9, 10),
    };

    static readonly Dictionary<string, int> Conditions = new()
    {
        ["with"] = 1,
        ["cheered"] = 3,
        ["chosen"] = 4,
        ["event"] = 5,
        ["meter"] = 6,
    };

    public static readonly Dictionary<string, int> Targets = new()
    {
        ["self"] = 11,
        ["team"] = 21,
        ["pivo"] = 31,
        ["ala"] = 32,
        ["fixo"] = 33,
        ["goleiro"] = 34,
        ["school"] = 41,
        ["year"] = 42,
        ["field"] = 51,
        ["bench"] = 52,
        ["character"] = 61,
    };

    /// <summary>The id of a skill at its first, second or third stage.</summary>
    public static int Stage(int skill, int stage) => skill * 10 + stage;

    public static void Build(Content content, TableSet tables)
    {
        foreach (var line in content["cards/skills"])
        {
            int id = line.Int("id");
            AddCondition(line, id, tables);
            AddTargets(line, id, tables);
            for (int stage = 1; stage <= Stages.Length; stage++)
                AddStage(line, id, stage, tables);
        }
    }

    static void AddCondition(Line line, int group, TableSet tables)
    {
        if (line.Words("when") is not [var kind, .. var value])
            return;
        // The match lists the skills that wait for the end of the cheer. One with a least gauge is among them.
        if (kind == "meter")
            Add("cheered", 0);
        Add(kind, value.Length > 0 ? line.ToInt(value[0], "when") : 0);

        void Add(string condition, int least) =>
            tables.Add(
                line,
                new CardSkillConditionMaster
                {
                    Id = tables.Next<CardSkillConditionMaster>(),
                    GroupId = group,
                    Type = line.Find(Conditions, condition, "when"),
                    Value_1 = least,
                }
            );
    }

    static void AddTargets(Line line, int group, TableSet tables)
    {
        var words = line.Words("who");
        tables.Add(
            line,
            new CardSkillTargetMaster
            {
                Id = tables.Next<CardSkillTargetMaster>(),
                GroupId = group,
                Target = line.Find(Targets, words[0], "who"),
                Value = words.Length > 1 ? line.ToInt(words[1], "who") : 0,
            }
        );
    }

    static void AddStage(Line line, int skill, int stage, TableSet tables)
    {
        int id = Stage(skill, stage);
        var (percent, mark) = Stages[stage - 1];
        var raised = line.Words("what");
        int levels = line.Words("values").Length;
        int highest = line["when"] == "event" ? levels : HighestByBoard;
        tables.Add(
            line,
            new CardSkillMaster
            {
                Id = id,
                Name = line["name"] + mark,
                Description = line.Text("text")
                    .Replace("[effect_value]", $"{Value(line, 0, percent)}～{Value(line, highest - 1, percent)}"),
                TriggerRate = line.Int("rate"),
                EffectGroupId = id,
                ConditionGroupId = line["when"].Length > 0 ? skill : 0,
                TargetGroupId = skill,
                IconType = line.Find(Raises, raised[0], "what").Icon,
            }
        );
        for (int i = 0; i < raised.Length; i++)
        {
            int effect = id * 10 + i + 1;
            tables.Add(
                line,
                new CardSkillEffectGroupMaster
                {
                    Id = effect,
                    GroupId = id,
                    SkillEffectId = effect,
                }
            );
            for (int level = 1; level <= levels; level++)
                tables.Add(
                    line,
                    new CardSkillEffectMaster
                    {
                        Id = effect * 10 + level,
                        EffectId = effect,
                        EffectType = line.Find(Raises, raised[i], "what").Effect,
                        EffectTarget = 1,
                        SkillLevel = level,
                        // The description names everything that the skill raises, so only the first effect has it.
                        Description = i == 0 ? line.Text("text") : "",
                        EffectValueType = line["values"][0] == '+' ? 1 : 2,
                        EffectValue = Value(line, level - 1, percent),
                        SkillContinuous = 1,
                    }
                );
        }
    }

    static int Value(Line line, int level, int percent) => (line.Ints("values")[level] * percent + 99) / 100;
}
