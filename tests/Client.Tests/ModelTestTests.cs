/*
 * Walks through the pages of the model test screen, costumes, stadiums, decorations, movements and
 * switches, and relies on the journey to fail on whatever they log.
 */
using QV.Chara;
using QV.Match;

namespace Client.Tests;

public sealed class ModelTestTests
{
    /// <summary>Through the real catalogue: a missing head, costume, stadium or movie is logged and fails the journey.</summary>
    [Fact]
    public void All_costumes_and_both_stadiums_load_and_leave_again()
    {
        using var journey = Journey.Veteran("ModelTest");
        var scenes = Engine.App.Current.Scenes;
        journey.Do("tap 衣装; wait キーパーと交換");
        Assert.Equal(50, scenes.FindAll<CharaCosCtrl>().Count(static body => body.CostumeData != null));
        foreach (string stadium in (string[])["球場", "体育館"])
        {
            journey.Do($"tap {stadium}; wait 歓声");
            // Single also demands that the first stadium's player is gone when the second one has
            // loaded.
            Assert.True(Assert.Single(scenes.FindAll<AssetBundleMoviePlayer>()).IsPlaying);
        }
        journey.Do("tap 飾り; wait LookAt; wait 1");
        journey.Do("tap 動き; wait TweenRoot; tap TweenRoot; wait 到着");
        journey.Do("tap 仕掛け; tap ResetSkeletonOnEnable; tap 出す・消す; wait 1");
    }
}
