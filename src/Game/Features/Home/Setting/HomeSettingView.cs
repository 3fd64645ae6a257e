/*
 * Lays out the dialog for choosing the home cards and shows the state of a HomeSettingModel. It
 * keeps no selection of its own: the slots and the numbers on the cells are read from the model
 * that Choose receives, so Choose must come before SetSlotsData and before any cell is shown. The
 * presenter listens to the taps, changes the model and calls SetSlotsData again.
 */
using R3;

namespace QV.Home.Setting;

/// <summary>The five slots of home above all the cards that the player owns.</summary>
public sealed class HomeSettingView : FrameDialog
{
    /// <summary>
    /// Numbered from 1 for the player, while SlotTaps reports indexes from 0.
    /// </summary>
    readonly SettingCellSlot[] slots = [.. Enumerable.Range(1, HomePlace.Count).Select(static position => new SettingCellSlot(position))];
    HomeSettingModel? model;

    public readonly ListView<SettingCellData> Cards;
    public readonly QVButton Filter = Button("Filter", Text("COMMON_FILTER"), "filter", textSize: 27);
    public readonly SortUnit Sort = new(426);
    public readonly HomeSettingFilterDialog FilterDialog = new();
    public readonly HomeSettingSortDialog SortDialog = new();

    /// <summary>
    /// The cell reads the model field each time it asks for a position, so the list made here once
    /// also works with the model of a later visit.
    /// </summary>
    public HomeSettingView()
        : base(nameof(HomeSettingView), DialogSize.Large) =>
        Cards = List("OwnedCards", () => new SettingCell(row => model!.PositionOf(row)), new(126, 180), 10, 15, Text("HOME_SETTING_EMPTY"));

    /// <summary>The indexes of tapped slots.</summary>
    public Observable<int> SlotTaps => slots.Select(static (slot, i) => slot.Button.Taps.Select(_ => i)).Merge();

    protected override IReadOnlyList<INode> Content() =>
        [
            Across(15, slots).Aligned(0).At(TopLeft, 6, 0, 720, 180),
            Label("Hint", Text("HOME_SETTING_HINT"), Face.Small, Tone.Muted).At(TopRight, 0, 0, 708, 84),
            Filter.At(TopRight, 456, 102, 252, 78),
            Sort.At(TopRight, 24, 102),
            Image("Rule", null, Tone.Line).At(Top, 0, 195, h: 3),
            Cards.At(Fill).Below(204),
        ];

    /// <summary>Ends when the cards are saved, or the player cancels.</summary>
    public Task Choose(HomeSettingModel model, Func<Task<bool>> save, CancellationToken token)
    {
        this.model = model;
        return AskToDo(Text("HOME_SETTING_TITLE"), [Text("DIALOG_SETTING"), Text("DIALOG_CANCEL")], save, token);
    }

    /// <summary>Home cannot be left without a card, so both buttons wait for one.</summary>
    public void SetSlotsData()
    {
        foreach (var (i, slot) in slots.Index())
            slot.SetCellData(model!.Slots.ElementAtOrDefault(i));
        // With no card chosen the first button, which saves, is locked. The second is then free
        // only if the player has no cards to list, since he could never fill a slot and both
        // buttons would stay locked.
        foreach (var button in Buttons)
            button.IsInteractable = model!.Slots.Count > 0 || (button != Buttons[0] && model.Cards.Count == 0);
        // Taking out the card in slot 1 turns 2 and 3 into 1 and 2, so the other cells need new
        // numbers too. The list keeps its scroll position.
        Cards.Refresh(isResetScrollBar: false);
    }
}
