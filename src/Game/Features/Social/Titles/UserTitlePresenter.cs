/*
 * Runs the screen where the player browses trophies and labels and sets one as a title. Initialize
 * fetches the titles, builds the model and only then connects the inputs, which is why the
 * handlers may use model! without a check. A handler changes the model, or the sort and filter
 * state it hands out, and Refresh then redraws the view from the model and the current user. The
 * model is saved on pause and when the screen is destroyed.
 */
using static QV.Social.UserTitleModel;

namespace QV.Social;

public sealed class UserTitlePresenter(UserTitleView view) : MenuSceneBase
{
    /// <summary>Null until the server has told the player's titles.</summary>
    UserTitleModel? model;

    protected override async Task Initialize()
    {
        (await UserProxy.Instance.UserGet(["u_title"], Lifetime, CallOptions.OwnErrors)).Demand();
        // A tab argument other than LABEL opens the trophies, so an unknown number cannot become a
        // tab index.
        var first = ArgsAs<UserTitleArgs>().Tab == (int)SelectTabState.LABEL ? SelectTabState.LABEL : SelectTabState.TROPHY;
        var titles = model = new(first);
        await this.PreloadPictures(
            Enum.GetValues<SelectTabState>()
                .SelectMany(titles.GetTitleCellDataList)
                .Where(static row => row.IsGet)
                .Select(static row => row.ImagePath)
        );
        // The enum value is one more than the tab's index: value 1 opens tab 0. ChangeTab adds the
        // 1 back.
        view.Tabs.SetActiveTab((int)first - 1);
        Refresh();
        On(view.Tabs.OnChangeTabAsObservable, ChangeTab);
        OnTap(view.Sort.OrderButton, FlipOrder);
        OnTap(view.Sort.SortButton, Sort);
        OnTap(view.FilterButton, Filter);
        OnTap(view.Trophies.Tapped, row => Select(row, view.TrophyDialog));
        OnTap(view.Labels.Tapped, row => Select(row, view.LabelDialog));
    }

    void Refresh() => view.UpdateContents(model!, ProxyBase.User!);

    void ChangeTab(int index)
    {
        UiHooks.Click();
        model!.ChangeTab((SelectTabState)(index + 1));
        Refresh();
    }

    void FlipOrder()
    {
        model!.GetSortAndFilter().Choice.isAscendingOrder ^= true;
        Refresh();
    }

    async Task Sort()
    {
        await view.SortDialog.Choose(model!.GetSortAndFilter(), Lifetime);
        Refresh();
    }

    async Task Filter()
    {
        // Redraws only on a true answer, whereas Sort redraws whenever its dialog ends.
        if (await view.FilterDialog.Choose(model!.GetSortAndFilter(), Lifetime))
            Refresh();
    }

    async Task Select(UserTitleCellData row, SetTitleConfirmDialog dialog)
    {
        model!.Select(row.Master.Id);
        Refresh();
        // The tap has already selected the row here. A title that is set, or a declined dialog,
        // sends nothing to the server.
        if (row.IsSet || !await dialog.Confirm(row, Lifetime))
            return;
        var call = UserTitleProxy.Instance.TitleEdit(row.Master.TitleType, row.Master.Id, Lifetime, CallOptions.OwnErrors);
        await call.Succeeds("PROFILE_EDIT_ERROR_TITLE", Lifetime);
        // The title is also set when only the answer could not be read.
        Refresh();
    }

    protected override void OnPaused(bool isPaused)
    {
        base.OnPaused(isPaused);
        // A pause can come while Initialize still waits for the server, when there is no model to
        // save.
        if (isPaused)
            model?.Save();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // The data of a player who has lost his account are deleted before this screen closes.
        if (ProxyBase.Data != null)
            model?.Save();
    }
}
