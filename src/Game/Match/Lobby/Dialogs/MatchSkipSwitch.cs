using QV.Temporary;

namespace QV.MatchBattleSelect;

/// <summary>The switch in a dialog that starts a match: on, the result comes without the match being shown.</summary>
public sealed class MatchSkipSwitch : SceneView
{
    readonly Toggle toggle = Switch("MatchSkip");

    protected override SceneObject Build() =>
        Sized(
            "Skip",
            new(372, 60),
            Line("Title", Text("MATCH_BATTLE_CONFIRM_MATCH_SKIP"), Face.Body).At(Left, 0, 0, 246, 42),
            toggle.At(Right)
        );

    protected override void OnCreated() =>
        On(
            toggle.Changes,
            static (bool isOn) =>
            {
                TemporaryVariable.Match.IsMatchSkip = isOn;
                UiHooks.Click();
            }
        );

    protected override void OnEnabled() => toggle.SetSilently(TemporaryVariable.Match.IsMatchSkip);
}
