/*
 * Runs the choice of a favourite character: it loads the pictures, fills the view, changes school
 * on a tab and saves the tapped character.
 */
namespace QV.Social;

public sealed class FavoriteSettingPresenter(FavoriteSettingView view) : MenuSceneBase
{
    protected override async Task Initialize()
    {
        var model = new FavoriteSettingModel(DatabaseManager.Instance, ProxyBase.User!.FavoriteCharacterId);
        await this.PreloadPictures(model.PreLoadAssetPaths, isShortLoading: false);
        view.Initialize(model.Schools);
        view.UpdateContents(model, model.FirstSchool);
        // The toggles exist only after view.Initialize, so they are wired here.
        foreach (var toggle in view.Toggles)
            OnTap(toggle.Button, () => view.UpdateContents(model, toggle.School));
        OnTap(view.OnSelectCharaAsObservable, PushChara);
    }

    protected override Task GoBack() => Go(SceneConstants.MANAGER_PROFILE);

    async Task PushChara(int characterId)
    {
        // Tapping the present favourite sends no request and just goes back.
        if (characterId != ProxyBase.User!.FavoriteCharacterId)
        {
            var call = ManagerProfileModel.Edit(profile => profile.favorite_character_id = characterId, Lifetime);
            // After a failed edit the player stays on this screen and the preference is not set.
            if (!await call.Succeeds("PROFILE_EDIT_ERROR_TITLE", Lifetime))
                return;
            LocalPrefs.Instance.Set(QVConstants.App.Profile.KEY_SELECT_FAVORITE_CHARA, true);
        }
        await GoBack();
    }
}
