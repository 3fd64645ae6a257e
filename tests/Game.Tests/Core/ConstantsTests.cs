/*
 * Checks fixed tables and small helpers that need no player: what a scene shows, how a download
 * size is rounded, and how a weighted draw chooses.
 */
using QV;
using QV.Utility;
using static QV.QVConstants.App.SystemSceneConstants;

namespace Game.Tests.Core;

public sealed class ConstantsTests : GameTest
{
    /// <summary>
    /// A null title or help means that the scene has no entry, while FriendList has an entry with
    /// an empty title.
    /// </summary>
    [Theory]
    [InlineData("Home", true, null, "help_home", true)]
    [InlineData("FriendList", true, "", null, true)]
    [InlineData("MatchBattleConfirm", false, "対戦相手確認", null, false)]
    [InlineData("GalleryMusic", true, "楽曲", null, false)]
    [InlineData("LongLoading", false, null, null, true)]
    [InlineData("Match", false, null, null, false)]
    public void Scenes_show_what_the_table_says(string scene, bool menu, string? title, string? help, bool music) =>
        Assert.Equal(
            (menu, title, help, music),
            (
                ScenesWithSlideMenu.Contains(scene),
                ScenesWithBackButton.GetValueOrDefault(scene),
                ScenesWithHelpButton.GetValueOrDefault(scene),
                ScenesWithCommonBgm.Contains(scene)
            )
        );

    /// <summary>
    /// 131072 bytes are exactly 0.125 MB. Rounding to the even digit, the default in .NET, would
    /// give 0.12.
    /// </summary>
    [Theory]
    [InlineData(131072, 0.13f)]
    [InlineData(1048576, 1)]
    [InlineData(0, 0)]
    public void Download_sizes_are_rounded_up_from_the_middle(long bytes, float megabytes) =>
        Assert.Equal(megabytes, QVConstants.App.Common.GetDownloadSizeMB(bytes));

    /// <summary>
    /// The result is the first argument plus the index of the chosen weight, so weights of zero
    /// rule out 10 and 12. Index 3 holds 3 of 4 parts, about 750 of 1000 draws. Without weights the
    /// first argument comes back.
    /// </summary>
    [Fact]
    public void A_weighted_draw_follows_the_weights()
    {
        var drawn = Enumerable.Range(0, 1000).Select(_ => LotteryUtility.GetArrayNumberInWeight(10, [0, 1, 0, 3])).ToList();
        Assert.Equal([11, 13], drawn.Distinct().Order());
        Assert.InRange(drawn.Count(n => n == 13), 700, 800);
        Assert.Equal(10, LotteryUtility.GetArrayNumberInWeight(10, []));
    }
}
