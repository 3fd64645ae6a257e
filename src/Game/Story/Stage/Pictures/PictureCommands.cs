/*
 * Turns the script's picture commands into calls on a GraphicObjectModel. Prepare rejects commands
 * that lack required parameters, or lets the model get ready; Execute then loads the picture and,
 * for pictures and backgrounds, passes it to Show, which subclasses override to choose what the
 * model does with it. Classes whose keyword begins with "2d" hand that keyword to a base class and
 * override Show only where the picture is used differently. Position, scale, show and hide load no
 * picture and go straight to a model method.
 */
namespace QV.ADV;

// The base commands go by short keywords, which only older scripts know. Stories use those that begin with "2d".

public class SpriteCommand(GraphicObjectModel model, string keyword = "sprite") : ScriptCommand(keyword)
{
    protected GraphicObjectModel Model => model;

    public override void Prepare(CommandData command)
    {
        if (!command.HasId())
            throw command.Fault("2dコマンドにidは必ず指定して下さい。");
        if (!command.HasPath() && !command.HasPathFromRoot())
            throw command.Fault("2dコマンドにpathかpathFromRootを必ず指定して下さい。");
        // Together with the check above this leaves exactly one of the two, so it is never open
        // which one names the picture.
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

public class CharacterCommand(GraphicObjectModel model, string keyword = "character") : SpriteCommand(model, keyword)
{
    /// <summary>
    /// Drops the inherited checks, so a character passes preparation without an id or a layer; a
    /// missing path is reported only in Show, after the load.
    /// </summary>
    public override void Prepare(CommandData command) { }

    protected override Task Show(CommandData command, Sprite? picture) =>
        command.HasPath() ? Model.CreateCharacter(command, picture) : throw command.Fault("needs a path");
}

public sealed class TwoCharacterCommand(GraphicObjectModel model) : CharacterCommand(model, "2dCharacter");

public sealed class TwoComicIconCommand(GraphicObjectModel model) : SpriteCommand(model, "2dComicIcon")
{
    protected override async Task Show(CommandData command, Sprite? picture)
    {
        // The plain picture is created and its task awaited first, because a comic icon is placed
        // through its presenter; if this step fails, the second is skipped.
        await base.Show(command, picture);
        await Model.SetComicIcon(command, picture);
    }
}

public sealed class TwoEffectCommand(GraphicObjectModel model) : SpriteCommand(model, "2dEffect")
{
    protected override async Task Show(CommandData command, Sprite? picture)
    {
        // The two steps run one after the other: the effect picture is made only when the task of
        // the plain one has ended.
        await base.Show(command, picture);
        await Model.CreateEffectSprite(command, picture);
    }
}

public class BgCommand(GraphicObjectModel model, string keyword = "bg") : ScriptCommand(keyword)
{
    protected GraphicObjectModel Model => model;

    public override async Task Execute(CommandData data, CancellationToken lifetime) =>
        await Show(data, await model.LoadAsyncSprite(data.PathOrEmpty, lifetime));

    protected virtual Task Show(CommandData command, Sprite? picture) => model.CreateBackGround(command, picture);
}

public sealed class TwoBackgroundCommand(GraphicObjectModel model) : BgCommand(model, "2dBackground")
{
    /// <summary>
    /// A path of "room/night" gives "2D/Backgrounds/room/night".
    /// </summary>
    public static string GetAssetPath(string path) => $"2D/Backgrounds/{path}";
}

public sealed class TwoEffectBackgroundCommand(GraphicObjectModel model) : BgCommand(model, "2dEffectBackground")
{
    protected override Task Show(CommandData command, Sprite? picture) => Model.CreateEffectBackGround(command, picture);
}

public class FaceCommand(GraphicObjectModel model, string keyword = "face") : ScriptCommand(keyword)
{
    public override void Prepare(CommandData command) => model.Prepare(command);

    /// <summary>
    /// UpdateFace is called only once the sprite is loaded, so the face does not change before
    /// then.
    /// </summary>
    public override async Task Execute(CommandData data, CancellationToken lifetime) =>
        model.UpdateFace(data, await model.LoadAsyncSprite(data.PathOrEmpty, lifetime));
}

public sealed class TwoFaceCommand(GraphicObjectModel model) : FaceCommand(model, "2dFace");

public class EmoticonCommand(GraphicObjectModel model, string keyword = "emoticon") : ScriptCommand(keyword)
{
    public override void Prepare(CommandData command)
    {
        // Finds the first missing parameter in the order id, emoticon, position, so the error
        // names one at a time: a command with only an id is told about the emoticon.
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
        // Checks again before loading, because the emoticon and the position are read later
        // without a fallback.
        Prepare(data);
        model.SetEmoticon(data, await model.LoadAsyncSprite(data.GetEmoticon(), lifetime));
    }
}

public sealed class TwoEmoticonCommand(GraphicObjectModel model) : EmoticonCommand(model, "2dEmoticon");

public class LayerCommand(GraphicObjectModel model, string keyword = "layer") : ScriptCommand(keyword)
{
    public override void Prepare(CommandData command)
    {
        if (!command.HasLayer())
            throw command.Fault("2dLayerコマンドには必ずlayerパラメータを指定して下さい。");
        if (!command.HasOrder())
            throw command.Fault("2dLayerコマンドには必ずorderパラメータを指定して下さい。");
        // The order is handed over only here; Execute passes just the name, so a layer has to be
        // prepared before it is created.
        model.PrepareLayer(command.GetLayer(), command.GetOrder());
    }

    public override Task Execute(CommandData data, CancellationToken lifetime)
    {
        // Without a name there is nothing to create, and the command ends quietly.
        if (data.HasLayer())
            model.CreateLayer(data.GetLayer());
        return Task.CompletedTask;
    }
}

public sealed class TwoLayerCommand(GraphicObjectModel model) : LayerCommand(model, "2dLayer");

/// <summary>
/// StageCommand gets the model's own method, so the parameters are read there and this class adds
/// no check of its own.
/// </summary>
public class PositionCommand(GraphicObjectModel model, string keyword = "position") : StageCommand(keyword, model.UpdatePosition);

public sealed class TwoPositionCommand(GraphicObjectModel model) : PositionCommand(model, "2dPosition");

public class ScaleCommand(GraphicObjectModel model, string keyword = "scale") : StageCommand(keyword, model.UpdateScale);

public sealed class TwoScaleCommand(GraphicObjectModel model) : ScaleCommand(model, "2dScale");

public sealed class TwoShowCommand(GraphicObjectModel model) : StageCommand("2dShow", model.Show);

public sealed class TwoHideCommand(GraphicObjectModel model) : StageCommand("2dHide", model.Hide);
