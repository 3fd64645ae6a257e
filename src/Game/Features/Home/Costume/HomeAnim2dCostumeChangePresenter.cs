using R3;

namespace QV.Home;

/// <summary>Tries costumes on the character in focus, and saves one for his position.</summary>
public sealed class HomeAnim2dCostumeChangePresenter(HomeAnim2dCostumeChangeView view, HomeCharacterCard card)
{
    CostumeAnim2dMaster? picked;

    int SelectCostumeType => picked?.CostumeType ?? card.Place.CostumeType;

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
        picked = costume;
        card.Figure.OnInitializedAsync(card.CharacterId, costume.CostumeType).Forget();
        ShowList();
    }

    void ShowList()
    {
        view.Done.IsInteractable = SelectCostumeType != card.Place.CostumeType;
        view.Costumes.Show(
            from costume in DatabaseManager.Instance.CostumeAnim2dMasterTable.Rows
            where
                costume.CharacterId == card.CharacterId && ProxyBase.Data!.CostumeAnim2d.Values.Any(own => own.VO.costume_id == costume.Id)
            select new HomeCostumeRow(costume, costume.CostumeType == SelectCostumeType),
            keepsPlace: picked != null
        );
    }

    async Task<bool> SaveSettingByApi(CancellationToken token)
    {
        int[] ids = HomePlace.CostumeIds;
        ids[card.Place.Position - 1] = picked!.Id;
        var request = new HomeCostumeEditRequestVO
        {
            costume_anim2d_id_1 = ids[0],
            costume_anim2d_id_2 = ids[1],
            costume_anim2d_id_3 = ids[2],
            costume_anim2d_id_4 = ids[3],
            costume_anim2d_id_5 = ids[4],
        };
        if (!(await HomeProxy.Instance.SaveHomeCostumeEdit(request, token)).IsOk)
            return false;
        card.Place = card.Place with { CostumeType = picked.CostumeType };
        return true;
    }
}
