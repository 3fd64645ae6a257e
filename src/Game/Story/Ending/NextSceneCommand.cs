namespace QV.ADV;

/// <summary>Ends a tutorial story by moving to another scene. Outside the tutorial it does nothing.</summary>
public sealed class NextSceneCommand(AdvStoryEnding ending) : ScriptCommand("nextScene")
{
    public override Task Execute(CommandData data, CancellationToken lifetime)
    {
        if (!UserProxy.IsTutorial)
            return Task.CompletedTask;
        if (!data.Parameters.TryGetValue("scene", out string? scene) || !App.Current.Scenes.Has(scene))
            throw new ScenarioException(data, "names no scene of the game");
        return ending.NextScene(scene, data.HasIsForce() && data.GetIsForce(), data.Parameters.GetValueOrDefault("step")?.ToInt());
    }
}
