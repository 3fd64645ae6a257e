/*
 * Lets a script jump to a named place: one command marks the place, the other searches the command
 * list for the mark and moves the shared cursor onto it. Both check their parameters in Prepare,
 * so a missing or unknown label is reported before the script runs. The jump searches again when
 * it is executed.
 */
namespace Scenario.Scripts.Commands;

public sealed class GotoLabelCommand() : ScriptCommand(Keyword)
{
    public const string Keyword = "gotoLabel";

    public override void Prepare(CommandData command)
    {
        if (!command.HasLabel())
            throw new ScenarioException(command, "gotoLabelコマンドにlabelは必ず指定して下さい。");
    }
}

/// <summary>Goes on after the first label of that name, forwards or backwards.</summary>
public sealed class GotoCommand(ICommandController controller) : ScriptCommand("goto")
{
    /// <summary>
    /// The index is dropped; the call is made for the exceptions that Target throws.
    /// </summary>
    public override void Prepare(CommandData command) => Target(command);

    public override Task Execute(CommandData data, CancellationToken lifetime)
    {
        // The cursor lands on the label command itself, not behind it. The index is looked up anew
        // because this one instance serves every goto and keeps nothing from Prepare.
        controller.Jump(Target(data));
        return Task.CompletedTask;
    }

    /// <summary>-1 when there is no such label.</summary>
    public int GetGotoLabelCommandIndex(string label) =>
        controller
            .GetCommands()
            .Index()
            .Where(each => each.Item.Name == GotoLabelCommand.Keyword && each.Item.HasLabel() && each.Item.GetLabel() == label)
            .Select(static each => each.Index)
            .FirstOrDefault(-1);

    /// <summary>
    /// The label parameter is tested first, as the search needs its value. Index 0 is a valid
    /// target, a label on the script's first command, so just the -1 of a failed search reaches the
    /// second exception.
    /// </summary>
    int Target(CommandData command) =>
        !command.HasLabel() ? throw new ScenarioException(command, "gotoコマンドにはlabelパラメータが必須です。")
        : GetGotoLabelCommandIndex(command.GetLabel()) is >= 0 and int index ? index
        : throw new ScenarioException(
            command,
            $"gotoコマンドで指定されているlabelパラメーターがスクリプト内にありません。label: {command.GetLabel()}"
        );
}
