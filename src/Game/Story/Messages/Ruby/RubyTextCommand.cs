namespace QV.ADV;

/// <summary>The spacing of ruby, in em. A list has one entry for each pair of a block; a missing entry counts as 0.</summary>
/// <param name="StartKanhiSpace">Before the block.</param>
/// <param name="StartRubySpace">Between a base text and its reading.</param>
/// <param name="KanjiSpace">Before a base text.</param>
/// <param name="EndSpace">After the block.</param>
/// <param name="CspaceKanji">Between the characters of base texts.</param>
/// <param name="RubyCspace">Between the characters of a reading.</param>
public sealed record RubyParam(
    float StartKanhiSpace,
    float[] StartRubySpace,
    float[] KanjiSpace,
    float EndSpace,
    float CspaceKanji,
    float[] RubyCspace
)
{
    public static readonly RubyParam Default = new(0, [], [], 0, 0, []);
}

/// <summary>Sets the spacing of the ruby in the next message by hand.</summary>
public sealed class RubyTextModel : ScriptCommandModel<RubyTextModel>
{
    public void UpdateRubyText(CommandData command) =>
        TextRubyUtility.UseSpacing(
            command.HasId() ? command.GetId() : QVConstants.ADV.RubyParamDefaultId,
            new(
                command.HasStartSpace() ? command.GetStartSpace() : 0,
                command.HasStartRubySpace() ? command.GetStartRubySpace() : [],
                command.HasKanjiSpace() ? command.GetKanjiSpace() : [],
                command.HasEndSpace() ? command.GetEndSpace() : 0,
                command.HasCspaceKanji() ? command.GetCspaceKanji() : 0,
                command.HasCspaceRuby() ? command.GetCspaceRuby() : []
            )
        );
}

public sealed class RubyTextCommand(RubyTextModel model) : ScriptCommand("rubyText", model.UpdateRubyText);
