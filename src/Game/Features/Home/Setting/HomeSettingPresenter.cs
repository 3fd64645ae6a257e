/*
 * Connects the dialog of the home card settings with its model and with the stored filter and sort
 * choices. OnStarted wires the taps once, while Choose makes a new model for each visit, so the
 * handlers read the model field when they run. A new filter, sort type or direction rebuilds the
 * list in ShowList; a toggle changes only the slots and the numbers on the cells.
 */
using static QV.Home.Setting.HomeSettingSortCardUnit;

namespace QV.Home.Setting;

/// <summary>Lets the player choose the cards of home and their order, and saves them.</summary>
public sealed class HomeSettingPresenter(HomeSettingView view) : Component
{
    HomeSettingModel model = null!;

    protected override void OnStarted()
    {
        OnTap(view.Cards.Tapped, Toggle);
        // An empty slot has its card and button switched off, so a tapped index lies within Slots.
        OnTap(view.SlotTaps, slot => Toggle(model.Slots[slot]));
        OnTap(view.Filter, Filter);
        OnTap(view.Sort.SortButton, Sort);
        OnTap(view.Sort.OrderButton, TurnOrder);
    }

    /// <summary>True when other cards were saved, even if the answer was lost.</summary>
    public async Task<bool> Choose()
    {
        int[] before = HomePlace.CardIds;
        // Started but not yet awaited: this call gives the view its model, which the list cells
        // and SetSlotsData read. The dialog is filled next, and only then is its end awaited.
        var closed = view.Choose(model = new(), Save, Lifetime);
        view.FilterDialog.LoadFilterSetting();
        ShowList();
        view.SetSlotsData();
        await closed;
        return !HomePlace.CardIds.SequenceEqual(before);
    }

    void ShowList()
    {
        new FilterButtonSpriteSetting(view.Filter).SetSprite(view.FilterDialog.IsFilterOn);
        view.Sort.SetSortText(NameOf(SortType));
        view.Sort.SetSortToggle(IsOrderBy);
        view.Cards.Show(SortCellDataList(SortType, IsOrderBy, view.FilterDialog.FilterList(model.Cards)));
    }

    void Toggle(SettingCellData row)
    {
        model.Toggle(row);
        view.SetSlotsData();
    }

    async Task Filter()
    {
        if (await view.FilterDialog.Choose(Lifetime))
            ShowList();
    }

    async Task Sort()
    {
        var type = await view.SortDialog.Choose(SortType, Lifetime);
        // Also covers a dismissed dialog, which gives the current type back.
        if (type == SortType)
            return;
        SortType = type;
        ShowList();
    }

    void TurnOrder()
    {
        IsOrderBy = !IsOrderBy;
        ShowList();
    }

    /// <summary>After a refusal the settings stay open as they are.</summary>
    async Task<bool> Save() => model.IsEqualCardIds || (await HomeProxy.Instance.SaveHomeCardEdit(model.Request(), Lifetime)).IsOk;
}
