namespace Performances.Drills;

/// <summary>A drill in which everybody does the same exercise where he stands. Only the main player can fail.</summary>
public abstract class SpotDrill : PracticeBase
{
    /// <summary>The order of a prop that stands before a split player and behind his near arm.</summary>
    protected const int BetweenHalves = 5;

    protected abstract Task Exercise(Player player, bool isSuccess);

    /// <summary>Start delays by role: the second player leads, the third follows one step later, and the main player comes last.</summary>
    protected float[] MainLast(float step, float? inPair = null) =>
        Level switch
        {
            1 => [0],
            2 => [inPair ?? step, 0],
            _ => [2 * step, 0, step],
        };

    /// <summary>Starts every exercise, and ends with that of one role.</summary>
    /// <param name="delays">Seconds by role; without them, all start at once.</param>
    protected Task Begin(float[]? delays = null, Action? onMainStart = null, int endingRole = 0)
    {
        async Task Turn(Player player, int role)
        {
            await Pause(delays?[role] ?? 0);
            if (player == Main)
                onMainStart?.Invoke();
            await Exercise(player, IsSuccess || player != Main);
        }
        var turns = Cast.Select(Turn).ToArray();
        foreach (var turn in turns.Where((_, role) => role != endingRole))
            turn.Forget();
        return turns[endingRole];
    }

    /// <summary>Stands a prop on every place of the row, in the row's order.</summary>
    protected Prop[] PutAtEach(string name, int order = 0, bool isFlat = false)
    {
        var props = Enumerable.Range(0, Level).Select(slot => Put(name, StartOf(slot), isFlat)).ToArray();
        props.Foreach(prop => prop.Order = order);
        return props;
    }

    /// <summary>Plays a motion, while the player's own prop of each row plays its motion of the same name.</summary>
    protected PlayerMotion PlayWith(Player player, AnimationName animation, params Prop[][] rows)
    {
        foreach (var row in rows)
            row[SlotOf(player)].Play(animation);
        return Play(player, animation);
    }

    /// <summary>Draws each role over the one before it.</summary>
    protected void OrderByRole()
    {
        foreach (var (role, player) in Cast.Index())
            player.SetOrderInLayer(role + 1);
    }

    protected void SeparateAll()
    {
        foreach (var (role, player) in Cast.Index())
            Separate(player, role + 1, role + 11);
    }

    protected static void Separate(Player player, int bodyOrder, int armOrder)
    {
        player.SetIsSkeletonSeparate(true);
        player.SetOrderInLayer(0, bodyOrder);
        player.SetOrderInLayer(1, armOrder);
    }
}
