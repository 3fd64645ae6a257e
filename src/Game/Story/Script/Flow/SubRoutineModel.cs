namespace Scenario.Scripts.Commands;

/// <summary>Blocks of commands that are skipped where they are written and run where they are called.</summary>
public sealed class SubRoutineModel(IScriptCommandManager manager, ICommandController controller, ScriptFaults faults)
    : ScriptCommandModel<SubRoutineModel>
{
    const int DeepestCall = 8;

    readonly Dictionary<string, List<CommandData>> subroutines = [];
    int depth;

    /// <summary>Files the body that follows, unless its label has one, and leaves the cursor on its end.</summary>
    public void Register(CommandData start)
    {
        List<CommandData> body = [];
        while (controller.Advance() && controller.Current is { Name: not SubRoutineEndCommand.Keyword } command)
            body.Add(command);
        subroutines.TryAdd(LabelOf(start), body);
    }

    /// <summary>Runs a body. A parameter whose value names one of the call's parameters takes that one's value.</summary>
    public async Task Process(CommandData call, CancellationToken lifetime)
    {
        if (!subroutines.TryGetValue(LabelOf(call), out var body))
            throw new ScenarioException(call, "there is no such subroutine");
        if (depth >= DeepestCall)
            throw new ScenarioException(call, "subroutines call each other too deeply");
        depth++;
        try
        {
            foreach (var command in body)
            {
                var parameters = new OrderedDictionary<string, string>();
                foreach (var (name, value) in command.Parameters)
                    parameters[name] = call.Parameters.GetValueOrDefault(value, value);
                await faults.Execute(manager.GetCommand(command.Name), command with { Parameters = parameters }, lifetime);
            }
        }
        finally
        {
            depth--;
        }
    }

    static string LabelOf(CommandData command) =>
        command.HasLabel() ? command.GetLabel() : throw new ScenarioException(command, "needs a label");
}

public sealed class SubRoutineCommand(SubRoutineModel model) : ScriptCommand("subroutine", model.Process);

public sealed class SubRoutineStartCommand(SubRoutineModel model) : ScriptCommand("subroutineStart")
{
    public override void Prepare(CommandData command) => model.Register(command);

    public override Task Execute(CommandData data, CancellationToken lifetime)
    {
        model.Register(data);
        return Task.CompletedTask;
    }
}

public sealed class SubRoutineEndCommand() : ScriptCommand(Keyword)
{
    public const string Keyword = "subroutineEnd";
}
