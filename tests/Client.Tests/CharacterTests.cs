/*
 * Walks a game client through the character screens with short text scripts (tap, wait, key, shot)
 * and checks views, saved server rows and the next match. xUnit makes a new instance for each test
 * case, so the field initializer and constructor bring a fresh journey to the character top
 * screen, and Dispose ends it. Find, Back and Open are the shared helpers; Journey.OnServer reads
 * or changes saved rows behind the client's back. The steps of a test depend on their order, since
 * a script starts from the screen that the step before has left.
 */
using QV;
using QV.Anim2D;
using QV.Chara;
using QV.Costume3d;
using QV.LocalServer;
using QV.MasterData;
using QV.Match;
using QV.Proxy;
using QV.Tools;
using QV.UI;
using QV.Utility;
using R3;
using Tollbeck;

namespace Client.Tests;

public sealed class CharacterTests : IDisposable
{
    readonly Journey kept = Journey.Veteran(SceneConstants.CHARACTER_TOP);

    /// <summary>
    /// The property shares its name with the type, so instance calls such as Journey.Do pass
    /// through Entered on each access, while Journey.Veteran above still binds to the static
    /// method.
    /// </summary>
    Journey Journey => kept.Entered;

    public CharacterTests() => Journey.See(SceneConstants.CHARACTER_TOP);

    public void Dispose() => Journey.Dispose();

    /// <summary>
    /// Looks the component up again on each call, so a test that has changed screens does not hold
    /// on to an old view. A missing component comes back as null despite the "!" and fails at its
    /// first use.
    /// </summary>
    T Find<T>()
        where T : Component => Journey.App.Scenes.Find<T>()!;

    /// <summary>
    /// The scene is the one expected after Escape, not the one being left; the wait fails the test
    /// if the way back leads elsewhere.
    /// </summary>
    void Back(string scene) => Journey.Do($"wait 1; key Escape; wait {scene}");

    /// <summary>
    /// Goes straight to a scene without the menus. The navigation is awaited first, so that its own
    /// failure shows before See looks for the screen.
    /// </summary>
    void Open(string scene, SceneArgs args)
    {
        Journey.Await(Navigation.Go(scene, args));
        Journey.See(scene);
    }

    [Fact]
    public void The_menu_leads_through_list_and_profile_to_voices_techniques_and_album()
    {
        // Three taps give two answers: the first two follow each other without a pause, and the
        // second of wait lets the third one count again.
        int answers = 0;
        Find<Anim2DCharacterController>().OnPointerDownAsObservable().Subscribe(_ => answers++);
        Journey.Do("shot top; tap Touch; tap Touch; wait 1; tap Touch");
        Assert.Equal(2, answers);
        Journey.Do("tap CharacterList; wait CharacterList");
        // Tab 2 comes last on purpose: the next script taps Character12 in the list that this loop
        // leaves open.
        foreach (int tab in (int[])[4, 3, 1, 0, 2])
            Journey.Do($"tap Tab{tab}; wait 0.6; shot school{tab}");
        Journey.Do(
            "tap Character12; wait CharacterProfile; shot profile; tap Voice; wait CharacterVoiceList; shot voices; tap Touch; tap Play"
        );
        // Play was tapped once, so the first row has lost its mark and the second still has it.
        Assert.Equal([false, true], Find<CharacterVoiceListView>().Lines.Rows.Take(2).Select(static row => row.IsNew));
        // The line after a lost match has its own face, not that of the line before.
        Find<Anim2DCharacterController>().Act(new MatchLostVoiceDataReader(12).GetValue());
        Assert.Equal("sad", Find<Engine.Figure>().Face.Current);
        Back("CharacterProfile");
        Journey.Do("tap Voice; wait CharacterVoiceList");
        // The screen was left and opened again, so the mark of the played line must come from kept
        // data and not from the old rows.
        Assert.Single(Find<CharacterVoiceListView>().Lines.Rows, static row => !row.IsNew);
        Back("CharacterProfile");
        Journey.OnServer(static visit =>
        {
            int id = visit.Master.TechniqueSpecialMasterTable.FindByCharacterId(12)[0].Id;
            var known = visit.Rows<UTechniqueSpecialVO>();
            // Find adds nothing to a known row and takes the factory's new one otherwise. The
            // assignment is also the result that the lambda must return.
            return known.Find(row => row.technique_special_id == id, () => new() { technique_special_id = id }).is_active = 1;
        });
        // The row was changed on the server only; without this request the client would go on with
        // the user data it fetched before.
        Journey.Await(UserProxy.Instance.UserGet(default));
        Journey.Do("tap Tech; wait TechniqueList; wait 0.5; shot techniques");
        Assert.Single(Find<TechniqueListView>().Techniques.Rows);
        Back("CharacterProfile");
        // The filter that was chosen in the album of all cards must not hide his.
        string filter = QVConstants.App.Card.CardFilterTypeKeyDic["CardAlbumList"];
        LocalPrefs.Instance.Set($"{filter}{(int)QVConstants.App.Card.CardFilterType.School}", "1");
        Journey.Do("tap Album; wait CardAlbumList");
        Assert.False(Journey.Shows("表示できるカードがありません"));
        Back("CharacterProfile");
        Journey.Do("tap Cross; wait StoryCrossSecondChara");
        Back("CharacterProfile");
        Back("CharacterList");
        Assert.True(Journey.Has("Character12"));

        // A character who is chosen by the arguments is not chosen again on the way back.
        Back("CharacterTop");
        // The navigation is not awaited, as the list moves on to the profile by itself; See waits
        // for that second screen.
        Navigation.Go("CharacterList", new CharacterListArgs("CharacterProfile", SelectedCharacterId: 12, OpenCharacterId: 7)).Forget();
        Journey.See("CharacterProfile");
        Back("CharacterList");
        Assert.True(Journey.Shows("設定中"));

        // The menu asks like the back button, and what was tried is not new any more.
        Open(SceneConstants.UNIFORM_CHANGE, new CharacterArgs(12));
        Journey.Do("tap Pick#2; wait 1; tap Head; tap CharacterTop; wait 着替えの確認; tap はい; wait CharacterTop");
        Assert.Contains(Journey.OnServer(static visit => visit.Rows<UCostume3dVO>().ToArray()), static row => row.is_new == 1);
    }

