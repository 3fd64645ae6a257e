/*
 * Runs the character menu: it connects the tiles to their scenes, shows a random character and
 * lets him speak on entry and at each tap on him or on the voice button. Speak reads characterId,
 * so the character must be chosen before it is called.
 */
using R3;

namespace QV.Chara;

public sealed class CharacterTopPresenter(CharacterTopView view) : MenuSceneBase
{
    int characterId;

    protected override async Task Initialize()
    {
        foreach (var (button, entry) in view.NextSceneButtons.Zip(CharacterTopModel.Entries))
            OnTap(button, () => Go(entry.Scene, entry.Args));
        characterId = CharacterTopModel.GetRandomCharacterId(DatabaseManager.Instance.CharacterMasterTable.Rows, App.Current.Random);
        await view.Figure.ShowAnim2D(characterId);
        Lifetime.ThrowIfCancellationRequested();
        view.SetNewBadge(QVConstants.App.CardAlbum.IsNewBadge());
        // This call also plays the greeting; the speech dialog stays hidden when the character has
        // no line to say.
        view.SerifView.Object.IsActive = Speak() != null;
        OnTap(view.Figure.OnPointerDownAsObservable().Merge(view.SerifView.VoiceButton.Taps), _ => view.Figure.Act(Speak()));
    }

    protected override Task GoBack() => Go(SceneConstants.HOME);

    CharacterVoiceMaster? Speak()
    {
        if (new PlayerTopVoiceDataReader(characterId).GetRandomValue() is not { } line)
            return null;
        view.SerifView.SetCharaNameSerif(characterId, line.VoiceWords);
        SoundPlayer.StopVoice();
        SoundPlayer.PlayVoiceByCharacterVoiceMaster(line);
        return line;
    }
}
