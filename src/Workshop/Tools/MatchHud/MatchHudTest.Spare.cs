/*
 * Ten further shows for the match display test, listed in SpareShows and given buttons along with
 * the main list. Each puts its view on the stage with Put and returns a task that must last as
 * long as the view is needed, because Present empties the stage when it ends. They take sound from
 * the rehearsal player and members from the current match.
 */
using QV.Match;
using QV.Match.Cheer;
using QV.Match.CheerSelect;

namespace QV.Tools;

// The displays that no flow of a match starts.
public sealed partial class MatchHudTest
{
    (string Name, Func<Task> Play)[] SpareShows =>
        [
            ("KickOff", KickOff),
            ("Banner", () => Put(new WinDrawLosePerformer()).Run(WinDrawLosePerformer.Judge.WIN, 1)),
            ("Levels", Levels),
            ("Rise", Rise),
            ("Lines", Lines),
            ("SmallMenu", SmallMenu),
            ("PairSelect", PairSelect),
            ("PlainSelect", PlainSelect),
            ("Freeze", Freeze),
            ("PairOpening", PairOpening),
        ];

    Task KickOff()
    {
        var title = Put(new KickOffPerformer());
        title.SetSecondHalf();
        return title.Run();
    }

    /// <summary>
    /// Walks through every value of the enum, a second each, so a level added there is shown
    /// without a change here.
    /// </summary>
    async Task Levels()
    {
        var effects = Put(new TensionEffectController());
        effects.Initialize(rehearsal.SoundPlayer);
        foreach (var level in Enum.GetValues<MatchConst.TensionLevel>())
        {
            effects.UpdateEffect(level);
            await Hold(1);
        }
    }

    /// <summary>
    /// One performer is used twice, first with isMax false, then true; each run is awaited before
    /// the next is set up.
    /// </summary>
    async Task Rise()
    {
        var rise = Put(new TensionRise());
        foreach (bool isMax in (bool[])[false, true])
        {
            rise.SetTensionRise(isMax, 2, argIsUseSkill: true);
            await rise.StartTensionAnimation();
        }
    }

    /// <summary>
    /// The rival's line is put in first without animation, so the list is not empty when the own
    /// members' lines arrive, one each second.
    /// </summary>
    async Task Lines()
    {
        var slider = Put(new MatchCharaWordSlider());
        slider.AddWordNoAnimation([new(Face(Rivals[0]), "かかってこい！", false)]);
        foreach (var member in Own)
        {
            slider.AddWordItem(Face(member), "こっちだ、パス！", isUserTeamPlayer: true);
            await Hold(1);
        }

        static string Face(BasePlayerData member) => AssetDataLoad.GetCardSmallImagePath(member.CardId, 1);
    }

    /// <summary>
    /// The show lasts until the dialog hides. Show has to come before the wait, which would end at
    /// once for a dialog not yet shown.
    /// </summary>
    Task SmallMenu()
    {
        var dialog = Put(new MatchMenuDialog());
        dialog.Show("試合メニュー", "試合に戻る", dialog.Hide, "試合をやめる", "表示を消す");
        return Wait.While(() => dialog.IsShow, Lifetime);
    }

    async Task PairSelect()
    {
        var panel = Put(new CheerSelect2on2Performer());
        // Takes the first skill of each member, so each must have at least one. Names, skills and
        // descriptions are passed as separate lists in the order of Own, and must stay aligned by
        // index.
        var skills = Own.Select(static member => RehearsalMatch.SkillsOf(member)[0].CardSkill.Master).ToList();
        panel.Initialize(
            isTutorial: false,
            Own,
            rehearsal.SoundPlayer,
            [.. Own.Select(HudKit.FullName)],
            [.. skills.Select(static skill => skill.Name)],
            [.. skills.Select(static skill => skill.Description)],
            index => panel.HideCheerSelect(index).Forget(),
            () => panel.HideCheerSelect(0).Forget()
        );
        await panel.ShowCheerSelect();
        await Wait.While(() => panel.IsShowCheerSelectView, Lifetime);
    }

    /// <summary>
    /// Fills one item per member with made-up numbers: the member at index 2 gets 40 and 10. The
    /// panel needs an item for each member. Any item, like the back button, just hides the panel,
    /// which ends the wait and the show.
    /// </summary>
    Task PlainSelect()
    {
        var panel = Put(new CheerSelectView());
        foreach (var (index, member) in Own.Index())
        {
            panel.CheerSelectItems[index].InitializeItemView(member, rehearsal.SoundPlayer, index == 0, 20 * index, 5 * index);
            On(panel.OnItemClickAsObservable(index), panel.Hide);
        }
        OnTap(panel.BackButton, panel.Hide);
        panel.Show();
        return Wait.While(() => panel.IsShowCheerSelectView, Lifetime);
    }

    /// <summary>
    /// Shows two kinds of capture in turn on the same controller, with pauses to look at each. The
    /// mask is set up again between them.
    /// </summary>
    async Task Freeze()
    {
        var still = Put(new ScreenShotTransitionController());
        await still.CapTrueScreen();
        await Hold(1);
        still.SetMaskInitialize();
        await Hold(0.5);
        // Passes the first 3D camera found, or null if there is none, ahead of the second capture.
        still.CopyComponentValue(App.Current.Scenes.FindAll<Camera3D>().FirstOrDefault());
        await still.RenderTextureCapTrueScreen();
        await Hold(1);
    }

    /// <summary>
    /// Needs three card pictures and takes own members first: with two of them the third picture is
    /// a rival's, with three or more all are own. The pictures are loaded one after another, which
    /// keeps this order, and all before Initialize.
    /// </summary>
    async Task PairOpening()
    {
        var opening = Put(new Start2on2Performer());
        List<Sprite> cards = [];
        foreach (var member in Own.Concat(Rivals).Take(3))
            cards.Add(await Load(AssetDataLoad.GetCardStillBImagePath($"{member.CardId}_1")));
        opening.Initialize(Parts.Ground, Parts.Pennant(1), Parts.Mascot(), cards, [Parts.Ground, Parts.Ground, Parts.Ground], []);
        await opening.Run(1);

        async Task<Sprite> Load(string path) => (await rehearsal.SceneAssetManager!.LoadImmediatelyAsync<Sprite>(path, Lifetime))!;
    }
}
