/*
 * Runs the costume screen: choices go into a temporary model, and Apply has the model carry them
 * out. Selecting a character and picking a costume both pass through ShowSelected, which refreshes
 * names and list and loads the figure; its caller decides how the figure appears. Going back with
 * changes pending asks the player first.
 */
using Performances;
using QV.Practice.UserData;
using R3;

namespace QV.Practice;

/// <summary>Dresses the characters of the practising set, in the empty locker room.</summary>
public sealed class PracticeChangeCostumeScene(PracticeChangeCostumeView view) : MenuSceneBase
{
    const string Music = "Bgm_Adv_Usual";
    static readonly TimeSpan CostumeTapPause = TimeSpan.FromSeconds(1);

    PracticeTmpChangeCostumeData model = null!;

    static PracticeSkeletonDataManager Figures => PracticeSkeletonDataManager.Instance;

    protected override async Task Initialize()
    {
        SoundPlayer.LoadBgm(Music);
        SoundPlayer.PlayBgm(Music, Music);
        model = new();
        int first = ArgsAs<PracticeCostumeArgs>().CharaId;
        await Object.Add(new PracticeLoadLockerRoom()).Setup(useInit: false);
        int[] ids = [.. model.Entries.Select(static entry => entry.CharaId)];
        await Figures.GetSkeletonDataList(ids).WaitAsync(Lifetime);
        view.CharaList.SetViewContents(ids);
        // The character named in the arguments is selected if he is in the set, otherwise the
        // first one: with ids 4 and 7, an argument of 9 selects 4. The handlers are attached only
        // afterwards, so no tap is handled before the first figure is there.
        await SelectChara(ids.Contains(first) ? first : ids.FirstOrDefault());
        On(view.CharaList.OnSelectChara, SelectChara);
        OnTap(view.Costumes.Tapped.ThrottleFirst(CostumeTapPause), ChangeCostume);
        OnTap(view.ApplyBtn, Apply);
    }

    async Task SelectChara(int charaId)
    {
        model.SelectCharaId = charaId;
        view.CharaList.UpdateDialogViewState(charaId);
        if (await ShowSelected() is { } figure)
            view.Preview.Show(figure);
    }

    async Task ChangeCostume(PracticeCostumeCellData row)
    {
        // A row can be tapped only after ShowSelected has filled the list, which needs a selected
        // entry.
        model.Selected!.CostumeId = row.Costume.Id;
        // Input stays blocked while the new figure loads; the finally block lifts this even when
        // the load fails or is cancelled.
        view.InputLimit.IsEnabled = true;
        try
        {
            if (await ShowSelected() is { } figure)
                view.Preview.ShowChanged(figure);
        }
        finally
        {
            view.InputLimit.IsEnabled = false;
        }
        SoundPlayer.PlayVoiceByCharacterVoiceMaster(new PracticeChangeCostumeVoiceDataReader(model.SelectCharaId).GetRandomValue());
    }

    /// <summary>Shows names and costumes of the selected character, and loads his figure. Null when another was selected meanwhile.</summary>
    async Task<CharacterSkeletonData?> ShowSelected()
    {
        if (model.Selected is not { } entry)
            return null;
        var tables = DatabaseManager.Instance;
        view.CharaInfo.SetViewContents(
            tables.CharacterMasterTable.FindById(entry.CharaId)?.FullName ?? "",
            tables.CostumeSdMasterTable.FindById(entry.CostumeId)?.Name ?? ""
        );
        // The argument keepsPlace is worked out before Show replaces the rows, so it tells whether
        // the list already belonged to this character.
        view.Costumes.Show(
            PracticeUserDataCostume
                .GetHaveCostumeSdIdByCharaId(entry.CharaId)
                .Select(id => new PracticeCostumeCellData(tables.CostumeSdMasterTable.FindById(id)!, id == entry.CostumeId)),
            keepsPlace: view.Costumes.Rows.Any(row => row.Costume.CharacterId == entry.CharaId)
        );
        // The names and the list are up to date before this wait. Another head may be tapped
        // during it, hence the comparison afterwards.
        var figure = await Figures.GetSkeletonData(entry.CharaId, entry.CostumeId).WaitAsync(Lifetime);
        return model.Selected == entry ? figure : null;
    }

    async Task Apply()
    {
        var fade = PracticeSceneFadeManager.Instance;
        fade.TransitionType = TransitionType.BACK;
        await fade.FadeOut();
        // The base method is called because the override would ask about unapplied changes. After
        // a failure the screen fades in again with the choices kept, unless the proxy is leaving.
        if (await model.ApplyCostumeData(Lifetime))
            await base.GoBack();
        else if (!ProxyBase.IsLeaving)
            await fade.FadeIn();
    }

    protected override async Task GoBack()
    {
        if (await MayLeave())
            await base.GoBack();
    }

    /// <summary>
    /// Until Initialize has created the model it is null, which also counts as nothing to lose.
    /// </summary>
    protected override async Task<bool> MayLeave() => model is not { IsChangedCostume: true } || await ShowNotApplyDialog();

    Task<bool> ShowNotApplyDialog() =>
        Dialogs.Confirm(
            Text("PRACTICE_CHECK_CHANGE_COSTUME_DIALOG_TITLE"),
            Text("PRACTICE_CHECK_CHANGE_COSTUME_DIALOG_CONTENTS"),
            Lifetime,
            Text("PRACTICE_CHECK_CHANGE_COSTUME_DIALOG_YES_BUTTON"),
            Text("PRACTICE_CHECK_CHANGE_COSTUME_DIALOG_NO_BUTTON"),
            isDestructive: true
        );

    protected override void OnDestroyed()
    {
        SoundPlayer?.StopBgm();
        base.OnDestroyed();
    }
}
