/*
 * Checks three separate rules around characters: why a board panel is locked, how far the board
 * can be panned, and how the list of played voices is stored. The lock test lets UpdateBoardStatus
 * work on a board of three panels and then reads the result from the middle one. The other two
 * call static functions and need no set-up.
 */
using QV.Chara;
using QV.Chara.Board;
using QV.MasterData;
using QV.Rules;

namespace Game.Tests.Characters;

public sealed class GrowthBoardTests
{
    /// <summary>A column of panels: the start, the panel in question, and one more behind it.</summary>
    [Theory]
    [InlineData(25, 80, true, false, LockConditionType.Rank, 25)]
    [InlineData(10, 51, true, true, LockConditionType.ReleaseRate, 51)]
    [InlineData(10, 50, true, true, LockConditionType.None, 0)]
    [InlineData(1, 0, true, false, LockConditionType.NeighborAllOpen, 0)]
    [InlineData(1, 0, false, false, LockConditionType.None, 0)]
    public void Rank_locks_before_rate_and_rate_before_neighbours(
        int rank,
        int rate,
        bool needsAll,
        bool isLastOpen,
        LockConditionType expected,
        int value
    )
    {
        // The player has rank 10. Of the two panels besides the start, one open makes a rate of
        // 50, so 50 passes and 51 locks. The start counts as an open neighbour: it is enough alone
        // unless all neighbours are needed.
        var row = new CharacterPanelMaster
        {
            PanelY = 1,
            NeedRank = rank,
            BoardReleaseRate = rate,
            ConditionType = needsAll ? 1 : 0,
        };
        var panel = new BoardPanel(row, new(), false);
        BoardPanel[] panels = [new(new() { IsStart = 1 }, null, false), panel, new(new() { PanelY = 2 }, new(), isLastOpen)];
        new CharacterBoardModel(new(), 1, panels).UpdateBoardStatus(userRank: 10);
        Assert.Equal((expected, value, expected == LockConditionType.None), (panel.LockType, panel.LockValue, panel.IsReleasablePanel));
    }

    /// <summary>
    /// A step that would leave the range is refused whole, not shortened: 30 + 30 stays at 30
    /// instead of stopping at 50. From outside, a step inwards is taken even if it ends outside, as
    /// from -80 to -70.
    /// </summary>
    [Theory]
    [InlineData(0, 30, -50, 50, 30), InlineData(30, 30, -50, 50, 30)]
    [InlineData(-80, 10, -50, 50, -70), InlineData(-80, -10, -50, 50, -80)]
    [InlineData(10, -10, 20, 50, 10), InlineData(10, 5, 20, 50, 15)]
    public void A_pan_never_leads_further_out_of_its_range(float at, float delta, float min, float max, float expected) =>
        Assert.Equal(expected, BoardCameraController.Pan(at, delta, min, max));

    /// <summary>
    /// The text is compared after reading and writing, so field names, their order and the missing
    /// spaces are part of the stored format. Voice 9 stays ahead of 2.
    /// </summary>
    [Theory]
    [InlineData("""{"played_info":[{"voice_id":9,"is_new":false},{"voice_id":2,"is_new":true}]}""", true)]
    [InlineData("""{"played_info":[{"voi""", false), InlineData("null", false), InlineData(null, false)]
    public void Played_voices_keep_their_order_and_a_damaged_store_is_empty(string? stored, bool isSound) =>
        Assert.Equal(
            isSound ? stored : """{"played_info":[]}""",
            VoicePlayedList.Write(VoicePlayedList.CreateVoicePlayedDictionary(stored))
        );
}