    [Fact]
    public void A_costume_shows_in_the_profile_and_a_uniform_in_the_next_match()
    {
        var tables = DatabaseManager.Instance;
        // Takes the character of the first starter in deck 1, because the end of the test needs
        // him on the court of the next match.
        int id = tables
            .CardMasterTable.FindById(
                Journey.OnServer(static visit => visit.Rows<UDeckVO>().Find(static deck => deck.number == 1)!.Starters()[0])
            )!
            .CharacterId;
        // Reads the server again on each call, so values taken before and after a step can be
        // compared.
        UCharacterVO Saved() => Journey.OnServer(visit => visit.OwnedCharacter(id));
        Open(SceneConstants.CHARACTER_PROFILE, new CharacterArgs(id));
        Journey.Break("character/costumeanim2d/edit=9001*1");
        // The first tap on Done meets the broken request and Escape clears the message. The choice
        // is then shown but not worn, which the next lines check before Done is tapped again.
        Journey.Do("tap Costume; wait CharacterAnim2DCostume; tap Pick#3; wait 1; shot costume; tap Done; wait 1; key Escape; wait 0.5");
        int costume = Find<Anim2DCharacterController>().Anim2dCostumeId;
        Assert.NotEqual(costume, CharacterFigure.WornCostume(id)!.CostumeType);
        Journey.Do("tap Done");
        Back("CharacterProfile");
        Assert.Equal(costume, Find<Anim2DCharacterController>().Anim2dCostumeId);

        // An unconfirmed uniform is not worn, and a refused report does not hold the player.
        int home = Saved().costume_3d_id;
        Journey.Break("character/costume3d/edit=9001*1");
        Journey.Do("tap Uniform; wait UniformChange; shot uniform; tap Pick#2; wait 1; key Escape; wait 着替えの確認; shot unconfirmed");
        Journey.Do("tap はい; wait 1; key Escape; wait CharacterProfile");
        Assert.Equal(home, Saved().costume_3d_id);

        Journey.Break("character/costume3d/edit=9001*1");
        Journey.Do("tap Uniform; wait UniformChange; tap Pick#2; wait 1; tap Confirm; wait 1; key Escape; wait 0.5");
        // He wears what the server has saved, also when its answer cannot be read.
        Journey.Expect("does not read");
        Journey.Break("character/costume3d/edit=garbled*1");
        Journey.Do("tap Confirm; wait サーバーエラー; key Escape; wait 0.5");
        // Confirm is off once the picked uniform counts as worn, so the client has caught up with
        // the server in spite of the unreadable answer.
        Assert.False(Find<UniformChangeView>().Confirm.IsInteractable);
        Journey.Do("tap Goleiro; wait 1; drag 250,360 200 0; wait 0.7; shot turned");
        var root = Find<UniformStage>().ModelRoot;
        Assert.Single(root.Children);
        Assert.False(root.Transform.LocalRotation.IsIdentity);
        Journey.Do("tap 250,360; wait 0.4; shot cheer");
        // The drag turned the root, and the tap turns the model below it; the two rotations are
        // therefore read from different objects.
        Assert.Equal(90, root.Children[0].Transform.LocalAngles.Y, 1f);
        // A wheel step of -99 is far more than the range needs, so the field of view must stop at
        // its lower bound.
        Journey.App.Input.Send(new(InputKind.Wheel) { Position = new(250, 360), Wheel = new(0, -99) });
        Journey.Do("wait 0.1; shot zoomed");
        Assert.Equal(UniformChangeTouchDetector.ZoomMinBound, Find<UniformStage>().Camera.FieldOfView);
        Journey.Pinch(new(250, 360), 300, 100);
        // Starting at the lower bound, the difference of 200 between the two pinch widths adds 20
        // to the field of view.
        Assert.Equal(UniformChangeTouchDetector.ZoomMinBound + 20, Find<UniformStage>().Camera.FieldOfView, 1);
        int away = Saved().costume_3d_id;
        Assert.NotEqual(home, away);

        Navigation.Go(SceneConstants.TIPS_LOADING, new SampleMatchArgs()).Forget();
        Journey.See(SceneConstants.MATCH);
        var member = MatchTeamManager.Instance.GetUserMemberList().First(player => player.CharacterId == id);
        Assert.Equal(away, member.UniformId);
    }

