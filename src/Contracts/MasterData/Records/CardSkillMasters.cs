/*
 * Turns raw columns of skill rows into usable form: the positive condition values as a list, and
 * the description with its mark replaced by the effect value formatted for its type.
 */
using System.Globalization;
using QV.Rules;

namespace QV.MasterData;

public sealed partial class CardSkillConditionMaster
{
    /// <summary>The characters in the condition.</summary>
    public List<int> Create() => [.. new[] { Value_1, Value_2, Value_3, Value_4, Value_5 }.Where(value => value > 0)];
}

public sealed partial class CardSkillEffectMaster
{
    public string GetEffectTypeString()
    {
        string value = EffectValue.ToString(CultureInfo.InvariantCulture);
        return EffectType switch
        {
            1 => value,
            2 => value + "%",
            3 => "-" + value,
            _ => "",
        };
    }

    /// <summary>
    /// A value of 15 becomes "15" for type 1, "15%" for type 2 and "-15" for type 3; another type
    /// removes the mark.
    /// </summary>
    public string GetDescriptionText() => Description.Replace(SkillRules.ValueMark, GetEffectTypeString(), StringComparison.Ordinal);
}
