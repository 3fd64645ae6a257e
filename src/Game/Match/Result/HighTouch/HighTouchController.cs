/*
 * Plays the close of a won match as a chain of five cuts, timed by the progress of each cut and by
 * the player's taps. `Prepare` must return true before `HighTouchSequence` is called, because it
 * sets the character, body and lines and loads the cuts. The sequence covers the screen, stops the
 * replay, then goes through run-up, raised hand, touch and a closing loop with the last line.
 * Lines are spoken through `PlayVoiceAndExpression`, which also remembers the latest one for the
 * replay button.
 */
using System.Globalization;
using Art.World3D;
using Performances;
using QV.Chara;
using QV.CutScene;
using QV.MatchResult;
using QV.Sound;
using QV.Timeline;
using static QV.QVConstants.MatchResult.HighTouch;

namespace QV.MatchResultHighTouch;

/// <summary>The close of a won match: the cheered character runs up, raises his hand, and the player taps it.</summary>
public sealed class HighTouchController(HighTouchView view, IFinishedMatch match, ISoundPlayer sound) : Component
{
    /// <summary>
    /// The five ids must stay consecutive, with this one lowest and the END one highest:
    /// `CutSceneResourceLoad` counts from one to the other.
    /// </summary>
    const int CUT_ID_GET_CLOSE = 9006;
    const int CUT_ID_GET_CLOSE_HAND_UP = 9007;
    const int CUT_ID_GET_HIGH_TOUCH_READY = 9008;
    const int CUT_ID_GET_HIGH_TOUCH = 9009;
    const int CUT_ID_GET_HIGH_TOUCH_END = 9010;

    /// <summary>Shares of the cut that is playing.</summary>
    const float START_PLAY_RUN_VOICE = 0.4f;
    const float START_PLAY_TRANSITION_EFEECT_TIMELINE_PERCENT = 0.8f;
    const float START_PLAY_SERIF_TIMELINE_PERCENT = 0.5f;
    const float EYE_BLINK_INTERNAL_MIN = 5;
    const float EYE_BLINK_INTERNAL_MAX = 7;
    const float SecondsPerLetter = 0.1f;
    const string FaceTrack = "expression_01";

    ICutSceneMember cheerMember = null!;
    CharaBody body = null!;
    HighTouchLines lines = null!;
    /// <summary>
    /// The line spoken last. It is null until the first one, and a tap on the replay button then
    /// does nothing.
    /// </summary>
    CharacterVoiceMaster? currentVoiceMaster;
    NoticeHold? noticeHold;
    bool isHighTouchFinish;

    CutScenePlayer Player => match.CutScenePlayer;

    /// <summary>Chooses the lines and loads them and the cuts. False when the character, his model or his lines are missing.</summary>
    public async Task<bool> Prepare(ICutSceneMember? member)
    {
        // All checks come before the fields are set, so a false leaves nothing loaded and no field
        // changed.
        if (member == null || Player.GeneratorManager.GetCharaInstance(member)?.Get<CharaBody>() is not { } model)
            return false;
        CharacterVoiceMaster[] voices = [.. VoiceDataReader.FindByCharacterId(member.CharacterId)];
        if (HighTouchLines.Choose(voices, HighTouchLines.GetWinType(match.Score), App.Current.Random) is not { } chosen)
            return false;
        cheerMember = member;
        body = model;
        lines = chosen;
        // The run-up line may be null. The pattern drops it together with lines that have no
        // voice, which is why `line!` holds below.
        foreach (var line in new[] { lines.RunClose, lines.Before, lines.After }.Where(static line => line is { HasVoice: true }))
            sound.LoadVoice(line!.FileName);
        // Not awaited: `Prepare` waits for the cuts but not for this sound.
        sound.LoadSe(HIGH_TOUCH_SE_NAME).Forget();
        view.SetNameImage(member.CharacterId);
        await CutSceneResourceLoad();
        return true;
    }

    async Task CutSceneResourceLoad()
    {
        for (int id = CUT_ID_GET_CLOSE; id <= CUT_ID_GET_HIGH_TOUCH_END; id++)
        {
            // Only the run-up, 9006, keeps its face track; 9007 to 9010 have it muted. A missing
            // cut or track is passed over.
            var (_, cut) = await Player.LoadCutMotion(InfoOf(id).CutMotionList[0], addRefCountFlag: true);
            // The lines choose the face, which the cut would overwrite in every frame.
            cut?.Director.Timeline.Find(FaceTrack)?.IsMuted = id != CUT_ID_GET_CLOSE;
        }
    }

    static SimpleCutSceneInfo InfoOf(int cutId) => new(cutId, CutMotionType.Motion);

