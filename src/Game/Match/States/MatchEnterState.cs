/*
 * Shows the versus view with a voice line, then wipes to the intro cut and goes on to the
 * kick-off. WaitVersus prepares the view and races ShowTeams against a tap. The view outlives
 * WaitVersus and is destroyed by a callback given to the intro's Play. CleanUp then releases both
 * cuts, the view's template and the pictures.
 */
using QV.Match.Lottery;
using static QV.Match.MatchConst;

namespace QV.Match.State;

/// <summary>Both teams side by side, then the intro of the user's. A tap ends each of the two.</summary>
public sealed class MatchEnterState() : MatchStateBehaviour(MatchState.MatchEnter)
{
    const float VersusSeconds = 5;
    const float PicturePatience = 2;

    BeforeMatchView Versus => Match.View.Versus;
    /// <summary>
    /// In a tutorial a tap skips nothing.
    /// </summary>
    bool IsSkipped => !Match.IsTutorial && IsTapped;

    protected override async Task<MatchState> Stage(CancellationToken token)
    {
        Hud.SetUiActive(false, true);
        var pictures = Versus.Initialize(
            ProxyBase.User!.Name ?? "",
            Match.OpponentName,
            Match.UserTeam,
            Match.RivalTeam,
            Match.Resources.CardSkillManager.GetActivationSkillList(),
            Match.SoundPlayer
        );
        if (Match.IsDoubles)
            Versus.Initialize_2on2();
        await WaitVersus(pictures, token);
        Match.SoundPlayer.StopVoice();
        await Wipe(MatchSituation.Antagonist, token);
        await Play(Filed(MatchEnterStateLoad.Intro)[0], token, Versus.Object.Destroy, () => IsSkipped);
        Match.SoundPlayer.StopVoice();
        return MatchState.MatchKickOff;
    }

    async Task WaitVersus(Task pictures, CancellationToken token)
    {
        var user = Match.UserTeam.StartingMembers[0];
        var rival = Match.RivalTeam.StartingMembers[0];
        // May be null for a pair without a line; then nothing is loaded or played.
        var voice = new MatchVersusVoiceDataReader(user.CharacterId, rival.CharacterId, 0).GetValue();
        if (voice != null)
            await Match.SoundPlayer.LoadAsyncVoice(voice.FileName).WaitAsync(token);
        await Player.Play(Filed(MatchEnterStateLoad.Versus)[0], Wrap.Hold, null).WaitAsync(token);
        // Slow pictures hold up the view for two seconds at most.
        await Wait.Within(PicturePatience, pictures, token);
        if (voice != null)
            Match.SoundPlayer.PlayVoiceByCharacterVoiceMaster(voice);
        Versus.SetPauseSkillAnimationInTutorial(Match.IsTutorial);
        // Started without awaiting, so that a tap can end the wait first. ShowTeams then runs on
        // in the background.
        var shown = ShowTeams(token);
        await Wait.Until(() => shown.IsCompleted || IsSkipped, token);
        await Versus.End().WaitAsync(token);
    }

    async Task ShowTeams(CancellationToken token)
    {
        await Versus.Begin().WaitAsync(token);
        if (Match.IsTutorial)
        {
            await Match.TutorialPause();
            Versus.SetPauseSkillAnimationInTutorial(false);
        }
        await Wait.Seconds(VersusSeconds, token);
        // The view may be destroyed after a skip, so that also ends the wait; its animation might
        // never report an end.
        await Wait.Until(() => Versus.IsDestroyed || Versus.IsTeamInfoAnimationFinished, token);
    }

    protected override void CleanUp()
    {
        Cache.Release([.. Filed(MatchEnterStateLoad.Versus), .. Filed(MatchEnterStateLoad.Intro)]);
        Match.Resources.UnloadMatchEffect(AssetDataLoad.GetMatchTemplatePath(QVConstants.MatchResource.BeforeMatchViewPath));
        Match.Resources.UnloadVersusPictures();
    }
}
