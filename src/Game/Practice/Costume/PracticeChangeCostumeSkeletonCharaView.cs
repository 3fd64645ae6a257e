/*
 * Shows one character on the costume screen and keeps him moving. New figures, taps and the idle
 * timer all end in Pose, which strikes a pose and starts IdleAfterPose; that waits for the pose to
 * end, idles for three seconds and asks for the next one. This goes round until its token is
 * cancelled.
 */
using Performances;
using R3;

namespace QV.Practice;

/// <summary>The selected character in his chosen costume. He poses when he comes, when he is tapped, and after a while by himself.</summary>
public sealed class PracticeChangeCostumeSkeletonCharaView : SceneView
{
    const float IdleSeconds = 3;

    readonly QVButton figureBtn = Area("Figure");
    readonly UiCharacterPresenter skeletonPresenter = Make(
        "Stand",
        new UiCharacterPresenter { Settings = [new("Character", Vector2.Zero, 1.3f, SkinDirection.RR)] }
    );
    CancellationTokenSource? posing;
    bool isPosing;

    Character? Shown => skeletonPresenter.Characters is [var only] ? only : null;

    protected override SceneObject Build()
    {
        var shadow = Image("Shadow", Parts.Dot, Tone.Ink.Fade(0.25f)).At(Center, 0, -300, 300, 300);
        shadow.Rect.LocalScale = new(1, 0.2f, 1);
        figureBtn.SetAnimationEnable(false);
        OnTap(figureBtn, PlayRandomPoseAnim);
        return Sized("Preview", new(420, 600), shadow, skeletonPresenter.At(Bottom, 0, 0, 1, 1), figureBtn.At(Fill))
            .With(new Canvas { Order = PracticeSceneView.MenuOrder + 1 });
    }

    public void Show(CharacterSkeletonData data)
    {
        if (Shown?.GetId() != data.Id)
            Reload(data);
        PlayRandomPoseAnim();
    }

    /// <summary>He shows off a costume that he has just put on.</summary>
    public void ShowChanged(CharacterSkeletonData data)
    {
        Reload(data);
        Shown!.PlayGlowParticle();
        Pose(static character => character.PoseAnimation(PoseType.HandOnHip, loop: false));
    }

    void Reload(CharacterSkeletonData data)
    {
        skeletonPresenter.ReloadAllCharacters([data]);
        // A pose cut off by the reload may never report its end, and with the flag still set Pose
        // would refuse the new figure.
        isPosing = false;
    }

    void PlayRandomPoseAnim() => Pose(static character => character.RandomPoseAnimation(loop: false));

    /// <summary>A pose that is playing is not cut short.</summary>
    void Pose(Action<Character> strike)
    {
        if (isPosing || Shown is not { } character)
            return;
        // A tap during the idle seconds gets this far, since the flag is down by then. The new
        // round's token replaces the old one, whose timer would otherwise strike a pose of its
        // own.
        var token = Flows.Restart(ref posing, character.Lifetime);
        strike(character);
        IdleAfterPose(character, token).Forget();
    }

    async Task IdleAfterPose(Character character, CancellationToken token)
    {
        // Runs before the first await, so the flag is already up when Pose returns and a second
        // tap right after is ignored.
        isPosing = true;
        using (character.OnSkeletonComplete(0).Subscribe(_ => isPosing = false))
            await Wait.While(() => isPosing, token);
        character.IdleAnimation(loop: true);
        await Wait.Seconds(IdleSeconds, token);
        PlayRandomPoseAnim();
    }
}
