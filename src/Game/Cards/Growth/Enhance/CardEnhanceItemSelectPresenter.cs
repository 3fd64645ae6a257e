/*
 * Turns taps on the item list into a selection and the selection into a request. A plus, minus or
 * max changes the holder first, then the model calculates from the holder's counts, and
 * OnSetScrollView redraws the list and the buttons. The scene learns of changes through its
 * subjects, which update the card panel.
 */
using R3;

namespace QV.CardEnhance;

/// <summary>Keeps the selection of items, tells the scene of its changes, and sends it to the server.</summary>
public sealed class CardEnhanceItemSelectPresenter(CardEnhanceItemSelectView view, CardEnhanceModel model, ICardEnhancePresenter scene)
    : Component
{
    readonly CardEnhanceItemSelectHolder holder = new(model);

    public void OnInit()
    {
        On(view.Items.Each<CardEnhanceItemCell>(static cell => cell.CounterUI.OnPlusBtnClickAsObservable()), row => OnPlus(row.ItemId));
        On(view.Items.Each<CardEnhanceItemCell>(static cell => cell.CounterUI.OnMinusBtnClickAsObservable()), row => OnMinus(row.ItemId));
        On(view.Items.Each<CardEnhanceItemCell>(static cell => cell.CounterUI.OnMaxBtnClickAsObservable()), row => OnMax(row.ItemId));
        OnTap(view.ResetButton, OnResetAction);
        OnTap(view.RecommendButton, Recommend);
        OnSetScrollView();
    }

    public static IEnumerable<string> PreloadImagePath(CardEnhanceModel model) =>
        model.GetUserItemDictionary().Keys.Select(static item => AssetDataLoad.GetItemIconPath(item));

    public void OnResetAction()
    {
        // Both the model and the holder are cleared before the redraw, because the rows are made
        // from both.
        model.ResetMaxEnhance();
        holder.AllReset();
        OnSetScrollView();
        scene.ResetSubject.OnNext(Unit.Default);
    }

    void OnSetScrollView()
    {
        var owned = model.GetUserItemDictionary();
        view.Items.Show(owned.Select(item => RowOf(item.Key, item.Value, holder.GetSelectItemNum(item.Key))), keepsPlace: true);
        // Enhance needs a count above 0, while the subject below also reports an entry whose count
        // is 0.
        view.EnhanceButton.IsInteractable = holder.ConvertSendItemDatas().Length > 0;
        view.RecommendButton.IsInteractable = owned.Values.Any(static count => count > 0);
        scene.EnhanceAvaSubject.OnNext(holder.IsCacheIteme);

        // Each id in the player's dictionary must be one that ExperienceItem knows, since its
        // result is used without a null check.
        CardEnhanceItemCellData RowOf(int itemId, int have, int selected) =>
            new(model.ExperienceItem(itemId)!, have, selected, model.IsMaskAddBtn(itemId, selected));
    }

    void OnPlus(int itemId)
    {
        holder.OnPlusItem(itemId);
        model.CalItemEnhancePt(holder.OnSelectItems);
        OnSetScrollView();
    }

    void OnMinus(int itemId)
    {
        holder.OnMinusItem(itemId);
        // Taking away the last selected item, such as a single one with count 1, becomes a full
        // reset, so that the model is cleared and the card panel is told.
        if (!holder.IsCacheIteme)
        {
            OnResetAction();
            return;
        }
        model.CalItemEnhancePt(holder.OnSelectItems);
        OnSetScrollView();
    }

    void OnMax(int itemId)
    {
        holder.OnMaxItem(itemId);
        // The holder first takes the maximum for the item, then the model's returned selection
        // replaces it, unless that is null. Plus and minus ignore this return value.
        holder.SetSelectItemDictionary(model.CalItemEnhancePt(holder.OnSelectItems));
        OnSetScrollView();
    }

    void Recommend()
    {
        if (model.IsMaxRankCard)
            return;
        // The recommended items replace the whole selection and are not added to it; null leaves
        // it unchanged.
        holder.SetSelectItemDictionary(model.GetRecommendItemList());
        OnSetScrollView();
    }

    /// <summary>
    /// Sends only counts above 0. The selection is kept here, and the scene clears it through
    /// OnResetAction once the result is finished.
    /// </summary>
    public Task<Answer<CardEnhanceActionVO>> OnCardEnhanceApi() =>
        CardEnhanceProxy.Instance.CardEnhanceRequest(new() { card_id = model.CardId, item_data = holder.ConvertSendItemDatas() }, Lifetime);
}
