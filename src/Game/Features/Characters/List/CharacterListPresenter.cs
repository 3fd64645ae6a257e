/*
 * Either passes straight on to the next scene, when the arguments already hold a character, or
 * shows the list and waits for a tap. Both ways end in NextScene, which picks the arguments that
 * the target expects. Each change of tab remembers the school and replaces the banners.
 */
namespace QV.Chara;

/// <summary>Asks for a character, and opens the scene that its arguments name for him.</summary>
public sealed class CharacterListPresenter(CharacterListView view) : MenuSceneBase
{
    CharacterListArgs args = null!;

    protected override async Task Initialize()
    {
        args = ArgsAs<CharacterListArgs>();
        if (args.OpenCharacterId is { } chosen)
        {
            // A step back has to show the list, and not to lead forward again.
            KeepArgs(this, args with { OpenCharacterId = null });
            await NextScene(chosen);
            return;
        }
        var model = new CharacterListModel(args);
        // The crests are among these paths, so this comes before ShowSchools, which builds the
        // tabs with them.
        await PreloadAsset(model.PreLoadAssetPaths());
        view.SetMessageText(model.GetMessageText());
        On(
            view.ShowSchools(model.Schools, model.FirstTab).Chosen,
            tab =>
            {
                model.RememberTab(tab);
                view.UpdateContents(model.GetTeam(tab)).Forget();
                view.OnPlayAnimation();
            }
        );
        OnTap(view.OnSelectCharaAsObservable, NextScene);
        // The first team enters once its portraits have loaded or failed, while a later tab enters
        // at once.
        await view.UpdateContents(model.GetTeam(model.FirstTab)).WaitAsync(Lifetime);
        view.OnPlayAnimation();
    }

    Task NextScene(int characterId)
    {
        SceneArgs next =
            args.NextSceneName == SceneConstants.MANAGER_PROFILE
                ? new ManagerProfileArgs(characterId)
                : new CharacterArgs(characterId, args.IsAddSubScene);
        return args.IsFadeOut ? Go(args.NextSceneName, next) : GoCovered(args.NextSceneName, next);
    }
}
