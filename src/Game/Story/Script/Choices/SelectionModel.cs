namespace Scenario.Scripts.Commands;

/// <summary>One button of a choice.</summary>
public sealed record SelectionItemModel(string Text, Action Select);

/// <summary>Offers a choice, and moves the cursor over the blocks of the answers that were not picked.</summary>
public sealed class SelectionModel(ICommandController controller) : ScriptCommandModel<SelectionModel>
{
    public const string StartKeyword = "selectionStart";
    public const string EndKeyword = "selectionEnd";

    string? selectedNumber;
    string? endNumber;

    public event Action<IReadOnlyList<SelectionItemModel>>? OnStartSelection;

    /// <summary>True when a choice starts, false when it has been made.</summary>
    public event Action<bool>? OnIsInSelection;

    /// <summary>Every parameter is a button: its name is the number, its value the text.</summary>
    public async Task StartSelection(CommandData data, CancellationToken lifetime)
    {
        if (data.Parameters.Count == 0)
            throw new ScenarioException(data, "offers nothing to choose");
        bool isPicked = false;
        endNumber = data.Parameters.Keys.Last();
        OnStartSelection?.Invoke([.. data.Parameters.Select(answer => new SelectionItemModel(answer.Value, () => Pick(answer.Key)))]);
        OnIsInSelection?.Invoke(true);
        await Wait.Until(() => isPicked, lifetime);

        void Pick(string number)
        {
            if (isPicked)
                return;
            isPicked = true;
            selectedNumber = number;
            OnIsInSelection?.Invoke(false);
        }
    }

    public void StartSelectionText(CommandData data)
    {
        if (!SkipTo(data, StartKeyword, selectedNumber))
            throw new ScenarioException(
                data,
                $"{StartKeyword}コマンドで指定された番号を持つ{StartKeyword}コマンドが存在しません。スクリプトを確認して下さい。\n選択肢で選ばれた番号：{selectedNumber}"
            );
    }

    public void FinishSelectionText(CommandData data)
    {
        if (!SkipTo(data, EndKeyword, endNumber))
            throw new ScenarioException(
                data,
                $"選択肢の終了場所を判断できませんでした。{EndKeyword}のパラメータと{EndKeyword}のnumberを確認して下さい。"
            );
    }

    /// <summary>Moves to the tag with this keyword and number, unless the running one is it. False at the end of the script.</summary>
    bool SkipTo(CommandData running, string keyword, string? number)
    {
        if (NumberOf(running) == number)
            return true;
        while (controller.Advance())
            if (controller.Current!.Name == keyword && NumberOf(controller.Current) == number)
                return true;
        return false;

        string NumberOf(CommandData tag) =>
            tag.HasNumber() ? tag.GetNumber() : throw new ScenarioException(tag, $"{keyword}コマンドではnumberの指定が必須です.");
    }
}

public sealed class SelectionCommand(SelectionModel model) : ScriptCommand("selection", model.StartSelection);

public sealed class SelectionStartCommand(SelectionModel model) : ScriptCommand(SelectionModel.StartKeyword, model.StartSelectionText);

public sealed class SelectionEndCommand(SelectionModel model) : ScriptCommand(SelectionModel.EndKeyword, model.FinishSelectionText);