    [Fact]
    public void Only_the_costume_that_was_asked_for_last_is_shown()
    {
        Open(SceneConstants.CHARACTER_ANIM2DCOSTUME, new Anim2DCostumeArgs(1));
        Journey.Do("wait Pick; wait 1");
        var view = Find<Anim2DCharacterController>();
        // The three loads overlap, and the last asks for the same costume as the first. A check by
        // ids alone would accept both and leave two figures.
        Journey.Await(Task.WhenAll(view.OnInitializedAsync(2, 2), view.OnInitializedAsync(2, 3), view.OnInitializedAsync(2, 2)));
        Journey.Frames(0.1);
        Assert.Single(view.Object.GetAllBelow<Engine.Figure>());

        Journey.Expect("999");
        Journey.Await(view.ShowOrFirst(999, 1));
        Assert.Equal(1, view.Anim2DdCharaId);
        // This load is still on its way when the model is destroyed. Its end must not bring back
        // the fallback character 1, so the id stays 0.
        var late = view.ShowOrFirst(999, 1);
        view.OnDestroyAnim2DModel();
        Journey.Await(late);
        Assert.Equal(0, view.Anim2DdCharaId);
    }

    [Theory]
    [InlineData("UniformChange", "Templates/Character"), InlineData("CharacterProfile", "Templates/Anim2D")]
    [InlineData("CharacterBoard", "CharacterBoard"), InlineData("CharacterList", "CharacterList")]
    public void A_failed_download_leads_to_the_title(string scene, string folder)
    {
        // With the folder gone, the scene has to download it again and runs into the failing
        // resource requests.
        Journey.Await(QV.AssetBundle.AssetManager.Instance.RemoveAssetFolders([folder]));
        Journey.Break("resource=500");
        Journey.Expect("ダウンロード");
        Navigation.Go(scene).Forget();
        // The condition acts as well as asks: while a はい can be tapped it taps it and goes on
        // waiting. The title counts only in a poll that found nothing to tap.
        Journey.Until("the title", () => !Journey.TryTap("はい") && Journey.App.Scenes.Find(SceneConstants.TITLE) is { IsLoaded: true });
    }

    [Fact]
    public void Every_character_has_a_profile_that_fits()
    {
        foreach (var character in DatabaseManager.Instance.CharacterMasterTable.Rows.Where(static row => row.IsShow == 1))
        {
            Open(SceneConstants.CHARACTER_PROFILE, new CharacterArgs(character.Id));
            // Waits for the part of the name before the first space; a name without a space is
            // used whole.
            Journey.Do($"wait {character.FullName.Split(' ')[0]}; shot profile{character.Id}");
            Assert.Equal(character.Id, Find<Anim2DCharacterController>().Anim2DdCharaId);
        }
    }

    [Theory]
    [InlineData("CharacterList"), InlineData("UniformChange"), InlineData("CharacterBoard")]
    public void Each_screen_has_its_help(string scene)
    {
        // Must be set before the navigation starts, so that the scene finds it when it opens.
        QV.Shell.ShellHooks.Instance.ShowsFirstHelp = true;
        Navigation.Go(scene).Forget();
        Journey.ReadWholeHelp(scene);
    }
}
