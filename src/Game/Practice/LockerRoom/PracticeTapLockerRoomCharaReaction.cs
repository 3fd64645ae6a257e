/*
 * Plays the voices of the locker room's characters and the poses that go with a tap. PlayReaction,
 * the start call and the waiting loop all speak through PlayVoice, which replaces a voice still
 * playing. The loop is held in waitVoice, runs at most once at a time and ends with the room's
 * lifetime.
 */
using Performances;
using QV.Sound;

namespace QV.Practice;

/// <summary>The voices of the locker room: an answer to a tap, a call at the start, and a line whenever nothing happens for a while.</summary>
public sealed class PracticeTapLockerRoomCharaReaction(ISoundPlayer soundPlayer, LockerRoom lockerRoom)
{
    const string PARAM_LOCKER = "locker";
    const string PARAM_START = "Start";
    const string PARAM_WAIT = "Wait";

    readonly int waitVoiceTime = DatabaseManager.Instance.Setting("PRACTICE_WAIT_VOICE_TIME", 0);
    CancellationTokenSource? waitVoice;

    public void PlayReaction(int charaId)
    {
        // Picking is the pose of being carried, so Appeal stands in for it, and HandOnHip is left
        // out. A pose in two rows is twice as likely to be drawn.
        PoseType[] poses =
        [
            .. from row in DatabaseManager.Instance.CReactionLockerRoomMasterTable.Rows
            where row.CharacterId == charaId && row.PlayPoseType != (int)PoseType.HandOnHip
            select row.PlayPoseType == (int)PoseType.Picking ? PoseType.Appeal : (PoseType)row.PlayPoseType,
        ];
        // Without a pose or skeleton data the tap gets no voice either.
        if (poses.Length == 0 || PracticeSkeletonDataManager.Instance.GetSkeletonDataCacheByCahaId(charaId) is not { } data)
            return;
        PlayVoice(charaId, PARAM_LOCKER);
        lockerRoom.PoseAnimation(data, poses[App.Current.Random.Next(poses.Length)], loop: false, toIdle: true);
    }

    public void PlayVoice(int charaId, string param)
    {
        // Checked before stopping anything, so a character without a line does not cut off the
        // current voice.
        if (new PracticeTopVoiceDataReader(charaId).GetValue(param) is not { } line)
            return;
        if (soundPlayer.IsVoicePlaying)
            soundPlayer.StopVoice();
        soundPlayer.PlayVoiceByCharacterVoiceMaster(line);
    }

    public void PlayStartVoice() => PlayAnybody(PARAM_START);

    void PlayAnybody(string param)
    {
        if (lockerRoom.Characters is { Count: > 0 } people)
            PlayVoice(people[App.Current.Random.Next(people.Count)].CharaId, param);
    }

    public void StartWaitVoice()
    {
        // A time below 1 turns the waiting lines off.
        if (waitVoice != null || waitVoiceTime < 1)
            return;
        SpeakWhileIdle(Flows.Restart(ref waitVoice, lockerRoom.Lifetime)).Forget();
    }

    public void RestartWaitVoice()
    {
        // Stopping comes first, since StartWaitVoice does nothing while a loop is held; the
        // silence is then counted from zero.
        StopWaitVoice();
        StartWaitVoice();
    }

    public void StopWaitVoice() => Flows.Stop(ref waitVoice);

    async Task SpeakWhileIdle(CancellationToken token)
    {
        while (true)
        {
            await Wait.Seconds(waitVoiceTime, token);
            // The messenger covers the room.
            if (QVSystemScene.GetInstance() is not { PassChatButton.IsActivePassChat: true })
                PlayAnybody(PARAM_WAIT);
        }
    }
}
