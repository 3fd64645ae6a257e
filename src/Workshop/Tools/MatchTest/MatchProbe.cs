/*
 * Puts a grid of buttons over a running match, each of which calls one hook on the current
 * MatchManager. Hooks pairs each name with its action, Build turns the pairs into buttons, and
 * HookButton guards the call. Only TellCaption writes an answer to the plate; the effect of the
 * others has to be watched in the match itself.
 */
using QV.CutScene;
using QV.Match;
using QV.Match.State;
using static QV.Match.MatchConst;

namespace QV.Tools;

/// <summary>Buttons over a sample match for the hooks that no cut calls.</summary>
public sealed class MatchProbe : SceneView
{
    const string VoiceCue = "DecidingSkill";
    readonly TextPlate answer = Band("Answer", "Probe");

    static (string Name, Action<MatchManager> Raise)[] Hooks =>
        [
            ("Hold", static match => match.CutScenePlayer.Pause()),
            ("Go", static match => match.CutScenePlayer.Resume()),
            ("HideGoals", static match => match.Cues.SetGoalObject(false)),
            ("ShowGoals", static match => match.Cues.SetGoalObject(true)),
            ("Height", static match => match.Cues.AdjustCameraCharacter("offset_chara11")),
            ("Catch", static match => match.Cues.OnGoleiroCutSceneEnter()),
            ("SlidingSave", static match => match.Cues.OnSlidingSaveCutSceneEnter()),
            ("Throw", static match => match.Cues.OnSideHandThrowCutSceneEnter()),
            ("Release", static match => match.Cues.OnGoleiroCutSceneExit()),
            ("Voice", Speak),
            ("LoadLines", static match => match.Resources.MatchStateLoadDoc[MatchState.MatchDuring].LoadMarkerAsset().Forget()),
            ("BareResult", OpenBareResult),
        ];

    /// <summary>
    /// TellCaption is appended here because it needs this instance, while Hooks is static. The 13
    /// buttons fill 7 rows of two, so the height is 7 * 60 + 6 * 6 = 456; a fifteenth button needs
    /// a higher grid.
    /// </summary>
    protected override SceneObject Build() =>
        Group(
                "MatchProbe",
                Grid(2, new(216, 60), 6, [.. Hooks.Append(("Caption", TellCaption)).Select(HookButton)]).At(Left, 12, 0, 438, 456),
                answer.At(Left, 12, 267, h: 54)
            )
            .With(new Canvas { Order = MatchLayers.Versus - 1 });

    /// <summary>
    /// Looks up the match at each tap, not when the button is built, so a tap before the match is
    /// initialized does nothing.
    /// </summary>
    QVButton HookButton((string Name, Action<MatchManager> Raise) hook)
    {
        var button = Button(hook.Name, hook.Name, kind: Kind.Glass);
        OnTap(
            button,
            () =>
            {
                if (MatchManager.Instance is { IsInitialized: true } match)
                    hook.Raise(match);
            }
        );
        return button;
    }

    static void Speak(MatchManager match)
    {
        if (match.CutSceneGenerator.GetCharaHeadInstance(match.UserTeam.StartingMembers[0]) is { } head)
            match.Cues.OnPlayCharacterVoice(head, SPECIAL_SKILL_VOICE_PREFIX, VoiceCue, addCharaId: true);
    }

    static void OpenBareResult(MatchManager match)
    {
        // The cast below needs the behaviour of the end state, so a tap in another state is
        // ignored.
        if (match.State == MatchState.MatchEnd)
            ((MatchEndState)match.BehaviourOf(match.State)).LoadResultScene().Forget();
    }

    /// <summary>The two enumerations have the same values for the plays.</summary>
    void TellCaption(MatchManager match)
    {
        // Without a playing highlight the value 0 is used, so the plate still names a type.
        var type = (CutSceneType)(match.PlayingHighlightData?.TechniqueSignatureCutType ?? 0);
        answer.Text = $"{type}: {MatchStateBehaviour.IsShowTransitionTextCut(type)}";
    }
}
