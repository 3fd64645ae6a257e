/*
 * Fills the profile page of one character and ties each button to the scene that it opens. Most
 * targets get the same CharacterArgs, while the album, the costumes and the cross stories need
 * arguments of their own.
 */
namespace QV.Chara;

public sealed class CharacterProfilePresenter(CharacterProfileView view) : MenuSceneBase
{
    const string ToCrossKey = "PLAYER_PROFILE_TO_CROSS";

    protected override async Task Initialize()
    {
        int id = ArgsAs<CharacterArgs>().CharacterId;
        // With an unknown id the page stays empty and its buttons get no handlers.
        if (DatabaseManager.Instance.CharacterMasterTable.FindById(id) is not { } character)
            return;
        var args = new CharacterArgs(id);
        OnTap(view.Album, () => Go(SceneConstants.CARD_ALBUM_LIST, new CardAlbumArgs(CharacterId: id, Type: EAlbumType.Profile)));
        OnTap(view.Cross, () => OpenCrossStories(id));
        OnTap(view.Uniform, () => Go(SceneConstants.UNIFORM_CHANGE, args));
        OnTap(view.Voice, () => Go(SceneConstants.CHARACTER_VOICE_LIST, args));
        OnTap(view.Techniques, () => Go(SceneConstants.TECHNIQUE_LIST, args));
        OnTap(view.Board, () => Go(SceneConstants.CHARACTER_BOARD, args));
        OnTap(view.Costume, () => Go(SceneConstants.CHARACTER_ANIM2DCOSTUME, new Anim2DCostumeArgs(id)));
        view.Info.InitializeValues(character);
        view.Backdrop.Show(id);
        // The figure comes last, so texts and buttons are ready while it loads.
        await view.Figure.ShowAnim2D(id);
    }

    static Task OpenCrossStories(int characterId)
    {
        // Set before the change of scene, so that the mark is there when the next one starts.
        LocalPrefs.Instance.Set(ToCrossKey, true, autoSave: false);
        return Go(SceneConstants.STORY_CROSS_SECOND_CHARA, new StoryCrossArgs(StoryMaster.GetCrossSchoolId(characterId), characterId));
    }
}