    /// <param name="onCovered">Called while the transition into the run-up hides the screen.</param>
    public async Task HighTouchSequence(Action onCovered)
    {
        On(view.Performer.OnClickAsObservable(), () => sound.PlaySe(HIGH_TOUCH_SE_NAME, HIGH_TOUCH_SE_NAME));
        OnTap(view.SoundReplayButton, () => PlayVoiceAndExpression(currentVoiceMaster));
        body.Head?.Object.Get<BlinkCtrl>()?.InervalRange = new(EYE_BLINK_INTERNAL_MIN, EYE_BLINK_INTERNAL_MAX);
        // The flag belongs to the match, so its old value is put back in `finally`, even when the
        // sequence is cancelled or fails.
        bool keptExpression = match.IsOnReadyCutNoResetExpression;
        match.IsOnReadyCutNoResetExpression = true;
        noticeHold = Object.Add(new NoticeHold());
        try
        {
            Player.TransitionController.Show(CutSceneTransitionController.TransitionType.Equilibrium_B);
            // The steps up to `RunUp` change what is on the screen, so they wait until the
            // transition covers it. Otherwise the player would see the outcome and the replay
            // vanish.
            await Player.TransitionController.OnSwitchingScreenAsObservable().Next(Lifetime);
            onCovered();
            match.StopReplay();
            Player.ClearCache();
            await RunUp();
            await RaiseHand();
            await Touch();
            // The loop has no end of its own. The sequence ends when the player has tapped the
            // last line away and the window has faded.
            await PlayCut(CUT_ID_GET_HIGH_TOUCH_END, Wrap.Loop);
            await PlaySerif(lines.After);
        }
        finally
        {
            match.IsOnReadyCutNoResetExpression = keptExpression;
        }
    }

    async Task RunUp()
    {
        body.Head?.ResetExpressionWeight();
        body.Head?.SetEyeLookDirection(Vector2.Zero);
        await PlayCut(CUT_ID_GET_CLOSE, Wrap.Hold);
        // The shares in this method must rise, as all three waits watch the same cut. With a
        // timeline of length 5 the voice starts at 2, the effect at 4, and the method ends at 5.
        await WaitTimelinePlayPercent(START_PLAY_RUN_VOICE);
        PlayVoiceAndExpression(lines.RunClose);
        await WaitTimelinePlayPercent(START_PLAY_TRANSITION_EFEECT_TIMELINE_PERCENT);
        view.PlayTransitionEffect();
        await WaitTimelinePlayPercent(1);
    }

    async Task RaiseHand()
    {
        // The text starts halfway through this cut, and the player may read on after its end.
        // `KeepHandUp` then takes over with a loop, so the hand stays up until the tap.
        await PlayCut(CUT_ID_GET_CLOSE_HAND_UP, Wrap.Hold, KeepHandUp);
        await WaitTimelinePlayPercent(START_PLAY_SERIF_TIMELINE_PERCENT);
        await PlaySerif(lines.Before);
    }

    void KeepHandUp()
    {
        if (!isHighTouchFinish)
            PlayCut(CUT_ID_GET_HIGH_TOUCH_READY, Wrap.Loop).Forget();
    }

    async Task Touch()
    {
        // Started here but awaited only after the tutorial step, so the prompt already sits on the
        // hand and listens for the tap when the tutorial moves on.
        var tap = view.PerformerRun(Player.GetCurrentCutCamera, body.BoneOf(Bone.HandL).Transform);
        if (UserProxy.IsTutorial)
            QVSystemScene.GetInstance()!.NextTutorial();
        await tap;
        if (UserProxy.IsTutorial)
            QVSystemScene.GetInstance()!.CloseTutorial();
        // Must be set before the touch cut plays. If the raising cut ended later, `KeepHandUp`
        // would otherwise put its loop in place of the touch.
        isHighTouchFinish = true;
        UiHooks.Current.IsMissionNoticeHeld = false;
        noticeHold?.Destroy();
        await PlayCut(CUT_ID_GET_HIGH_TOUCH, Wrap.Hold);
        await WaitTimelinePlayPercent(1);
    }

    /// <summary>Ends when the cut has started.</summary>
    Task PlayCut(int cutId, Wrap wrapMode, Action? onPlayEnd = null)
    {
        var data = new CutSceneData { ActionMembers = [cheerMember], IsUserSide = true };
        var source = new CutScenePlayer.DirectCutSceneDataSource(InfoOf(cutId), data, Player.GeneratorManager);
        return Player.Play(source, new CutScenePlayer.PlayOption(0, 1) { WrapMode = wrapMode }, onPlayEnd, isAdjustHeightCamera: true);
    }

    /// <summary>Also ends when the cut is replaced or stopped before.</summary>
    Task WaitTimelinePlayPercent(float share)
    {
        // Remembers the timeline of this moment, because the director is shared by all cuts.
        // Without the comparison, a wait could go on against the next cut's time.
        var director = Player.GetDirector();
        var timeline = director.Timeline;
        return Wait.Until(() => director.Timeline != timeline || !director.IsPlaying || director.Time >= timeline.Length * share, Lifetime);
    }

    async Task PlaySerif(CharacterVoiceMaster line)
    {
        view.TextController.ClearText();
        await view.MessageWindowCanvasFade(isFadeIn: true);
        PlayVoiceAndExpression(line);
        await view.TextController.Initialize(line.VoiceWords, SecondsPerLetter);
        // The player may tap the text away before the voice has ended, so the voice is cut off and
        // the lips are released.
        sound.StopVoice();
        Player.Lips.Follow(sound, null);
        await view.MessageWindowCanvasFade(isFadeIn: false);
    }

    void PlayVoiceAndExpression(CharacterVoiceMaster? line)
    {
        if (line == null)
            return;
        sound.PlayVoiceByCharacterVoiceMaster(currentVoiceMaster = line);
        Player.Lips.Follow(sound, body.Head);
        // When `PlayFacial` is not a number the voice still plays and the face stays as it is.
        if (int.TryParse(line.PlayFacial, CultureInfo.InvariantCulture, out int face))
            body.Head?.SetCharaHeadExpressionByMasterId(face);
    }
}
