/*
 * Lets the player try a character's owned uniforms on the 3D model and save one. Initialize finds
 * the character and the saved uniform, then Select records each choice, redraws the list and has
 * the stage change the model. The difference between current and worn decides whether there is
 * something to save or discard. Uniforms tried for the first time are collected in touched and
 * reported to the server, either with the confirmation or on the way out.
 */
using QV.Chara;
using QV.Common;
using QV.Match.Loader;

namespace QV.Costume3d;

/// <summary>Tries the owned uniforms on a character's 3D model, and saves the one that he wears in matches.</summary>
public sealed class UniformChangePresenter(UniformChangeView view) : MenuSceneBase
{
    /// <summary>Sent in place of a costume id when the worn uniform is to stay.</summary>
    const int DEFINE_UNIFORM_ORIGINAL = 0;
    readonly RuntimeModelResourceLoader loader = new();

    /// <summary>The uniforms that were shown during this visit, in order.</summary>
    readonly List<int> touched = [];
    CharacterMaster character = null!;
    /// <summary>
    /// The uniform last known to be saved, whereas current is the one on the model.
    /// </summary>
    int worn;
    int current;
    /// <summary>
    /// Stays null until Initialize has changed the rate, so OnDestroyed restores it only if there
    /// was a change.
    /// </summary>
    int? frameRateBefore;
    /// <summary>
    /// The role in which the model is dressed. It starts from the character's position and is not
    /// part of what is saved.
    /// </summary>
    bool isGoleiro;

    bool Changeable => current != worn;
    bool IsGoalkeeper => character.Position == (int)QVConstants.App.Chara.PositionType.Goleiro;

    /// <summary>
    /// Evaluated anew at each use. Uniforms without a master row drop out here, which is why
    /// ShowList can rely on RowOf finding one.
    /// </summary>
    IEnumerable<UCostume3dDO> Owned => ProxyBase.Data!.Costume3d.Values.Where(own => RowOf(own)?.CharacterId == character.Id);

    /// <summary>
    /// Keeps the order of first trying and drops repeats: touched 5, 8, 5 gives 5, 8 if both have
    /// is_new below 1.
    /// </summary>
    IEnumerable<UCostume3dDO> TriedNew => touched.Distinct().SelectMany(id => Owned.Where(own => own.CostumeId == id && own.VO.is_new < 1));

    static Costume_3dMaster? RowOf(UCostume3dDO own) => DatabaseManager.Instance.Costume_3dMasterTable.FindById(own.CostumeId);

    protected override async Task Initialize()
    {
        if (DatabaseManager.Instance.CharacterMasterTable.FindById(ArgsAs<CharacterArgs>().CharacterId) is not { } found)
        {
            // Leaving still works without a character: current and worn are both 0, and touched is
            // empty, so Owned is never evaluated and the null character is not read.
            view.Confirm.IsInteractable = view.Goleiro.IsInteractable = false;
            return;
        }
        character = found;
        worn = SavedUniform();
        isGoleiro = IsGoalkeeper;
        loader.Initialize(SceneAssetManager!);
        view.Title.Text = character.FullName;
        view.Backdrop.Show(character.Id);
        view.SetButton(isGoleiro);
        // The pictures are awaited before the first Select, which shows the list that uses them.
        await PreloadAsset(PreloadPaths());
        await Select(worn);
        frameRateBefore = ScreenController.SetFps((int)ScreenController.InGameFps);
        OnTap(
            view.Uniforms.Tapped,
            row => row.CostumeId == current || view.Stage.IsModelChanging ? Task.CompletedTask : Select(row.CostumeId)
        );
        OnTap(view.Goleiro, OnGoleiroButtonClicked);
        OnTap(view.Confirm, PushConfirmButton);
    }

    /// <summary>
    /// A missing board entry, a missing costume id and 0 all lead to the character's default
    /// uniform.
    /// </summary>
    int SavedUniform() =>
        CharacterBoardProxy.CharacterFindById(character.Id)?.Costume3dId is > 0 and int saved ? saved : character.DefaultCostume_3dId;

