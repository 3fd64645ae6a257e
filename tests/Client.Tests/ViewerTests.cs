/*
 * Drives the viewers for cut scenes and for faces as a user would, through their panels, and then
 * looks into the scene objects to see who is playing. The smaller tests check the rules beneath:
 * costume numbers, rows for anchors, and the roles that follow from a place in the cast.
 */
using QV.Chara;
using QV.CutScene;
using QV.MasterData;
using QV.Match;
using QV.Tools;
using QV.Viewer.CutScene;

namespace Client.Tests;

public sealed class ViewerTests
{
    /// <summary>
    /// The number is the school, two digits of place and two of variant, counted from one: uniform
    /// 2 of character 13, first in school 3, is 30103. Character 30 in school 1 gets the same 10101
    /// as character 1.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 0, 10101), InlineData(2, 9, 0, 20301), InlineData(3, 13, 2, 30103), InlineData(1, 30, 0, 10101)]
    public void A_costume_is_numbered_by_school_place_and_variant(int school, int character, int uniform, int costume) =>
        Assert.Equal(costume, ViewerCast.GetCostumeId(school, character, uniform));

    /// <summary>
    /// Five chara anchors and a ball go in, and three rows and two come out, so the ball has none.
    /// </summary>
    [Fact]
    public void A_cut_has_a_row_for_each_of_its_anchors() =>
        Assert.Equal(
            (3, 2),
            CutSceneViewer.CountAnchors([
                "offset_chara01",
                "offset_chara02",
                "offset_chara21",
                "offset_ball",
                "offset_chara11",
                "offset_chara31",
            ])
        );

    [Fact]
    public void Each_kind_of_cut_plays_with_the_chosen_cast_and_leads_back_to_the_panel()
    {
        using var journey = Journey.Veteran(CutSceneViewer.SceneName);
        journey.See(CutSceneViewer.SceneName);
        var player = journey.App.Scenes.Find<CutSceneViewer>()!.CutScenePlayer;
        // This choice is made once and must hold for all kinds of cut; the loop finds it again as
        // character 2 at offset_chara01.
        journey.Do("tap MainTeam/Row1/Open; tap 浜辺 陸");
        foreach (string type in (string[])["汎用モーション", "必殺技", "ハイライト", "入場(キャラ)", "リザルト", "ハイタッチ"])
        {
            journey.Do($"tap CutType/Open; tap {type}; wait 1; tap Play");
            journey.Until($"the cut of {type}", () => player.CurrentCutMotionController?.Object.IsActiveInTree == true);
            Assert.Equal(2, player.CurrentCutMotionController!.CutPlayMemberDic["offset_chara01"].CharacterId);
            // The panel has to be back before the next turn can open CutType.
            journey.Until($"the panel after {type}", () => journey.Has("Play"));
        }
        // A type without a list counts as empty. Every motion that is offered must have its row in
        // the table, or choosing it would find no cut.
        var motions = Enum.GetValues<ViewerCutType>().SelectMany(static type => CutSceneViewerConstants.ListOf(type) ?? []);
        Assert.All(motions, static cut => Assert.NotNull(DatabaseManager.Instance.TechniqueCutMasterTable.FindById(cut.Motion)));
        var team = MatchTeamManager.Instance.GetUserMemberList();
        // The captain is the first member and nobody else, and no character stands in the team
        // twice.
        Assert.Equal([0], team.Index().Where(static member => member.Item.IsCaptain).Select(static member => member.Index));
        Assert.Distinct(team.Select(static member => member.CharacterId));
        // All four are made alike, without goalkeeper or captain, so their roles can come only
        // from their places: first and second among the action members, then first and second
        // among the blockers.
        var four = DatabaseManager
            .Instance.CardMasterTable.All.Take(4)
            .Select(static card => new SimpleCutSceneMember(card, isGoleiro: false, isCaptain: false))
            .ToArray();
        var cast = new CutSceneData { ActionMembers = [.. four[..2]], BlockMembers = [.. four[2..]] };
        Assert.Equal(
            [MatchConst.RoleType.Main, MatchConst.RoleType.MainAssist, MatchConst.RoleType.Block, MatchConst.RoleType.BlockAssist],
            four.Select(member => ViewerCast.GetRoleType(cast, member))
        );
    }

    [Fact]
    public void A_face_speaks_and_stays_for_the_next_line()
    {
        using var journey = Journey.Veteran(nameof(FaceViewer));
        journey.See(nameof(FaceViewer));
        var viewer = journey.App.Scenes.Find<FaceViewer>()!;
        journey.Do("tap Play; wait 0.5");
        var first = viewer.NowPlayHead;
        Assert.NotNull(first);
        journey.Do("tap PlayTypeSelect/Open; tap MatchShoot; tap Play; wait 0.5");
        // Another line for the same character must go on with the very same head object.
        Assert.Same(first, viewer.NowPlayHead);
        journey.Do("tap CharacterSelect/Open; tap 浜辺 陸; tap Play; wait 0.5");
        Assert.Equal(2, viewer.NowPlayHead!.CharacterId);
        // A new character brings a new head, and the old one must be gone from the scene, not
        // merely hidden behind it.
        Assert.Single(journey.App.Scenes.FindAll<CharaHead>());
    }
}
