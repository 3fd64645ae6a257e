/*
 * Shows a character's voice lines; a tap on one plays it, has the figure act it and clears its new
 * mark through the model.
 */
namespace QV.Chara;

public sealed class CharacterVoiceListPresenter(CharacterVoiceListView view) : MenuSceneBase
{
    CharacterVoiceListModel model = null!;

    protected override async Task Initialize()
    {
        int id = ArgsAs<CharacterArgs>().CharacterId;
        model = new(id);
        view.Backdrop.Show(id);
        view.Lines.Show(model.GetVoiceListCellData());
        OnTap(view.Lines.Tapped, row => OnVoiceCellTap(row.Line));
        OnTap(view.Figure.OnPointerDownAsObservable(), _ => view.Figure.OnPlayAnimation("surprised"));
        await view.Figure.ShowAnim2D(id);
    }

    void OnVoiceCellTap(CharacterVoiceMaster line)
    {
        SoundPlayer.StopVoice();
        SoundPlayer.PlayVoiceByCharacterVoiceMaster(line);
        view.Figure.Act(line);
        model.UpdateIsNew(line.Id);
        // The rows are immutable snapshots, so the cleared mark becomes visible only with a
        // freshly made list.
        view.Lines.Show(model.GetVoiceListCellData(), keepsPlace: true);
    }
}
