namespace QV.ADV;

public class SpriteCommand(GraphicObjectModel model, string keyword = "sprite") : ScriptCommand(keyword)
{
    protected GraphicObjectModel Model => model;

    public override void Prepare(CommandData command)
    {
        if (!command.HasId())
            throw command.Fault("2dコマンドにidは必ず指定して下さい。");
        if (!command.HasPath() && !command.HasPathFromRoot())
            throw command.Fault("2dコマンドにpathかpathFromRootを必ず指定して下さい。");
        if (command.HasPath() && command.HasPathFromRoot())
            throw command.Fault("2dコマンドにpathかpathFromRootは、必ずどちらかのみ指定して下さい。");
        if (!command.HasLayer())
            throw command.Fault("2dコマンドにlayerの指定をするか、デフォルトのレイヤー名を指定して下さい。");
    }

    public override async Task Execute(CommandData data, CancellationToken lifetime) =>
        await Show(data, await model.LoadAsyncSprite(data.PathOrEmpty, lifetime));

    protected virtual Task Show(CommandData command, Sprite? picture) => model.CreateSprite(command, picture);
}

public sealed class TwoCommand(GraphicObjectModel model) : SpriteCommand(model, "2d");

public sealed class TwoCharacterCommand(GraphicObjectModel model) : SpriteCommand(model, "2dCharacter")
{
    public override void Prepare(CommandData command) { }

    protected override Task Show(CommandData command, Sprite? picture) =>
        command.HasPath() ? Model.CreateCharacter(command, picture) : throw command.Fault("needs a path");
}

public sealed class TwoComicIconCommand(GraphicObjectModel model) : SpriteCommand(model, "2dComicIcon")
{
    protected override async Task Show(CommandData command, Sprite? picture)
    {
        await base.Show(command, picture);
        await Model.SetComicIcon(command, picture);
    }
}

public sealed class TwoEffectCommand(GraphicObjectModel model) : SpriteCommand(model, "2dEffect")
{
    protected override async Task Show(CommandData command, Sprite? picture)
    {
        await base.Show(command, picture);
        await Model.CreateEffectSprite(command, picture);
    }
}

public sealed class TwoBackgroundCommand(GraphicObjectModel model)
    : ScriptCommand(
        "2dBackground",
        async (data, lifetime) => await model.CreateBackGround(data, await model.LoadAsyncSprite(data.PathOrEmpty, lifetime))
    )
{
    public static string GetAssetPath(string path) => $"2D/Backgrounds/{path}";
}

public sealed class TwoEffectBackgroundCommand(GraphicObjectModel model)
    : ScriptCommand(
        "2dEffectBackground",
        async (data, lifetime) => await model.CreateEffectBackGround(data, await model.LoadAsyncSprite(data.PathOrEmpty, lifetime))
    );

public sealed class TwoFaceCommand(GraphicObjectModel model) : ScriptCommand("2dFace")
{
    public override void Prepare(CommandData command) => model.Prepare(command);

    public override async Task Execute(CommandData data, CancellationToken lifetime) =>
        model.UpdateFace(data, await model.LoadAsyncSprite(data.PathOrEmpty, lifetime));
}

public sealed class TwoEmoticonCommand(GraphicObjectModel model) : ScriptCommand("2dEmoticon")
{
    public override void Prepare(CommandData command)
    {
        string? missing =
            !command.HasId() ? ScenarioExtensions.Id
            : !command.HasEmoticon() ? ScenarioExtensions.Emoticon
            : !command.HasPosition2() ? ScenarioExtensions.Position
            : null;
        if (missing != null)
            throw command.Fault($"2dEmoticonコマンドには{missing}パラメーターが必須です。");
    }

    public override async Task Execute(CommandData data, CancellationToken lifetime)
    {
        Prepare(data);
        model.SetEmoticon(data, await model.LoadAsyncSprite(data.GetEmoticon(), lifetime));
    }
}

public sealed class TwoLayerCommand(GraphicObjectModel model) : ScriptCommand("2dLayer")
{
    public override void Prepare(CommandData command)
    {
        if (!command.HasLayer())
            throw command.Fault("2dLayerコマンドには必ずlayerパラメータを指定して下さい。");
        if (!command.HasOrder())
            throw command.Fault("2dLayerコマンドには必ずorderパラメータを指定して下さい。");
        model.PrepareLayer(command.GetLayer(), command.GetOrder());
    }

    public override Task Execute(CommandData data, CancellationToken lifetime)
    {
        if (data.HasLayer())
            model.CreateLayer(data.GetLayer());
        return Task.CompletedTask;
    }
}

public sealed class TwoPositionCommand(GraphicObjectModel model) : StageCommand("2dPosition", model.UpdatePosition);

public sealed class TwoScaleCommand(GraphicObjectModel model) : StageCommand("2dScale", model.UpdateScale);

public sealed class TwoShowCommand(GraphicObjectModel model) : StageCommand("2dShow", model.Show);

public sealed class TwoHideCommand(GraphicObjectModel model) : StageCommand("2dHide", model.Hide);
