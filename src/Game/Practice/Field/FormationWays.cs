namespace Performances.Drills;

/// <summary>Bends runs that start together, so that the runners pass before and behind each other and the props.</summary>
public static class FormationWays
{
    const int Samples = 24;

    /// <summary>Two who are this far apart, to the side or in depth, show their faces both, even above tall hair. A prop needs less room.</summary>
    const float ClearX = 2.5f;
    const float ClearZ = 7.5f;
    const float TouchingZ = 3.5f;
    const float ClearOfPropZ = 3;

    /// <summary>What a bend costs beside an overlap; it keeps runs straight that have no reason to bend.</summary>
    const float BowCost = .03f;

    static readonly float[] bows = [0, -1.5f, 1.5f, -3, 3, -4.5f, 4.5f, 6];

    /// <summary>Tries every combination of bends: there are three runners at most.</summary>
    public static FormationWay[] Plan(FormationWay[] runs, IReadOnlyList<Vector3> props)
    {
        float longest = runs.Max(static run => run.Seconds);
        float least = float.MaxValue;
        FormationWay[] trial = [.. runs];
        FormationWay[] best = runs;
        Try(0, 0);
        return best;

        void Try(int index, float cost)
        {
            if (cost >= least)
                return;
            if (index == runs.Length)
            {
                best = [.. trial];
                least = cost;
                return;
            }
            foreach (float bow in bows)
            {
                trial[index] = runs[index] with { Bow = bow };
                Try(index + 1, cost + BowCost * MathF.Abs(bow) + Crowding(index));
            }
        }

        float Crowding(int index)
        {
            float sum = 0;
            for (int sample = 1; sample < Samples; sample++)
            {
                float time = longest * sample / Samples;
                var point = trial[index].After(time);
                for (int other = 0; other < index; other++)
                    sum += Crowd(point, trial[other].After(time));
                for (int i = 0; i < props.Count; i++)
                    sum += Math.Max(0, Overlap(point, props[i], ClearOfPropZ) - AtAnEnd(runs[index], props[i])) / 2;
            }
            return sum;
        }
    }

    /// <summary>Brushing against somebody is worse than running behind him.</summary>
    static float Crowd(Vector3 one, Vector3 other) => Overlap(one, other, ClearZ) + 2 * Overlap(one, other, TouchingZ);

    /// <summary>No bend leads clear of a prop that stands beside the start or the goal.</summary>
    static float AtAnEnd(FormationWay run, Vector3 prop) =>
        Math.Max(Overlap(run.From, prop, ClearOfPropZ), Overlap(run.To, prop, ClearOfPropZ));

    /// <summary>From 0 for two who are clear of each other to 1 for two on one spot.</summary>
    static float Overlap(Vector3 one, Vector3 other, float clearZ) =>
        Math.Max(0, 1 - new Vector2((one.X - other.X) / ClearX, (one.Z - other.Z) / clearZ).LengthSquared());
}
