using R3;

namespace QV.Home;

/// <summary>Tries costumes on the character in focus, and saves one for his position.</summary>
public sealed class HomeAnim2dCostumeChangePresenter(HomeAnim2dCostumeChangeView view, HomeCharacterCard card)
{
    readonly HomeAnim2dCostumeChangeModel model = new(card);

    /// <summary>Ends when the panel has gone, with the saved costume on the figure.</summary>
    public async Task Choose(CancellationToken token)
    {
        view.PlayShowAnimation();
        ShowList();
        using (view.Costumes.Tapped.Subscribe(row => Pick(row.Costume)))
            while (await IsDoneTapped(token) && !await SaveSettingByApi(token)) { }
        await card.Figure.OnInitializedAsync(card.CharacterId, card.Place.CostumeType);
        await view.PlayHideAnimation();
    }

    /// <summary>The buttons' streams also end, without a tap, when home is left.</summary>
    async Task<bool> IsDoneTapped(CancellationToken token)
    {
        var taps = view.Done.Taps.Select(static _ => true).Merge(view.Back.Taps.Select(static _ => false));
        bool isDone = await taps.FirstOrDefaultAsync(false, token);
        token.ThrowIfCancellationRequested();
        return isDone;
    }

    void Pick(CostumeAnim2dMaster costume)
    {
        model.Picked = costume;
        card.Figure.OnInitializedAsync(card.CharacterId, costume.CostumeType).Forget();
        ShowList();
    }

    void ShowList()
    {
        view.Done.IsInteractable = model.CanSave;
        view.Costumes.Show(model.CreateAnim2dCostumeDataList(), keepsPlace: model.Picked != null);
    }

    async Task<bool> SaveSettingByApi(CancellationToken token)
    {
        if (!(await HomeProxy.Instance.SaveHomeCostumeEdit(card.Place.Position, model.Picked!.Id, token)).IsOk)
            return false;
        card.Place = card.Place with { CostumeType = model.SelectCostumeType };
        return true;
    }
}
