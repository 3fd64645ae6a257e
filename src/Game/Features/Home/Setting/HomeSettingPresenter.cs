using static QV.Home.Setting.HomeSettingSortCardUnit;

namespace QV.Home.Setting;

/// <summary>Lets the player choose the cards of home and their order, and saves them.</summary>
public sealed class HomeSettingPresenter(HomeSettingView view) : Component
{
    HomeSettingModel model = null!;
    bool isSavingCard;

    protected override void OnStarted()
    {
        OnTap(view.Cards.Tapped, Toggle);
        OnTap(view.SlotTaps, slot => Toggle(model.Slots[slot]));
        OnTap(view.Filter, Filter);
        OnTap(view.Sort.SortButton, Sort);
        OnTap(view.Sort.OrderButton, TurnOrder);
    }

    /// <summary>True when other cards were saved.</summary>
    public Task<bool> Choose()
    {
        var closed = view.Choose(model = new(), () => Save().Forget(), Lifetime);
        view.FilterDialog.LoadFilterSetting();
        ShowList();
        view.SetSlotsData();
        return closed;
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
        if (isSavingCard)
            return;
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
    async Task Save()
    {
        if (isSavingCard)
            return;
        if (model.IsEqualCardIds)
        {
            view.Finish(isSaved: false);
            return;
        }
        isSavingCard = true;
        try
        {
            if ((await HomeProxy.Instance.SaveHomeCardEdit(model.Request(), Lifetime)).IsOk)
                view.Finish(isSaved: true);
        }
        finally
        {
            isSavingCard = false;
        }
    }
}