    string[] PreloadPaths() =>
        [
            .. QVConstants.Images.PreloadImage.GetPreloadUniformImagePath(character.Id),
            .. Owned.Select(static own => QVConstants.Images.Costume.GetCostumeName(own.CostumeId, CostumeIconType.Costume3D)),
        ];

    Task Select(int costumeId)
    {
        // Recorded before the list is drawn, so the new badge of the chosen cell goes out at once,
        // although the stored mark changes only on confirming or leaving.
        touched.Add(current = costumeId);
        ShowList();
        return view.Stage.ChangeModel(character, current, isGoleiro, loader);
    }

    void ShowList()
    {
        // True when the model is dressed for the role that is not the character's own, such as a
        // goalkeeper shown as a field player.
        bool isOtherRole = isGoleiro != IsGoalkeeper;
        view.Confirm.IsInteractable = Changeable;
        view.Uniforms.Show(
            from own in Owned
            let id = own.CostumeId
            select new WardrobeRow(
                id,
                RowOf(own)!.Name,
                id == worn,
                id == current,
                own.VO.is_new < 1 && !touched.Contains(id),
                isOtherRole
            ),
            keepsPlace: true
        );
    }

    async Task OnGoleiroButtonClicked()
    {
        if (view.Stage.IsModelChanging)
            return;
        view.SetButton(isGoleiro = !isGoleiro);
        ShowList();
        await view.Stage.ChangeModel(character, current, isGoleiro, loader);
    }

    async Task PushConfirmButton()
    {
        if (!Changeable || view.Stage.IsModelChanging)
            return;
        // Copied into an array before the request, so the list sent does not depend on marks that
        // change later.
        int[] tried = [.. TriedNew.Where(static own => own.VO.is_new == 0).Select(static own => own.CostumeId)];
        var answer = await Costume3dProxy.Instance.Costume3dEdit(character.Id, current, tried, Lifetime);
        if (answer.IsOk)
            ClearNewMarks();
        // After an unreadable answer he may wear it too.
        worn = answer.IsOk ? current : SavedUniform();
        ShowList();
    }

    /// <summary>
    /// ToList comes first because SetNew touches the mark by which TriedNew filters.
    /// </summary>
    void ClearNewMarks() => TriedNew.ToList().ForEach(static own => own.SetNew(1));

    protected override async Task GoBack()
    {
        if (!await MayDiscard())
            return;
        // The cover goes up only when there are tried uniforms to report, since that request runs
        // with NoLoading and the player would otherwise wait in front of an open screen.
        if (TriedNew.Any())
            await Navigation.Cover(TransitionType.BACK);
        if (await ReportTried())
            await base.GoBack();
    }

    protected override async Task<bool> MayLeave() => await MayDiscard() && await ReportTried();

    async Task<bool> MayDiscard() =>
        !Changeable
        || await Dialogs.Confirm(Text("UNIFORM_CHANGE_CANCEL_TITLE"), Text("UNIFORM_CHANGE_CANCEL_MESSAGE"), Lifetime, isDestructive: true);

    /// <summary>The player leaves also when the report of the tried uniforms fails, unless the failure leads him elsewhere.</summary>
    async Task<bool> ReportTried()
    {
        if (TriedNew.Select(static own => own.CostumeId).ToArray() is { Length: > 0 } tried)
        {
            // The ids are already copied, so the marks can be cleared before the request; a second
            // pass on the way out then finds nothing left to report.
            ClearNewMarks();
            await Costume3dProxy.Instance.Costume3dEdit(character.Id, DEFINE_UNIFORM_ORIGINAL, tried, Lifetime, CallOptions.NoLoading);
        }
        return !ProxyBase.IsLeaving;
    }

    protected override void OnDestroyed()
    {
        if (frameRateBefore is { } rate)
            ScreenController.SetFps(rate);
        base.OnDestroyed();
    }
}
