/*
 * Plays visits to the settings through a Journey, which taps, drags and waits like a player, and
 * checks the outcome in the stored preferences, in the live volumes and sharpness, and in the
 * music that sounds. Stored folds the preferences into one line of text, and Hear waits for a
 * song. The long first test is a chain in which each step starts from the state that the last one
 * left, so its steps cannot be moved freely. The closing theory checks the arithmetic of the cheer
 * timing without a journey.
 */
using QV;
using QV.Common;
using QV.Option.Settings;
using QV.Shell;
using QV.Sound;
using QV.UI;
using QV.Utility;

namespace Client.Tests;

public sealed class SettingsTests
{
    const string TimingKey = QVConstants.Option.Environment.CHEER_TIMING_SAVE_KEY;

    static LocalPrefs Prefs => LocalPrefs.Instance;

    /// <summary>
    /// The bars divide the tabs: volumes and song, then text interval and screen size, then the
    /// notification switches. A check that expects one part to change thus also proves that the
    /// others stayed. The invariant format keeps the point in 0.25 whatever the machine's language.
    /// </summary>
    static string Stored() =>
        FormattableString.Invariant(
            $"{Prefs.Get<float>("BgmVolume"):0.00} {Prefs.Get<float>("SeVolume"):0.00} {Prefs.Get<float>("VoiceVolume"):0.00} {Prefs.Get<string>("BGM_SETTING_SHEET_ID_KEY")} | {Prefs.Get<int>("TextInterval")} {ScreenController.CurrentScreenSizeSetting()} | {MyRemotePush.Instance.IsPermitted} {Prefs.Get<bool>(MyLocalNotification.ApKey)} {Prefs.Get<bool>(MyLocalNotification.MpKey)}"
        );

    /// <summary>
    /// Reads journey.App anew at each try, so it also works after a restart. The sheet has to be
    /// among the playing sounds, but need not be alone.
    /// </summary>
    static void Hear(Journey journey, string sheet) =>
        journey.Until(sheet, () => journey.App.Audio.Playing.Any(sound => sound.CueSheet == sheet));

    [Fact]
    public void Settings_act_at_once_survive_a_restart_and_reset_with_their_tab()
    {
        const string sound = "1.00 0.00 1.00 Bgm_TitleTop";
        const string firstSound = "0.25 0.50 0.50 Bgm_Home";
        using var journey = Journey.Veteran("OptionTop");
        journey.Do("wait OptionTop; shot option-top");
        var audio = journey.App.Audio;
        Hear(journey, "Bgm_Home");
        var song = audio.Playing.Last(static sound => sound.CueSheet == "Bgm_Home");
        journey.Do("tap Setting; wait Settings; shot sound");
        // The very same sound must go on: opening the settings may not start the song again.
        Assert.Contains(song, audio.Playing);
        Assert.Equal($"{firstSound} | 1 High | True True True", Stored());
        // The live volume need not equal the stored 0.50, so its start is kept: a drag from 0.50
        // to 1.00 has to double it.
        float voice = audio.VolumeOf("Voice");
        journey.Do("drag Bgm/Volume 400 0; drag Se/Volume -400 0; drag Voice/Volume 400 0");
        (float, float, float) Volumes() =>
            (journey.App.Audio.VolumeOf("Bgm"), journey.App.Audio.VolumeOf("Se"), journey.App.Audio.VolumeOf("Voice"));
        Assert.Equal((1f, 0f, voice * 2), Volumes());

        journey.Do("tap ChangeMusic; tap Set; shot music-confirm; tap OK; wait 0.5; tap Listen#3; shot music-list");
        // The chosen song must not be loaded yet, so that Escape leaves the list while it is still
        // on its way. It has to be heard all the same.
        Assert.False(RIVudadAroduvo.Instance!.IsLoadedBgm("Bgm_TitleTop"));
        journey.Do("key Escape; wait ChangeMusic");
        Hear(journey, "Bgm_TitleTop");
        // The vote has no music of its own, and goes on with what plays.
        journey.Do("tap ChangeMusic; tap Listen#3; wait 1");
        journey.Await(Navigation.Go(SceneConstants.EVENT_VOTE));
        Hear(journey, "Bgm_TitleTop");
        journey.Await(Navigation.Go(SceneConstants.SETTINGS));
        journey.See("Settings");

        float sharpness = journey.App.Drawing.World.Sharpness;
        journey.Do(
            "tap 環境; tap はやい; tap 軽量; shot preference; tap 通知; tap Operation/Choice1; tap ApRecovery/Choice1; tap MpRecovery/Choice1; shot notices"
        );
        Assert.True(journey.App.Drawing.World.Sharpness < sharpness);

        // The variable audio was taken before this point, so the checks below go through
        // journey.App again.
        journey.Restart();
        journey.PassTitle();
        Hear(journey, "Bgm_TitleTop");
        Assert.Equal((1f, 0f, voice * 2), Volumes());
        Navigation.Go(SceneConstants.SETTINGS).Forget();
        journey.See("Settings");
        Assert.Equal($"{sound} | 2 Low | False False False", Stored());
        Assert.True(journey.App.Drawing.World.Sharpness < sharpness);
        // Each reset returns the part of its own tab, so the expected text goes back to the start
        // values from right to left.
        journey.Do("tap 通知; tap Reset");
        Assert.Equal($"{sound} | 2 Low | True True True", Stored());
        journey.Do("tap 環境; tap Reset");
        Assert.Equal($"{sound} | 1 High | True True True", Stored());
        journey.Do("tap サウンド; tap Reset");
        Assert.Equal($"{firstSound} | 1 High | True True True", Stored());
        Assert.Equal((0.25f, 0.5f, voice), Volumes());
        // The preferences name Bgm_Home again, but the title song still sounds. Opening the music
        // list and leaving it brings Bgm_Home back.
        Hear(journey, "Bgm_TitleTop");
        journey.Do("tap ChangeMusic; key Escape");
        Hear(journey, "Bgm_Home");

        // A slider that is still held when the player leaves changes nothing.
        journey.App.Input.Send(new(InputKind.PointerDown) { Position = new(1000, 515) });
        journey.Frames(0.1);
        // The reset left 0.25, so more than 0.5 shows that the held slider is heard before it is
        // let go.
        Assert.True(Volumes().Item1 > 0.5f);
        journey.Do("wait 1.1; key Escape; wait Home");
        Assert.Equal((0.25f, 0.5f, voice), Volumes());
    }

