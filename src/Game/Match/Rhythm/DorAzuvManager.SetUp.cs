/*
 * Prepares a run from the song and chart that were chosen before. ReInitialize resets score, lane
 * and zones at once, then starts SafeInitialize, which loads pictures, plays the title while the
 * sounds are made ready, and at last hands the chart to the timeline. Until that ends
 * IsInitialized stays false, which keeps Frame from moving notes. A new call restarts the flow
 * through the shared setUp source, so each waiting step takes its token.
 */
using QV.Match;
using QV.Match.State;
using QV.Sound;
using QV.Temporary;
using R3;

namespace QV.DorAzuv;

public sealed partial class DorAzuvManager
{
    const double PicturePatience = 5;
    const double SoundPatience = 30;
    CancellationTokenSource? setUp;

    /// <summary>Sets a run up: pictures, title, sounds, chart. It replaces a set-up that is still under way.</summary>
    /// <param name="match">None in a tool.</param>
    public void ReInitialize(ISoundPlayer soundPlayer, IDorAzuvMatch? match)
    {
        // These go first: Frame may run between the steps of the set-up and must neither move
        // notes nor report an end. A replaced set-up may also have left isAwaitingSounds on.
        IsInitialized = isDetectPlayEnd = isAwaitingSounds = false;
        View.Object.IsActive = true;
        View.LeftIcon.Initialize(soundPlayer);
        View.RightIcon.Initialize(soundPlayer);
        // The gauge base is a percentage: 200 notes, a base of 80 and 1 point for a Good make a
        // full gauge of 160. Without a song both values are 0, and the player then reports a rate
        // of 0.
        DorAzuvPlayer.Initialize(
            targetMusicMaster?.NotesNum ?? 0,
            (targetMusicMaster?.CheeringGaugeBase ?? 0) / 100f,
            match,
            CheerPoints.Read(DatabaseManager.Instance)
        );
        Timeline.GivebackAllNotesToNotesGenerator();
        SetZonesActive(!Timeline.IsAuto);
        View.Hud.AnimationInitialize();
        SafeInitialize(match, Flows.Restart(ref setUp, Lifetime)).Forget();
    }

    async Task SafeInitialize(IDorAzuvMatch? match, CancellationToken token)
    {
        // The subscription ends with the token, so setting up again doesn't play the buff effect
        // twice.
        View.Hud.OnCheerBuffAsObservable.Subscribe(level => match?.PlayCheerBuffEffect(level)).RegisterTo(token);
        await Wait.Within(PicturePatience, LoadIcons(match?.CheerCharacter), token);
        await Wait.Frame(token);
        // Both players are stopped, not just the current one, because UsesSingleSource can be
        // switched between runs.
        MusicPlayer.Stop();
        MixMusicPlayer.Stop();
        if (targetMusicMaster is not { } song || DorAzuvDataFromJson.Parse(midiJson?.Text) is not { } chart)
        {
            // A run that can't be played still reports its end, or whoever waits for OnPlayEnd
            // would be stuck. isDetectPlayEnd is still false here, so Frame doesn't report it
            // again.
            App.Current.Log.Error($"There is no chart for the cheer song {targetMusicMaster?.Id}");
            IsInitialized = true;
            End();
            return;
        }
        InitializeMusic(song, chart);
        // The first play of a song renders it, which takes seconds; the title covers the first of them, and a sign the rest.
        var sounds = PrepareSounds(match, token);
        await View.Hud.PlayDorAzuvStartAnimation(song.Name).Play(token);
        isAwaitingSounds = true;
        await Wait.Within(SoundPatience, sounds, token);
        isAwaitingSounds = false;
        Initialize(chart, match);
    }

    async Task PrepareSounds(IDorAzuvMatch? match, CancellationToken token)
    {
        // Without a match the comparison is null != false, which is true, so a tool doesn't wait.
        await Wait.Until(() => match?.IsDorAzuvSoundLoaded != false, token);
        await Music.Prepare();
    }

    Task LoadIcons(BasePlayerData? member)
    {
        var technique =
            member != null && DatabaseManager.Instance.TechniqueSpecialMasterTable.FindByCharacterId(member.CharacterId) is [var first, ..]
                ? first
                : null;
        // A technique is only found for a member, hence the member! below. The last argument is
        // false only for a keeper technique whose owner is not a goleiro.
        return View.Hud.LoadIcons(
            member == null ? null : AssetDataLoad.GetCardSmallImagePath(member.CardId, 1 + member.IsAwake),
            technique == null
                ? null
                : AssetDataLoad.GetSpecialSkillIconPath(
                    technique.CutType,
                    technique.CutType != MatchSpecialSkillState.KeeperType || member!.IsGoleiro
                )
        );
    }

    /// <summary>
    /// Must run before PrepareSounds, which prepares whichever player Music picks. The mix follows
    /// the song's own CueFile, while the band follows cueName, which SetMidiData may have changed.
    /// </summary>
    void InitializeMusic(MusicMaster song, DorAzuvDataFromJson chart)
    {
        float length = chart.timeLength / 1000f;
        var mixData = TextResource.Load($"DorAzuv/MixData/mix_{song.CueFile}_{singPeopleAmount}");
        MixMusicPlayer.Initialize(song, TemporaryVariable.Match.SongCharacters ?? [], mixData, length);
        MusicPlayer.Initialize(length);
        MusicPlayer.SetCueSheetAndCueName(DorAzuvMixPlayer.BandSheetOf(song), cueName);
    }

    void Initialize(DorAzuvDataFromJson chart, IDorAzuvMatch? match)
    {
        Timeline.JudgeArea.Initialize(DatabaseManager.Instance.Setting("DORAZUV_JUDGE_CT_FRAME", JudgeArea.NoInputFrameDefault));
        // The notes come as much later as the player was measured to tap.
        int delay =
            LocalPrefs.Instance.Get<int>(QVConstants.Option.Environment.CHEER_TIMING_SAVE_KEY)
            * QVConstants.Option.Environment.MILLISECONDS_PER_ADJUST_UNIT;
        Timeline.Initialize(chart, TimeStartpointToEndpoint, AdjustTime + delay);
        // Spawn hands the windows to each note, so they have to be set before Frame takes its
        // first step.
        Timeline.Windows = JudgeWindows.Of(PerfectFrame, GoodFrame, MissFrame, TimeStartpointToEndpoint + delay);
        if (!UserProxy.IsTutorial)
            Play();
        View.Hud.ParameterInitialize();
        // The start value is a share of the full gauge, so it needs the player's Initialize from
        // ReInitialize to have run.
        DorAzuvPlayer.SetStartScore(match);
        IsInitialized = isDetectPlayEnd = true;
    }
}
