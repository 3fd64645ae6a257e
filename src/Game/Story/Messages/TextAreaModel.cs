/*
 * Keeps the message windows by id and routes each text command of the script to one of them.
 * CreateDefaultTextAreaItem has to run before any command or input, because the focus starts on
 * the built-in window and is looked up without a check. TextAreaPresenter.Initialize makes that
 * call and then listens to OnCreate, to build a view for each window that the script adds.
 */
using static QV.QVConstants.Option.Environment;

namespace Scenario.Scripts.Commands;

/// <summary>The message windows of a story: the built-in one and those that the script creates. A command without "id" means the focused one.</summary>
public sealed class TextAreaModel(TextAreaController controller) : ScriptCommandModel<TextAreaModel>
{
    public const string DefaultId = "_default_textarea_id";

    /// <summary>
    /// Entries are added but never removed, so a focused id that was once valid stays valid.
    /// </summary>
    readonly OrderedDictionary<string, TextAreaItemModel> itemModels = [];

    public event Action<TextAreaItemModel>? OnCreate;

    public string FocusedId { get; private set; } = DefaultId;
    public IReadOnlyDictionary<string, TextAreaItemModel> ItemModels => itemModels;

    public override void OnInput() => itemModels[FocusedId].OnInput();

    public TextAreaItemModel CreateDefaultTextAreaItem()
    {
        var prefs = LocalPrefs.Instance;
        // Stores the default on first use, so that the read below finds an entry.
        if (!prefs.IsExist(TextIntervalKey))
            prefs.Set(TextIntervalKey, (int)ETextInterval.DEFAULT);
        return itemModels[DefaultId] = new(DefaultId, controller)
        {
            Interval = GetTextInterval((ETextInterval)prefs.Get<int>(TextIntervalKey)),
        };
    }

    public void Create(CommandData command)
    {
        if (!command.HasId())
            throw new ScenarioException(command, "textAreaコマンドではIDの指定が必須です");
        if (!command.HasRect())
            throw new ScenarioException(command, "textAreaコマンドではrectの指定が必須です。");
        // Interval stays 0 here, so a line in such a window appears at once instead of being
        // typed.
        var window = new TextAreaItemModel(command.GetId(), controller)
        {
            Rect = command.GetRect(),
            Alignment = command.HasAlignment() ? command.GetAlignment() : TextAnchor.UpperLeft,
        };
        // A repeated id is ignored: the first window keeps its rectangle, and the focus stays put
        // even if the command asks for it.
        if (!itemModels.TryAdd(window.TextAreaId, window))
            return;
        if (command.HasFocused() && command.GetFocused())
            FocusedId = window.TextAreaId;
        // The listener sets the window's Presenter, which the item model needs before it can show
        // or clear anything.
        OnCreate?.Invoke(window);
    }

    public void Focus(CommandData command)
    {
        // Unlike in the other commands, a missing id means the built-in window here, not the
        // focused one.
        string id = command.HasId() ? command.GetId() : DefaultId;
        if (itemModels.ContainsKey(id))
            FocusedId = id;
    }

    /// <summary>Here "id" names the speaker, not a window.</summary>
    public void UpdateName(CommandData command) => itemModels[FocusedId].UpdateName(command);

    public void UpdateNameBackground(CommandData command) => Cleared(command)?.UpdateNameBackground(command);

    public void UpdateTelop(CommandData command) => Cleared(command)?.UpdateTelop(command);

    /// <summary>
    /// The task lasts until the line is advanced; with an unknown id it is already complete and the
    /// script goes on.
    /// </summary>
    public Task UpdateMessage(CommandData command, CancellationToken lifetime) =>
        Cleared(command)?.UpdateMessage(command.GetContent(), lifetime) ?? Task.CompletedTask;

    public Task Show(CommandData command, CancellationToken lifetime) => Window(command)?.Show(command, lifetime) ?? Task.CompletedTask;

    public Task Hide(CommandData command, CancellationToken lifetime) => Window(command)?.Hide(command, lifetime) ?? Task.CompletedTask;

    public void Clear(CommandData command) => Window(command)?.Clear();

    TextAreaItemModel? Window(CommandData command) => ItemModels.GetValueOrDefault(command.HasId() ? command.GetId() : FocusedId);

    /// <summary>The command's window, after the text of all windows has been cleared.</summary>
    TextAreaItemModel? Cleared(CommandData command)
    {
        // An unknown id returns before the loop, so the text on the screen stays.
        if (Window(command) is not { } window)
            return null;
        foreach (var each in itemModels.Values)
            each.Clear();
        return window;
    }
}