    [Fact]
    public void A_story_is_typed_at_the_chosen_speed()
    {
        const string line = "あいうえおかきくけこさしすせそたちつてと";
        using var journey = Journey.Veteran("Settings");
        journey.Do("wait Settings; tap 環境; tap ゆっくり");
        var script = new Tarnwick.TextAsset("sample", System.Text.Encoding.UTF8.GetBytes($"[import path=house][narr]{line}"));
        Navigation.Go(SceneConstants.ADVSCENE, new AdvArgs(script)).Forget();
        // Gives 0 while no label holds the line yet, so that it can be polled while the scene
        // loads.
        int Typed() => journey.App.Scenes.FindAll<Label>().FirstOrDefault(static label => label.Text.Contains(line))?.MaxVisible ?? 0;
        journey.Until("the first letter", () => Typed() > 0);
        journey.Frames(2);
        // Counted from the first letter, so loading time does not matter. The line has 20 letters;
        // one shown at once would fall outside the range.
        Assert.InRange(Typed(), 8, 10);
    }

    [Fact]
    public void The_way_back_after_a_full_download_leads_to_the_menu()
    {
        using var journey = Journey.Veteran("OptionTop");
        journey.Do("wait OptionTop; tap Setting; wait Settings");
        // Takes something away first, so that there is a download to offer. The second visit then
        // finds everything up to date.
        journey.Await(QV.AssetBundle.AssetManager.Instance.RemoveAssetFolders(["MovieThumbnail"]));
        journey.Do("tap その他; shot other; tap DownloadAll; shot download; tap はい; wait ChangeMusic");
        journey.Do("tap その他; tap DownloadAll; wait すべて最新; tap OK; wait 0.5; key Escape; wait OptionTop; key Escape; wait Home");
    }

    [Fact]
    public void Late_taps_are_measured_and_stored_only_when_applied()
    {
        using var journey = Journey.Veteran("Settings");
        journey.Do("wait Settings; tap 環境; tap Cheering; wait 2; shot briefing; key Escape; wait 0.5");
        Assert.False(Prefs.IsExist(TimingKey));
        Hear(journey, "Bgm_Home");

        // Escape during a run does not end it: the result still arrives, and a second run starts
        // from there.
        journey.Do("tap Cheering; tap 調整開始; wait 2; key Escape; wait 1; shot escaped; wait 適用; tap もう一度");
        var adjuster = journey.App.Scenes.Find<CheerTimingAdjuster>()!;
        foreach (var (i, beat) in adjuster.Beats.Index())
        {
            // Taps 120 ms after each beat, by the button for even beats, by Space for the second
            // and by F for the other odd ones.
            journey.Until("the beat", () => adjuster.IsPlaying && adjuster.MusicTime >= beat.AdjustJudgeTime + 120);
            if (i % 2 == 0)
                journey.App.Scenes.FindAll<QVButton>().Single(static button => button.Name == "TimingTap").PointerDown(new());
            else
                journey.App.Input.Send(new(InputKind.KeyDown) { Key = i == 1 ? Key.Space : Key.F });
        }
        journey.Do("wait 0.1; shot measuring; wait 適用; shot result; tap 適用; wait 0.5");
        // The result counts in steps of 10 ms, so 120 ms gives 12. The room up to 15 is for taps
        // that come some frames late.
        Assert.InRange(Prefs.Get<int>(TimingKey), 12, 15);
        Hear(journey, "Bgm_Home");
    }

    /// <summary>
    /// A missed beat counts as 0 but still divides: 30, 40 and a miss give 70 / 3 = 23 ms, thus 2.
    /// Truncation goes towards zero, so a mean of -25 ms gives -2. An offset of 450 ms is cut to
    /// 300, thus 30, and no beats at all give 0.
    /// </summary>
    [Theory]
    [InlineData(2, 30, 40, null), InlineData(-2, -30, -20), InlineData(30, 450), InlineData(-25, -250), InlineData(0)]
    public void The_result_is_the_truncated_mean_of_limited_offsets(int result, params int?[] lateBy) =>
        Assert.Equal(
            result,
            CheerTimingData.Mean([
                .. lateBy.Select(static late => late is { } ms ? new CheerTimingData(1000).OffsetOf(1000 + ms) : (int?)null),
            ])
        );
}
