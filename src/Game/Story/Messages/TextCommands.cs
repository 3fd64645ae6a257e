/*
 * Binds the script's text keywords to the methods of TextAreaModel, which picks the window and
 * does the work. Most classes only pass a keyword and a handler to the base class. The text
 * command overrides Execute instead, and it forwards input as the name tag does.
 */
namespace Scenario.Scripts.Commands;

public sealed class TextCommand(TextAreaModel model) : ScriptCommand("text")
{
    public override Task Execute(CommandData data, CancellationToken lifetime) => model.UpdateMessage(data, lifetime);

    /// <summary>
    /// Sets IsTouch on the focused window, which cuts its typing short.
    /// </summary>
    public override void OnInput() => model.OnInput();
}

public sealed class NameCommand(TextAreaModel model) : ScriptCommand("nameTag", model.UpdateName)
{
    public override void OnInput() => model.OnInput();
}

/// <summary>
/// Here an id picks the window and the text of all windows is cleared, whereas "nameTag" takes the
/// id as the speaker and leaves the text alone.
/// </summary>
public sealed class NameBackgroundCommand(TextAreaModel model) : ScriptCommand("name", model.UpdateNameBackground)
{
    /// <summary>
    /// Starts loading the plate's picture ahead of the command without waiting for it; an empty
    /// path means there is nothing to load.
    /// </summary>
    public override void Prepare(CommandData command)
    {
        if (command.HasPath() && command.GetPath() != "")
            QV.ADV.AdvSceneController.Instance!.LoadNamePlate(command.GetPath()).Forget();
    }
}

public sealed class TextAreaCommand(TextAreaModel model) : ScriptCommand("textArea", model.Create);

public sealed class TextAreaFocusCommand(TextAreaModel model) : ScriptCommand("textAreaFocus", model.Focus);

public sealed class TextAreaClearCommand(TextAreaModel model) : ScriptCommand("textAreaClear", model.Clear);

public sealed class TextAreaShowCommand(TextAreaModel model) : ScriptCommand("textAreaShow", model.Show);

/// <summary>
/// Also empties the window's text and name plate before the fade starts.
/// </summary>
public sealed class TextAreaHideCommand(TextAreaModel model) : ScriptCommand("textAreaHide", model.Hide);

public sealed class TextAreaTelopCommand(TextAreaModel model) : ScriptCommand("textAreaTelop", model.UpdateTelop);

/// <summary>A speed command. It needs a time but changes nothing: the player's option sets the text speed, and the auto pause is fixed.</summary>
public abstract class TextSpeedCommand(string keyword, string nameInMessage)
    : ScriptCommand(
        keyword,
        data =>
        {
            if (!data.HasTime())
                throw new ScenarioException(data, $"{nameInMessage}コマンドでtimeは必ず指定して下さい。");
        }
    );

public sealed class TextIntervalCommand() : TextSpeedCommand("textInterval", "TextInterval");

public sealed class TextAutoIntervalCommand() : TextSpeedCommand("textAutoInterval", "TextAutoInterval");
