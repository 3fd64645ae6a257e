/*
 * Links the costume list, the figure and the save button through one model. A tapped row goes
 * through Select, which stores the choice, redraws list and button from it and then dresses the
 * figure. Save sends that choice to one of two proxies and redraws in the same way. The model
 * looks the saved costume up anew at each redraw, so nothing has to be copied back into it after a
 * save.
 */
namespace QV.PlayerList;

/// <summary>Tries costumes on a character, and saves one for him or for his place on home.</summary>
public sealed class Anim2DCostumeChangePresenter(Anim2DCostumeChangeView view) : MenuSceneBase
{
    Anim2DCostumeArgs args = null!;
    Anim2DCostumeChangeModel model = null!;

    protected override async Task Initialize()
    {
        args = ArgsAs<Anim2DCostumeArgs>();
        model = new(args);
        view.Title.Text = DatabaseManager.Instance.CharacterMasterTable.FindById(args.CharacterId)?.FullName ?? "";
        view.Backdrop.Show(args.CharacterId);
        view.Figure.SetLipSyncParameter(true);
        OnTap(view.Costumes.Tapped, row => Select(DatabaseManager.Instance.CostumeAnim2dMasterTable.FindById(row.CostumeId)).Forget());
        OnTap(view.Done, Save);
        OnTap(view.Figure.OnPointerDownAsObservable(), _ => view.Figure.Act(model.GetAnim2DCostumeVoice()));
        await Select(model.Selected);
    }

    protected override Task GoBack() =>
        SceneTransitioner.Instance.PrevSceneName == SceneConstants.HOME ? Go(SceneConstants.HOME) : base.GoBack();

    /// <summary>
    /// The choice is stored first, since the list and the button are drawn from it. Null is
    /// allowed, and leaves the figure as it is.
    /// </summary>
    Task Select(CostumeAnim2dMaster? costume)
    {
        model.Selected = costume;
        SetScrollView();
        return costume == null ? Task.CompletedTask : view.Figure.OnInitializedAsync(args.CharacterId, costume.CostumeType);
    }

    void SetScrollView()
    {
        view.Done.IsInteractable = model.CanSave;
        view.Costumes.Show(model.CreateAnim2dCostumeDataList(), keepsPlace: true);
    }

    async Task Save()
    {
        bool isSaved = args.IsHome
            ? (await HomeProxy.Instance.SaveHomeCostumeEdit(args.Position, model.Selected!.Id, Lifetime)).IsOk
            : (await Anim2DCostumeProxy.Instance.Anim2DCostumeRequest(args.CharacterId, model.Selected!.Id, Lifetime)).IsOk;
        // After an unreadable answer he may wear it too.
        SetScrollView();
        if (!isSaved)
            return;
        var line = model.GetAnim2DCostumeVoice();
        SoundPlayer.PlayVoiceByCharacterVoiceMaster(line);
        view.Figure.Act(line);
    }
}
