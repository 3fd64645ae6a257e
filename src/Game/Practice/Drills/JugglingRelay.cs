namespace Performances.Drills;

/// <summary>The ball goes to the last of the cast, and each keeps it up before he passes it on. The main player comes last.</summary>
public abstract class JugglingRelay : PracticeBase
{
    /// <summary>Seconds of the first pass.</summary>
    protected abstract float PassTime { get; }

    /// <summary>Where the last of the cast takes the first pass.</summary>
    protected abstract Aim FirstAim(Player taker);

    protected abstract Task Juggle(Player player);

    protected abstract Task PassOn(Player player, Player taker);

    /// <summary>The main player's turn, which alone can fail.</summary>
    protected abstract Task Finish();

    protected override async Task PlayPracticeAnimation()
    {
        await OpenWithBall();
        if (Level > 1)
            await CommonDribblePass(Main, FirstAim(Cast[^1]), PassTime);
        for (int role = Level - 1; role > 0; role--)
        {
            await Juggle(Cast[role]);
            await PassOn(Cast[role], Cast[role - 1]);
        }
        SetSuccessConfirm();
        await Finish();
    }
}
