using QV.ADV;

namespace Scenario.Scripts.Commands;

/// <summary>One message window: what it shows, and the cycle of a line from typing to advancing.</summary>
public sealed class TextAreaItemModel(string id, TextAreaController controller) : ScriptCommandModel<TextAreaItemModel>
{
    public const int DefaultFontSize = 42;

    public string TextAreaId => id;
    public ITextAreaTerminalConditioner Conditioner => controller.TextAreaTerminalConditioner;

    /// <summary>Place and size of a window that the script created.</summary>
    public Rect Rect { get; init; }
    public TextAnchor Alignment { get; init; }

    /// <summary>Seconds for each character; with 0 a line appears at once.</summary>
    public float Interval { get; init; }

    /// <summary>The player has tapped during this line, or it is fully shown.</summary>
    public bool IsTouch { get; set; }

    /// <summary>The player has asked for the next line.</summary>
    public bool IsNext { get; set; }
    public string SpeakerId { get; private set; } = "";
    public string Message { get; private set; } = "";

    TextAreaItemPresenter View => (TextAreaItemPresenter)Presenter!;

    static string? UserName => ProxyBase.User?.Name;

    public override void OnInput() => IsTouch = true;

    public void UpdateName(CommandData command)
    {
        SpeakerId = command.HasId() ? command.GetId() : "";
        if (!command.HasText())
            return;
        command.GetText().TryReplacetUserName(UserName ?? "", out string name);
        ScenarioLogger.Name = name;
        View.UpdateName(name, command.HasBackgroundColor() ? command.GetBackgroundColor() : Color.White);
    }

    /// <summary>The text is "sub-name,name", with "{}" for a blank; without a comma only the picture shows.</summary>
    public void UpdateNameBackground(CommandData command)
    {
        string path = command.HasPath() ? command.GetPath() : "";
        string text = command.HasText() ? command.GetText() : "";
        var (subName, name) = text.Replace("{}", " ").Split(',') is [var first, var second, ..] ? (first, second) : ("", "");
        SpeakerId = id;
        ScenarioLogger.SubName = subName;
        ScenarioLogger.Name = name;
        ScenarioLogger.Path = path;
        View.UpdateNameBackground(subName, name, path);
    }

    public void UpdateTelop(CommandData command)
    {
        ScenarioLogger.SetPath(command.HasPath() ? command.GetPath() : "");
        View.UpdateTelop(
            command.HasFontSize() ? command.GetFontSize() : DefaultFontSize,
            command.HasFontColor() ? command.GetFontColor() : null,
            command.HasColor() ? command.GetColor() : Color.White
        );
    }

    /// <summary>Types a line and ends when the player, or auto mode, has advanced it.</summary>
    public async Task UpdateMessage(string message, CancellationToken lifetime)
    {
        Message = UserName is { } name ? message.Replace(QVConstants.ADV.MassageUserName, name.WithoutMarkup()) : message;
        IsTouch = false;
        IsNext = false;
        controller.StartMessage(SpeakerId);
        await View.UpdateMessage(lifetime);
        controller.EndMessage(SpeakerId);
        await Wait.Until(MayAdvance, lifetime);
        controller.IsNextMessage = true;
        View.OnCleanMassage();
        // A voice command that runs beside the line sees in this frame that the line is advanced.
        await Wait.Frame(lifetime);
        controller.MoveNext(SpeakerId);
        TextRubyUtility.EndMessage();
    }

    bool MayAdvance()
    {
        controller.SetCheckMessageNextMode();
        return IsNext || controller.IsAutoNextMessage;
    }

    public Task Show(CommandData command, CancellationToken lifetime) => View.UpdateCanvas(true, DurationOf(command), lifetime);

    public Task Hide(CommandData command, CancellationToken lifetime)
    {
        Clear();
        View.HideName();
        return View.UpdateCanvas(false, DurationOf(command), lifetime);
    }

    public void Clear() => View.OnClean();

    static float DurationOf(CommandData command) => command.HasDuration() ? command.GetDuration() : 0;
}
