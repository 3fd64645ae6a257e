using static QV.QVConstants.App.Card;

namespace QV.CardList;

/// <summary>Connects a card list's view and model, with the sort and filter that were last chosen on this screen.</summary>
public abstract class CardListPresenterBase : MenuSceneBase
{
    protected abstract Task OnClickCardImage(int cardId);

    protected virtual Task OnLongPressCardImage(int cardId) => Task.CompletedTask;

    /// <summary>Ends when the first rows are ready to be seen.</summary>
    protected async Task Initialize(CardListViewBase view, CardListModelBase model)
    {
        int groups = view.FilterDialog.GetCardFilterLength();
        var filter = view.FilterDialog.LoadFilterType(CardFilterTypeKeyDic[GetSceneName]);
        var sort = view.SortDialog.LoadSortType(CardSortTypeKeyDic[GetSceneName]);
        view.SetSortAndAscendingText(sort);
        model.SetCardFilterLength(groups);
        model.Initialize(filter, sort);
        // The filter may have been chosen for other cards, such as the album of another character. It must not hide all of these.
        if (model.Rows.Count == 0)
        {
            view.FilterDialog.OnClickResetBtn();
            filter = [];
            model.FilterAndSortList(filter);
        }
        view.SetFilterContentsActive(filter.CountActive(groups));
        await model.PreloadImage(SceneAssetManager!, Lifetime);
        view.ShowCardList(model.Rows);

        On(model.OnChangedShowListAsObservable(), view.ShowCardList);
        On(
            view.FilterDialog.OnFilterAsObservable(),
            chosen =>
            {
                model.FilterAndSortList(chosen);
                view.SetFilterContentsActive(chosen.CountActive(groups));
            }
        );
        On(
            view.SortDialog.OnSortAsObservable(),
            chosen =>
            {
                model.FilterAndSortList(chosen);
                view.SetSortAndAscendingText(chosen);
            }
        );
        OnTap(view.Sort.SortButton, () => view.SortDialog.Choose(Lifetime));
        OnTap(view.Sort.OrderButton, view.SortDialog.ChangeIsAscending);
        OnTap(view.FilterButton, () => view.FilterDialog.Choose(Lifetime));
        OnTap(view.OnClickCardImageObservable, tapped => OnClickCardImage(tapped.CardId));
        OnTap(view.OnLongPressCardImageObservable, held => OnLongPressCardImage(held.CardId));
    }

    /// <summary>Gives the back bar the title that a scene has in the system's table.</summary>
    protected void SetLabelOf(string scene) => SystemScene.SetLabel(QVConstants.App.SystemSceneConstants.ScenesWithBackButton[scene]);
}
